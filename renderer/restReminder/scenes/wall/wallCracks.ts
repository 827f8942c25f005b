import { pixelRect } from '../pixelRect';
import { solidityOf, tiles } from './bricks';
import { STRIKE } from './WallMasonry';
import type { WallState } from './wallState';

const RAYS = 11;
const REACH = 95;

interface CrackPixel {
  readonly x: number;
  readonly y: number;
  /** How far the crack has run when it gets here. */
  readonly step: number;
  readonly color: string;
}

/** Pixels beside each other in one brick. */
interface CrackRun extends CrackPixel {
  readonly width: number;
  readonly brick: number;
}

function traceRay(ray: number): CrackPixel[] {
  const angle = (2 * Math.PI * ray) / RAYS;
  const pixels: CrackPixel[] = [];
  let last: { readonly x: number; readonly y: number } = STRIKE;
  for (let step = 1; step < REACH; step += 1) {
    const x = Math.round(STRIKE.x + Math.cos(angle) * step + 2 * Math.sin(0.3 * step + ray));
    const y = Math.round(STRIKE.y + Math.sin(angle) * step + 2 * Math.cos(0.25 * step + ray));
    for (let row = Math.min(y, last.y); row <= Math.max(y, last.y); row += 1) {
      for (let column = Math.min(x, last.x); column <= Math.max(x, last.x); column += 1) {
        pixels.push({ x: column, y: row, step, color: '#080808' });
      }
    }
    if (step % 13 === 0) pixels.push({ x: x + 1, y, step, color: '#67503b' });
    last = { x, y };
  }
  return pixels;
}

/** Every pixel of the cracks once, in the colour that is painted last. */
function traceCracks(): CrackPixel[] {
  const byPlace = new Map<number, CrackPixel>();
  for (const pixel of Array.from({ length: RAYS }, (_, ray) => traceRay(ray)).flat()) {
    const place = pixel.y * 1000 + pixel.x;
    byPlace.set(place, { ...pixel, step: Math.min(pixel.step, byPlace.get(place)?.step ?? pixel.step) });
  }
  return [...byPlace.values()].sort((one, other) => one.y - other.y || one.x - other.x);
}

function joinRuns(): CrackRun[] {
  const { bricks } = tiles();
  const runs: CrackRun[] = [];
  for (const pixel of traceCracks()) {
    const { x, y, color, step } = pixel;
    const brick = bricks.findIndex((tile) => tile.x <= x && x < tile.x + tile.w && tile.y <= y && y < tile.y + tile.h);
    if (brick < 0) continue;
    const last = runs.at(-1);
    if (last && last.y === y && last.x + last.width === x && last.brick === brick && last.color === color) {
      runs[runs.length - 1] = { ...last, width: last.width + 1, step: Math.min(last.step, step) };
    } else {
      runs.push({ ...pixel, width: 1, brick });
    }
  }
  return runs;
}

let joined: readonly CrackRun[] | undefined;

/** The cracks that run out from the blow; each moves with the brick that it is in. */
export function drawCracks(ctx: CanvasRenderingContext2D, { crack, fill, bricks }: WallState): void {
  if (crack <= 0 || fill <= 0) return;
  joined ??= joinRuns();
  for (const { x, y, width, step, color, brick } of joined) {
    const tile = bricks[brick];
    if (step >= REACH * crack || !tile?.placed) continue;
    ctx.globalAlpha = solidityOf(tile);
    pixelRect(ctx, color, x + Math.round(tile.dx), y + Math.round(tile.drop), width, 1);
  }
  ctx.globalAlpha = 1;
}
