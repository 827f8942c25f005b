import { beatOf, between } from '../kit/act';
import { fill, line, paper } from '../kit/materials';
import { disc, shape, together } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';

type Ctx = CanvasRenderingContext2D;

/** A white cat that sits on the point (0, 0). */
export function cat(ctx: Ctx): void {
  paper(ctx, shape('M-8 0C-10 -12 -5 -16 -3 -18L-4 -27L1 -23H5L10 -27L10 -17C9 -13 8 -11 8 0Z'), '#fff6ea', 2.5);
  fill(ctx, together(disc(0.5, -19, 1.2), disc(6, -19, 1.2)), '#2a2360');
  line(ctx, shape('M1 0V-7M5 0V-7'), 'rgba(60,40,100,.35)', 0.8);
}

/** It hangs from the roof, and stands up while a minute ends. */
export function catTail(ctx: Ctx, now: Moment): void {
  const sway = swing(now, 4) * 5 + swing(now, 2) * 2;
  const beat = beatOf(now);
  const up = between(beat, -1.8, -1.2) - between(beat, 0.9, 1.7);
  const y = (hanging: number, raised: number) => hanging + (raised - hanging) * up;
  const tail = new Path2D();
  tail.moveTo(-6, -2);
  tail.bezierCurveTo(-15, y(0, -3), -14, y(10, -12), -12 + sway * 0.4, y(13, -19));
  tail.quadraticCurveTo(-11 + sway, y(19, -27), -9 + sway * 1.5, y(19, -30));
  line(ctx, tail, '#fff6ea', 3.2);
}

/** A traveller as large as a thumbtack. `step` lifts one leg, then the other. */
export function traveller(ctx: Ctx, step: number): void {
  line(ctx, shape(step ? 'M-1 -5L-3 0M1 -5L2.5 0' : 'M-0.6 -5V0M0.8 -5V0'), '#1a1850', 1.4);
  fill(ctx, shape('M-3.4 -4L-2.2 -12H2.2L3.4 -4Z'), '#2fae97');
  fill(ctx, disc(0, -14, 2.5), '#ffdcc2');
  fill(ctx, shape('M-4 -15.4H4L2 -16.6V-19H-2V-16.6Z'), '#e2483a');
  fill(ctx, shape('M3.6 -6H7.4V-2H3.6Z'), '#f0a93f');
}

/** A letter that somebody folded into a plane. */
export function plane(ctx: Ctx): void {
  fill(ctx, shape('M16 0L-12 -8L-6 0Z'), '#ffffff');
  fill(ctx, shape('M16 0L-6 0L-11 7Z'), '#c9d2ff');
  fill(ctx, shape('M16 0L-6 0L-8 3Z'), '#8f9be0');
}
