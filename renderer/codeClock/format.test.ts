/*
 * Compares clock readings instead of dates, because only the time of a wall time counts.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { timeOfDay, zoneWallTime } from './format';

const timeOf = (date: Date) =>
  [date.getHours(), date.getMinutes(), date.getSeconds(), date.getMilliseconds()].join(':');

// Midnight in Tokyo has to read as hour 0, not 24. The New York rows lie one millisecond apart,
// across the leap from 2 to 3 o'clock.
it.each([
  ['Asia/Tokyo', '2024-03-10T15:00:05.250Z', '0:0:5:250'],
  ['Asia/Kathmandu', '2024-03-10T15:00:05.250Z', '20:45:5:250'],
  ['America/New_York', '2024-03-10T06:59:59.999Z', '1:59:59:999'],
  ['America/New_York', '2024-03-10T07:00:00.000Z', '3:0:0:0'],
  ['UTC', '2024-06-01T23:59:00.000Z', '23:59:0:0'],
])('gives the wall time of %s at %s', (zone, instant, time) => {
  expect(timeOf(zoneWallTime(new Date(instant), zone))).toBe(time);
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

// Months count from 0: the first row is 28 March.
it.each([
  ['Europe/Berlin', 2027, 2, 28],
  ['Europe/Berlin', 2027, 9, 31],
  ['Australia/Lord_Howe', 2027, 3, 4],
  ['America/Santiago', 2027, 8, 5],
])('gets through the day on which %s changes its clocks: %i, month %i, %i', (zone, ...day) => {
  // Comes before `midnight` is built, as local dates follow this zone.
  vi.stubEnv('TZ', zone);
  const midnight = new Date(...day);
  vi.useFakeTimers({ now: midnight });
  for (let minute = 0; minute < 1440; minute += 1) {
    // Every reading has to exist for `timeOfDay`, even 2:30 on the March day in Berlin, which that
    // day's own clock skips.
    const time = [Math.floor(minute / 60), minute % 60, 30] as const;
    expect(timeOf(timeOfDay(...time))).toBe([...time, 0].join(':'));
    const instant = new Date(midnight.getTime() + minute * 60_000);
    expect(timeOf(zoneWallTime(instant, zone))).toBe(timeOf(instant));
  }
});

it('leaves the instant as it is without a zone', () => {
  const instant = new Date();
  expect(zoneWallTime(instant)).toBe(instant);
  expect(zoneWallTime(instant, '')).toBe(instant);
});
