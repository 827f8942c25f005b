/*
 * Takes one running app through a sign-in by browser, a sign-out, and a sign-in by e-mailed code.
 * The tests share the journey and its main frame and build on each other: the second needs the
 * session of the first, and the third needs the signed-out state that the second leaves. They
 * can't be reordered or run alone.
 */
import { existsSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Journey, startJourney } from './brisquel';
import { endBotCheck, endBrowserSignIn } from './signIn';

let journey: Journey;
let page: Frame;
beforeAll(async () => {
  journey = await startJourney({ system: 'darwin' });
  page = await journey.windowPage();
});
// If the start fails, `journey` is still undefined, and the question mark keeps a second error
// from hiding the first.
afterAll(() => journey?.close());

/**
 * True once at least one world is marked as kept and no dialog is open, so a sign-in dialog that
 * stays on top still counts as unfinished.
 */
const shelfOf = () =>
  page.evaluate(
    () => document.querySelectorAll('[data-kept="true"]').length > 0 && !document.querySelector('[role="dialog"]'),
  );

async function drawWorld(): Promise<void> {
  // The picture has to be there before the space bar is pressed; the button to keep the world then
  // shows that one was drawn.
  await page.locator('[data-float] img').first().waitFor();
  await journey.desktop.keyboard.press('Space');
  await page.getByRole('button', { name: 'Keep on my shelf' }).waitFor();
}

test('a guest who keeps a world signs in by the browser and finds it kept', async () => {
  await drawWorld();
  await page.getByRole('button', { name: 'Keep on my shelf' }).click();
  await page.getByRole('button', { name: /^Continue with Google/ }).click();
  await page.getByText('Authorizing Google in your browser…').waitFor();
  await journey.desktop.screenshot({ path: '/tmp/a1.png' });
  await endBrowserSignIn(journey);
  await expect.poll(shelfOf).toBe(true);
  await journey.desktop.screenshot({ path: '/tmp/a2.png' });
});

test('signing out in the account window ends the session everywhere', async () => {
  await page.getByRole('button', { name: 'Account & settings' }).click();
  const account = await journey.windowPage('/my');
  await account.getByRole('button', { name: 'Sign out' }).click();
  // The button that asks and the one that confirms have the same name, so the second is looked up
  // inside the dialog.
  await account.getByRole('alertdialog').getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('button', { name: 'Sign in' }).waitFor();
  await expect.poll(() => journey.desktop.frames().some((frame) => frame.url().includes('#/my'))).toBe(false);
  // The app is asked for the path of its log because the token file is expected in the same
  // folder. Signing out must have removed it from the disk, not just changed the window.
  const log = await page.evaluate(() => desktopBridge?.ipc.invoke('app-log-path') ?? '');
  expect(existsSync(join(dirname(log), 'tokens.enc'))).toBe(false);
});

test('the next one signs in by a code from an e-mail, after a wrong one', async () => {
  const { desktop, server } = journey;
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('button', { name: /^Continue with email/ }).click();
  // Typed with capitals on purpose: the masked address and the lookup of the code below both
  // expect lower case.
  await page.getByLabel('Email', { exact: true }).fill('Bea@Example.com');
  await desktop.keyboard.press('Enter');
  await desktop.frameLocator('iframe[src*="/verify/"]').locator('#complete').waitFor();
  await desktop.screenshot({ path: '/tmp/a3.png' });
  await endBotCheck(journey);
  await page.getByText('be**@example.com').waitFor();
  await desktop.screenshot({ path: '/tmp/a4.png' });
  const code = server.control.lastCode('bea@example.com') ?? '';
  // Picks a code that is sure to be wrong: 111111, or 222222 if the right one happens to be
  // 111111.
  await desktop.keyboard.type(code === '111111' ? '222222' : '111111');
  // Accepts the message in either spelling, with the curly apostrophe in an alert or with the
  // straight one elsewhere on the page.
  await page
    .getByRole('alert')
    .filter({ hasText: 'That code isn’t right' })
    .or(page.getByText("That code isn't right"))
    .waitFor();
  await desktop.screenshot({ path: '/tmp/a5.png' });
  // The field must have emptied itself first, or the right digits would be typed while the wrong
  // ones are still there.
  await expect.poll(() => page.getByLabel('Email verification code').inputValue()).toBe('');
  await desktop.keyboard.type(code);
  await page.getByRole('button', { name: 'Account & settings' }).waitFor();
  await desktop.screenshot({ path: '/tmp/a6.png' });
});
