import { log } from '../core/log';
import { faceAsLeft } from './chosenPlace';
import { layoutForFace } from './clockLayout';
import { broadcastDeskWorlds } from './deskWorlds';
import { type KeptClock, keepAbsentClock, showClockInStack, takeKeptClocks } from './keptClocks';
import { clockReveal } from './opening/clockReveal';
import { loadClockPage, openClockWindow } from './opening/clockWindow';

const READ_AGAIN_MS = 250;

async function restoreClock(clock: KeptClock): Promise<void> {
  try {
    await openClockWindow(clock, layoutForFace(faceAsLeft(clock)), async (window) => {
      broadcastDeskWorlds();
      // The user is busy with something else by now.
      clockReveal(window, false, () => showClockInStack(window));
      await loadClockPage(window, clock.record, {
        restored: JSON.stringify(clock.preferences),
      });
    });
  } catch (error) {
    log.error('[window] restore clock failed', error);
    keepAbsentClock(clock);
  }
}

/** Those that can't be read then either come with the next start. */
async function takeLater(): Promise<readonly KeptClock[]> {
  await new Promise((resolve) => setTimeout(resolve, READ_AGAIN_MS));
  return takeKeptClocks() ?? [];
}

/** Puts the clocks of the last run back on the desktop, for whoever is still signed in. */
export async function restoreDeskClocks(isSignedIn: () => Promise<boolean>): Promise<void> {
  const isTheirs = await isSignedIn();
  const kept = takeKeptClocks() ?? (await takeLater());
  // All at once: a program killed meanwhile must not have half of them in its file.
  if (isTheirs) await Promise.all(kept.map(restoreClock));
}
