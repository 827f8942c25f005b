/*
 * Checks the order of the moon's pixels, the count of clean ones around the full hour, and that
 * the numerals fit on the disc.
 */
import { expect, it } from 'vitest';
import { HOUR, readHour } from './hour';
import { cells, isTimeAt } from './moon';

it('has one pixel for each second of the hour, each a step from the last', () => {
  expect(cells).toHaveLength(HOUR);
  expect(new Set(cells.map(({ x, y }) => `${x} ${y}`)).size).toBe(HOUR);
  // Between two rows only the step down counts, since rows differ in length. The first pixel has
  // none before it and passes.
  const leaps = cells.filter(({ x, y }, index) => {
    const last = cells[index - 1];
    return last && Math.abs(y - last.y) + (y === last.y ? Math.abs(x - last.x) : 0) !== 1;
  });
  expect(leaps).toEqual([]);
});

it.each([
  ['a second into the cleaning', 10 * 3600 + 8 * 60 + 36.7, 516],
  ['the last second', 10 * 3600 + 59 * 60 + 59.9, 3599],
  ['the full hour, before the smoke', 11 * 3600, 3600],
  ['after the smoke', 11 * 3600 + 5.2, 5],
])('is clean as far as it should be at %s', (_, time, cleaned) => {
  expect(readHour(time).cleaned).toBe(cleaned);
});

it('carries every time of the day whole on its disc', () => {
  const disc = new Set(cells.map(({ x, y }) => `${x} ${y}`));
  // Each place reads its own digit, so ten runs of four equal digits try every numeral in every
  // place.
  for (const digits of [0, 1, 2, 3, 4, 5, 6, 7, 8, 9].map((digit) => [digit, digit, digit, digit] as const)) {
    const lost = [];
    for (let y = 0; y < 68; y += 1) {
      for (let x = 0; x < 68; x += 1) if (isTimeAt({ x, y }, digits) && !disc.has(`${x} ${y}`)) lost.push({ x, y });
    }
    expect(lost, String(digits[0])).toEqual([]);
  }
});
