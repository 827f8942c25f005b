import type { Tone } from '../background/fullscreenBackground';
import type { BedsidePreferences } from '../bedsidePrefs';
import type { BedsideOverlay } from './useBedsideOverlay';

interface Props {
  readonly prefs: BedsidePreferences;
  readonly overlay: BedsideOverlay;
  readonly tone: Tone;
}

/** Dots, arrows and hints around the clock, and the hand that moves the side card. */
export function BedsideNavigation(_props: Props) {
  return null;
}
