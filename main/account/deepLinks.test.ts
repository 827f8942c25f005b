/*
 * Feeds links and program arguments to the link handling and reads the outcome mostly from
 * windowState. While no main window is set, a sign-in result stays in pendingOAuthPayload, where
 * the tests find it. That field and mainWindow are shared by the whole module, so the hooks reset
 * them around each test.
 */
import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { resolveHtmlPath } from '../core/appPages';
import { logFile } from '../core/log';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { registerShellRequestIpc } from '../windows/shellRequests';
import { windowState } from '../windows/windowState';
import { dispatchProtocolArguments, handleOAuthCallback } from './deepLinks';

let desktop: TestDesktop;
beforeEach(() => {
  desktop = createTestDesktop();
  windowState.pendingOAuthPayload = null;
});
afterEach(() => {
  windowState.mainWindow = null;
  desktop.remove();
});

// In the first row the query's last code wins, so 2, and its state s holds against the fragment's
// t, which only adds the provider. In the second, the first code of the fragment stays, and the
// real link replaces the rawUrl that it carried.
it.each([
  ['brisquel://login?code=1&code=2&state=s#state=t&provider=google', { code: '2', state: 's', provider: 'google' }],
  ['brisquel://login#?code=1&code=2&rawUrl=x', { code: '1' }],
  ['brisquel://login', null],
  ['Brisquel://login?code=1', null],
  ['https://login?code=1', null],
  ['brisquel://[?code=1', null],
])('reads %s', (link, parameters) => {
  handleOAuthCallback(link);
  expect(windowState.pendingOAuthPayload).toEqual(parameters && { ...parameters, rawUrl: link });
});

it('tells the log of a broken link, not what it carried', () => {
  handleOAuthCallback('brisquel://[?code=one-time-code&state=xyz');
  // The pattern ends with the line, so nothing of the link can follow the error's name.
  expect(readFileSync(logFile(), 'utf8')).toMatch(/warn Failed to parse protocol url: "TypeError"\n$/);
});

it('keeps the latest of two results while there is no window', () => {
  for (const code of ['1', '2']) handleOAuthCallback(`brisquel://login?code=${code}`);
  expect(windowState.pendingOAuthPayload?.code).toBe('2');
});

it('takes the first link out of the program’s arguments', () => {
  // The parser lowers the scheme's case, so the last argument is picked; the handler then compares
  // the text as written and drops it.
  dispatchProtocolArguments(['C:\\Brisquel.exe', '--x', 'https://a.example/?code=0', 'BRISQUEL://login?code=1']);
  expect(windowState.pendingOAuthPayload).toBeNull();
  dispatchProtocolArguments(['C:\\Brisquel.exe', 'brisquel://login?code=1', 'brisquel://login?code=2']);
  expect(windowState.pendingOAuthPayload?.code).toBe('1');
});

it('asks for the account window without waiting for the main one', async () => {
  registerShellRequestIpc(() => new Promise(() => {}));
  // No main window exists yet, so the request has to be kept until a page takes it.
  handleOAuthCallback('brisquel://account');
  const main = desktop.windows.create({ width: 1, height: 1 });
  windowState.mainWindow = main;
  await main.page.load(resolveHtmlPath('index.html'));
  expect(await desktop.pageOf(main).invoke('shell-request-take')).toEqual([{ kind: 'navigate', target: 'settings' }]);
});
