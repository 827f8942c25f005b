import { clear, darker, lighter, mix, under } from '../kit/colour';
import { lightOf, roomLight, type SceneLight } from '../kit/heavens';
import { fill, line } from '../kit/materials';
import { polygon } from '../kit/shapes';
import type { Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

/** Pixels of a block and the directions of the drawing: along the row, into the depth, up. */
const UNIT = 28;
const ALONG = [0.93, 0.25] as const;
const INTO = [0.5, -0.36] as const;
const ORIGIN = [66, 374] as const;

export const TERRACE = 5.6;
export const LENGTH = 9;
const DEPTH = 5.4;
/** Blocks are shallow, so that the holes of a numeral stay open. */
export const THICK = 0.5;

export function spot(along: number, into: number, up: number): readonly [number, number] {
  return [
    ORIGIN[0] + UNIT * (along * ALONG[0] + into * INTO[0]),
    ORIGIN[1] + UNIT * (along * ALONG[1] + into * INTO[1] - up),
  ];
}

/** The light of the hour, and which faces of a block a low sun gilds: fronts in the morning, sides in the evening. */
export interface IslandLight extends SceneLight {
  readonly morning: number;
  readonly evening: number;
  /** All that a picture in this light depends on. */
  readonly key: string;
}

export function islandLight(now: Moment): IslandLight {
  const light = lightOf(now);
  const isMorning = now.hour < 12;
  return {
    ...light,
    morning: isMorning ? light.low : 0,
    evening: isMorning ? 0 : light.low,
    key: `${light.tint} ${isMorning} ${light.low}`,
  };
}

interface Slab {
  readonly along: number;
  readonly into: number;
  readonly up: number;
  readonly long: number;
  readonly deep: number;
  readonly tall: number;
}

/** A box from its lower front corner. */
export function slab(ctx: Ctx, { along, into, up, long, deep, tall }: Slab, colour: string, light: IslandLight): void {
  const top = up + tall;
  const front = polygon(
    spot(along, into, up),
    spot(along + long, into, up),
    spot(along + long, into, top),
    spot(along, into, top),
  );
  const lid = polygon(
    spot(along, into, top),
    spot(along + long, into, top),
    spot(along + long, into + deep, top),
    spot(along, into + deep, top),
  );
  const side = polygon(
    spot(along + long, into, up),
    spot(along + long, into + deep, up),
    spot(along + long, into + deep, top),
    spot(along + long, into, top),
  );
  // A hairline of the same colour closes the seams between the faces.
  for (const [path, tone] of [
    [side, mix(darker(colour, 0.42), '#ff9a5c', light.evening * 0.5)],
    [front, mix(colour, '#ffd9a0', light.morning * 0.16)],
    [lid, mix(lighter(colour, 0.4), '#a9bcff', light.dark * 0.4)],
  ] as const) {
    fill(ctx, path, tone);
    line(ctx, path, tone, 0.8);
  }
}

/** The terrace's front is a wall, laid in courses. */
function drawJoints(ctx: Ctx, colour: string): void {
  const joints = new Path2D();
  const stroke = (along: number, up: number, toAlong: number, toUp: number) => {
    joints.moveTo(...spot(along, 2.7, up));
    joints.lineTo(...spot(toAlong, 2.7, toUp));
  };
  for (let course = 0; course < TERRACE; course += 0.8) {
    stroke(0.3, course, LENGTH - 0.3, course);
    const first = Math.round(course / 0.8) % 2 ? 1.1 : 1.9;
    for (let along = first; along < LENGTH - 0.3; along += 1.6) stroke(along, course, along, course + 0.8);
  }
  line(ctx, joints, clear(colour, 0.2), 1.4);
}

/** The shore for the minutes and the terrace for the hours. */
export function drawGround(ctx: Ctx, [terrace, shore]: readonly [string, string], light: IslandLight): void {
  slab(ctx, { along: 0, into: 0, up: -0.8, long: LENGTH, deep: DEPTH, tall: 0.8 }, shore, light);
  slab(ctx, { along: 0.3, into: 2.7, up: 0, long: LENGTH - 0.6, deep: DEPTH - 2.9, tall: TERRACE }, terrace, light);
  drawJoints(ctx, darker(terrace, 0.3));
}

/** Behind the hours there is a wall too, or they would sink into the desktop. */
export function drawBackWall(ctx: Ctx, colour: string, tall: number, light: IslandLight): void {
  slab(ctx, { along: 0.3, into: 4.6, up: TERRACE, long: LENGTH - 0.6, deep: 0.5, tall }, colour, light);
}

export interface Brick {
  readonly colour: string;
  /** For what shines by itself in the dark. */
  readonly night?: string;
  /** Marks on the front of a block, in a square of one unit. */
  readonly front?: (ctx: Ctx, next: () => number) => void;
  readonly top?: (ctx: Ctx, x: number, y: number) => void;
}

/** One block of a numeral. Those are lit by lamps at night, so that they can be read. */
export function drawBrick(
  ctx: Ctx,
  brick: Brick,
  [along, into, up]: readonly [number, number, number],
  next: () => number,
  light: IslandLight,
): void {
  const lamplit = under(roomLight(light), brick.colour);
  const tone = lighter(brick.night ? mix(brick.colour, brick.night, light.dark) : lamplit, next() * 0.08);
  slab(ctx, { along, into, up, long: 1, deep: THICK, tall: 1 }, tone, light);
  const [x, y] = spot(along, into, up + 1);
  ctx.save();
  ctx.transform(ALONG[0] * UNIT, ALONG[1] * UNIT, 0, UNIT, x, y);
  ctx.fillStyle = 'rgba(255,255,255,.22)';
  ctx.fillRect(0.03, 0.03, 0.94, 0.05);
  ctx.fillStyle = 'rgba(20,10,40,.12)';
  ctx.fillRect(0, 0.93, 1, 0.07);
  brick.front?.(ctx, next);
  ctx.restore();
  brick.top?.(ctx, ...spot(along + 0.5, into + THICK / 2, up + 1));
}
