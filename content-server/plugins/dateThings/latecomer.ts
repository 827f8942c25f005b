/*
 * Lets a giraffe pass behind a ticket now and then, stop in the middle, and rise to meet a flying
 * piece of popcorn. The whole scene is worked out from the share of his visit, so nothing is
 * stored between frames and the phases have to fit together by their numbers. The caller says
 * where the popcorn starts and how it is painted.
 */
import { between, during, swell } from '../kit/act';
import { fill, line, puffy, rod } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import { prop, type View } from './thing';

type Ctx = CanvasRenderingContext2D;

/** When a piece of popcorn leaves the bucket, and when he has it, as shares of his visit. */
const [POPS, CAUGHT] = [0.53, 0.62];

/** He sneaks to his seat behind the ticket, which is hard on a giraffe, and stands up for what flies by. */
export function latecomer(view: View, [fromX, fromY]: readonly [number, number], drawPopcorn: () => void): void {
  const visit = occasionOf(view.now, 164, 5.4, 26);
  if (!visit) return;
  const { share, side } = visit;
  const { ctx } = view.stage;
  // He stands between 0.5 and 0.72, then ducks lower than he walks, as if told to sit.
  const stands = between(share, 0.42, 0.5) * (1 - between(share, 0.72, 0.75));
  const ducks = swell(share, 0.74, 0.84);
  // Two halves of the way with a stop between 0.42 and 0.78, so he is at x 240 the whole time he
  // stands.
  const way = between(share, 0.08, 0.42) * 0.5 + between(share, 0.78, 0.96) * 0.5;
  const isWalking = stands === 0 && way > 0 && way < 1;
  const there = between(share, 0, 0.08) * (1 - between(share, 0.95, 1));
  // Standing adds up to 42 + 44 = 86, which puts his middle at 156 - 86 = 70. His muzzle, 17
  // further down and scaled by 1.12, is then at about 89, close to the 92 where the popcorn ends.
  // Change one and the catch misses.
  const up = there * 42 + stands * 44 - ducks * 22 + (isWalking ? Math.abs(Math.sin(way * 28)) * 5 : 0);
  // Runs from 0 to 1 between the two moments and is out of range otherwise, when no popcorn is
  // drawn. At share 0.575 it is 0.5, and the sine lifts the piece 46 above the straight line.
  const fly = (share - POPS) / (CAUGHT - POPS);
  if (fly > 0 && fly < 1)
    at(
      ctx,
      fromX + (240 - fromX) * fly,
      fromY + (92 - fromY) * fly - Math.sin(fly * Math.PI) * 46,
      drawPopcorn,
      fly * 6,
    );
  // side sets both the direction and the mirroring: he enters 125 on one side of the middle,
  // leaves 125 on the other, and the negative scale turns him around.
  at(
    ctx,
    240 + side * (way - 0.5) * 250,
    156 - up,
    () => {
      const looks = -side * (between(share, POPS - 0.03, POPS) - between(share, CAUGHT, CAUGHT + 0.03));
      const chews = share > CAUGHT && share < 0.72 ? Math.abs(Math.sin(share * 110)) * 3 : 0;
      const open = during(share, POPS, CAUGHT + 0.01, 0.03) * 8 + chews;
      if (open > 0.5) fill(ctx, disc(0, 21, 7, open), '#7d2440');
      if (swell(share, 0.655, 0.68) < 0.4)
        for (const x of [-9, 13]) fill(ctx, disc(x + looks * 3, -11, 3.4, 4.2), '#2b1a24');
      prop(view, 'giraffe', 90, giraffe);
    },
    0,
    side * 1.12,
    1.12,
  );
}

/**
 * Horns and ears come before the head, so that it hides their roots; the neck runs 88 down.
 */
function giraffe(ctx: Ctx): void {
  for (const [x, lean] of [
    [-9, -3],
    [10, 3],
  ] as const) {
    rod(ctx, shape(`M${x} -22L${x + lean} -42`), '#f0b13c', 7);
    puffy(ctx, disc(x + lean, -45, 6), '#7a3f1e', 3, 0.2);
  }
  for (const side of [-1, 1]) puffy(ctx, disc(side * 29, -22, 13, 6.5, side * -0.35), '#f0b13c', 4, 0.25);
  const neck = shape('M-15 0C-17 30 -20 60 -22 88H20C18 60 16 30 15 0Z');
  puffy(ctx, neck, '#f5bd4a', 8, 0.3);
  for (const [x, y, size] of [
    [-9, 42, 8],
    [8, 54, 9],
    [-10, 70, 9],
  ] as const)
    fill(ctx, disc(x, y, size, size * 0.8, 0.4), '#b8662c');
  puffy(
    ctx,
    shape('M-22 -16C-22 -34 22 -34 22 -16C22 -2 17 8 18 18C18 32 -18 32 -18 18C-17 8 -22 -2 -22 -16Z'),
    '#f5bd4a',
    9,
    0.3,
  );
  puffy(ctx, disc(0, 17, 19, 13), '#ffe3ae', 6, 0.15);
  for (const side of [-1, 1]) {
    fill(ctx, disc(side * 6, 13, 2, 3), '#8a5230');
    fill(ctx, disc(side * 11, -11, 7.6, 8), '#ffffff');
  }
  line(ctx, shape('M-7 22Q0 26 7 22'), '#8a5230', 2.4);
}
