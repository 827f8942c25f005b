/*
 * Holds `readMoment` and `cycle` to fixed times: each test sets the system clock, reads a `Moment`
 * and compares what is derived from it. The times are written without a zone, so they count as
 * local time, which is also what `readMoment` reads when no `timeZone` is given.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cycle, readMoment } from './time';

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => vi.useRealTimers());

const at = (time: string) => vi.setSystemTime(new Date(`2025-05-14T${time}`));

// At midnight the minute before is 23:59, since (0 + 1439) % 1440 is 1439; in twelve hours that
// reads 11:59, and hour 0 itself reads 12.
test.each([
  ['10:08:36.400', {}, [1, 0, 0, 8], [1, 0, 0, 7]],
  ['00:00:00.500', {}, [0, 0, 0, 0], [2, 3, 5, 9]],
  ['00:00:00.500', { hourFormat: '12' }, [1, 2, 0, 0], [1, 1, 5, 9]],
  ['13:00:00.000', { hourFormat: '12' }, [0, 1, 0, 0], [1, 2, 5, 9]],
] as const)('%s with %o shows %o and came from %o', (time, values, digits, before) => {
  at(time);
  expect(readMoment(values)).toMatchObject({ digits, before });
});

test('another time zone changes the wall, not the sky', () => {
  at('10:08:36.000');
  const there = readMoment({ timeZone: 'Asia/Kathmandu' });
  expect(there.date).toEqual(readMoment({ timeZone: 'Pacific/Niue' }).date);
  expect(there.minute).toBe((new Date().getUTCMinutes() + 45) % 60);
});

test('a change of numerals takes the first second of its minute', () => {
  at('10:09:00.250');
  expect(readMoment({}).turn).toBe(0.25);
  at('10:09:01.250');
  expect(readMoment({}).turn).toBe(1);
});

test.each([
  ['quartz', 15],
  ['mechanical', 15.375],
  ['digital', 15.4],
])('a %s second hand stands at %d seconds', (secondHandMovement, seconds) => {
  at('10:08:15.400');
  // Turns the angle back into seconds. Of the 0.4 seconds a mechanical hand has gone floor(3.2) /
  // 8 = 0.375.
  expect((readMoment({ secondHandMovement }).secondHand / (Math.PI * 2)) * 60).toBeCloseTo(seconds, 9);
});

test('what repeats within four seconds is the same at both ends of a clip', () => {
  at('10:08:36.000');
  const start = readMoment({});
  at('10:08:40.000');
  const end = readMoment({});
  for (const period of [0.25, 0.8, 2, 4]) expect(cycle(end, period, 0.3)).toBeCloseTo(cycle(start, period, 0.3), 9);
});
