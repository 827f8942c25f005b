import { log } from '../core/log';
import { layoutForFace, toolbarEdgeOf } from './clockLayout';
import { broadcastDeskWorlds } from './deskWorlds';
import { faceAsLeft } from './faceInReach';
import { type KeptClock, keepAbsentClock, readKeptClocks } from './keptClocks';
import { clockReveal } from './opening/clockReveal';
import { loadClockPage, openClockWindow } from './opening/clockWindow';

async function restoreClock(kept: KeptClock): Promise<void> {
  const clock = { ...kept, face: faceAsLeft(kept.face) };
  try {
    await openClockWindow(clock, layoutForFace(clock.face), async (window) => {
      broadcastDeskWorlds();
      // The user is busy with something else by now.
      clockReveal(window, false, () => window.showInactive());
      await loadClockPage(window, clock.record.id, {
        ...(toolbarEdgeOf(window) === 'top' && { toolbarEdge: 'top' }),
        restored: JSON.stringify(clock.preferences),
      });
    });
  } catch (error) {
    log.error('[window] restore clock failed', error);
    keepAbsentClock(kept);
  }
}

/** Puts the clocks of the last run back on the desktop, for whoever is still signed in. */
export async function restoreDeskClocks(isSignedIn: () => Promise<boolean>): Promise<void> {
  // All at once: a program killed meanwhile must not have half of them in its file.
  if (await isSignedIn()) await Promise.all(readKeptClocks().map(restoreClock));
}
