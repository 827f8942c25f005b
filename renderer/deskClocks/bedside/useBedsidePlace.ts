/*
 * Combines the user's scale for a clock, the bedside preferences and the window's stage into the
 * clock's square on the screen, and hands it out both as numbers and as CSS variables.
 */
import type { CSSProperties } from 'react';
import { useBedsidePrefs } from './bedsidePrefs';
import type { Square } from './canvas';
import { type BedsideClockScale, useBedsideClockScale } from './useBedsideClockScale';
import { useBedsideStage } from './useBedsideStage';
import { usePlacedClockFrame } from './useFrames';

export interface BedsidePlace {
  readonly clockScale: BedsideClockScale;
  /** In the window. */
  readonly frame: Square;
  /** For `.bq-clock-place`. */
  readonly style: CSSProperties;
}

/** Where a clock, or its picture, stands while its window fills the screen. */
export function useBedsidePlace(clockId: number | null, transparent: boolean, isFullscreen: boolean): BedsidePlace {
  const clockScale = useBedsideClockScale(clockId, isFullscreen);
  const frame = usePlacedClockFrame(useBedsidePrefs(), transparent, clockScale.scale, useBedsideStage());
  // The variables carry pixels of the window, as the frame has already been converted from canvas
  // units.
  const style = {
    '--bq-clock-edge': `${frame.size}px`,
    '--bq-clock-x': `${frame.x}px`,
    '--bq-clock-y': `${frame.y}px`,
  };
  // CSSProperties knows no custom properties, hence the cast.
  return { clockScale, frame, style: style as CSSProperties };
}
