import type { MinerOverlayState } from '../../../shared/channels';
import { MINER_BYE_SECONDS, minerExitSeconds } from '../../../shared/restReminder/minerTiming';
import type { SceneSnapshot } from '../drivers/sceneDriver';
import { project } from '../scene/sceneSample';
import { sampleOf } from './sampleOf';

/** For a scene that comes late. */
const GRACE_SECONDS = 0.7;

/** Whether the display should be free by `now`, and its scene still covers it or says nothing at all. */
export function isOverdue(
  state: MinerOverlayState,
  arrival: number,
  snapshot: SceneSnapshot | null,
  now: number,
): boolean {
  if (state.stage !== 'exit' || snapshot?.phase === 'bye' || snapshot?.phase === 'idle') return false;
  const uncovered = minerExitSeconds(state.duration, state.maxDelay, state.fast) - MINER_BYE_SECONDS;
  return project(sampleOf(state, arrival), now).elapsed > uncovered + GRACE_SECONDS;
}
