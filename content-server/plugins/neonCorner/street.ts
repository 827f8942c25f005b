import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { downward, fill, line } from '../kit/materials';
import { at, disc, polygon, shape } from '../kit/shapes';
import { EDGE } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';
import { CORNER, type Ctx, footOf, inHalf, onWall, PUDDLE, SLOPE, STREET, street, WALL } from './corner';

const KERB = 30;
/** The roof of the water tank, the only thing that stands out above the house. */
const TANK = { x: 158, y: 6, width: 32, height: 18 };

export function paintStreet(ctx: Ctx): void {
  fill(ctx, disc(STREET.x, STREET.y + 7, STREET.width, STREET.height), '#05030f');
  fill(ctx, street, downward(ctx, 234, 458, '#1c1538', '#0d0a20'));
  ctx.save();
  ctx.clip(street);
  const edge = [
    [0, footOf(0) + KERB],
    [CORNER.x, CORNER.y + KERB],
    [EDGE, footOf(EDGE) + KERB],
  ] as const;
  const pavement = polygon(...edge, [EDGE, 0], [0, 0]);
  at(ctx, 0, 5, () => fill(ctx, pavement, '#080514'));
  fill(ctx, pavement, '#2a2150');
  for (let x = 12; x < EDGE; x += 38) {
    const lean = x < CORNER.x ? -14 : 14;
    line(ctx, polygon([x, footOf(x)], [x + lean, footOf(x + lean) + KERB]), '#1a1238', 1);
  }
  const kerb = new Path2D();
  for (const [x, y] of edge) kerb.lineTo(x, y);
  line(ctx, kerb, '#5a4a92', 2.4);
  ctx.restore();
}

const WATER =
  'M70 372C96 352 150 366 196 372C226 376 262 364 310 366C356 366 396 352 424 366C446 384 410 412 376 426C330 446 296 440 250 448C196 458 150 446 112 428C76 414 46 396 70 372Z';

/** Where the street shows an image: little on wet stones, all of it where water stands. */
export function paintWater(ctx: Ctx): void {
  fill(ctx, street, 'rgba(0,0,0,.42)');
  ctx.save();
  ctx.clip(street);
  fill(ctx, shape(WATER), '#000000');
  fill(ctx, disc(PUDDLE.x, PUDDLE.y, 46, 9), '#000000');
  ctx.restore();
}

/** Images are shorter than what they mirror, so that the whole sign finds room in the street. */
const SHORTER = 0.74;

/** The house upside down below its foot, as far as there is water to show it. */
export function paintImage(ctx: Ctx, house: HTMLCanvasElement, water: HTMLCanvasElement): void {
  for (const side of ['left', 'right'] as const) {
    const slope = side === 'left' ? SLOPE : -SLOPE;
    inHalf(ctx, side, () => {
      ctx.transform(1, (1 + SHORTER) * slope, 0, -SHORTER, 0, (1 + SHORTER) * (CORNER.y - CORNER.x * slope));
      ctx.drawImage(house, 0, 0, EDGE, EDGE);
    });
  }
  ctx.globalCompositeOperation = 'destination-in';
  ctx.drawImage(water, 0, 0, EDGE, EDGE);
}

/** Rows whose shifts differ by less than this are drawn as one. */
const EVEN = 0.45;

/** Draws the image strip by strip, shifted as the water moves. `stir` is what a step in it adds. */
export function drawImageInWater(ctx: Ctx, image: HTMLCanvasElement, now: Moment, stir: number): void {
  const scale = image.height / EDGE;
  const waveAt = (row: number): number => {
    const y = row / scale;
    const calm = swing(now, 2, y / 47) * 0.8 + swing(now, 4, y / 90) * 1.3;
    return stir > 0 ? calm + swing(now, 0.5, y / 40) * stir * 7 : calm;
  };
  const left = CORNER.x - WALL.width - 2;
  const wide = (WALL.width + 2) * 2;
  // Whole rows of pixels: anything else would leave seams.
  const foot = Math.round(image.height * 0.96);
  let top = Math.round(image.height * 0.57);
  let wave = waveAt(top);
  for (let row = top + 1; row <= foot; row += 1) {
    const next = waveAt(row);
    if (row < foot && Math.abs(next - wave) < EVEN) continue;
    const tall = row - top;
    ctx.drawImage(image, left * scale, top, wide * scale, tall, left + wave, top / scale, wide, tall / scale);
    top = row;
    wave = next;
  }
}

