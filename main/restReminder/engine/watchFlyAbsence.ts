import type { PowerEvents, Unsubscribe } from '../../platform/platform';
import { platform } from '../../platform/platform';

type PowerEvent = keyof PowerEvents;

const ABSENCES: readonly (readonly [leaves: PowerEvent, returns: PowerEvent])[] = [
  ['suspend', 'resume'],
  ['lock', 'unlock'],
  ['user-inactive', 'user-active'],
];

/** A machine that is locked and then sleeps has one user, who leaves once and is back when all of it is over. */
export function watchFlyAbsence(onAway: () => void, onBack: () => void): Unsubscribe {
  const { power } = platform();
  const absences = new Set<PowerEvent>();
  const listeners = ABSENCES.flatMap(([leaves, returns]) => [
    power.on(leaves, () => {
      const wasThere = absences.size === 0;
      absences.add(leaves);
      if (wasThere) onAway();
    }),
    power.on(returns, () => {
      if (absences.delete(leaves) && absences.size === 0) onBack();
    }),
  ]);
  return () => {
    for (const stopListening of listeners) stopListening();
  };
}
