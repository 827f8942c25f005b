import type { Moment } from './time';

const MINUTE = Math.PI / 30;

/** Where the minute stands: it draws back a little, leaps at the full minute and swings to rest. */
export function steppedMinute({ minute, notice, turn, settle }: Moment): number {
  const left = (1 - turn) ** 3;
  const swing = turn < 1 ? 0 : Math.sin(settle * Math.PI * 4) * (1 - settle) ** 2 * 0.35;
  return (minute - notice * 0.25 - left * 1.25 + swing) * MINUTE;
}
