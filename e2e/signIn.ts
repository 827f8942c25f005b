import type { Frame } from 'playwright-core';
import { createSignedClient } from '../content-server/testing/signedClient';
import { signIn as signInByCode } from '../content-server/testing/testServer';
import type { Journey } from './brisquel';
import { untilLeft } from './untilLeft';

/** Leaves a session where the application finds it when a page starts, and starts the main window's page again. */
export async function signIn(journey: Journey, email = 'ann@example.com'): Promise<void> {
  const { windowPage, server } = journey;
  const page = await windowPage();
  await page.waitForFunction(() => globalThis.desktopBridge !== undefined);
  const secret = await page.evaluate(() => desktopBridge?.env.APP_HTTP_SIGNATURE_SECRET ?? '');
  const client = createSignedClient({ apiUrl: server.apiUrl, secret });
  const refresh = await signInByCode(server, client, email);
  client.close();
  const isStartedAgain = untilLeft(journey, page);
  await page.evaluate(
    async ([access, refresh]) => {
      await desktopBridge?.ipc.invoke('secure-set-token', { type: 'access', token: access });
      await desktopBridge?.ipc.invoke('secure-set-token', { type: 'refresh', token: refresh });
      setTimeout(() => location.reload());
    },
    [client.token ?? '', refresh] as const,
  );
  await isStartedAgain;
}

/** Ends the sign-in that the system browser has open. */
export async function endBrowserSignIn(
  { desktop }: Journey,
  ending: 'signedIn' | 'cancelled' | 'otherMethod' | 'wrongState' = 'signedIn',
): Promise<void> {
  // Pages of earlier ones stay open behind the application.
  const page = desktop.locator('.browser iframe:not([data-ended])');
  await page.contentFrame().locator(`#${ending}`).click();
  await page.evaluate((ended) => ended.setAttribute('data-ended', ''));
}

/** The page of the bot check in the main window, once it has the keyboard: it isn't shown before, and clicks go past it. */
export async function botCheck({ desktop }: Journey): Promise<Frame> {
  const element = await desktop.locator('iframe[src*="/verify/"]').elementHandle();
  const check = await element?.contentFrame();
  if (!check) throw new Error('The bot check is gone.');
  await check.waitForFunction(() => document.hasFocus());
  return check;
}

/** Ends the bot check in the main window. Those after the first three end when the code is asked for. */
export async function endBotCheck(
  journey: Journey,
  ending: 'complete' | 'cancel' | 'error' | 'expired' | 'tooOften' | 'lost' | 'late' = 'complete',
): Promise<void> {
  await (await botCheck(journey)).locator(`#${ending}`).click();
}
