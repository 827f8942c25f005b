import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openFeedbackLog } from '../content-server/testing/openFeedbackLog';
import { type Journey, startJourney } from './brisquel';
import { drawWorld } from './drawWorld';
import { botCheck, endBotCheck, endBrowserSignIn } from './signIn';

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

const logPath = () => page.evaluate(() => desktopBridge?.ipc.invoke('app-log-path') ?? '');
/** The log has a folder of its own beside it. */
const tokenFile = async () => join(dirname(await logPath()), '..', 'tokens.enc');
const readLog = async () => readFileSync(await logPath(), 'utf8');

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
  await (await botCheck(journey)).locator('#complete').waitFor();
  await desktop.keyboard.press('Tab');
  await desktop.keyboard.press('Enter');
  expect(await result).toEqual({ status: 'sent', retryAfter: 60 });
  expect(server.control.lastCode(EMAIL)).toMatch(/^\d{6}$/);
  await expect.poll(() => page.evaluate(() => document.hasFocus())).toBe(true);
});

test('the bot check ends as its user likes, or not at all', async () => {
  const { desktop } = journey;
  const givenUp = checkEmail();
  await botCheck(journey);
  await desktop.keyboard.press('Escape');
  expect(await givenUp).toEqual({ status: 'cancelled' });

  const limited = checkEmail();
  await endBotCheck(journey, 'tooOften');
  expect(await limited).toEqual({ status: 'rate-limited', retryAfter: 30 });

  journey.server.control.addFault({ path: '/verify/', drop: true });
  expect(await checkEmail()).toEqual({ status: 'failed', reason: 'page-load-failed' });
});

test('a guest who keeps a world signs in by the browser, and finds it kept', async () => {
  await drawWorld(page);
  await page.getByRole('button', { name: 'Keep it on my shelf' }).click();
  await page.getByRole('button', { name: /^Continue with Google/ }).click();
  await endBrowserSignIn(journey);
  await page.locator('[data-kept="true"]').waitFor();
  expect(await page.getByRole('dialog').count()).toBe(0);
});

test('feedback reaches the makers with its log, over a captive network and a token that has run out', async () => {
  const { control } = journey.server;
  await page.getByRole('button', { name: 'Account & settings' }).click();
  const account = await journey.windowPage('/my');
  await account.getByRole('button', { name: 'Help & feedback' }).click();
  const send = account.getByRole('dialog', { name: 'Feedback' }).getByRole('button', { name: 'Send feedback' });
  await account.locator('textarea:focus').waitFor();
  await journey.desktop.keyboard.type('The snail is stuck.');
  control.addFault({ path: '/api/v1/notifier/feedback', body: '<html>Room number?</html>' });
  await send.click();
  await account.getByText('Could not send feedback. Please retry.').waitFor();
  await account.locator('textarea:focus').waitFor();

  control.changeSession(7, 'expireAccess');
  await send.click();
  await account.getByText('Feedback sent').waitFor();
  await send.waitFor({ state: 'detached' });
  const [feedback] = control.feedback();
  expect(feedback?.message).toBe('The snail is stuck.');
  expect(feedback?.log && openFeedbackLog(feedback.log)).toEqual({
    'brisquel.log': expect.stringContaining('[feedback] preparing feedback'),
  });
});

test('signing out in the account window ends the session everywhere', async () => {
  const tokens = await tokenFile();
  expect(existsSync(tokens)).toBe(true);
  await page.getByRole('button', { name: 'Account & settings' }).click();
  const account = await journey.windowPage('/my');
  await account.getByRole('button', { name: 'Sign out' }).click();
  await account.getByRole('alertdialog').getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('button', { name: 'Sign in' }).waitFor();
  await expect.poll(() => journey.desktop.frames().some((frame) => frame.url().includes('#/my'))).toBe(false);
  await expect.poll(() => existsSync(tokens)).toBe(false);
});

test('the next one signs in by e-mail: asked too often, with a wrong code, then with the right one', async () => {
  const { desktop, server } = journey;
  const field = page.getByLabel('Email verification code');
  // Until the page has heard of the code it takes no keys.
  const typeCode = (code: string) => field.and(page.locator(':enabled')).pressSequentially(code);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('button', { name: /^Continue with email/ }).click();
  await page.getByLabel('Email', { exact: true }).fill(' Bea@Example.com');
  await desktop.keyboard.press('Enter');
  await endBotCheck(journey, 'tooOften');
  await page.getByText('be**@example.com').waitFor();
  await page.getByRole('button', { name: 'Change email' }).click();
  await page.getByRole('button', { name: 'Send code' }).click();
  await endBotCheck(journey);
  await expect.poll(() => server.control.lastCode('bea@example.com')).toMatch(/^\d{6}$/);

  const code = server.control.lastCode('bea@example.com') ?? '';
  await typeCode(code === '111111' ? '222222' : '111111');
  await page.getByRole('alert').getByText("That code isn't right").waitFor();
  await expect.poll(() => field.inputValue()).toBe('');
  await typeCode(code);
  await page.getByRole('button', { name: 'Account & settings' }).waitFor();
  expect(await readLog()).not.toMatch(new RegExp(`${code}|bea@example`, 'i'));
});
