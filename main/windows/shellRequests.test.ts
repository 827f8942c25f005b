import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { resolveHtmlPath } from '../core/appPages';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { provideClockFullScreen } from './clockFullScreen';
import { clearShellRequests, openShellTarget, registerShellRequestIpc, sendShellRequest } from './shellRequests';
import { windowState } from './windowState';

let desktop: TestDesktop;
let main: SimulatedWindow;
let clock: SimulatedWindow;
const showMainWindow = vi.fn(async () => {});

async function openWindow(route = ''): Promise<SimulatedWindow> {
  const window = desktop.windows.create({ width: 1, height: 1 });
  await window.page.load(resolveHtmlPath('index.html') + route);
  return window;
}

const take = (window: SimulatedWindow) => desktop.pageOf(window).invoke('shell-request-take');
const worldRequest = (id: number) => ({ kind: 'navigate', target: `/world/${id}` }) as const;

beforeEach(async () => {
  desktop = createTestDesktop();
  main = await openWindow();
  clock = await openWindow('#/image-viewer');
  windowState.mainWindow = main;
  windowState.imageWindows.set(clock, { id: 7, title: null, coverImageUrl: null });
  registerShellRequestIpc(showMainWindow);
});
afterEach(() => {
  clearShellRequests();
  windowState.mainWindow = null;
  windowState.imageWindows.clear();
  vi.resetAllMocks();
  desktop.remove();
});

it('wait for the main window to take them: the last eight, oldest first, once', async () => {
  windowState.mainWindow = null;
  for (let id = 1; id <= 9; id += 1) void sendShellRequest(worldRequest(id), false);
  expect(desktop.pageOf(main).received('shell-request')).toEqual([]);
  windowState.mainWindow = main;
  expect(await take(clock)).toEqual([]);
  expect(await take(main)).toEqual([2, 3, 4, 5, 6, 7, 8, 9].map(worldRequest));
  expect(await take(main)).toEqual([]);
});

it('ring once the main window has come forward, and stay when it can not', async () => {
  let comeForward = () => {};
  showMainWindow.mockReturnValueOnce(
    new Promise((resolve) => {
      comeForward = resolve;
    }),
  );
  const sent = openShellTarget('/reminder');
  expect(desktop.pageOf(main).received('shell-request')).toEqual([]);
  comeForward();
  await sent;
  expect(desktop.pageOf(main).received('shell-request')).toEqual([[]]);

  showMainWindow.mockRejectedValueOnce(new Error('no window'));
  await openShellTarget('/');
  expect(console.error).toHaveBeenCalledWith(expect.stringContaining('[window] shell request failed'));
  expect(await take(main)).toHaveLength(2);
});

it('come from registered clock windows about their world', async () => {
  desktop.pageOf(main).sendMessage('emoji-pack-open-in-app');
  desktop.pageOf(clock).sendMessage('emoji-pack-open-in-app');
  expect(await take(main)).toEqual([worldRequest(7)]);
});

it('put a clock into full screen, and nothing else', () => {
  const full = new Set<unknown>();
  provideClockFullScreen({
    isImageWindowFullscreen: (window) => full.has(window),
    toggleImageWindowFullscreen: (window) => (full.has(window) ? full.delete(window) : full.add(window)),
  });
  clock.hide();
  for (const id of [main.id, 99, String(clock.id), Number.NaN, undefined]) {
    desktop.pageOf(main).sendMessage('emoji-pack-enter-fullscreen', id);
  }
  desktop.pageOf(clock).sendMessage('emoji-pack-enter-fullscreen', clock.id);
  expect([full.size, clock.isVisible]).toEqual([0, false]);
  for (let times = 0; times < 2; times += 1) {
    desktop.pageOf(main).sendMessage('emoji-pack-enter-fullscreen', clock.id);
    expect([[...full], clock.isVisible]).toEqual([[clock], true]);
  }
});
