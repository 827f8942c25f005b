/*
 * Checks `planOf` over a whole day, frame by frame around one turn of the minute, and by counting
 * arms. The helpers build an `Hour` from minutes since midnight.
 */
import { expect, test } from 'vitest';
import type { Digits } from '../kit/time';
import { type Hour, PLACES, planOf } from './shift';

/**
 * The hour wraps, so minute 1440 reads 00:00.
 */
const digitsAt = (minutes: number): Digits => {
  const [hour, minute] = [Math.floor(minutes / 60) % 24, minutes % 60];
  return [Math.floor(hour / 10), hour % 10, Math.floor(minute / 10), minute % 10];
};
/**
 * Adding 1439 goes back one minute without passing below zero: minute 0 gives 23:59.
 */
const hourAt = (minutes: number, second: number): Hour => ({
  hour: Math.floor(minutes / 60),
  minute: minutes % 60,
  second,
  before: digitsAt(minutes + 1439),
  digits: digitsAt(minutes),
  after: digitsAt(minutes + 1),
});
/**
 * A place without a loaf gives undefined, which fails the comparison.
 */
const inShelf = (hour: Hour) =>
  PLACES.map(([x, y]) => planOf(hour).loaves.find((loaf) => Math.hypot(loaf.x - x, loaf.y - y) < 3)?.digit);

test('the shelf shows each minute until it is over, and the next one soon after', () => {
  for (let minutes = 0; minutes < 1440; minutes += 1) {
    for (const second of [1.5, 11, 36, 59.95]) expect(inShelf(hourAt(minutes, second))).toEqual(digitsAt(minutes));
    expect(inShelf(hourAt(minutes, 0))).toEqual(digitsAt(minutes + 1439));
  }
});

test('a fresh numeral gets into the shelf without a jump', () => {
  let last: { x: number; y: number } | undefined;
  // Twelve frames a second; frame 720 is the turn from 10:08 to 10:09.
  for (let frame = 58 * 12; frame < 62 * 12; frame += 1) {
    const hour = frame < 720 ? hourAt(608, frame / 12) : hourAt(609, frame / 12 - 60);
    const loaf = planOf(hour).loaves.find(({ digit }) => digit === 9);
    expect(loaf, `frame ${frame}`).toBeDefined();
    if (loaf && last) expect(Math.hypot(loaf.x - last.x, loaf.y - last.y), `frame ${frame}`).toBeLessThan(45);
    last = loaf;
  }
});

test('all eight arms are busy when four numerals change, and one more keeps the counter', () => {
  const arms = (minutes: number) => planOf(hourAt(minutes, 0.65)).arms.length;
  // Each changing numeral takes two arms: 10:09 changes one, 10:10 two and 10:00 all four.
  expect([arms(609), arms(610), arms(600)]).toEqual([3, 5, 9]);
});
