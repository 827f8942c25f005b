import { FLY_MAX_SCALE, FLY_MIN_SCALE } from '../../../shared/restReminder/flySettings';

/** How much of the size slider's track is filled, in percent. */
export function scaleFill(percent: number): number {
  if (!Number.isFinite(percent)) return 0;
  const share = (percent - FLY_MIN_SCALE) / (FLY_MAX_SCALE - FLY_MIN_SCALE);
  return Math.min(100, Math.max(0, 100 * share));
}
