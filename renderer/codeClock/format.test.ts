import { expect, it } from 'vitest';
import { zoneWallTime } from './format';

const timeOf = (date: Date) =>
  [date.getHours(), date.getMinutes(), date.getSeconds(), date.getMilliseconds()].join(':');

it.each([
  ['Asia/Tokyo', '2024-03-10T15:00:05.250Z', '0:0:5:250'],
  ['Asia/Kathmandu', '2024-03-10T15:00:05.250Z', '20:45:5:250'],
  ['America/New_York', '2024-03-10T06:59:59.999Z', '1:59:59:999'],
  ['America/New_York', '2024-03-10T07:00:00.000Z', '3:0:0:0'],
  ['UTC', '2024-06-01T23:59:00.000Z', '23:59:0:0'],
])('gives the wall time of %s at %s', (zone, instant, time) => {
  expect(timeOf(zoneWallTime(new Date(instant), zone))).toBe(time);
});

it('leaves the instant as it is without a zone', () => {
  const instant = new Date();
  expect(zoneWallTime(instant)).toBe(instant);
  expect(zoneWallTime(instant, '')).toBe(instant);
});
