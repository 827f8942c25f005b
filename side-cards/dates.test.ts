/*
 * Pins down the calendar arithmetic the cards rely on, with dates chosen at year ends, across a
 * month boundary and in a leap year.
 */
import { expect, it } from 'vitest';
import { daysInYear, daysOfMonth, ordinalOf, weekLabelOf, weekOf } from './dates';

/**
 * With no zone in the text it is read as local time, so the written day holds in whichever zone
 * the tests run.
 */
const day = (text: string) => new Date(`${text}T21:05:00`);

it.each([
  ['2021-01-01', 'W53'],
  ['2025-12-29', 'W1'],
  ['2026-12-31', 'W53'],
  ['2027-01-03', 'W53'],
  ['2027-01-04', 'W1'],
])('counts weeks from the year’s first Thursday: %s', (text, label) => {
  expect(weekLabelOf('en', day(text))).toBe(label);
});

it('begins the week on Monday in Chinese, on Sunday in English', () => {
  const sunday = day('2026-03-01');
  expect([weekOf('en', sunday).index, weekOf('zh-Hans', sunday).index]).toEqual([0, 6]);
  expect([daysOfMonth('en', sunday).offset, daysOfMonth('zh-Hans', sunday).offset]).toEqual([0, 6]);
  // Six columns back from 1 March is day -5, which rolls over to 23 February.
  expect(weekOf('zh-Hans', sunday).days.map((date) => date.getDate())).toEqual([23, 24, 25, 26, 27, 28, 1]);
});

it('knows the length of months and years', () => {
  expect(daysOfMonth('en', day('2028-02-10')).days).toHaveLength(29);
  expect([ordinalOf(day('2028-12-31')), daysInYear(day('2028-01-01')), daysInYear(day('2027-06-01'))]).toEqual([
    366, 366, 365,
  ]);
});
