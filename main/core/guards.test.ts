/*
 * Drives the main process's guards on a simulated desktop: who may send messages, where pages may
 * go, what they may open and which permissions they get. Before each test both guards are
 * installed and one window loads the application's own index page, so a test starts from an
 * accepted sender and turns to a subframe or a foreign address for a refused one. Refusals are
 * read back from console.warn, which must be a mock by then.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { isAppPageUrl, resolveHtmlPath } from './appPages';
import { handle, listen, respond } from './messages';
import { installWebContentsGuard } from './navigationGuard';
import { installPermissionRule } from './permissions';

let desktop: TestDesktop;
let window: SimulatedWindow;
/**
 * A function, because the address follows from the desktop's folders, and those exist only once
 * `beforeEach` has run.
 */
const PAGE = () => resolveHtmlPath('index.html');
/**
 * Takes the time and the level off, so "<time> warn [security] blocked…" compares as "[security]
 * blocked…".
 */
const warnings = () => vi.mocked(console.warn).mock.calls.map(([line]) => String(line).replace(/^\S+ warn /, ''));

beforeEach(async () => {
  // The accent, the space and the percent sign have to be escaped in a file URL, so comparing raw
  // paths with addresses would fail here.
  desktop = createTestDesktop({ folders: { mainCode: '/Apps/Día [1]%/app/main' } });
  installWebContentsGuard();
  installPermissionRule();
  window = desktop.windows.create({ width: 1, height: 1 });
  await window.page.load(`${PAGE()}#/image-viewer?id=7`);
});
afterEach(() => desktop.remove());

// Brackets count as the same whether they come plain or as %5B and %5D. A fragment is allowed,
// while a query, or another file in the same folder, makes the address a foreign one.
it.each([
  ['file:///Apps/D%C3%ADa%20[1]%25/app/renderer/index.html#/fly-reminder?mode=miner', true],
  ['file:///Apps/D%C3%ADa%20%5B1%5D%25/app/renderer/deskPlace.html', true],
  ['file:///Apps/D%C3%ADa%20[1]%25/app/renderer/index.html?page=https://evil.example', false],
  ['file:///Apps/D%C3%ADa%20[1]%25/app/renderer/other.html', false],
  ['https://evil.example/app/renderer/index.html', false],
  ['about:srcdoc', false],
  ['', false],
])('knows its pages: %s', (address, isOwn) => {
  expect(isAppPageUrl(address)).toBe(isOwn);
});

// The subframe shows the very address of the accepted page, so only its place below the main frame
// can be the reason for the refusal. A refused call rejects, a refused message vanishes, and a
// refused synchronous one still gets `undefined`.
it('answers the main frame of its own pages alone', async () => {
  const heard = vi.fn();
  handle('app-log-path', () => 'answer');
  listen('app-logout', heard);
  respond('emoji-pack-commit-toolbar-edge', () => 'top');
  const page = desktop.pageOf(window);
  const frame = page.frame(PAGE());
  expect(await page.invoke('app-log-path')).toBe('answer');
  await expect(frame.invoke('app-log-path')).rejects.toThrow('Error: 不受信任的调用来源');
  frame.sendMessage('app-logout');
  expect(heard).not.toHaveBeenCalled();
  expect([page.sendSync('emoji-pack-commit-toolbar-edge'), frame.sendSync('emoji-pack-commit-toolbar-edge')]).toEqual([
    'top',
    undefined,
  ]);

  await window.page.load(`https://evil.example/${'a'.repeat(300)}`);
  page.sendMessage('app-logout');
  expect(heard).not.toHaveBeenCalled();
  expect(warnings().at(-1)).toBe(
    `[security] rejected ipc from untrusted sender {"url":"https://evil.example/${'a'.repeat(179)}"}`,
  );
});

it('lets the hosted verification page speak for itself', async () => {
  await window.page.load('https://verification.example/');
  handle('email-verification-web-message', ({ frameAddress }) => frameAddress as never);
  expect(await desktop.pageOf(window).invoke('email-verification-web-message')).toBe('https://verification.example/');
});

// One error line for each of the two failures; neither reaches the sender.
it('goes on when a listener or a responder fails', () => {
  const fail = () => {
    throw new TypeError('kaputt');
  };
  listen('app-logout', fail);
  respond('emoji-pack-commit-toolbar-edge', fail);
  desktop.pageOf(window).sendMessage('app-logout');
  expect(desktop.pageOf(window).sendSync('emoji-pack-commit-toolbar-edge')).toBeUndefined();
  expect(console.error).toHaveBeenCalledTimes(2);
});

// Only the web address is opened, in its parsed form with the slash at the end. "no address" fails
// earlier than the other two, in parsing, hence its different error text.
it('keeps pages where they are, and opens web addresses in the system browser', async () => {
  const page = desktop.pageOf(window);
  expect(page.navigate('https://evil.example/')).toBe(false);
  expect(page.navigate(`${PAGE()}#/my`)).toBe(true);
  expect(window.page.wantsToEmbedView()).toBe(false);
  for (const address of ['https://brisquel.example', 'mailto:jo@mail.example', 'file:///etc/passwd', 'no address']) {
    page.openWindow(address);
  }
  await desktop.settled();
  expect(desktop.system.openedAddresses).toEqual(['https://brisquel.example/']);
  expect(warnings()).toEqual([
    '[security] blocked navigation {"url":"https://evil.example/"}',
    '[security] blocked external url {"url":"mailto:jo@mail.example","error":"外部链接无效"}',
    '[security] blocked external url {"url":"file:///etc/passwd","error":"外部链接无效"}',
    '[security] blocked external url {"url":"no address","error":"Invalid URL"}',
  ]);
});

// The same kind of move to a web address is refused to the window's own page above.
it('leaves views with a storage of their own alone', () => {
  const view = window.attachView({
    bridgeScript: '',
    storage: 'verification',
    backgroundColor: '#fff',
    bounds: { x: 0, y: 0, width: 1, height: 1 },
  });
  expect(view.page.wantsToNavigate('https://verification.example/')).toBe(true);
});

it.each([
  ['clipboard-read', true],
  ['clipboard-sanitized-write', true],
  ['media', false],
  ['geolocation', false],
])('permits %s: %s', (permission, isPermitted) => {
  // Both conditions must hold: a foreign page doesn't even get the clipboard permissions.
  expect(desktop.windows.permits(PAGE(), permission)).toBe(isPermitted);
  expect(desktop.windows.permits('https://evil.example/', permission)).toBe(false);
});
