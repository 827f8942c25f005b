import { type Change, changeOf } from '../kit/act';
import { chance } from '../kit/chance';
import { tinted } from '../kit/daylight';
import { roomLight } from '../kit/heavens';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Brick, Ctx, IslandLight } from './ground';
import type { Piece } from './pieces';

export interface Show {
  readonly stage: Stage;
  readonly now: Moment;
  /** Seconds from the full minute, see `beatOf`. */
  readonly beat: number;
  readonly light: IslandLight;
}

/** How far a block is from its place, in pixels, and how large it is. */
export interface Step {
  readonly x?: number;
  readonly y?: number;
  readonly size?: number;
  readonly turn?: number;
}

/** What a piece needs to know of its way. */
export interface Way extends Piece {
  /** Middle of its place. */
  readonly x: number;
  readonly y: number;
  /** From its place to the one that it comes from. */
  readonly back: readonly [x: number, y: number] | null;
}

interface Place {
  /** Colours of the ground, upper terrace first, or what there is instead. */
  readonly ground: readonly [terrace: string, shore: string] | ((ctx: Ctx, light: IslandLight) => void);
  readonly below?: (ctx: Ctx) => void;
  readonly props?: (ctx: Ctx) => void;
  /** The light at the foot of the wall at night, where there is a wall. */
  readonly lamp?: string;
  /** What else shines in the dark. */
  readonly lamps?: (ctx: Ctx, dark: number) => void;
  /** What goes on behind the island. */
  readonly behind?: (show: Show) => void;
  readonly live: (show: Show) => void;
}

/** Its numerals are built of blocks. */
export interface BlockIsland extends Place {
  readonly brick: Brick;
  /** A numeral that changes leaves whole before its successor comes, with the blocks that both have in common. */
  readonly isRebuilt?: boolean;
  /** Where a block that comes or goes is at a beat; null while there is none. */
  readonly step: (beat: number, way: Way) => Step | null;
  /** What flies around a block that comes or goes. */
  readonly dust?: (ctx: Ctx, beat: number, way: Way) => void;
}

/** It writes the time in a way of its own. */
interface WrittenIsland extends Place {
  readonly write: (show: Show) => void;
}

export type Island = BlockIsland | WrittenIsland;

/** What each numeral changes from and to, and a key for a picture of those that stay. */
export function changesOf(now: Moment): { readonly changes: readonly (Change | null)[]; readonly key: string } {
  const changes = now.digits.map((_, index) => changeOf(now, index));
  return { changes, key: now.digits.map((digit, index) => (changes[index] ? '-' : digit)).join('') };
}

/** Bits that fly from a block: `age` runs from 0 to 1, `next` is the same for the same block. */
export function scatter(
  { column, height }: Piece,
  beat: number,
  [from, to]: readonly [number, number],
  amount: number,
  paint: (age: number, next: () => number) => void,
): void {
  const next = chance(column * 17 + height * 5 + 3);
  for (let bit = 0; bit < amount; bit += 1) {
    const late = next() * 0.25;
    const age = (beat - from - late) / (to - from);
    const own = chance(bit * 7 + column * 31 + height);
    if (age > 0 && age < 1) paint(age, own);
  }
}

/** Somebody who moves as a whole, painted once for each light and pose. */
export function actor({ stage, light }: Show, name: string, reach: number, paint: (ctx: Ctx) => void): void {
  stage.part(name, light.key, reach, (pen) => {
    paint(pen);
    tinted(pen, roomLight(light));
  });
}
