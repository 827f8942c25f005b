import { chance } from '../kit/chance';
import { isCellLit } from '../kit/numerals';
import type { Digits, Moment } from '../kit/time';
import { BOARD, type Cell, cells, MARBLE, SLOT, WHEEL } from './shop';

const MINUTE = 60;
const FALL = 1300;
/** Slots that the wheel goes on in a second. */
const PACE = 3;

/** The hamster's breather: when it slows down, how long it sits. */
const BREAK = { from: 49, to: 54 };

/** Once an hour it forgets to run, and the wheel takes it along. */
const RIDE = { from: 4, to: 7.2 };

export interface Ball extends Cell {
  /** There is one blue marble among all the others. It turns up now and then. */
  readonly isBlue: boolean;
}

const smooth = (share: number): number => {
  const part = Math.min(1, Math.max(0, share));
  return part * part * (3 - 2 * part);
};

/** Whole seconds that the wheel has lost by standing still. */
function lost(second: number): number {
  const { from, to } = BREAK;
  const slowing = Math.min(1, Math.max(0, second - from));
  const standing = Math.min(to - from - 1, Math.max(0, second - from - 1));
  const starting = Math.min(1, Math.max(0, second - to));
  return slowing ** 2 / 2 + standing + starting - starting ** 2 / 2;
}

/** How far the wheel has turned within a minute, in slots. */
export function turnOf(second: number, isHour: boolean): number {
  const ride = isHour ? 36 * smooth((second - RIDE.from) / (RIDE.to - RIDE.from)) : 0;
  return (second - lost(second)) * PACE + ride;
}

const marblesIn = (digit: number): readonly number[] =>
  Array.from({ length: 15 }, (_, index) => index).filter((index) => isCellLit(digit, index % 3, Math.floor(index / 3)));

/** The places whose numerals are poured anew; on the hour all of them. */
function changing(from: Digits, to: Digits, isHour: boolean): readonly number[] {
  return [0, 1, 2, 3].filter((place) => isHour || from[place] !== to[place]);
}

const floorAt = (x: number): number => WHEEL.y + Math.sqrt(Math.max(0, (WHEEL.floor - 3) ** 2 - (x - WHEEL.x) ** 2));

const onFloor = (angle: number, up = 0): Cell => ({
  x: WHEEL.x + Math.sin(angle) * (WHEEL.floor - 3 - up),
  y: WHEEL.y + Math.cos(angle) * (WHEEL.floor - 3 - up),
});

/** Where the marbles gather that fell down, by the order in which they are taken up again: the last first. */
const GATHERED = [7, 6, 3].flatMap((count, row) =>
  Array.from({ length: count }, (_, index) => ({
    angle: -0.66 + (index - (count - 1) / 2) * 0.143,
    up: row * 21,
  })),
);

const HAT = { x: 322, wide: 34, y: 322 };

/** The way of a marble that fell `age` seconds ago from `start`: down, off the hat, and along the floor. */
function fallen(start: Cell, age: number, rest: (typeof GATHERED)[number]): Cell {
  let { x, y } = start;
  let time = age;
  if (Math.abs(x - HAT.x) < HAT.wide) {
    const until = Math.sqrt((2 * (HAT.y - y)) / FALL);
    if (time < until) return { x, y: y + (FALL * time * time) / 2 };
    time -= until;
    const side = (x - HAT.x) * 2.4 - 30;
    const up = 250;
    // Half a bounce is enough to find the floor.
    const air = (up + Math.sqrt(up * up + 2 * FALL * (floorAt(x + side * 0.5) - HAT.y))) / FALL;
    if (time < air) return { x: x + side * time, y: HAT.y - up * time + (FALL * time * time) / 2 };
    time -= air;
    x += side * air;
    y = floorAt(x);
  } else {
    // Behind the ends of the board the wheel is already there.
    const ground = Math.max(y, floorAt(x));
    const until = Math.sqrt((2 * (ground - y)) / FALL);
    if (time < until) return { x, y: y + (FALL * time * time) / 2 };
    time -= until;
    y = ground;
  }
  const from = Math.atan2(x - WHEEL.x, y - WHEEL.y);
  const roll = Math.exp(-time * 2.1) * Math.cos(time * 2.6);
  return onFloor(rest.angle + (from - rest.angle) * roll, rest.up * smooth(time / 0.8));
}

export interface Pour {
  /** Marbles on the board, and those that lie or roll in the wheel. */
  readonly board: readonly Ball[];
  readonly loose: readonly Ball[];
  /** How many lie ready on top of the board. */
  readonly heap: number;
}

const ALL = 66;
const HEAP = 30;

/** When the old marbles drop out after the full minute, and when the first new ones are let in. */
const OUT = 0.02;
const IN = 0.24;
/** From here on all marbles on the board lie still. */
export const LANDED = 1.1;

