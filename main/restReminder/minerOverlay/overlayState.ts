import type { FlyReminderStatus, MinerOverlayState } from '../../../shared/channels';
import type { BreakMoment } from './breakTiming';
import type { MinerSessionSetting } from './openMinerSession';
import type { MinerWindow } from './openMinerWindow';

const STAGES = { peek: 'peek', cover: 'active', uncover: 'exit', hurry: 'exit' } as const;

/** What the page of one window is told of its break. */
export function overlayState(
  { number, plan, isPreview, measuresFrames }: MinerSessionSetting,
  { phase, started, paused, elapsed, duration, maxDelay }: BreakMoment,
  status: FlyReminderStatus,
  { hasFailed, refreshRate, isPrimary, delay }: MinerWindow,
): MinerOverlayState {
  const { scene, revision, fallbackScene, restBadge, driver } = plan;
  return {
    status,
    session: number,
    stage: STAGES[phase],
    fast: phase === 'hurry',
    started,
    paused,
    elapsed,
    duration,
    maxDelay,
    preview: isPreview,
    measureFrames: measuresFrames,
    scene,
    revision,
    fallbackScene,
    restBadge,
    driver: hasFailed ? 'local' : driver,
    refreshRate,
    primary: isPrimary,
    delay,
  };
}
