import { type Paint, paintMiner } from './miner';

const WIDTH = 192;
const HEIGHT = 120;
const depths = ['#58c4c9', '#36a3b8', '#2483a6', '#1b658f', '#154b75', '#10365c'];

/** Water from `surface` down, with its foam and its fish. */
export function paintWater(paint: Paint, surface: number, time: number): void {
  for (const [index, color] of depths.entries()) {
    for (let x = 0; x < WIDTH; x += 2) {
      const wave = Math.sin(x / (13 + index * 4) + time * (1.4 - index * 0.15) + index) * (2.4 - index * 0.3);
      const top = Math.round(surface + index * 17 + wave);
      paint(color, x, top, 2, HEIGHT - top);
      if (index === 0) paint('#eefcf4', x, top, 2, 1);
    }
  }
  for (let index = 0; index < 7; index++) {
    const way = index % 2 ? 1 : -1;
    const x = Math.round(((((index * 47 + time * way * (6 + index * 1.5)) % 220) + 220) % 220) - 14);
    const y = Math.round(34 + index * 12 + Math.sin(time + index) * 2);
    if (y < surface + 8) continue;
    const color = ['#ffcf3a', '#ff7a45', '#f7a8b8'][index % 3] ?? '#ffcf3a';
    paint(color, x, y, 7, 4);
    paint(color, x + 1, y - 1, 5, 6);
    paint(color, way > 0 ? x - 3 : x + 8, y - 1, 2, 6);
    paint(color, way > 0 ? x - 1 : x + 7, y + 1, 1, 2);
    paint('#10203c', way > 0 ? x + 5 : x + 1, y + 1, 1, 1);
  }
}

/** The miner with his soles at `x`, `y`; on the water he wears a ring. */
export function paintFloating(paint: Paint, x: number, y: number, isAfloat: boolean): void {
  paintMiner(paint, x - 6, y - 15);
  if (!isAfloat) return;
  for (let part = 0; part < 6; part++) paint(part % 2 ? '#fffaf0' : '#d9503f', x - 12 + part * 4, y - 6, 4, 5);
  paint('#2a1d2e33', x - 12, y - 2, 24, 1);
}
