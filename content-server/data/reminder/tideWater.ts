/*
 * Paints the water and what swims or floats in it. Nothing is remembered between calls: waves,
 * light, fish and bubbles follow from `time` alone, so a fixed time gives a still picture.
 * `paintWater` lays down the colours first, then the shafts of light, the shoal and the small
 * bubbles. The miner in his duck and his large air bubble are painted by separate calls, after the
 * water.
 */
import { type MinerPose, paintMiner } from './miner';
import { type Paint, paintFigure, paintRows } from './painter';

const depths = ['#58c4c9', '#36a3b8', '#2483a6', '#1b658f', '#154b75', '#10365c'];
/**
 * Drawn facing right, with the eye `K` near the right end; `paintFish` mirrors the rows for the
 * other way.
 */
const fish = ['T..BBBB..', 'TTBBWBBB.', '.TBBWBBKB', 'TTBBWBBB.', 'T..BBBB..'];
const coats = ['#ff7a45', '#ffcf3a', '#f7a8b8'];

const duck = [
  '...................YYYY...',
  '..................YYYYYY..',
  '..................YYYKYOO.',
  '..................YYYYYOOO',
  '...................YYYY...',
  '..YYYYYYYYYYYYYYYYYYYYYY..',
  '.YWWYYYYYYYYYYYYYYYYYYYYY.',
  'YYYYYYYYYYYYYYYYYYYYYYYYy.',
  '.yyyyyyyyyyyyyyyyyyyyyyy..',
];
const duckColors = { Y: '#ffcf3a', y: '#d9962a', W: '#fff6c4', O: '#ff5b1f', K: '#3d2c24' };

/** Water from `surface` down, with its foam, its light and its fish. */
export function paintWater(paint: Paint, surface: number, time: number, width: number, height: number): void {
  for (const [index, color] of depths.entries()) {
    for (let x = 0; x < width; x += 2) {
      // Deeper colours have longer, slower and flatter waves: the height goes from 2.4 pixels for
      // the first to 0.9 for the last.
      const wave = Math.sin(x / (13 + index * 4) + time * (1.4 - index * 0.15) + index) * (2.4 - index * 0.3);
      // Neighbouring edges are at most 17 + 2.4 + 2.1 = 21.5 rows apart before rounding, so strips
      // of 24 leave no gap.
      const top = Math.round(surface + index * 17 + wave);
      if (top >= height) continue;
      // No deeper than the next colour can begin.
      paint(color, x, top, 2, Math.min(height - top, index < depths.length - 1 ? 24 : height));
      if (index === 0) paint('#eefcf4', x, top, 2, 1);
    }
  }
  // A width of 192 gets five shafts and the cover's 77 gets two. They lean left, widen and fade as
  // they go down.
  for (let shaft = 0; shaft < width / 40; shaft++) {
    const sway = 5 * Math.sin(time * 0.3 + shaft * 2);
    for (let depth = 4; depth < 60 && surface + depth < height; depth += 2) {
      paint(
        depth < 24 ? '#ffffff16' : depth < 42 ? '#ffffff0e' : '#ffffff07',
        14 + shaft * 43 + sway - depth * 0.4,
        surface + depth,
        6 + shaft * 2 + depth * 0.15,
        2,
      );
    }
  }
  paintShoal(paint, surface, time, width);
  for (let index = 0; index < 9; index++) {
    // The remainder sends a bubble back to the bottom once it has risen the full height.
    const rise = (time * (5 + (index % 3) * 2) + index * 31) % height;
    const y = height - rise;
    if (y > surface + 6) paint('#c9f4ee88', ((index * 67 + 11) % width) + 2 * Math.sin(time + index), y, 1, 1);
  }
}

/** They swim to and fro in the deep, each on its own row. */
function paintShoal(paint: Paint, surface: number, time: number, width: number): void {
  const lap = width + 28;
  for (let index = 0; index < 7; index++) {
    const way = wayOf(index) * time * (6 + index * 1.5);
    const y = 34 + index * 12 + Math.sin(time + index) * 2;
    // `%` keeps the sign in JavaScript, so adding a lap brings fish that swim left back into
    // range. Fish 0 after 40 seconds at width 192: -240 becomes 200, less 14 is 186. The margin of
    // 14 lets them turn over out of sight.
    if (y > surface + 8) paintFish(paint, index, ((((index * 47 + way) % lap) + lap) % lap) - 14, y);
  }
}

const wayOf = (index: number): -1 | 1 => (index % 2 ? 1 : -1);

export function paintFish(paint: Paint, index: number, x: number, y: number): void {
  const rows = wayOf(index) > 0 ? fish : fish.map((line) => [...line].reverse().join(''));
  const coat = coats[index % 3] ?? '#ff7a45';
  paintRows(paint, rows, { B: coat, T: coat, W: '#fffaf0', K: '#10203c' }, Math.round(x), Math.round(y));
}

/** The miner with his soles at `x`, `y`, in his rubber duck; afloat, his feet are under water. */
export function paintFloating(paint: Paint, pose: MinerPose, x: number, y: number, isAfloat: boolean): void {
  paintMiner(paint, pose, x, y);
  // The duck goes on after the miner and hides his middle; the strip of water then covers his
  // feet.
  paintFigure(paint, duck, duckColors, Math.round(x) - 12, Math.round(y) - 10);
  if (isAfloat) paint('#36a3b8b0', Math.round(x) - 6, Math.round(y) - 1, 12, 2);
}

export function paintBubble(paint: Paint, x: number, y: number, radius: number): void {
  // The row beyond the rim would give a negative root, so it is held at 0.
  const halfOf = (row: number) => Math.floor(Math.sqrt(Math.max(0, (radius + 0.5) ** 2 - row * row)));
  for (let row = -radius; row <= radius; row++) {
    const half = halfOf(row);
    // The rim closes the gap to the next narrower row.
    const rim = Math.max(1, half - halfOf(Math.abs(row) + 1));
    paint('#e8fffa20', x - half, y + row, 2 * half + 1, 1);
    for (const left of [x - half, x + half + 1 - rim]) paint('#d5fbf3', left, y + row, rim, 1);
  }
  if (radius < 6) return;
  paint('#ffffff', x - radius * 0.6, y - radius * 0.55, 2, 2);
  paint('#ffffff', x - radius * 0.6 + 3, y - radius * 0.75, 2, 1);
}
