import { between, swell } from '../kit/act';
import { darker, lighter, mix, under } from '../kit/colour';
import { fill, lifted } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { box, disc, polygon } from '../kit/shapes';
import type { View } from './thing';

type Ctx = CanvasRenderingContext2D;

/** Lower left corner of page one. */
const [CORNER_X, CORNER_Y] = [50, 462];

/** Page two has been to the censor. One of his bars may look back. */
function drawPageTwo(ctx: Ctx, sheet: string, eyes: number): void {
  fill(ctx, box(0, -150, 150, 150), sheet);
  for (const [row, bars] of [
    [[16, 96]],
    [
      [16, 34],
      [56, 60],
    ],
    [[16, 74]],
    [
      [16, 50],
      [72, 30],
    ],
    [[16, 88]],
    [
      [16, 22],
      [44, 40],
    ],
  ].entries())
    for (const [x = 0, wide = 0] of bars) fill(ctx, box(x, -26 - row * 18, wide, 12, 1.5), '#1f1f1f');
  if (eyes === 0) return;
  for (const x of [30, 43]) {
    fill(ctx, disc(x, -38, 5, 5 * eyes), '#ffffff');
    fill(ctx, disc(x + 1.4, -39, 2.2, 2.4 * eyes), '#1f1f1f');
  }
}

/**
 * Somebody turns up the corner: tomorrow isn't for the eyes of today, and the page slaps shut. Returns how much that
 * shakes the table.
 */
export function peek({ stage, now, light }: View): number {
  const visit = occasionOf(now, 1, 4.4);
  if (!visit) return 0;
  const { share, luck } = visit;
  const { ctx } = stage;
  const long =
    swell(share, 0, 0.16) * 26 +
    (between(share, 0.2, 0.42) * 84 + between(share, 0.55, 0.66) * 34) * (1 - between(share, 0.74, 0.775)) +
    swell(share, 0.78, 0.86) * 12;
  if (long > 1) {
    const sheet = under(mix(light.near, light.far, 0.5), '#f7f3e8');
    ctx.save();
    ctx.translate(CORNER_X, CORNER_Y);
    const [rise, run] = [-long * 0.82, long * 1.16];
    const bare = polygon([0, 0], [0, rise], [run, 0]);
    ctx.save();
    ctx.clip(bare);
    const eyes = luck > 0.6 ? between(share, 0.48, 0.52) * (1 - swell(share, 0.6, 0.64)) : 0;
    drawPageTwo(ctx, darker(sheet, 0.1), eyes);
    ctx.restore();
    // The back of the page: dark in its bend, bright where it stands up.
    const [tipX, tipY] = [run * 0.7, rise * 0.78];
    const flap = new Path2D();
    flap.moveTo(0, rise);
    flap.quadraticCurveTo(run * 0.42, rise * 0.98, tipX, tipY);
    flap.quadraticCurveTo(run * 0.92, rise * 0.4, run, 0);
    flap.quadraticCurveTo(run * 0.36, rise * 0.34, 0, rise);
    const bend = ctx.createLinearGradient(run * 0.38, rise * 0.38, tipX, tipY);
    bend.addColorStop(0, darker(sheet, 0.42));
    bend.addColorStop(0.3, lighter(sheet, 0.5));
    bend.addColorStop(1, darker(sheet, 0.1));
    lifted(ctx, flap, bend, 9, 0.45);
    ctx.restore();
  }
  return swell(share, 0.775, 0.9);
}
