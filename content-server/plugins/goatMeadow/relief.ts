import { chance } from '../kit/chance';

type Ctx = CanvasRenderingContext2D;

/** Hills and hollows are kept on a grid of this edge and drawn over the whole meadow. */
const GRID = 160;
const CELLS = 64;

const next = chance(27);
const lattice = Float32Array.from({ length: CELLS * CELLS }, () => next());

function smooth(x: number, y: number): number {
  const [left, top] = [Math.floor(x), Math.floor(y)];
  const ease = (t: number) => t * t * (3 - 2 * t);
  const [u, v] = [ease(x - left), ease(y - top)];
  const at = (column: number, row: number) => lattice[(row % CELLS) * CELLS + (column % CELLS)] ?? 0;
  const upper = at(left, top) * (1 - u) + at(left + 1, top) * u;
  const lower = at(left, top + 1) * (1 - u) + at(left + 1, top + 1) * u;
  return upper * (1 - v) + lower * v;
}

/** One size of hills. Each lies askew, or the grid of the noise would show. */
function hills(x: number, y: number, size: number, askew: number): number {
  const [across, down] = [Math.cos(askew) / size, Math.sin(askew) / size];
  return smooth(30 + x * across - y * down, 30 + x * down + y * across);
}

/** Height of the ground, 0 to 1, at a share of the meadow's width. */
export function heightAt(x: number, y: number): number {
  return hills(x, y, 0.24, 0.6) * 0.62 + hills(x, y, 0.11, 1.3) * 0.25 + hills(x, y, 0.045, 2.2) * 0.13;
}

const grid = (height: (x: number, y: number) => number): Float32Array =>
  Float32Array.from({ length: GRID * GRID }, (_, index) =>
    height((index % GRID) / GRID, Math.floor(index / GRID) / GRID),
  );

const heights = grid(heightAt);
/** Without the smallest bumps, which low light would turn into spots. */
const slopes = grid((x, y) => hills(x, y, 0.2, 0.6) * 0.75 + hills(x, y, 0.09, 1.3) * 0.25);

function picture(paint: (index: number, pixel: (r: number, g: number, b: number, a: number) => void) => void) {
  const canvas = document.createElement('canvas');
  canvas.width = GRID;
  canvas.height = GRID;
  const ctx = canvas.getContext('2d');
  const image = ctx?.createImageData(GRID, GRID);
  if (!ctx || !image) return canvas;
  for (let index = 0; index < GRID * GRID; index += 1) {
    paint(index, (r, g, b, a) => {
      const from = index * 4;
      image.data[from] = r;
      image.data[from + 1] = g;
      image.data[from + 2] = b;
      image.data[from + 3] = a * 255;
    });
  }
  ctx.putImageData(image, 0, 0);
  return canvas;
}

type Sun = readonly [x: number, y: number];
type Shade = readonly [r: number, g: number, b: number];

function lightOn(sun: Sun, strength: number, shade: Shade): HTMLCanvasElement {
  return picture((index, pixel) => {
    const here = slopes[index] ?? 0;
    const across = (slopes[index + 1] ?? here) - (slopes[index - 1] ?? here);
    const down = (slopes[index + GRID] ?? here) - (slopes[index - GRID] ?? here);
    const facing = -(across * sun[0] + down * sun[1]) * strength * 8;
    if (facing > 0) pixel(255, 248, 222, Math.min(0.45, facing));
    else pixel(shade[0], shade[1], shade[2], Math.min(0.4, -facing));
  });
}

let latest: { readonly key: string; readonly light: HTMLCanvasElement } | null = null;

/** Low light brings out every hollow: slopes towards the sun shine, the others lie in shade. */
export function paintRelief(ctx: Ctx, sun: Sun, strength: number, reach: number, shade: Shade): void {
  const key = [...sun.map((part) => part.toFixed(1)), strength, ...shade].join();
  if (latest?.key !== key) latest = { key, light: lightOn(sun, strength, shade) };
  ctx.imageSmoothingQuality = 'high';
  ctx.drawImage(latest.light, -reach, -reach, reach * 2, reach * 2);
}

/** Snow that covers a share of the ground and stays longest in the hollows. */
export function snowCover(amount: number): HTMLCanvasElement {
  const sorted = [...heights].sort((a, b) => a - b);
  const line = sorted[Math.floor(amount * sorted.length)] ?? 2;
  return picture((index, pixel) => {
    const depth = (line - (heights[index] ?? 0)) * 34;
    pixel(247, 250, 255, Math.max(0, Math.min(1, depth)));
  });
}
