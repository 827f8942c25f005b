import { log } from '../core/log';
import { onQuitCalledOff } from '../core/quit';
import { untilKnown } from '../core/untilKnown';
import type { DesktopWindow } from '../platform/platform';
import { changeClock, takeClosedClocks } from './changeClock';
import { faceAsLeft } from './chosenPlace';
import { layoutForFace } from './clockLayout';
import { deskClocks, type KeptClock } from './deskClock';
import { keepAbsentClock, takeKeptClocks } from './keptClocks';
import { clockReveal } from './opening/clockReveal';
import { loadClockPage, openClockWindow } from './opening/clockWindow';
import { imageWindowsOf } from './worldClocks';

const untilShown = (window: DesktopWindow): Promise<void> => new Promise((resolve) => window.on('show', resolve));

/** Shows a clock under those that lay on it. The keyboard stays where it is. */
function showClockInStack(window: DesktopWindow): void {
  window.showInactive();
  const stack = [...deskClocks.keys()];
  for (const upper of stack.slice(stack.indexOf(window) + 1)) {
    if (!upper.isDestroyed && upper.isVisible) upper.moveToTop();
  }
}

async function restoreClock(clock: KeptClock): Promise<void> {
  try {
    await openClockWindow(clock, layoutForFace(faceAsLeft(clock)), async (window) => {
      changeClock(window, { isPublished: true });
      // It needs no page until somebody wants to see it.
      if (clock.isHidden) await untilShown(window);
      // The user is busy with something else by now.
      clockReveal(window, false, () => showClockInStack(window));
      await loadClockPage(window, clock.record, {
        restored: JSON.stringify(clock.preferences),
      });
      // A window that was shown for its user had the keyboard before it had a page.
      if (window.isFocused) window.page.focus();
    });
  } catch (error) {
    log.error('[window] restore clock failed', error);
    keepAbsentClock(clock);
  }
}

/** But for worlds that the user has put back himself. */
function reopenClocks(): void {
  // Of all at once: a world may have two clocks, and the first stands there again by the time of the second.
  const missing = takeClosedClocks().filter(({ record }) => imageWindowsOf(record.id).length === 0);
  for (const clock of missing) void restoreClock(clock);
}

/**
 * Puts the clocks of the last run back on the desktop, once somebody is signed in; until then their file keeps them.
 * Those that go with a quit come back when it is called off.
 */
export async function restoreDeskClocks(session: Promise<void>): Promise<void> {
  onQuitCalledOff(reopenClocks);
  await session;
  const kept = await untilKnown(takeKeptClocks);
  // All at once: a program killed meanwhile must not have half of them in its file.
  await Promise.all(kept.map(restoreClock));
}
