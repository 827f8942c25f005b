import { expect, test } from 'vitest';
import { lightHour } from './daylight';

test.each([
  ['just before midnight', 86_399, 23.75],
  ['at midnight', 0, 23.75],
  ['half a minute past midnight', 30, 0],
  ['at a full quarter', 9 * 3600 + 900, 9],
  ['half a minute past it', 9 * 3600 + 930, 9.25],
])('the light %s', (_, time, hour) => expect(lightHour(time)).toBe(hour));
