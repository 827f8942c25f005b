import { type Digits, digitsOf, minuteOfDay } from './displayTime';
import type { Settings } from './settings';

/** What the display shows; a morph leads only from one minute to the next. */
export interface DisplayKey {
  readonly minute: number;
  readonly mode: Settings['mode'];
  readonly hourFormat: Settings['hourFormat'];
  readonly revision: number;
  readonly digits: Digits;
}

export interface Morph {
  readonly since: number;
  readonly from: number;
}

export interface Transition {
  readonly key: DisplayKey | null;
  /** For each place of the display; null where its digit stands still. */
  readonly morphs: readonly (Morph | null)[];
  readonly celebration: number | null;
}

export const AT_REST: Transition = { key: null, morphs: [], celebration: null };

export function keyOf(time: Date, { mode, demo, hourFormat }: Settings, revision: number): DisplayKey {
  return {
    minute: minuteOfDay(time),
    mode: demo === 'hour' ? 'live' : mode,
    hourFormat,
    revision,
    digits: digitsOf(time, hourFormat),
  };
}

const isAlike = (key: DisplayKey, other: DisplayKey): boolean =>
  key.mode === other.mode && key.hourFormat === other.hourFormat && key.revision === other.revision;

/** Morphs and celebration after the display has gone on to `key`, `now` milliseconds after the clock began. */
export function advance({ key: last, ...current }: Transition, key: DisplayKey, now: number): Transition {
  const isSame = last !== null && isAlike(key, last);
  if (isSame && key.minute === last.minute) return { ...current, key };
  if (!isSame || key.mode !== 'live' || key.minute !== (last.minute + 1) % 1440) return { ...AT_REST, key };
  return {
    key,
    morphs: key.digits.map((digit, slot) => {
      const from = last.digits[slot] ?? digit;
      return from === digit ? (current.morphs[slot] ?? null) : { since: now, from };
    }),
    celebration: key.minute % 60 === 0 ? now : current.celebration,
  };
}
