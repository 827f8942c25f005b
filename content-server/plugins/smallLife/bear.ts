/*
 * Draws a bear that now and then rises behind the ground beside the campfire, toasts a
 * marshmallow, blows out its flame and eats it. `drawBear` asks `occasionOf` for a visit and
 * derives the whole act from the seconds since it began, so the ramps have to keep their order.
 * Nothing is stored between frames.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { dot, fill, line, paper } from '../kit/materials';
import { APART, occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { flame } from './flame';
import { type Ctx, type Light, litPart } from './life';

/** What can be seen of somebody who stands to the right of the fire, behind the ground that it burns on. */
const behindGround = shape('M44 240H232V418H214A214 46 0 0 0 44 373Z');

const [FUR, SNOUT, INK] = ['#8a5634', '#dcae7c', '#2e1a18'] as const;

function head(ctx: Ctx): void {
  for (const side of [-1, 1]) {
    paper(ctx, disc(side * 33, -34, 17), FUR, 4);
    fill(ctx, disc(side * 33, -33, 9), SNOUT);
  }
  paper(ctx, shape('M-48 4C-50 -48 50 -48 48 4C46 46 58 60 60 110H-60C-58 60 -46 46 -48 4Z'), FUR, 6);
  paper(ctx, disc(0, 14, 22, 17), SNOUT, 2);
  fill(ctx, disc(0, 5, 8, 6), INK);
}

/** What he came for. */
function marshmallow(ctx: Ctx, now: Moment, done: number, burning: number): void {
  const colour = done > 0.85 ? '#4a3028' : done > 0.4 ? '#e8b878' : '#fff8ec';
  fill(ctx, shape('M-11 -10Q0 -15 11 -10V9Q0 14 -11 9Z'), colour);
  if (burning > 0) flame(ctx, now, 0, 8, 13 * burning, 46 * burning, 0.3, '#ff9a2e');
}

/** He has read the sign. Where there are no bears, nobody counts the marshmallows. */
export function drawBear(stage: Stage, now: Moment, light: Light): void {
  const visit = occasionOf(now, 1211, 6, APART);
  if (!visit) return;
  const { ctx } = stage;
  const second = visit.since;
  // Now and then he only looks who is sitting there.
  const isShy = (visit.luck * 10) % 1 < 0.3;
  // A shy bear comes up to 0.62 and is gone by 3.9. A bold one stops halfway at 0.9, stands at
  // full height from 1.8 and is down again at 5.8. Full height puts the head at 338 instead of
  // 438.
  const up = isShy
    ? between(second, 0.3, 1.3) * 0.62 - between(second, 3.6, 3.9) * 0.62
    : between(second, 0.2, 0.9) * 0.5 + between(second, 1.3, 1.8) * 0.5 - between(second, 5.3, 5.8);
  if (up <= 0) return;
  ctx.save();
  ctx.translate(240, 0);
  // The mirroring has to come before the clip, because a canvas clip is laid down under the
  // transform of that moment; bear and clip thus change sides together.
  ctx.scale(-visit.side, 1);
  ctx.clip(behindGround);
  const reach = isShy ? 0 : between(second, 1.7, 2.3) - between(second, 4.5, 4.8);
  const blows = swell(second, 3.7, 4.5);
  // The flame burns fully from 3.3 to 4.1 and is out at 4.3. The blowing starts at 3.7, so the two
  // overlap and the breath seems to put it out.
  const burns = between(second, 3, 3.3) * (1 - between(second, 4.1, 4.3));
  const eats = isShy ? 0 : between(second, 4.6, 4.8);
  at(ctx, 144, 438 - up * 100, () => {
    litPart(stage, 'bear', light, 118, head);
    const look = isShy ? 0 : between(second, 1, 1.2) * (1 - between(second, 4.9, 5));
    const isShut = second % 2.3 < 0.12 || (eats > 0 && second < 5.1);
    for (const eye of [-17, 17])
      if (isShut) line(ctx, new Path2D(`M${eye - 6} -8q6 5 12 0`), INK, 3.4);
      else {
        dot(ctx, eye, -9, INK, 5.6, 6.6);
        dot(ctx, eye - 2 - look * 2, -11, '#ffffff', 2.1);
      }
    const chew = eats > 0 ? Math.abs(Math.sin(second * 16)) * 4 : 0;
    if (blows > 0) dot(ctx, -6, 22, INK, 4, 4);
    else line(ctx, new Path2D(`M-8 19Q0 ${25 + chew} 8 19`), INK, 3);
    // This leaves the callback alone, so the `restore` below still runs. A shy bear has no reach
    // and ends here, without stick or paw.
    if (reach <= 0) return;
    const [x, y] = [-20 - reach * 58, 44 - reach * 70];
    line(ctx, new Path2D(`M-4 74L${x} ${y}`), '#6a4630', 4.5);
    at(ctx, x, y, () => marshmallow(ctx, now, between(second, 2.3, 3.9), burns), -0.5);
    // The paw comes after the stick, so that it covers the end he holds.
    at(ctx, -4, 74, () => litPart(stage, 'paw', light, 30, (pen) => paper(pen, disc(0, 0, 19, 16), FUR, 4)));
    if (blows > 0) line(ctx, shape('M-17 16L-28 8M-18 22L-32 20'), clear('#ffffff', blows), 3);
  });
  ctx.restore();
}
