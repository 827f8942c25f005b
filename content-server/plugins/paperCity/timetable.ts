import { chance } from '../kit/chance';
import type { Digits } from '../kit/time';

type Point = readonly [x: number, y: number];

const soft = (t: number): number => t * t * (3 - 2 * t);
const part = (time: number, from: number, to: number): number => Math.min(1, Math.max(0, (time - from) / (to - from)));

/** Where the hand is at the turn of the hour: its finger goes along the towers. */
export interface Fold {
  readonly x: number;
  /** 0 is folded away. */
  readonly open: number;
}

const START = 60;
const END = 424;
/** Seconds that it takes along all of them. */
const SWEEP = 1.1;

/** `time` counts from the full hour and is negative before it. */
export function handAt(time: number): Fold | null {
  if (time <= -1.9 || time >= 2.2) return null;
  const x = START + (END - START) * soft(part(time, 0, SWEEP));
  return { x, open: soft(part(time, -1.9, -1.3)) * (1 - soft(part(time, 1.6, 2.2))) };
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
}

const FOLDED = 0.3;
const RISEN = 0.75;

/**
 * The tower at a place of the time, in the middle of it at `x`. A numeral that is over folds down at the full minute,
 * and the new one comes up in its place; at the turn of the hour each waits for the hand.
 */
export function towerAt(index: number, x: number, { minute, second, digits, before }: Turn): Tower {
  const digit = digits[index] ?? 0;
  const old = before[index] ?? 0;
  const late = second - (minute === 0 ? timeOfHand(x) : 0);
  if (old === digit || late > FOLDED + RISEN) return { digit, upright: 1 };
  return late < FOLDED
    ? { digit: old, upright: 1 - Math.max(0, late / FOLDED) ** 1.6 }
    : { digit, upright: rise((late - FOLDED) / RISEN) };
}

/** When the finger passes a place. */
function timeOfHand(x: number): number {
  let time = 0;
  while (time < SWEEP && (handAt(time)?.x ?? END) < x) time += 0.05;
  return time;
}

const LEAP = { from: 0.15, to: 0.95, high: 62 };

/** On the hour the cat moves house: how far it has come, 1 is there, and how high above the roofs it flies. */
export function leapAt(minute: number, second: number): { readonly share: number; readonly up: number } {
  const share = minute === 0 ? part(second, LEAP.from, LEAP.to) : 1;
  return { share, up: share < 1 ? Math.sin(share * Math.PI) * LEAP.high : 0 };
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
