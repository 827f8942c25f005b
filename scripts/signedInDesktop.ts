import { setTimeout as wait } from 'node:timers/promises';
import type { Frame } from 'playwright-core';
import type { Journey } from '../e2e/brisquel';
import { signIn } from '../e2e/signIn';

/** Until nothing is left of closed windows, and their worlds may open again. */
const CLOSED_MS = 1500;

/** On which clocks can be placed and measured. */
export interface SignedInDesktop {
  readonly journey: Journey;
  /** The main window's page, and its window. */
  readonly page: Frame;
  readonly mainWindow: number;
  /** Of a file beside the application's own pages. */
  readonly addressOf: (file: string) => string;
}

export async function openSignedInDesktop(journey: Journey): Promise<SignedInDesktop> {
  await signIn(journey);
  const page = await journey.windowPage();
  await page.locator('nav').first().waitFor();
  const [main] = (await journey.control('state')).windows;
  if (!main) throw new Error('No main window');
  return { journey, page, mainWindow: main.id, addressOf: (file) => main.page.replace(/index\.html.*/, file) };
}

export async function placeClock({ journey, page }: SignedInDesktop, id: number): Promise<void> {
  const coverImageUrl = `${journey.server.filesUrl}/worlds/${id}/poster.webp`;
  const request = { id, title: '', coverImageUrl, size: 'M' } as const;
  await page.evaluate((request) => desktopBridge?.ipc.sendMessage('create-image-window', request), request);
}

/** Leaves nothing but the main window. */
export async function closeOthers({ journey: { control }, mainWindow }: SignedInDesktop): Promise<void> {
  for (const { id } of (await control('state')).windows) if (id !== mainWindow) await control('closeWindow', id);
  await wait(CLOSED_MS);
}
