import { chance } from '../kit/chance';
import type { Digits } from '../kit/time';

type Point = readonly [x: number, y: number];

const soft = (t: number): number => t * t * (3 - 2 * t);
const part = (time: number, from: number, to: number): number => Math.min(1, Math.max(0, (time - from) / (to - from)));

/** Where the hand is at the turn of the hour: its finger goes along the towers and back. */
export interface Fold {
  readonly x: number;
  /** 0 is folded away. */
  readonly open: number;
}

const START = 424;
const END = 56;

/** `time` counts from the full hour and is negative before it. */
export function handAt(time: number): Fold | null {
  if (time < -3.2 || time > 2.6) return null;
  const x =
    time < 0 ? START - (START - END) * soft(part(time, -2.5, -0.3)) : END + (START - END) * soft(part(time, 0, 1.7));
  return { x, open: soft(part(time, -3.2, -2.6)) * (1 - soft(part(time, 2, 2.6))) };
}

/** How upright a tower stands, 1 is straight up; a new one springs a little over. */
function rise(t: number): number {
  if (t >= 1) return 1;
  return 1 - Math.cos(t * Math.PI * 1.5) * (1 - t) ** 2.4;
}

export interface Tower {
  readonly digit: number;
  readonly upright: number;
}

export interface Turn {
  readonly minute: number;
  /** With its fraction. */
  readonly second: number;
  readonly before: Digits;
  readonly digits: Digits;
  readonly after: Digits;
}

/**
 * The tower at a place of the time, in the middle of it at `x`. Numerals that change fold down in the last half second
 * of their minute and come up in the first of the next; at the turn of the hour each waits for the hand.
 */
export function towerAt(index: number, x: number, { minute, second, digits, before, after }: Turn): Tower {
  const digit = digits[index] ?? 0;
  const isLast = minute === 59 && second > 50;
  const isFirst = minute === 0 && second < 10;
  if (second > 50 && after[index] !== digit) {
    const start = isLast ? timeOfHand(x, -1) + 60 : 59.5;
    return { digit, upright: 1 - part(second, start, start + 0.4) ** 1.6 };
  }
  if (second < 10 && before[index] !== digit) {
    const start = isFirst ? timeOfHand(x, 1) : 0;
    return { digit, upright: rise(part(second, start, start + 0.75)) };
  }
  return { digit, upright: 1 };
}

/** When the finger passes a place on its way there (-1) or back (1). */
function timeOfHand(x: number, way: -1 | 1): number {
  const [from, to] = way < 0 ? [-2.5, -0.3] : [0, 1.7];
  for (let time = from; time < to; time += 0.05) {
    const hand = handAt(time);
    if (hand && (way < 0 ? hand.x <= x : hand.x >= x)) return time;
  }
  return to;
}

const HOME: Point = [120, 437];
const WORK: Point = [356, 437];

/**
 * Somebody takes the train at the right stop, gets off at the left one and walks back in time for the next.
 * Null while he rides.
 */
export function travellerAt(second: number): { readonly place: Point; readonly walks: boolean } | null {
  if (second >= 25.5 && second < 40.2) return null;
  const way = part((second + 60 - 40.2) % 60, 0, 40);
  return { place: [HOME[0] + (WORK[0] - HOME[0]) * way, HOME[1]], walks: way < 1 };
}

/** In some minutes a paper plane crosses the sky; null when there is none. */
export function planeAt(minuteOfDay: number, second: number): { readonly place: Point; readonly turn: number } | null {
  if (second < 14 || second > 21 || chance(minuteOfDay + 1)() > 0.3) return null;
  const t = (second - 14) / 7;
  const path = (at: number): Point => [
    60 + at * 372 + Math.sin(at * Math.PI * 2) * 34,
    150 - Math.sin(at * Math.PI) * 62 - Math.sin(at * Math.PI * 3) * 16,
  ];
  const [[x, y], [nextX, nextY]] = [path(t), path(t + 0.01)];
  return { place: [x, y], turn: Math.atan2(nextY - y, nextX - x) };
}
