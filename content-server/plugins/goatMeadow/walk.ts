/** Where the goat is and what it has done, from the seconds since midnight. */
export interface Walk {
  /** Angle of the rope, 0 at twelve o'clock. */
  readonly angle: number;
  /** How far the goat has left its track towards the tree: 1 is a knock. */
  readonly charge: number;
  /** How far it has turned towards the tree. */
  readonly turned: number;
  readonly isWalking: boolean;
  /** Seconds since the last knock against the tree; null when it is long ago. */
  readonly sinceKnock: number | null;
  /** Knocks of this hour so far, and in all. */
  readonly knocks: number;
  readonly strikes: number;
}

const HOUR = 3600;
/** It grazes on the spot and moves on every ten seconds. */
const STAND = 10;
const STRIDE = 1.2;
const TURN = 0.8;
const STRIKE = 1.1;
const RUN = 0.36;

const ease = (share: number): number => share * share * (3 - 2 * share);
const within = (value: number): number => Math.max(0, Math.min(1, value));

/** At the full hour it butts the tree once for each hour, and all that the tree holds comes down. */
export function walkAt(time: number): Walk {
  const strikes = Math.floor(time / HOUR) % 12 || 12;
  const since = time % HOUR;
  const end = TURN * 2 + strikes * STRIKE;
  const stood = (second: number): number => (second < end ? 0 : second);
  const stand = Math.floor(since / STAND) * STAND;
  const stride = ease(within((since - stand) / STRIDE));
  const from = stood(stand - STAND);
  const angle = ((from + (stood(stand) - from) * stride) / HOUR) * Math.PI * 2;
  const strike = (since - TURN) / STRIKE;
  const isStriking = strike >= 0 && strike < strikes;
  const into = (strike % 1) * STRIKE;
  const charge = isStriking ? (into < RUN ? (into / RUN) ** 2 : 1 - ease(within((into - RUN) / 0.55))) : 0;
  const knocks = Math.max(0, Math.min(strikes, Math.floor((since - TURN - RUN) / STRIKE) + 1));
  const last = since - TURN - RUN - (knocks - 1) * STRIKE;
  return {
    angle,
    charge,
    turned: since < end ? ease(within(since / TURN)) * ease(within((end - since) / TURN)) : 0,
    isWalking: since < end || (since - stand < STRIDE && stood(stand) > 0),
    sinceKnock: knocks > 0 && last < 4 ? last : null,
    knocks,
    strikes,
  };
}
