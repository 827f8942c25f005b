import { expect, it } from 'vitest';
import { readMoment } from '../kit/time';
import { lampsOf, powerOf, readMinute, sparkOf } from './minute';

const at = (minute: number, second: number) => {
  const base = readMoment({ mode: 'preview', previewHour: 10, previewMinute: minute });
  return readMinute({ ...base, second: Math.floor(second), time: base.time + second });
};

it('keeps both signs readable but for a blink around the turn of the minute', () => {
  const dim = [];
  for (let second = 0; second < 60; second += 0.05) {
    const minute = at(8, second);
    if (Math.min(powerOf(minute, 'left'), powerOf(minute, 'right')) < 1) dim.push(second);
  }
  const quiet = dim.filter((second) => second > 1 && second < 59.35 && Math.abs(second - 38.2) > 0.25);
  expect(quiet).toEqual([]);
  expect(powerOf(at(8, 59.9), 'left')).toBe(0);
});

it.each([
  ['an ordinary minute', 9, 0.1, Number.POSITIVE_INFINITY],
  ['the last moment of the hour', 59, 59.9, 0],
  ['the first moment of the hour', 0, 0.1, 0],
  ['a little later, one by one', 0, 1.2, 1],
  ['soon after', 0, 2.3, 3],
])('burns its lamps at %s', (_, minute, second, lamps) => {
  expect(lampsOf(at(minute, second))).toBe(lamps);
});

it('lets the spark climb before the signs go out', () => {
  expect(sparkOf(at(8, 59.3))).toBeNull();
  expect(sparkOf(at(8, 59.5))).toBeLessThan(sparkOf(at(8, 59.65)) ?? 0);
  expect(sparkOf(at(9, 0))).toBeNull();
});
