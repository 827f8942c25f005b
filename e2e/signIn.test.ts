import { readFileSync } from 'node:fs';
import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { endBotCheck, endBrowserSignIn } from './signIn';

const STATE = '0123456789abcdef0123456789abcdef';
const EMAIL = 'ann@example.com';

let journey: Journey;
let page: Frame;
beforeAll(async () => {
  journey = await startJourney({ system: 'darwin' });
  page = await journey.windowPage();
  await page.getByRole('navigation').first().waitFor();
});
afterAll(() => journey?.close());

const readLog = async () =>
  readFileSync(await page.evaluate(() => desktopBridge?.ipc.invoke('app-log-path') ?? ''), 'utf8');

const signInByBrowser = (provider: string) =>
  page.evaluate(
    (address) =>
      new Promise<Record<string, string>>((resolve) => {
        desktopBridge?.ipc.once('oauth-success', resolve);
        desktopBridge?.ipc.sendMessage('oauth-open', address);
      }),
    `${journey.server.apiUrl}/api/v1/auth/${provider}/desktop/start?state=${STATE}`,
  );

const checkEmail = () => page.evaluate((email) => desktopBridge?.ipc.invoke('email-verification-start', email), EMAIL);

test('the system browser leads back from a provider’s sign-in', async () => {
  const signedIn = signInByBrowser('google');
  await endBrowserSignIn(journey);
  const { provider, state, code = '' } = await signedIn;
  expect([provider, state, code.length]).toEqual(['google', STATE, 32]);
  await expect.poll(() => page.evaluate(() => document.hasFocus())).toBe(true);

  const cancelled = signInByBrowser('apple');
  await endBrowserSignIn(journey, 'cancelled');
  expect(await cancelled).toMatchObject({ error: 'appleLoginCanceled', state: STATE });

  const log = await readLog();
  expect(log).toContain('[desktop-oauth]');
  expect(log).not.toMatch(new RegExp(`${code}|${STATE}`));
});

test('the bot check takes the keys, has a code sent, and gives them back', async () => {
  const { desktop, server } = journey;
  const result = checkEmail();
  const check = desktop.frameLocator('iframe[src*="/verify/"]');
  await check.locator('#complete').waitFor();
  await expect.poll(() => check.locator('html').evaluate(() => document.hasFocus())).toBe(true);
  await desktop.keyboard.press('Tab');
  await desktop.keyboard.press('Enter');
  expect(await result).toEqual({ status: 'sent', retryAfter: 60 });
  expect(server.control.lastCode(EMAIL)).toMatch(/^\d{6}$/);
  await expect.poll(() => page.evaluate(() => document.hasFocus())).toBe(true);
});

test('the bot check ends as its user likes, or not at all', async () => {
  const limited = checkEmail();
  await endBotCheck(journey, 'tooOften');
  expect(await limited).toEqual({ status: 'rate-limited', retryAfter: 30 });

  journey.server.control.addFault({ path: '/verify/', drop: true });
  expect(await checkEmail()).toEqual({ status: 'failed', reason: 'page-load-failed' });
});
