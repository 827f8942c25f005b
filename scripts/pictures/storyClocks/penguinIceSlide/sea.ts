/*
 * Paints the sea in two passes, an opaque back with light, weeds and bed, and a clear front that
 * tints what was drawn in between, and adds fish, splashes and bubbles. Both passes and the bright
 * top line take their edge from `waveAt`, so they meet at the same second. The waves, weeds and
 * fish have periods that fit into twelve seconds, so that a loop of that length closes without a
 * jump.
 */
import { chance } from '../../../../content-server/plugins/kit/chance';
import { downward, fill, line } from '../../../../content-server/plugins/kit/materials';
import { disc } from '../../../../content-server/plugins/kit/shapes';

type Ctx = CanvasRenderingContext2D;

export const SURFACE = 288;
const LEFT = 20;
const RIGHT = 460;
const BOTTOM = 466;

/**
 * Two waves running against each other, with periods of 4 and 3 seconds. Together they stray at
 * most 3.5 from SURFACE.
 */
const waveAt = (x: number, second: number): number =>
  SURFACE + 2.2 * Math.sin(x * 0.045 + (second * Math.PI) / 2) + 1.3 * Math.sin(x * 0.09 - (second * 2 * Math.PI) / 3);

function topLine(second: number): Path2D {
  const path = new Path2D();
  for (let x = LEFT + 3; x <= RIGHT - 3; x += 4) path.lineTo(x, waveAt(x, second));
  return path;
}

/** A block cut out of the sea. */
function block(second: number): Path2D {
  const path = new Path2D();
  // The sides start 14 below the surface, deeper than the waves reach, which leaves room for the
  // rounded upper corners.
  path.moveTo(LEFT, SURFACE + 14);
  path.quadraticCurveTo(LEFT, waveAt(LEFT, second), LEFT + 8, waveAt(LEFT + 8, second));
  for (let x = LEFT + 12; x <= RIGHT - 8; x += 4) path.lineTo(x, waveAt(x, second));
  path.quadraticCurveTo(RIGHT, waveAt(RIGHT, second), RIGHT, SURFACE + 14);
  path.arcTo(RIGHT, BOTTOM, RIGHT - 60, BOTTOM, 46);
  path.arcTo(LEFT, BOTTOM, LEFT, BOTTOM - 60, 46);
  path.closePath();
  return path;
}

export function drawDepth(ctx: Ctx, second: number): void {
  fill(ctx, block(second), downward(ctx, SURFACE, BOTTOM, '#38c6ee', '#1583dd', '#1148b0', '#0d2c7d'));
  ctx.save();
  // The shafts start above the water and the first one ends at x = 50 - 52 = -2, outside the
  // block, so they have to be clipped to it.
  ctx.clip(block(second));
  // Light comes down in shafts.
  for (let shaft = 0; shaft < 5; shaft += 1) {
    const x = 50 + shaft * 92 + 10 * Math.sin(shaft * 2);
    const path = new Path2D();
    path.moveTo(x, SURFACE - 10);
    path.lineTo(x + 26, SURFACE - 10);
    path.lineTo(x - 6, BOTTOM - 30);
    path.lineTo(x - 52, BOTTOM - 30);
    fill(ctx, path, downward(ctx, SURFACE, BOTTOM - 30, 'rgba(200,250,255,.3)', 'rgba(200,250,255,0)'));
  }
  drawBed(ctx, second);
  ctx.restore();
}

function drawBed(ctx: Ctx, second: number): void {
  for (const [x, tall, colour] of [
    [52, 70, '#2fbf8f'],
    [66, 46, '#7fdc7a'],
    [212, 52, '#2fbf8f'],
    [226, 78, '#7fdc7a'],
    [240, 40, '#2fbf8f'],
    [318, 44, '#7fdc7a'],
  ] as const) {
    const path = new Path2D();
    // The sway grows with `rise`, so the root stays put while the tip swings by up to 9. The roots
    // start at 454, below the top of the bed, which is painted afterwards and hides them.
    for (let rise = 0; rise <= 1; rise += 0.1)
      path.lineTo(x + rise * 9 * Math.sin((second * Math.PI) / 2 + x + rise * 4), BOTTOM - 12 - rise * tall);
    line(ctx, path, colour, 7);
  }
  const bed = new Path2D();
  bed.moveTo(LEFT, BOTTOM);
  for (let x = LEFT; x <= RIGHT; x += 8) bed.lineTo(x, BOTTOM - 20 - 6 * Math.sin(x * 0.022) - 3 * Math.sin(x * 0.06));
  bed.lineTo(RIGHT, BOTTOM);
  fill(ctx, bed, '#8fe3ff');
}

