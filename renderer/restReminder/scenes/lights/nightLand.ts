import { SCENE_HEIGHT, SCENE_WIDTH } from '../../scene/RestScene';
import { pixelRect as rect } from '../pixelRect';
import { bayer } from './bayer';
import { LightsRoute } from './LightsRoute';

type Context = OffscreenCanvasRenderingContext2D;

/** Where the fire burns. */
const FIRE = { x: 111, y: 107 };
const GLOW_RADIUS = 62;
const GLOW_TONES = 5;

/** Foot and height of each tree. */
const PINES = [
  [9, 19],
  [20, 14],
  [33, 23],
  [46, 15],
  [57, 11],
  [146, 12],
  [158, 20],
  [171, 15],
  [184, 22],
] as const;

const hillRow = (x: number): number => 102 + Math.round(3 * Math.sin(0.06 * x) + 2 * Math.sin(0.17 * x));

function pine(ctx: Context, x: number, height: number): void {
  const foot = hillRow(x) + 1;
  for (let row = 0; row < height; row++) {
    // Each tier of branches is a little wider than the one above it.
    const half = Math.floor(row / 5) + Math.floor((row % 5) / 1.6);
    const y = foot - height + row;
    rect(ctx, '#141424', x - half, y, 2 * half + 1, 1);
    rect(ctx, '#232338', x < FIRE.x ? x + half : x - half, y, 1, 1);
  }
}

/** Hills with their trees, and the rise with the log on which the miner rests. */
export function paintLand(ctx: Context): void {
  for (const [x, height] of PINES) pine(ctx, x, height);
  for (let x = 0; x < SCENE_WIDTH; x++) {
    const hill = hillRow(x);
    const ground = LightsRoute.ground(x);
    rect(ctx, '#141424', x, hill, 1, SCENE_HEIGHT - hill);
    rect(ctx, '#1f1f33', x, hill, 1, 1);
    rect(ctx, '#08080f', x, ground, 1, SCENE_HEIGHT - ground);
  }
  rect(ctx, '#2e2523', 86, 110, 13, 3);
  rect(ctx, '#5a463b', 87, 110, 11, 1);
}

/** Firelight, to be added to whatever it falls on. */
export function paintGlow(ctx: Context): void {
  for (let y = 0; y < SCENE_HEIGHT; y++) {
    for (let x = 0; x < SCENE_WIDTH; x++) {
      const distance = Math.hypot(x - FIRE.x, 1.25 * (y - FIRE.y)) / GLOW_RADIUS;
      if (distance >= 1) continue;
      const tone = Math.floor(GLOW_TONES * (1 - distance) ** 2 + bayer(x, y) / 16);
      if (tone > 0) rect(ctx, `rgb(${13 * tone} ${6 * tone} ${2 * tone})`, x, y, 1, 1);
    }
  }
}
