import { between, swell } from '../kit/act';
import { sinceOf } from '../kit/occasion';
import type { Moment } from '../kit/time';

/** He keeps his hand in, mostly; now and then it drops off. */
const LOSS = 6.2;
/** Seconds from its start: it drops, lies there, the arm has it, it's up, and screwed on. */
const [DROPS, LIES, TAKES, UP, FAST] = [0.8, 1.5, 2.9, 3.7, 4.7];

type Place = readonly [x: number, y: number];

const FLOOR: Place = [446, 438];

export interface LostHand {
  readonly wrist: Place;
  readonly hand: Place;
  readonly turn: number;
  /** Seen from the side while it's being screwed on, -1 to 1. */
  readonly face: number;
  /** How far he looks down at it, and whether he is pleased. */
  readonly attention: number;
  readonly isPleased: boolean;
}

export function lostHandAt(now: Moment, [idleX, idleY]: Place): LostHand | null {
  const since = sinceOf(now, 124, LOSS);
  if (since === 0) return null;
  const down = between(since, 2, TAKES) * (1 - between(since, TAKES + 0.1, UP));
  const wrist: Place = [idleX + (FLOOR[0] - idleX) * down, idleY + (FLOOR[1] - 12 - idleY) * down];
  const fall = Math.min(1, Math.max(0, (since - DROPS) / 0.35)) ** 2;
  const bounce = swell(since, DROPS + 0.35, DROPS + 0.6) * 26 + swell(since, DROPS + 0.6, LIES) * 8;
  const roll = between(since, DROPS + 0.3, LIES);
  const isOff = since > DROPS && since < TAKES;
  const tail = between(since, TAKES, UP);
  const waggle = swell(since, FAST, LOSS) * Math.sin(since * 17) * 0.5;
  return {
    wrist,
    hand: isOff
      ? [idleX + (FLOOR[0] - idleX) * roll, idleY + (FLOOR[1] - 26 - idleY) * fall - bounce + roll * 14]
      : wrist,
    turn: since < DROPS ? Math.sin(since * 26) * 0.3 * between(since, 0, DROPS) : roll * (1 - tail) * 1.25 + waggle,
    face: since > UP && since < FAST ? Math.cos((since - UP) * Math.PI * 4) : 1,
    attention: between(since, DROPS + 0.2, LIES) * (1 - between(since, FAST - 0.2, FAST)),
    isPleased: since > FAST,
  };
}
