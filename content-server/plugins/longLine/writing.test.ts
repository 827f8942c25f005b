/*
 * Checks what the line shows at chosen moments around a full minute. A helper builds the moment,
 * passes it to writingsOf and packs shares and pen into one short result, so a single comparison
 * covers both.
 */
import { expect, test } from 'vitest';
import { readMoment } from '../kit/time';
import { writingsOf } from './writing';

/** What stands there: unfinished numerals in brackets, a gap where nothing is laid yet; then who is being written. */
function at(hour: number, minute: number, second: number) {
  // Only whole seconds go in here. The fraction comes back below, as turn within the first second
  // and as settle after it: 1.1 becomes turn 1 and settle 0.05.
  const values = { mode: 'preview', previewHour: hour, previewMinute: minute, previewSecond: Math.trunc(second) };
  const part = second % 1;
  const now = readMoment(values);
  const { writings, pen } = writingsOf(part ? { ...now, turn: second < 1 ? part : 1, settle: (second - 1) / 2 } : now);
  const text = writings.map(({ digit, share }) => (share === 0 ? '_' : share < 1 ? `(${digit})` : digit)).join('');
  return [text, pen?.index ?? null];
}

test.each([
  ['in the middle of a minute', 10, 8, 30, ['1008', null]],
  ['just before the full minute', 10, 8, 59, ['1008', 3]],
  ['while the old numeral is taken back', 10, 9, 0.2, ['100(8)', 3]],
  ['while the new one is laid', 10, 9, 0.7, ['100(9)', 3]],
  ['when it is done', 10, 9, 1, ['1009', 3]],
  ['at the hour, from the last numeral back', 10, 0, 0.2, ['0(9)__', 1]],
  ['at the hour, from the first one on', 10, 0, 1.1, ['10(0)_', 2]],
  ['soon after the hour', 10, 0, 2, ['1000', 3]],
])('the line %s', (_, hour, minute, second, expected) => expect(at(hour, minute, second)).toEqual(expected));
