/*
 * Pins the clock to chosen moments and checks where marbles, wheel and hamster are then. Each
 * sample sets the fake date, reads a moment from it and passes that on with the seconds since the
 * full minute. The last two tests walk through time in tenths of a second and limit the largest
 * step.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { isCellLit } from '../kit/numerals';
import { type Moment, readMoment } from '../kit/time';
import { type Pour, pourAt, type Runner, runnerAt, turnOf } from './shift';
import { cells } from './shop';

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => vi.useRealTimers());

function at<T>(time: string, read: (now: Moment, second: number) => T): T {
  vi.setSystemTime(new Date(`2025-05-14T${time}`));
  const now = readMoment({});
  return read(now, now.time % 60);
}
const pour = (time: string): Pour => at(time, pourAt);
const runner = (time: string): Runner => at(time, runnerAt);

/** The numerals that the marbles on the board show; a wrong or missing marble makes it none. */
function readBoard(time: string): string {
  const { board } = pour(time);
  const shown = cells.map((own) => {
    const filled = own.map(({ x, y }) => board.some((ball) => Math.hypot(ball.x - x, ball.y - y) < 1));
    return Array.from({ length: 10 }, (_, digit) => digit).find((digit) =>
      filled.every((isFilled, index) => isFilled === isCellLit(digit, index % 3, Math.floor(index / 3))),
    );
  });
  return shown.join('');
}

test.each([
  ['10:08:59.990', '1008'],
  ['10:09:01.300', '1009'],
  ['10:10:01.300', '1010'],
  ['23:59:59.990', '2359'],
  ['00:00:01.300', '0000'],
])('at %s the marbles show the time', (time, shown) => {
  expect(readBoard(time)).toBe(shown);
});

test('what fell down is up again before the next minute', () => {
  for (const time of ['10:08:58', '11:00:58']) {
    const { loose } = pour(time);
    // Marbles back on the heap are parked at x -100, so this keeps only those still in the wheel.
    expect(loose.filter(({ x }) => x > 0)).toEqual([]);
  }
});

test('no marble jumps on its way', () => {
  const moves: number[] = [];
  for (const minute of ['10:09', '10:00']) {
    let before = pour(`${minute}:01.000`).loose;
    for (let tenth = 11; tenth < 580; tenth += 1) {
      const { loose } = pour(`${minute}:${(tenth / 10).toFixed(1).padStart(4, '0')}`);
      // Marbles beyond the 16 resting places drop out of the list after their fall, which shifts
      // the indices, so a step that changes the length is not compared.
      const isSame = loose.length === before.length;
      for (const [index, { x, y }] of loose.entries()) {
        const last = before[index];
        if (last && isSame && x > 0) moves.push(Math.hypot(x - last.x, y - last.y));
      }
      before = loose;
    }
  }
  expect(Math.max(...moves)).toBeLessThan(60);
});

test('wheel and hamster go from one minute into the next without a jump', () => {
  // The wheel looks the same after each whole slot. The breather costs 5 seconds, so a minute
  // makes 55 * 3 = 165 slots, or 201 with the hourly ride.
  for (const isHour of [false, true]) expect(turnOf(60, isHour) % 1).toBeCloseTo(0, 9);
  const moves: number[] = [];
  let last = runner('10:59:30').angle;
  for (let tenth = 0; tenth < 900; tenth += 1) {
    const time = new Date(2025, 4, 14, 10, 59, 30, tenth * 100).toTimeString().slice(0, 8);
    const { angle } = runner(`${time}.${tenth % 10}`);
    // Wraps the difference, so the full circle at the ride's end counts as no move. The ride peaks
    // near 0.29 a tenth.
    moves.push(Math.abs(Math.atan2(Math.sin(angle - last), Math.cos(angle - last))));
    last = angle;
  }
  expect(Math.max(...moves)).toBeLessThan(0.32);
});
