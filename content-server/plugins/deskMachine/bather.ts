import { between, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import type { Ctx, Scene } from './scene';

/** Somebody takes a bath in the soup. */
const BATH = 6.6;
/** Seconds from its start: the egg is up, peeps, sees you, and is gone; what it had on its head follows. */
const [UP, PEEPS, SEES, GONE, LAST] = [1.5, 3.4, 3.9, 4.5, 5.9];

/** The surface of the soup around the middle of the bowl. */
const SURFACE = -32;

function drawTowel(ctx: Ctx): void {
  puffy(ctx, box(-19, -8, 38, 15, 5), '#ffffff', 4, 0.25);
  fill(ctx, together(box(-12, -7, 4, 13, 1), box(8, -7, 4, 13, 1)), '#5aa7dc');
}

function drawDuck(ctx: Ctx): void {
  puffy(ctx, shape('M-20 -2C-14 -6 -8 -4 -2 -6C14 -8 20 -2 16 6C10 12 -10 12 -16 7Z'), '#ffd23a', 4, 0.25);
  puffy(ctx, disc(9, -13, 9), '#ffd23a', 4, 0.1);
  fill(ctx, shape('M16 -15L26 -11L16 -8Z'), '#f0803c');
  fill(ctx, disc(11, -15, 1.9), '#33201c');
}

function drawEgg(ctx: Ctx, eyes: 'shut' | 'peep' | 'wide'): void {
  puffy(
    ctx,
    shape('M0 -62C22 -62 34 -34 34 -10C34 10 20 22 0 22C-20 22 -34 10 -34 -10C-34 -34 -22 -62 0 -62Z'),
    '#fff0dc',
    9,
    0.2,
  );
  fill(ctx, together(disc(-19, -18, 6, 4), disc(19, -18, 6, 4)), 'rgba(240,110,90,.5)');
  const shut = (x: number) => line(ctx, shape(`M${x - 6} -28Q${x} -22 ${x + 6} -28`), '#4a2a1c', 3);
  if (eyes === 'wide') fill(ctx, together(disc(-11, -28, 5), disc(11, -28, 5), disc(0, -13, 4, 5)), '#4a2a1c');
  else {
    shut(-11);
    if (eyes === 'peep') fill(ctx, disc(11, -27, 4.4), '#4a2a1c');
    else shut(11);
    line(ctx, shape('M-5 -17Q0 -12 5 -17'), '#4a2a1c', 2.6);
  }
}

/** In the coordinates of the bowl, above its soup. */
export function bather({ ctx, stage, now }: Scene): void {
  const bath = occasionOf(now, 173, BATH);
  if (!bath) return;
  const { since } = bath;
  const up = between(since, 0.7, UP) - between(since, GONE - 0.2, GONE);
  const eyes = since < PEEPS ? 'shut' : since < SEES ? 'peep' : 'wide';
  const bliss = Math.sin(since * 2.6) * 0.05 * (since < PEEPS ? 1 : 0);
  ctx.save();
  // It stands in the soup, not in front of it.
  const above = new Path2D();
  above.rect(-90, -140, 180, 140 + SURFACE);
  above.ellipse(0, SURFACE, 36, 8, 0, 0, Math.PI);
  ctx.clip(above);
  const y = SURFACE + (1 - up) * 78 - swell(since, SEES, SEES + 0.3) * 9;
  if (up > 0) at(ctx, 0, y, () => stage.part(`egg${eyes}`, '', 66, (still) => drawEgg(still, eyes)), bliss);
  // What it has on its head floats until it is fetched.
  const afloat = SURFACE - 4 + Math.sin(since * 5) * 1.5 + between(since, LAST - 0.15, LAST) * 30;
  const [name, paint] = bath.luck < 0.6 ? (['towel', drawTowel] as const) : (['duck', drawDuck] as const);
  if (since > 0.7 && since < LAST)
    at(ctx, bliss * 50, Math.min(afloat, y - 62), () => stage.part(name, '', 32, paint), bliss);
  ctx.restore();
  for (const from of [0.55, GONE - 0.2, LAST - 0.15]) splash(ctx, (since - from) / 0.55);
}

function splash(ctx: Ctx, way: number): void {
  if (way <= 0 || way >= 1) return;
  const drops = new Path2D();
  for (let drop = 0; drop < 7; drop += 1)
    drops.addPath(
      disc((drop - 3) * (9 + way * 7), SURFACE - Math.sin(way * Math.PI) * (12 + (drop % 3) * 9), 5 - way * 3),
    );
  fill(ctx, drops, '#f2803c');
}