/** What a foot does to the puddle, `age` seconds after it came down. */
export function drawSplash(ctx: Ctx, age: number): void {
  if (age < 0 || age > 1.6) return;
  for (const delay of [0, 0.25, 0.5]) {
    const since = age - delay;
    if (since < 0) continue;
    const ring = disc(PUDDLE.x, PUDDLE.y, 8 + since * 60, 3 + since * 19);
    line(ctx, ring, clear('#dff6ff', Math.max(0, 0.8 - since)), 2);
  }
  if (age > 0.7) return;
  const next = chance(4);
  for (let drop = 0; drop < 18; drop += 1) {
    const x = PUDDLE.x + (next() - 0.5) * 170 * age;
    const y = PUDDLE.y - (60 + next() * 80) * age + 200 * age * age;
    fill(ctx, disc(x, y, 1.4 + next() * 1.8), '#c9f4ff');
  }
}

/** A paper boat that somebody has let go. `way` is how far it has come, 0 to 1. */
export function drawBoat(ctx: Ctx, now: Moment, way: number): void {
  const paint = () => {
    fill(ctx, polygon([-7, -6], [0, -19], [7, -6]), '#ffffff');
    fill(ctx, polygon([0, -19], [7, -6], [1, -6]), '#b9c4ee');
    fill(ctx, polygon([-16, -9], [-8, 0], [8, 0], [16, -9], [7, -6], [-7, -6]), '#e6ebff');
    fill(ctx, polygon([0, -6], [7, -6], [16, -9], [8, 0], [0, 0]), '#9aa8dc');
  };
  const x = 84 + way * 312;
  const y = 408 + Math.sin(way * 9) * 6;
  const lean = swing(now, 4) * 0.08;
  ctx.globalAlpha = 0.35;
  at(ctx, x, y, paint, -lean, 1, -0.7);
  ctx.globalAlpha = 1;
  at(ctx, x, y, paint, lean);
}

/** Where rain at `x` is first and last seen: there is none in the empty air around the house. */
function rainAt(x: number): readonly [top: number, foot: number] {
  const off = Math.abs(x - CORNER.x);
  const half = Math.sqrt(Math.max(0, 1 - (off / STREET.width) ** 2)) * STREET.height;
  const foot = STREET.y + half;
  const tank = Math.abs(x - TANK.x);
  if (tank < TANK.width) return [TANK.y + (tank / TANK.width) * TANK.height, foot];
  if (off < WALL.width) return [CORNER.y - WALL.height - (WALL.width * 2 - off) * SLOPE, foot];
  return [STREET.y - half, foot];
}

/** Rain falls only where there is something for it to fall on. */
export function drawRain(ctx: Ctx, now: Moment): void {
  const next = chance(21);
  const streaks = { left: new Path2D(), right: new Path2D() };
  for (let drop = 0; drop < 76; drop += 1) {
    const y = cycle(now, next() > 0.4 ? 0.8 : 1, next()) * 520 - 40;
    const x = next() * 520 - y * 0.08;
    const long = 14 + next() * 18;
    const [top, foot] = rainAt(x);
    const from = Math.max(y, top);
    const to = Math.min(y + long, foot);
    if (from >= to) continue;
    const half = streaks[x < CORNER.x ? 'left' : 'right'];
    half.moveTo(x - (from - y) * 0.08, from);
    half.lineTo(x - (to - y) * 0.08, to);
  }
  line(ctx, streaks.left, 'rgba(255,205,232,.46)', 1.5, 'butt');
  line(ctx, streaks.right, 'rgba(200,240,255,.46)', 1.5, 'butt');
  const rings = new Path2D();
  for (let ring = 0; ring < 30; ring += 1) {
    const time = now.time + next() * 4;
    const spot = chance(ring * 4 + (Math.floor(time) % 4));
    const age = time % 1;
    const angle = spot() * Math.PI * 2;
    const far = Math.sqrt(spot());
    const x = STREET.x + Math.cos(angle) * far * 215;
    const y = STREET.y + Math.sin(angle) * far * 98;
    if (age > 0.6 || y < footOf(x) + 6) continue;
    rings.moveTo(x + 2 + age * 16, y);
    rings.ellipse(x, y, 2 + age * 16, 0.8 + age * 6, 0, 0, Math.PI * 2);
  }
  line(ctx, rings, 'rgba(205,225,255,.36)', 1.2);
  // What runs off the awning.
  const drops = new Path2D();
  for (const [index, x] of [9, 38, 66, 106].entries()) {
    const y = -47 + cycle(now, index % 2 ? 1 : 2, index * 0.3) ** 2 * 58;
    drops.moveTo(x + 1.3, y);
    drops.ellipse(x, y, 1.3, 2.4, 0, 0, Math.PI * 2);
  }
  onWall(ctx, 'left', () => fill(ctx, drops, '#ffe3ee'));
}
