import { fill, line } from '../kit/materials';
import { at, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';

type Ctx = CanvasRenderingContext2D;

const walker = together(disc(0, -84, 11), shape('M-13 0L-16 -50C-17 -74 17 -74 16 -50L13 0H3L0 -30L-3 0Z'));

const passers: readonly ((ctx: Ctx, colour: string) => void)[] = [
  (ctx, colour) => {
    fill(ctx, walker, colour);
    fill(ctx, shape('M-44 -92C-38 -128 38 -128 44 -92C30 -99 14 -99 0 -93C-14 -99 -30 -99 -44 -92Z'), colour);
    line(ctx, shape('M0 -118V-50L14 -54'), colour, 4);
  },
  (ctx, colour) => {
    line(ctx, together(disc(-34, -22, 21), disc(34, -22, 21)), colour, 4.5);
    line(
      ctx,
      shape('M-34 -22L-12 -54L24 -54L34 -22M-12 -54L2 -22L24 -54M20 -66L26 -50M2 -22L8 -44L-12 -62'),
      colour,
      5,
    );
    line(ctx, shape('M-12 -64L6 -94L24 -68'), colour, 13);
    fill(ctx, disc(13, -108, 11), colour);
  },
  (ctx, colour) => {
    fill(ctx, walker, colour);
    line(ctx, shape('M12 -52L52 -30'), colour, 2.5);
    fill(
      ctx,
      shape(
        'M46 -30C56 -34 74 -33 82 -32L88 -46L96 -44L106 -34L96 -28L90 -16V0H84L82 -14H62L58 0H52L50 -16L44 -24L34 -38Z',
      ),
      colour,
    );
  },
  (ctx, colour) => {
    at(ctx, 0, 0, () => fill(ctx, walker, colour), 0, 0.68);
    line(ctx, shape('M8 -36C20 -60 14 -90 24 -112'), colour, 2);
    fill(ctx, disc(26, -134, 18, 22), colour);
  },
];

/** Where somebody on the street is, -1 to 1 across the window; null while nobody comes by. */
export function passerAt(time: number): number | null {
  const share = ((time % 60) - 14) / 8;
  if (share < 0 || share > 1) return null;
  return (share * 2 - 1) * (Math.floor(time / 60) % 3 === 1 ? -1 : 1);
}

const birdShape = (flap: number): Path2D =>
  new Path2D(`M16 0C8 -4 2 -4 -4 -3L-14 ${(-26 * flap).toFixed(1)}L-12 -2L-24 4L-12 4C0 8 10 5 16 0Z`);

/** Shadows of all that goes on between the sun and the window, on top of those of the tree. */
export function paintStreet(stage: Stage, ctx: Ctx, now: Moment, colour: string, snows: boolean): void {
  const place = passerAt(now.time);
  if (place !== null) {
    const minute = Math.floor(now.time / 60);
    const hop = Math.abs(Math.sin(now.time * 5)) * 3;
    const who = minute % 5;
    const way = minute % 3 === 1 ? -1 : 1;
    const paint = passers[who];
    at(
      ctx,
      240 + place * 230,
      paint ? 412 - hop : 150 + place * 30,
      () => {
        if (!paint) fill(ctx, birdShape(swing(now, 0.5)), colour);
        else {
          const picture = stage.drawn(`passer${who}`, colour, 300, (ctx) => {
            ctx.filter = `blur(${(2.2 * ctx.getTransform().a).toFixed(1)}px)`;
            ctx.translate(150, 200);
            paint(ctx, colour);
          });
          ctx.drawImage(picture, -150, -200, 300, 300);
        }
      },
      0,
      way,
      1,
    );
  }
  if (!snows) return;
  ctx.fillStyle = colour;
  for (let index = 0; index < 26; index += 1) {
    const x = 90 + ((index * 83) % 300) + swing(now, 4, index * 0.17) * 9;
    // One by one: a single path with all of them would be filled as one large area.
    ctx.beginPath();
    ctx.arc(x, 20 + cycle(now, 4, (index * 0.618) % 1) * 400, 3 + (index % 3), 0, Math.PI * 2);
    ctx.fill();
  }
}

/** By night a car turns the corner now and then: its lights push the window across the wall. */
export function headlights(ctx: Ctx, now: Moment, sun: HTMLCanvasElement, wall: Path2D, dark: number): void {
  const share = ((now.time % 240) - 100) / 3.2;
  if (dark < 0.6 || share < 0 || share > 1) return;
  ctx.save();
  ctx.clip(wall);
  ctx.globalCompositeOperation = 'screen';
  ctx.globalAlpha = 0.55 * Math.sin(share * Math.PI);
  ctx.transform(1, 0, (0.5 - share) * 0.5, 1, (share - 0.5) * 620, 0);
  ctx.drawImage(sun, 0, 0, 480, 480);
  ctx.restore();
}

/** The blind that comes down at midnight, with the old day behind it, and goes up with the new one: 0 is up. */
export function blindAt(time: number): number {
  const toMidnight = Math.min(time, 86_400 - time);
  return Math.max(0, Math.min(1, (4.5 - toMidnight) / 3));
}
