import type { MinerOverlayState } from '../../../shared/channels';
import { MINER_PREVIEW_COVER_SECONDS, minerExitSeconds } from '../../../shared/restReminder/minerTiming';
import type { SceneSample } from '../scene/sceneSample';
import { remainingSeconds } from './remainingSeconds';

/** What follows what the miner's sign counts down to. */
function leadOf({ preview, stage, duration, maxDelay }: MinerOverlayState): number {
  if (!preview) return 0;
  return stage === 'peek' ? MINER_PREVIEW_COVER_SECONDS : minerExitSeconds(duration, maxDelay);
}

/** The state of a window as its scene follows it. */
export function sampleOf(overlay: MinerOverlayState, at: number): SceneSample {
  const { stage, elapsed, fast, started, paused, preview } = overlay;
  const timer = Math.max(0, remainingSeconds(overlay) - leadOf(overlay));
  return { at, state: { stage, elapsed, fast, started, paused, preview, timer } };
}
