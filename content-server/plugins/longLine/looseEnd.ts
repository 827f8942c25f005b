import { during } from '../kit/act';
import { under } from '../kit/colour';
import { dot, line } from '../kit/materials';
import { at } from '../kit/shapes';
import type { Ctx } from './line';

/** How long nobody holds the hose, in seconds. */
export const LOOSE = 6;
/** When the pressure arrives at its end, and when it's over. */
const [BURSTS, TIRES] = [1.1, 4.6] as const;

/** How glad a daisy is of the shower: one after the other they hop. */
export const gladness = (time: number, daisy: number): number =>
  Math.abs(Math.sin((time + daisy * 0.31) * 6)) * during(time, BURSTS + 0.3, TIRES + 0.6, 0.4);

interface End {
  readonly x: number;
  readonly y: number;
  /** Where it points, 0 is up. */
  readonly turn: number;
}

/** Where the hose ends; at 0 it lies still. */
export function endOf(time: number): End {
  const whips = during(time, BURSTS, TIRES + 0.6, 0.4);
  const lash = time - BURSTS;
  return {
    x: 418 - whips * (98 - Math.cos(lash * 3.6) * 88),
    y: 336 + whips * (30 + Math.sin(lash * 7.2) * 24) + during(time, 0.2, BURSTS + 0.2, 0.4) * 12,
    turn: 0.3 - whips * (0.3 + Math.sin(lash * 3.6 + 0.5) * 1.15),
  };
}

/** How much more water comes than usual. */
export const pressureAt = (time: number): number =>
  during(time, BURSTS, TIRES, 0.2) * 0.5 - during(time, 0, BURSTS + 0.1, 0.3) * 0.5;

/** All of the hose that lies on the lawn, from the left to its end. */
export function drawPipe(ctx: Ctx, { x, y, turn }: End, time: number, light: string): void {
  // What it has come back by lies in bends.
  const slack = (418 - x) * 0.36;
  const along = (share: number) => 160 + (x - 160) * share;
  const bends = [
    [66, 374],
    [132, 376],
    [along(0.32) - slack * 0.3, 360 - slack],
    [along(0.64), 366 + slack * 0.6],
    [x - Math.sin(turn) * 52, y + Math.cos(turn) * 52],
    [x, y],
  ] as const;
  const pipe = new Path2D();
  pipe.moveTo(62, 318);
  for (const [index, [bendX, bendY]] of bends.entries()) {
    const [nextX, nextY] = bends[index + 1] ?? [bendX, bendY];
    pipe.quadraticCurveTo(bendX, bendY, (bendX + nextX) / 2, (bendY + nextY) / 2);
  }
  const [shade, rubber, shine] = [under(light, '#b8541c'), under(light, '#ff8429'), under(light, '#ffc9a0')];
  at(ctx, 2, 5, () => line(ctx, pipe, 'rgba(20,40,30,.28)', 15));
  line(ctx, pipe, shade, 14);
  at(ctx, -1, -1.5, () => line(ctx, pipe, rubber, 9));
  at(ctx, -2, -3, () => line(ctx, pipe, shine, 2.4));
  if (time === 0 || time > BURSTS) return;
  // The pressure comes along as a lump.
  const way = time / BURSTS;
  const [lumpX, lumpY] = [62 + way * 352, 366 + Math.sin(way * 7 + 2.6) * 9 - Math.max(0, 0.12 - way) * 260];
  dot(ctx, lumpX, lumpY, shade, 17, 14);
  dot(ctx, lumpX - 1, lumpY - 2, rubber, 14, 11);
  dot(ctx, lumpX - 3, lumpY - 7, shine, 6, 2.4);
}
