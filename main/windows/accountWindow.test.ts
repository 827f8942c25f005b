import { afterEach, beforeEach, expect, it } from 'vitest';
import { resolveHtmlPath } from '../core/appPages';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { registerAccountWindowIpc } from './accountWindow';
import { windowState } from './windowState';

let desktop: TestDesktop;
let main: SimulatedWindow;

beforeEach(async () => {
  desktop = createTestDesktop();
  main = desktop.windows.create({ width: 1, height: 1 });
  await main.page.load(resolveHtmlPath('index.html'));
  registerAccountWindowIpc();
});
afterEach(() => {
  windowState.myPageWindow = null;
  desktop.remove();
});

const ask = async () => {
  desktop.pageOf(main).sendMessage('create-my-page-window');
  await desktop.settled();
};
const accountWindows = () => desktop.windows.all().filter((window) => window !== main);

it('opens once, and comes forward from wherever it was left', async () => {
  await ask();
  const [account] = accountWindows();
  expect(account).toMatchObject({ isVisible: true, options: { title: 'My Page', width: 1120, minHeight: 680 } });
  expect(account?.page.address).toMatch(/index\.html#\/my$/);
  account?.minimize();
  main.focus();
  await ask();
  expect(accountWindows()).toEqual([account]);
  expect(account).toMatchObject({ isMinimized: false, isFocused: true });
  account?.close();
  await desktop.settled();
  expect(windowState.myPageWindow).toBeNull();
});

it('makes way for another when its page fails to load, and when it crashes', async () => {
  const stop = desktop.application.on('window-created', (window) => {
    stop();
    desktop.pageOf(window as SimulatedWindow).failNextLoad({ code: -6, description: 'ERR_FILE_NOT_FOUND' });
  });
  await ask();
  expect([accountWindows(), windowState.myPageWindow]).toEqual([[], null]);
  expect(console.error).toHaveBeenCalledWith(expect.stringContaining('[window] create my page window failed'));

  await ask();
  accountWindows()[0]?.page.crash();
  await ask();
  expect(accountWindows()).toMatchObject([{ isVisible: true, isDestroyed: false }]);
});
