import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { resolveHtmlPath } from '../core/appPages';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { registerWindowCloseIpc, requestWindowClose } from './windowClose';

let desktop: TestDesktop;
let window: SimulatedWindow;
beforeEach(async () => {
  vi.useFakeTimers();
  desktop = createTestDesktop();
  registerWindowCloseIpc();
  window = desktop.windows.create({ width: 1, height: 1 });
  await window.page.load(resolveHtmlPath('index.html'));
});
afterEach(() => {
  vi.useRealTimers();
  desktop.remove();
});

async function isClosedAfter(milliseconds: number): Promise<boolean> {
  vi.advanceTimersByTime(milliseconds);
  await desktop.settled();
  return window.isDestroyed;
}

it('closes when the page has finished, and not before it was asked to', async () => {
  const page = desktop.pageOf(window);
  page.sendMessage('window-close-ready');
  expect(await isClosedAfter(1000)).toBe(false);
  requestWindowClose(window);
  expect(page.received('window-close-request')).toEqual([[]]);
  expect(await isClosedAfter(200)).toBe(false);
  page.sendMessage('window-close-ready');
  expect(await isClosedAfter(0)).toBe(true);
  expect(vi.getTimerCount()).toBe(0);
});

it('closes after 600 ms when the page does not answer, also when asked twice', async () => {
  requestWindowClose(window);
  expect(await isClosedAfter(599)).toBe(false);
  requestWindowClose(window);
  expect(desktop.pageOf(window).received('window-close-request')).toHaveLength(1);
  expect(await isClosedAfter(1)).toBe(true);
});

it('closes at once when the page can not be told', async () => {
  vi.spyOn(window.page, 'send').mockImplementation(() => {
    throw new TypeError('Object has been destroyed');
  });
  requestWindowClose(window);
  expect(await isClosedAfter(0)).toBe(true);
});
