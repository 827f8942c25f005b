/*
 * Sends sign-in addresses from a page to the registered listener and checks the three places where
 * an outcome shows: the addresses opened in the system browser, the errors sent back to the page,
 * and the records in the log. Each test gets a fresh desktop whose network answers from a script,
 * so no request leaves the process. The helper open sets the answer, sends the message and waits
 * until the desktop has settled.
 */
import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { resolveHtmlPath } from '../core/appPages';
import { buildSettings } from '../core/buildSettings';
import { logFile } from '../core/log';
import type { NetworkScript } from '../platform/simulated/model/network';
import type { PageSide } from '../platform/simulated/model/pageSide';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { registerDesktopOAuthIpc } from './browserSignIn';

const SERVER = buildSettings.API_BASE_URL;
const GOOGLE = `${SERVER}/api/v1/auth/google/desktop/start`;
const APPLE = `${SERVER}/api/v1/auth/apple/desktop/start`;
/**
 * The space and the slash make the encoded form, a%20b%2F7f3c, differ from the plain one, so the
 * log test can tell whether both are blotted out.
 */
const STATE = 'a b/7f3c';
const QUERY = `?state=${encodeURIComponent(STATE)}`;
const GOOGLE_PAGE = `https://${buildSettings.GOOGLE_SIGN_IN_HOST}/o/auth?client=1&state=x%20y`;
/**
 * One message with one argument: the outer list holds messages, the inner one their arguments.
 */
const NOT_OPENED = [[{ message: '打开授权页面失败' }]];

let desktop: TestDesktop;
let page: PageSide;
beforeEach(async () => {
  desktop = createTestDesktop();
  const window = desktop.windows.create({ width: 1, height: 1 });
  await window.page.load(resolveHtmlPath('index.html'));
  page = desktop.pageOf(window);
  registerDesktopOAuthIpc();
});
// Restores the clock here, so that a failing timer test can't leave fake timers to the next one.
afterEach(() => {
  vi.useRealTimers();
  desktop.remove();
});

const redirectTo =
  (location: string): NetworkScript =>
  () => ({ status: 302, headers: { location } });

const logText = () => readFileSync(logFile(), 'utf8');
/**
 * Takes what follows the tag on each log line as JSON, which gives the records in the order they
 * were written.
 */
const failures = () => [...logText().matchAll(/\[desktop-oauth\] (.*)/g)].map(([, record = '']) => JSON.parse(record));

async function open(address: unknown, answer: NetworkScript): Promise<void> {
  desktop.network.answer(answer);
  page.sendMessage('oauth-open', address);
  await desktop.settled();
}

it.each([
  ['the provider’s page', GOOGLE + QUERY, redirectTo(GOOGLE_PAGE), GOOGLE_PAGE],
  ['the start address when the server shows a page', APPLE + QUERY, () => ({ status: 200 }), APPLE + QUERY],
  ['the start address when the server fails', APPLE + QUERY, () => ({ status: 500 }), APPLE + QUERY],
])('opens %s', async (_what, start, answer, opened) => {
  await open(start, answer);
  expect(desktop.system.openedAddresses).toEqual([opened]);
  // A single request shows that the redirect was read and not followed.
  expect(desktop.network.requests).toEqual([{ address: start, signal: expect.anything() }]);
  expect(page.received('oauth-error')).toEqual([]);
});

// Each row spoils one part of a good address. The port and scheme rows need an API address that
// begins with http: and names a port; otherwise replace changes nothing and the address would
// pass.
it.each([
  ['another path', `${GOOGLE}/${QUERY}`],
  ['another port', `${GOOGLE}${QUERY}`.replace(/:\d+\//, ':1/')],
  ['another scheme', `${GOOGLE}${QUERY}`.replace('http:', 'https:')],
  ['no state', `${GOOGLE}?state=`],
  ['no address', 'google'],
])('asks and opens nothing for %s', async (_what, start) => {
  // The scripted answer is a good redirect, so only the check of the start address can stop the
  // sign-in.
  await open(start, redirectTo(GOOGLE_PAGE));
  expect([desktop.network.requests, desktop.system.openedAddresses]).toEqual([[], []]);
  expect(page.received('oauth-error')).toEqual(NOT_OPENED);
  expect(failures()).toMatchObject([{ stage: 'validate' }]);
});

// The longer host begins with the right one, which a comparison by prefix would let through. The
// path alone doesn't parse as an address and is refused as well.
it.each([
  ['plain http', GOOGLE_PAGE.replace('https:', 'http:')],
  ['a longer host', `https://${buildSettings.GOOGLE_SIGN_IN_HOST}.evil.example/`],
  ['the other provider', `https://${buildSettings.APPLE_SIGN_IN_HOST}/`],
  ['half an address', '/o/auth'],
])('is not led to %s', async (_what, target) => {
  await open(GOOGLE + QUERY, redirectTo(target));
  expect(desktop.system.openedAddresses).toEqual([]);
  expect(page.received('oauth-error')).toEqual(NOT_OPENED);
  expect(failures()).toEqual([{ stage: 'untrusted-redirect', message: '授权地址不可信', status: 302, start: GOOGLE }]);
});

it('waits five seconds for the server', async () => {
  // Must come before open, which starts the timeout; a timer set on the real clock wouldn't follow
  // the advances below.
  vi.useFakeTimers();
  await open(GOOGLE + QUERY, () => new Promise(() => {}));
  // One millisecond short of the limit nothing is open yet. The next one aborts the request, and
  // the start address is opened in place of the answer.
  await vi.advanceTimersByTimeAsync(4999);
  expect(desktop.system.openedAddresses).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(desktop.system.openedAddresses).toEqual([GOOGLE + QUERY]);
  expect(failures()).toEqual([{ stage: 'prefetch', message: '授权地址获取超时', start: GOOGLE }]);
});

it('tells the log what failed, and nothing that signs anybody in', async () => {
  // Anything but a string is treated as an empty address, which ends before the network is asked.
  await open(undefined, () => undefined);
  expect(page.received('oauth-error')).toEqual([[{ message: 'AUTH_URL 未配置' }]]);

  // The refusal carries the state plain and encoded, a whole address and a loose query, one for
  // each replacement that the log makes.
  desktop.system.refusal = `No program for ${GOOGLE_PAGE} with ${STATE}, ${encodeURIComponent(STATE)} or ?code=4711`;
  await open(GOOGLE + QUERY, redirectTo(GOOGLE_PAGE));
  expect(page.received('oauth-error')).toHaveLength(2);
  expect(failures()).toEqual([
    { stage: 'validate', message: 'AUTH_URL 未配置', start: '[invalid URL]' },
    {
      stage: 'openExternal',
      message: 'No program for [URL] with [redacted], [redacted] or [query]',
      start: GOOGLE,
    },
  ]);
});
