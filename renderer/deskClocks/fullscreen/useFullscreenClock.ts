/*
 * Keeps the size and place of the clock outside React and hands them out together with the
 * window's mode and the controls' visibility. A change goes through place, which swaps the
 * placement for a new one and has the subscribed clocks render again. Changing the scale or
 * resetting also brings up the controls, moving doesn't.
 */
import { useSyncExternalStore } from 'react';
import { type ControlsVisibility, useControlsVisibility } from './useControlsVisibility';
import { useImageWindowFullscreen } from './useImageWindowFullscreen';

export const CLOCK_SCALE_MIN = 40;
export const CLOCK_SCALE_MAX = 400;
export const CLOCK_SCALE_DEFAULT = 80;

interface Point {
  readonly x: number;
  readonly y: number;
}

interface Placement {
  readonly scalePercent: number;
  readonly position: Point;
}

export interface FullscreenClock extends Placement, ControlsVisibility {
  readonly isFullscreen: boolean;
  readonly updateScale: (percent: number) => void;
  readonly moveClock: (offset: Point) => void;
  readonly resetClock: () => void;
}

const START: Placement = { scalePercent: CLOCK_SCALE_DEFAULT, position: { x: 0, y: 0 } };

/** Kept by the page: the next world in this window takes it over. */
let placement = START;
const listeners = new Set<() => void>();

function place(next: Placement): void {
  // Set before the listeners run, since they read it at once. React compares by identity, so a
  // change made inside the old object would go unseen.
  placement = next;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The clock of a window that may fill the screen. */
export function useFullscreenClock(): FullscreenClock {
  const isFullscreen = useImageWindowFullscreen();
  const visibility = useControlsVisibility();
  return {
    ...useSyncExternalStore(subscribe, () => placement),
    ...visibility,
    isFullscreen,
    updateScale(percent) {
      place({ ...placement, scalePercent: Math.min(CLOCK_SCALE_MAX, Math.max(CLOCK_SCALE_MIN, percent)) });
      visibility.revealControls();
    },
    moveClock({ x, y }) {
      // Starts from the placement as it is now, not as last rendered, so several moves before the
      // next render add up.
      place({ ...placement, position: { x: placement.position.x + x, y: placement.position.y + y } });
    },
    resetClock() {
      place(START);
      visibility.revealControls();
    },
  };
}
