/*
 * Checks when the display morphs from one minute to the next and when it jumps. Keys are built
 * from clock times through the real settings and passed to `advance`, which holds no state of its
 * own.
 */
import { expect, test } from 'vitest';
import { defaultParams, readSettings } from './settings';
import { AT_REST, advance, keyOf } from './transition';

const keyAt = (time: string, params: object = {}, revision = 0) => {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return keyOf(new Date(2000, 0, 1, hour, minute), readSettings({ ...defaultParams, ...params }), revision);
};

// `turned` lists for each place the digit it leaves, or null where it stays. From 12:59 to 13:00
// the first place keeps its 1, but with twelve hours 01 follows 12, so it turns too. An empty list
// is a jump without any morph.
test.each([
  ['midnight', ['23:59', '00:00'], {}, [2, 3, 5, 9], true],
  ['one o’clock', ['12:59', '13:00'], {}, [null, 2, 5, 9], true],
  ['one o’clock in twelve hours', ['12:59', '13:00'], { customParams: { hourFormat: '12' } }, [1, 2, 5, 9], true],
  ['any minute', ['10:08', '10:09'], {}, [null, null, null, 8], false],
  ['a demonstration at a fixed time', ['10:59', '11:00'], { mode: 'preview', demo: 'hour' }, [null, 0, 5, 9], true],
  ['a slider', ['10:59', '11:00'], { mode: 'preview' }, [], false],
  ['a jump', ['10:08', '10:10'], {}, [], false],
])('%s turns the digits that change', (_, [from = '', to = ''], params, turned, celebrates) => {
  // The first step starts without a key and so only sets the display. The morphs must therefore
  // carry 900, the time of the second step.
  const before = advance(AT_REST, keyAt(from, params), 100);
  const { morphs, celebration } = advance(before, keyAt(to, params), 900);
  expect(morphs).toEqual(turned.map((digit) => (digit === null ? null : { since: 900, from: digit })));
  expect(celebration).toBe(celebrates ? 900 : null);
});

test('a morph goes on within its minute and ends with a new revision or hour format', () => {
  const turning = advance(advance(AT_REST, keyAt('09:59'), 0), keyAt('10:00'), 500);
  expect(advance(turning, keyAt('10:00'), 600)).toEqual(turning);
  // A new revision ends the morph even when the next minute follows in order, as the second key
  // shows.
  const jumps = [keyAt('10:00', {}, 1), keyAt('10:01', {}, 1), keyAt('10:00', { customParams: { hourFormat: '12' } })];
  for (const key of jumps) expect(advance(turning, key, 600)).toEqual({ ...AT_REST, key });
});
