/*
 * Runs the logout handler against a simulated desktop with three windows: the main one, an image
 * window and the account page. Each test sends 'app-logout' from a page, lets the desktop settle
 * where closing or a message box takes time, and then looks at messages, windows and boxes.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { resolveHtmlPath } from '../core/appPages';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { windowState } from '../windows/windowState';
import { registerLogoutIpc } from './logout';

let desktop: TestDesktop;
let main: SimulatedWindow;
let clock: SimulatedWindow;
let account: SimulatedWindow;

async function openWindow(route: string): Promise<SimulatedWindow> {
  const window = desktop.windows.create({ width: 1, height: 1 });
  await window.page.load(resolveHtmlPath('index.html') + route);
  return window;
}

beforeEach(async () => {
  desktop = createTestDesktop();
  // Opened one after another, since each await ends before the next begins.
  [main, clock, account] = [await openWindow(''), await openWindow('#/image-viewer'), await openWindow('#/my')];
  windowState.mainWindow = main;
  windowState.imageWindows.set(clock, { id: 7, title: null, coverImageUrl: null });
  windowState.myPageWindow = account;
  registerLogoutIpc();
});
// windowState is shared by the whole module, so what one test leaves there would reach the next.
afterEach(() => {
  windowState.mainWindow = null;
  windowState.imageWindows.clear();
  windowState.myPageWindow = null;
  desktop.remove();
});

it('ends the session in every window, and closes those that need one', async () => {
  const pages = [main, clock, account].map((window) => desktop.pageOf(window));
  desktop.pageOf(clock).sendMessage('app-logout');
  // One message without arguments for each page, the sender's too, and already there before
  // anything settles.
  expect(pages.map((page) => page.received('app-logout'))).toEqual([[[]], [[]], [[]]]);
  expect(desktop.pageOf(main).received('image-windows-changed')).toEqual([[[]]]);
  await desktop.settled();
  expect([main, clock, account].map((window) => window.isDestroyed)).toEqual([false, true, true]);
  expect(windowState).toMatchObject({ mainWindow: main, myPageWindow: null });
  expect(windowState.imageWindows.size).toBe(0);
  expect(desktop.menus.messageBoxes).toEqual([]);
});

it('tells once of a sign-in on another computer, whichever windows met it', async () => {
  desktop.pageOf(clock).sendMessage('app-logout', 'sessionReplaced');
  // Arrives while the first box is still open, so it adds none.
  desktop.pageOf(main).sendMessage('app-logout', 'sessionReplaced');
  await desktop.settled();
  expect(desktop.menus.messageBoxes).toMatchObject([
    { message: 'Signed in on another device', buttons: ['OK'], owner: main },
  ]);
  desktop.menus.messageBoxes[0]?.press('OK');
  await desktop.settled();
  // Pressing OK ended the first box, so this later report may open a new one; the count is one
  // again, not two.
  desktop.pageOf(main).sendMessage('app-logout', 'sessionReplaced');
  await desktop.settled();
  expect(desktop.menus.messageBoxes).toHaveLength(1);
});
