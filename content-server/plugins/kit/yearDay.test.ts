/*
 * Checks which calendar day a zone has at a fixed instant, and what `readYearDay` makes of it: the
 * month in northern terms and whether lights hang.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { readCalendarDay } from './calendarDay';
import { readYearDay } from './yearDay';

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => vi.useRealTimers());

test.each([
  ['Asia/Tokyo', { year: 2026, month: 0, date: 1 }],
  ['America/New_York', { year: 2025, month: 11, date: 31 }],
])('in %s it is the day of that zone', (timeZone, day) => {
  // At 20:00 UTC it is already 05:00 of the next day in Tokyo, but 15:00 of the same day in New
  // York.
  vi.setSystemTime(new Date('2025-12-31T20:00:00Z'));
  expect(readCalendarDay({ timeZone })).toEqual(day);
});

test('a zone that nobody knows has the local day', () => {
  vi.setSystemTime(new Date(2025, 6, 14, 12));
  expect(readCalendarDay({ timeZone: 'Moon/Base' })).toEqual({ year: 2025, month: 6, date: 14 });
});

test.each([
  ['Europe/Berlin', '2025-12-24', 11.7, true],
  ['Australia/Sydney', '2025-12-24', 5.7, true],
  ['Australia/Sydney', '2025-07-01', 0, false],
  ['Europe/Berlin', '2026-01-07', 0.2, false],
])('%s on %s', (timeZone, date, month, hasLights) => {
  vi.setSystemTime(new Date(`${date}T06:00:00Z`));
  const day = readYearDay({ timeZone });
  // 24 December is 11 + 23/31, about 11.74; six months more for Sydney, modulo 12, make 5.74.
  expect(day.month).toBeCloseTo(month, 1);
  expect(day.hasLights).toBe(hasLights);
});
