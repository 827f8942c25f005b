import { between, during } from '../kit/act';
import { fill, line } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';

export const CLIMB = 6;
/** How far up the tower he gets, and when he looks down. */
const [HEIGHT, LOOKS, SLIDES] = [58, 2.3, 4.3] as const;

/** The engraver, from behind, his hands on the tower. At 0 he stands on the road. `hands` is which one is higher. */
function drawEngraver(ctx: CanvasRenderingContext2D, hands: number, clings: number, looksDown: boolean): void {
  const [coat, skin] = ['#2f5f9e', '#ffd0a8'];
  const spread = 9 - clings * 3;
  for (const side of [-1, 1]) {
    line(ctx, shape(`M0 -23L${side * spread} ${-32 - side * hands * 6 + clings * 8}`), coat, 5);
    line(ctx, shape(`M${side * 2} -9L${side * (5 + clings * 3)} ${-2 + side * hands * 3 - clings * 3}`), '#22305a', 5);
  }
  fill(ctx, box(-7, -27, 14, 20, 5), coat);
  at(
    ctx,
    0,
    -33,
    () => {
      fill(ctx, disc(0, 0, 7.5), skin);
      fill(ctx, disc(-1, -5, 10, 4.6, -0.15), '#e0b23a');
      line(ctx, shape('M-1 -9V-12'), '#e0b23a', 2.4);
      if (!looksDown) return;
      fill(ctx, together(disc(-2.6, 1, 2.7), disc(3.4, 1, 2.7)), '#ffffff');
      fill(ctx, together(disc(-2.4, 2.2, 1.4), disc(3.6, 2.2, 1.4)), '#22151f');
      line(ctx, shape('M-2 6H3'), '#8a3a2a', 1.6);
    },
    looksDown ? 0.5 : 0,
  );
}

/** He is afraid of heights. Half-way up he remembers. */
export function drawClimber(ctx: CanvasRenderingContext2D, time: number, x: number, road: number): void {
  const step = Math.sin(Math.min(time, LOOKS) * 9);
  const up = between(time, 0.4, LOOKS) * (1 - between(time, SLIDES, SLIDES + 0.5));
  const looksDown = time > LOOKS + 0.2 && time < 5.2;
  const clings = during(time, LOOKS + 0.4, SLIDES + 0.5, 0.15);
  const shakes = clings * Math.sin(time * 46) * 1.5;
  const there = during(time, 0, CLIMB, 0.35);
  ctx.save();
  ctx.clip(box(x - 40, 100, 80, road - 100));
  at(
    ctx,
    x + shakes,
    road - up * HEIGHT + (1 - there) * 58,
    () => drawEngraver(ctx, time < LOOKS ? Math.round(step) : 0, clings, looksDown),
    0,
    1.32,
  );
  ctx.restore();
}
