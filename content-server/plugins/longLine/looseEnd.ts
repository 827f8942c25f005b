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

/** Where it comes out of the last numeral's grass. */
export const START = [424, 300] as const;

export interface End {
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
    x: 86 + whips * (48 - Math.cos(lash * 3.6) * 48),
    y: 334 + whips * (20 + Math.sin(lash * 7.2) * 18) + during(time, 0.2, BURSTS + 0.2, 0.4) * 12,
    turn: 0.9 - whips * (0.1 + Math.sin(lash * 3.6 + 0.5) * 0.6),
  };
}

/** How much more water comes than usual. */
export const pressureAt = (time: number): number =>
  during(time, BURSTS, TIRES, 0.2) * 0.5 - during(time, 0, BURSTS + 0.1, 0.3) * 0.5;

/** All of the hose that lies on the lawn, from the right to its end. */
export function drawPipe(ctx: Ctx, { x, y, turn }: End, time: number, light: string): void {
  // What it has come back by lies in bends.
  const slack = (x - 86) * 0.3;
  const along = (share: number) => 330 + (x - 330) * share;
  const bends = [
    [438, 396],
    [356, 398],
    [along(0.32), 404 - slack * 0.3],
    [along(0.7), 398 + slack * 0.25],
    [x - Math.sin(turn) * 66, Math.min(408, y + Math.cos(turn) * 66 + 14)],
    [x, y],
  ] as const;
  const pipe = new Path2D();
  pipe.moveTo(...START);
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
  const [lumpX, lumpY] = [424 - way * 330, 400 - Math.max(0, 0.16 - way) * 400];
  dot(ctx, lumpX, lumpY, shade, 17, 14);
  dot(ctx, lumpX - 1, lumpY - 2, rubber, 14, 11);
  dot(ctx, lumpX - 3, lumpY - 7, shine, 6, 2.4);
}