/** Every marble, `late` seconds after the full minute. */
export function pourAt({ minute, time, before, digits }: Moment, late: number): Pour {
  const isHour = minute === 0;
  const places = changing(before, digits, isHour);
  const board: Ball[] = [];
  const loose: Ball[] = [];
  const since = Math.floor(time / MINUTE);
  const next = chance(since);
  const isBlue = (minutes: number, place: number, index: number) =>
    place === 3 && minutes % 7 === 3 && index === minutes % 15;
  const count = (shown: Digits) => shown.reduce((sum, digit) => sum + marblesIn(digit).length, 0);
  const falling = places.reduce((sum, place) => sum + marblesIn(before[place] ?? 0).length, 0);
  const down = Math.min(falling, GATHERED.length);
  let poured = 0;
  for (const place of [0, 1, 2, 3]) {
    const own = cells[place] ?? [];
    const isNew = places.includes(place);
    for (const index of marblesIn(digits[place] ?? 0)) {
      const cell = own[index];
      if (!cell) continue;
      const ball = { isBlue: isBlue(since, place, index) };
      if (!isNew) {
        board.push({ ...ball, ...cell });
        continue;
      }
      const age = late - IN - (4 - Math.floor(index / 3)) * 0.06 - next() * 0.05;
      if (age < 0) continue;
      const top = BOARD.top - MARBLE / 2;
      const until = Math.sqrt((2 * (cell.y - top)) / FALL);
      const hop = Math.max(0, Math.sin(((age - until) / 0.16) * Math.PI)) * (age - until < 0.16 ? 6 : 0);
      board.push({ ...ball, x: cell.x, y: age < until ? top + (FALL * age * age) / 2 : cell.y - hop });
    }
    if (!isNew) continue;
    for (const index of marblesIn(before[place] ?? 0).toReversed()) {
      const cell = own[index];
      const rest = GATHERED[poured];
      poured += 1;
      if (!cell) continue;
      const ball = { isBlue: isBlue(since - 1, place, index) };
      const age = late - OUT - (4 - Math.floor(index / 3)) * 0.05 - next() * 0.04;
      if (age < 0) board.push({ ...ball, ...cell });
      else if (rest) loose.push({ ...ball, ...carried(poured - 1, down, late, isHour, fallen(cell, age, rest)) });
      else if (age < 0.8) loose.push({ ...ball, ...fallen(cell, age, { angle: -0.7, up: 0 }) });
    }
  }
  const full = ALL - count(before);
  const left = ALL - count(digits) - down + arrived(down, late, isHour);
  const heap = full + (left - full) * Math.min(1, Math.max(0, (late - IN) / 0.4));
  return { board, loose, heap: Math.min(HEAP, Math.max(3, Math.round(heap))) };
}

const FIRST = 12;
const LAST = 46;
const TOP = 2.9;

/** When the wheel takes up a marble that fell as the `index`th of `count`: the last lies on top. */
const leaves = (index: number, count: number): number =>
  FIRST + (count - 1 - index) * Math.min(4, (LAST - FIRST) / count);

/** How far the wheel has carried it since, in radians. */
function rises(index: number, count: number, second: number, isHour: boolean): number {
  const start = leaves(index, count);
  return second < start ? 0 : (turnOf(second, isHour) - turnOf(start, isHour)) * SLOT;
}

const arrived = (count: number, second: number, isHour: boolean): number =>
  GATHERED.slice(0, count).filter(({ angle }, index) => rises(index, count, second, isHour) > TOP + angle).length;

/** A marble that lies waiting, goes up with the wheel or drops onto the heap. */
function carried(index: number, count: number, second: number, isHour: boolean, waiting: Cell): Cell {
  const rest = GATHERED[index];
  const risen = rises(index, count, second, isHour);
  if (!rest || risen === 0) return waiting;
  const angle = rest.angle - risen;
  if (angle > -TOP) return onFloor(angle, rest.up * Math.max(0, 1 - risen * 3));
  const top = onFloor(-TOP);
  const age = (-TOP - angle) / (SLOT * PACE);
  const y = top.y + (FALL * age * age) / 2;
  return y < 110 ? { x: top.x + age * 60, y } : { x: -100, y: 0 };
}

/** Places of the marbles that lie ready, from the lowest row up. */
export const heapCells: readonly Cell[] = [9, 8, 7, 6].flatMap((count, row) =>
  Array.from({ length: count }, (_, index) => ({
    x: WHEEL.x + (index - (count - 1) / 2) * (MARBLE - 0.8),
    y: BOARD.top - 11 - row * 19.8,
  })),
);

export type Act = 'run' | 'duck' | 'look' | 'chew' | 'ride';

export interface Runner {
  readonly act: Act;
  /** Where it is in the wheel, 0 at the lowest point and more to the right. */
  readonly angle: number;
}

const PLACE = 0.2;
/** When it hears the marbles get ready, in seconds from the full minute. */
const NOTICE = -1.3;

/** What the hamster does: it runs, it takes a breather, and it minds its head. */
export function runnerAt({ time, minute }: Moment, second: number): Runner {
  const isHour = minute === 0;
  if (isHour && second > RIDE.from && second < RIDE.to)
    return { act: 'ride', angle: PLACE - Math.PI * 2 * smooth((second - RIDE.from) / (RIDE.to - RIDE.from)) };
  const late = second > 30 ? second - MINUTE : second;
  if (late > NOTICE && late < 1.7) {
    // It looks up, and keeps its head down: meanwhile the wheel takes it back a little.
    const slip = smooth((late - NOTICE) / 1.9) * (1 - smooth((late - 1.1) / 0.6));
    return { act: late < -0.4 ? 'look' : 'duck', angle: PLACE - slip * 0.22 };
  }
  if (second > BREAK.from + 0.5 && second < BREAK.to + 0.4) {
    const rock = Math.sin((second - BREAK.from) * 3.2) * Math.exp(-(second - BREAK.from) * 0.8) * 0.14;
    return { act: second % 1.4 > 0.7 && Math.floor(time / MINUTE) % 2 ? 'chew' : 'look', angle: PLACE - rock };
  }
  return { act: 'run', angle: PLACE };
}
