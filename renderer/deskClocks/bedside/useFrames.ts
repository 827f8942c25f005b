import { useSyncExternalStore } from 'react';
import { useActiveClock } from '../worlds/activeClock';
import {
  type BedsideStage,
  clockFrame,
  offsetSquare,
  type PlacementKind,
  type Point,
  type Square,
  toScreen,
} from './canvas';
import { clampOffset, placement } from './placement';
import { type CardPlace, type CardText, type ClockSurroundings, cardInRoom, clockInRoom } from './room';
import { useBedsideStage } from './useBedsideStage';

const useOffset = (kind: PlacementKind): Point => useSyncExternalStore(placement.subscribe, () => placement.get(kind));

/** The clock's square in the window, where the user has put it. */
export function usePlacedClockFrame(
  surroundings: ClockSurroundings,
  transparent: boolean,
  scale: number,
  stage: BedsideStage,
): Square {
  const { layout, background } = surroundings;
  // Kept for another background, it may lead off the canvas of this one.
  const offset = clampOffset(layout, useOffset(layout), background);
  const square = clockInRoom(clockFrame(layout, background, transparent, scale), surroundings, stage);
  return toScreen(offsetSquare(square, offset), stage);
}

export interface PlacedCard extends CardPlace {
  /** The part of an offset that the card can follow. */
  readonly keep: (offset: Point) => Point;
}

/** The side card's place on the canvas, where the user has put it. */
export function usePlacedCard(text: CardText, scale: number): PlacedCard {
  const stage = useBedsideStage();
  const clockScale = useActiveClock()?.clockScale.scale ?? 1;
  const placeAt = (offset: Point) => cardInRoom(text, scale, clockScale, offset, stage);
  return { ...placeAt(useOffset('card')), keep: (offset) => placeAt(offset).offset };
}
