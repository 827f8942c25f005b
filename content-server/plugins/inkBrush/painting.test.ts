/*
 * Checks that the subject's angle is the minute's own at rest and runs on without a jump where one
 * phase hands over to the next.
 */
import { expect, test } from 'vitest';
import { minuteAngle } from './painting';

const angle = (minute: number, notice: number, turn: number, settle: number) =>
  minuteAngle({ minute, notice, turn, settle } as never, 0.3);

test('between its acts the subject rests on the minute', () => {
  expect(angle(15, 0, 1, 1)).toBeCloseTo(Math.PI / 2);
});

test('its way to the next minute has no jump', () => {
  // The last instant of a phase, just before the next takes over.
  const end = 0.99999;
  expect(angle(8, 0, 0, 0)).toBeCloseTo(angle(7, end, 1, 1), 3);
  expect(angle(8, 0, 1, 0)).toBeCloseTo(angle(8, 0, end, 0), 3);
  // On the hour it goes on, not back round the dial.
  expect(angle(0, 0, 0, 0) + Math.PI * 2).toBeCloseTo(angle(59, end, 1, 1), 3);
});
