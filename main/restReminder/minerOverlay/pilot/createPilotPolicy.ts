import type { MinerOverlayState, ReminderAnimation } from '../../../../shared/channels';
import { hasRestBadge, needsPlugin } from '../../../../shared/restReminder/animations';
import type { PilotMode } from '../../../../shared/restReminder/minerTiming';
import { bundledRevisions, isSceneKey } from '../../../../shared/restReminder/restScenes';

/** How a break's scene is played. */
export interface ScenePlan
  extends Readonly<Pick<MinerOverlayState, 'scene' | 'revision' | 'fallbackScene' | 'restBadge' | 'driver'>> {
  /** The catalogue's record of a scene that the application can't play itself. */
  readonly remote: ReminderAnimation | null;
}

export interface PilotPolicy {
  plan(scene: string, record: ReminderAnimation | undefined, pilot: PilotMode): ScenePlan;
  /** The scene broke in its frame, in that session. */
  failed(scene: string, revision: number, session: number): void;
}

const ENOUGH_FAILURES = 2;

/** Remembers which scenes from outside have broken: after two breaks the application's own play in their place. */
export function createPilotPolicy(random: () => number = Math.random): PilotPolicy {
  const failures = new Map<string, Set<number>>();
  const sessionsOf = (scene: string, revision: number) => failures.get(`${scene}@${revision}`) ?? new Set<number>();
  const bundled = Object.keys(bundledRevisions);

  return {
    plan(scene, record, pilot) {
      const remote = record && needsPlugin(record) ? record : null;
      const revision = remote?.revision ?? 1;
      const wantsSandbox = remote !== null || (pilot === 'sandbox' && scene === 'wall');
      const isExhausted = sessionsOf(scene, revision).size >= ENOUGH_FAILURES;
      return {
        scene,
        revision,
        remote,
        fallbackScene: isSceneKey(scene) ? scene : (bundled[Math.floor(random() * bundled.length)] ?? 'wall'),
        restBadge: record?.params.restBadge ?? hasRestBadge(scene),
        driver: wantsSandbox && !isExhausted ? 'sandbox' : 'local',
      };
    },
    failed(scene, revision, session) {
      const sessions = sessionsOf(scene, revision);
      if (sessions.size < ENOUGH_FAILURES) sessions.add(session);
      failures.set(`${scene}@${revision}`, sessions);
    },
  };
}
