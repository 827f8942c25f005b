import { useSyncExternalStore } from 'react';
import type { BedsidePrefs } from './bedsidePrefs';
import {
  type BedsideStage,
  CARD_FRAME,
  clockFrame,
  offsetSquare,
  type PlacementKind,
  type Point,
  type Square,
  toScreen,
} from './canvas';
import { clampOffset, placement } from './placement';

const useOffset = (kind: PlacementKind): Point => useSyncExternalStore(placement.subscribe, () => placement.get(kind));

/** The clock's square in the window, where the user has put it. */
export function usePlacedClockFrame(
  { layout, background }: Pick<BedsidePrefs, 'layout' | 'background'>,
  transparent: boolean,
  scale: number,
  stage: BedsideStage,
): Square {
  // Kept for another background, it may lead off the canvas of this one.
  const offset = clampOffset(layout, useOffset(layout), background);
  return toScreen(offsetSquare(clockFrame(layout, background, transparent, scale), offset), stage);
}

/** The side card's frame on the canvas, where the user has put it. */
export function useCardFrame(): Readonly<Record<keyof typeof CARD_FRAME, number>> {
  const { x, y } = useOffset('card');
  return { ...CARD_FRAME, left: CARD_FRAME.left + x, top: CARD_FRAME.top + y };
}
