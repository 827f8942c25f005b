import { motionTime } from '../../../shared/placementMotion';
import { listen, sendTo } from '../../core/messages';
import type { DesktopWindow } from '../../platform/platform';
import { changeClock, clockCameForward } from '../changeClock';
import { clockOf } from '../deskClock';

/** What a flight does with the window of its clock. */
export interface ClockReveal {
  /** Called when the clock can be seen on landing, and perhaps again later. */
  readonly whenReady: (callback: () => void) => void;
  readonly land: () => void;
  readonly finishPlacement: (settled: boolean) => void;
}

export const awaitingDeskLanding = (window: DesktopWindow): boolean => clockOf(window)?.isLanding ?? false;

/** The keyboard stays where the user is at work. */
function showOnTop(window: DesktopWindow): void {
  window.showInactive();
  clockCameForward(window);
}

/** Shows a clock's window once there is something to see in it, or when a flight lands there. */
export function clockReveal(window: DesktopWindow, withFlight: boolean, show = showOnTop): ClockReveal {
  let mode: 'default' | 'desk-place' | null = null;
  let outcome: 'settled' | 'cancelled' | null = null;
  let isHeld = withFlight;
  let isReadyToShow = false;
  let isPresentable = false;
  let isReadyToLand = false;
  let hasWaited = false;
  let isIntroWaiting = false;
  let onReady = () => {};

  function tellPage(): void {
    if (!mode || window.isDestroyed) return;
    if (outcome && isIntroWaiting) {
      isIntroWaiting = false;
      sendTo(window.page, 'emoji-pack-show', mode, outcome);
    } else if (withFlight) sendTo(window.page, 'emoji-pack-show', mode);
    else sendTo(window.page, 'emoji-pack-show');
  }

  function reveal(as: 'default' | 'desk-place'): void {
    if (mode || window.isDestroyed) return;
    changeClock(window, { isLanding: false });
    mode = as;
    stopWaiting();
    // The user may have put it out of sight since.
    if (!clockOf(window)?.isHidden) show(window);
    tellPage();
  }

  function update(): void {
    if (isReadyToShow && isReadyToLand) onReady();
    if (!isHeld && (hasWaited || (isReadyToShow && isPresentable))) reveal('default');
  }

  changeClock(window, { isLanding: withFlight });
  const timer = setTimeout(() => {
    hasWaited = true;
    update();
  }, motionTime.wait);
  const stopPresentable = listen('emoji-pack-presentable', ({ page }, shown) => {
    if (page !== window.page) return;
    isPresentable = true;
    isReadyToLand ||= shown === 'clock' || shown === 'intro-cover';
    update();
  });
  const stopWaiting = () => {
    clearTimeout(timer);
    stopPresentable();
  };
  const stopQuestions = withFlight
    ? listen('desk-place-show-state', ({ page }, state) => {
        if (page !== window.page) return;
        isIntroWaiting ||= state === 'intro';
        if (state !== 'intro' || outcome) tellPage();
      })
    : () => {};
  window.on('ready-to-show', () => {
    isReadyToShow = true;
    update();
  });
  window.on('closed', () => {
    stopWaiting();
    stopQuestions();
  });

  return {
    whenReady(callback) {
      onReady = callback;
      if (isReadyToShow && isReadyToLand) callback();
    },
    land: () => reveal('desk-place'),
    finishPlacement(settled) {
      outcome = settled ? 'settled' : 'cancelled';
      changeClock(window, { isLanding: false });
      onReady = () => {};
      isHeld = false;
      if (mode && isIntroWaiting) tellPage();
      else update();
    },
  };
}
