/*
 * Draws the open book that is the ground of the city, with light, fold, railway and trees on its
 * upper page. `book` works from the cover upwards, and later sheets hide earlier ones. `TRACK` is
 * exported so that others can keep to the same ellipse as the rails.
 */
import { fill, line, outward, paper } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { grain } from './sheet';

type Ctx = CanvasRenderingContext2D;

/** The railway lies round the city: seen from above a circle. */
export const TRACK = { x: 240, y: 412, across: 205, deep: 37 } as const;

/**
 * `thick` lifts the lower edge and leaves the upper one. Drawn with growing values, the leaves let
 * a strip of each one below peek out: 458, 456.5, 455 and so on at the corner.
 */
const page = (thick: number): Path2D =>
  shape(
    `M28 356Q140 350 240 358Q340 350 452 356L468 ${458 - thick}Q350 ${447 - thick} 240 ${463 - thick}Q130 ${447 - thick} 12 ${458 - thick}Z`,
  );

/** The open book that the city stands in. */
export function book(ctx: Ctx): void {
  paper(ctx, shape('M21 358L1 462Q0 471 9 472L232 474Q240 477 248 474L471 472Q480 471 479 462L459 358Z'), '#c9382f', 9);
  line(ctx, shape('M8 465L234 468M246 468L472 465'), '#f0a93f', 1.6);
  for (let leaf = 0; leaf < 6; leaf += 1) paper(ctx, page(leaf * 1.5), leaf % 2 ? '#e9d6b4' : '#fff3da', 0.8);
  const top = page(9);
  fill(ctx, top, '#2f3b92');
  ctx.save();
  ctx.clip(top);
  // Light from the windows of the towers, one pool in front of each pair.
  ctx.globalCompositeOperation = 'screen';
  // In `screen` black adds nothing, so the pools fade out without a rim. They are flattened to
  // 0.3, as they lie on the page.
  for (const x of [126, 354])
    at(
      ctx,
      x,
      424,
      () => fill(ctx, disc(0, 0, 150), outward(ctx, 0, 0, 150, '#f08a4a', '#7a3f5a', '#000000')),
      0,
      1,
      0.3,
    );
  // The fold has to darken, which `screen` can't do.
  ctx.globalCompositeOperation = 'source-over';
  // The fold of the pages.
  const fold = ctx.createLinearGradient(214, 0, 266, 0);
  for (const [stop, colour] of [
    [0, 'rgba(10,8,50,0)'],
    [0.48, 'rgba(10,8,50,.42)'],
    [0.52, 'rgba(255,230,230,.2)'],
    [1, 'rgba(255,230,230,0)'],
  ] as const)
    fold.addColorStop(stop, colour);
  ctx.fillStyle = fold;
  ctx.fillRect(214, 340, 52, 130);
  ctx.restore();
  rails(ctx);
  grain(ctx, 0.4);
  for (const [x, y, size] of [
    [38, 438, 1],
    [52, 444, 0.7],
    [440, 440, 0.95],
    [426, 446, 0.66],
    [62, 380, 0.6],
    [420, 380, 0.6],
  ] as const)
    tree(ctx, x, y, size);
}

function rails(ctx: Ctx): void {
  const { x, y, across, deep } = TRACK;
  // A sleeper every 3 degrees, beginning at the back. It spans 12 across but 4.2 in depth, as the
  // circle is seen at a slant; both rails lie within that span.
  for (let sleeper = 0; sleeper < 120; sleeper += 1) {
    const angle = (sleeper / 120) * Math.PI * 2;
    const [dx, dy] = [Math.sin(angle), -Math.cos(angle)];
    line(
      ctx,
      shape(
        `M${(x + dx * (across - 8)).toFixed(1)} ${(y + dy * (deep - 2.6)).toFixed(1)}L${(x + dx * (across + 4)).toFixed(1)} ${(y + dy * (deep + 1.6)).toFixed(1)}`,
      ),
      'rgba(30,20,70,.5)',
      1.8,
      'butt',
    );
  }
  line(ctx, disc(x, y, across + 2, deep + 0.8), '#ffe7bd', 1.3);
  line(ctx, disc(x, y, across - 6, deep - 2), '#ffe7bd', 1.2);
}

function tree(ctx: Ctx, x: number, y: number, size: number): void {
  at(
    ctx,
    x,
    y,
    () => {
      paper(ctx, shape('M-1.5 0H1.5V-8H-1.5Z'), '#6b3d3a', 1);
      paper(ctx, shape('M0 -40L13 -6H-13Z'), '#2f9a86', 3);
      fill(ctx, shape('M0 -40L13 -6H0Z'), 'rgba(8,40,70,.3)');
    },
    0,
    size,
  );
}