/** The water in front of all that is in it. */
export function drawWater(ctx: Ctx, second: number): void {
  const whole = block(second);
  fill(ctx, whole, downward(ctx, SURFACE, BOTTOM, 'rgba(40,170,235,.3)', 'rgba(18,92,205,.5)', 'rgba(12,50,140,.62)'));
  ctx.save();
  ctx.clip(whole);
  // The clip cuts off the outer half of this stroke, leaving a rim 3.5 wide on the inside.
  line(ctx, whole, 'rgba(190,240,255,.35)', 7);
  ctx.restore();
  line(ctx, topLine(second), '#e6fbff', 3.4);
}

export function drawFish(ctx: Ctx, second: number): void {
  for (let index = 0; index < 5; index += 1) {
    // One lap takes 12 seconds, and neighbours are 0.045 laps or 0.54 seconds apart. The doubled
    // angle in y makes the path a figure of eight.
    const turn = (second / 12 + index * 0.045) * 2 * Math.PI;
    const x = 226 + Math.cos(turn) * 172 + (index % 2) * 8;
    const y = 420 + Math.sin(turn * 2) * 18 + (index % 3) * 10;
    // x falls while the sine is positive, so the fish, drawn facing right, is mirrored then. Its
    // width shrinks towards the turn but not below 0.35, so it does not vanish.
    const way = Math.sin(turn) > 0 ? -1 : 1;
    const tail = Math.sin(second * 4 * Math.PI + index);
    ctx.save();
    ctx.translate(x, y);
    ctx.scale(1.3 * way * Math.max(0.35, Math.abs(Math.sin(turn))), 1.3);
    const path = new Path2D();
    path.moveTo(-7, 0);
    path.lineTo(-14, -5 + tail * 2);
    path.lineTo(-14, 5 + tail * 2);
    path.closePath();
    fill(ctx, path, '#ff8a2b');
    fill(ctx, disc(0, 0, 9, 4.6), '#ffb02e');
    fill(ctx, disc(5, -1, 1.2), '#1b1f48');
    ctx.restore();
  }
}

/** Drops that were thrown up at `x`, `since` seconds ago. */
export function drawSplash(ctx: Ctx, x: number, since: number, power: number): void {
  if (since < 0 || since > 1.1) return;
  // The generator is set up with the same argument on every frame, and each drop takes its three
  // numbers before it can be skipped. Moving a `next()` below the `continue` would shift the
  // numbers of the drops after it.
  const next = chance(Math.round(x) + 3);
  for (let drop = 0; drop < 34 * power; drop += 1) {
    const side = next() * 2 - 1;
    const speed = (180 + next() * 260) * power;
    const size = 2 + next() * 5;
    const left = x + side * (26 + 90 * since * power);
    // With speed 300 a drop peaks after 300 / 860 = 0.35 seconds, 52 above the water, and is back
    // after 0.7. The fastest, at 440, needs 1.02 seconds, so the limit of 1.1 cuts none short.
    const top = SURFACE - speed * since + 430 * since * since;
    if (top > SURFACE + 2 || left < 8 || left > 472 || top < 8) continue;
    fill(ctx, disc(left, top, size, size * 1.15), drop % 3 ? '#bdf0ff' : '#3fb6ee');
    fill(ctx, disc(left - size * 0.25, top - size * 0.3, size * 0.4), '#ffffff');
  }
}

export function drawBubbles(ctx: Ctx, trail: readonly (readonly [x: number, y: number, age: number])[]): void {
  for (const [x, y, age] of trail) {
    // A bubble rises 60 per second and is dropped 5 short of the surface: one born at y = 330 goes
    // after about 0.62 seconds.
    if (y - age * 60 < SURFACE + 5) continue;
    ctx.globalAlpha = Math.max(0, 1 - age);
    line(ctx, disc(x + Math.sin(y + age * 9) * 3, y - age * 60, 2.5 + age * 2.5), '#d8f7ff', 1.6);
  }
  // The alpha stays set on the context, so without this line whatever is drawn next would be
  // faded.
  ctx.globalAlpha = 1;
}
