import { type PowerEvents, platform } from '../../platform/platform';

type PowerEvent = keyof PowerEvents;

const ABSENCES: readonly (readonly [leaves: PowerEvent, returns: PowerEvent])[] = [
  ['suspend', 'resume'],
  ['lock', 'unlock'],
  ['user-inactive', 'user-active'],
];

/** For the last touch. */
const ASK_EVERY_MS = 30_000;

interface AbsenceListeners {
  /** The user left so long ago. */
  readonly onAway: (agoMs: number) => void;
  readonly onBack: () => void;
  /** Whoever leaves the machine untouched for so long is away. Null: the system isn't asked now. */
  readonly longestStillMs: () => number | null;
}

interface AbsenceWatch {
  /** The user has just shown himself: nobody has to ask the system. */
  readonly touch: () => void;
  readonly stop: () => void;
}

/** A machine that is locked and then sleeps has one user, who leaves once and is back when all of it is over. */
export function watchFlyAbsence({ onAway, onBack, longestStillMs }: AbsenceListeners): AbsenceWatch {
  const { power } = platform();
  const absences = new Set<PowerEvent>();
  /** Set while an untouched machine is all that tells of the absence. */
  let stillMs: number | null = null;

  const touch = () => {
    if (stillMs === null) return;
    stillMs = null;
    onBack();
  };
  const askForTouch = () => {
    const longestMs = stillMs ?? longestStillMs();
    if (longestMs === null) return;
    const idleMs = 1000 * power.idleSeconds();
    if (idleMs < longestMs) touch();
    else if (stillMs === null) {
      stillMs = longestMs;
      onAway(idleMs);
    }
  };

  const timer = setInterval(askForTouch, ASK_EVERY_MS);
  const listeners = ABSENCES.flatMap(([leaves, returns]) => [
    power.on(leaves, () => {
      const wasThere = absences.size === 0 && stillMs === null;
      absences.add(leaves);
      // From here on the system tells of the return.
      stillMs = null;
      if (wasThere) onAway(0);
    }),
    power.on(returns, () => {
      if (absences.delete(leaves) && absences.size === 0) onBack();
    }),
  ]);
  return {
    touch,
    stop: () => {
      clearInterval(timer);
      for (const stopListening of listeners) stopListening();
    },
  };
}
