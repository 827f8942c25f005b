import { easeOut, progress, smoothstep } from '../../../../renderer/codeClock/plugins/cat/easing';

/** Seconds of the set: everything that happens on the stage takes its moment from here. */
export const BEAT = 0.5;
export const LENGTH = 10;
export const DROP = 4;
/** He pulls the record back, and the minute with it. */
const REWIND = { from: 7.5, to: 8.75 } as const;

/** 1 on the beat, falling until the next. */
export const kick = (second: number): number => 1 - ((second / BEAT) % 1);

/** How far the room holds its breath before the drop. */
export const hush = (second: number): number => (second >= DROP ? 0 : smoothstep(progress(second, 2.2, 3.5)));

/** 1 from the drop on until he takes it back. */
export const party = (second: number): number =>
  second < DROP ? 0 : 1 - smoothstep(progress(second, REWIND.from, REWIND.to - 0.2));

export const isRewinding = (second: number): boolean => second >= REWIND.from && second < REWIND.to;

/** Seconds that what the drop has thrown is on its way; the rewind lets them run backwards. None before and after. */
export function flight(second: number): number {
  if (second < DROP || second >= REWIND.to) return -1;
  if (second < REWIND.from) return second - DROP;
  return (REWIND.from - DROP) * (1 - smoothstep(progress(second, REWIND.from, REWIND.to)));
}

export const isNextMinute = (second: number): boolean => flight(second) > 0 || second === DROP;

/** How far his sunglasses have come down. */
export function cool(second: number): number {
  const flown = flight(second);
  return flown < 0 ? 0 : Math.min(1, easeOut(progress(flown, 0, 0.22)));
}
