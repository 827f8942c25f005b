import { type Paint, painterOf, paintMiner } from './miner';
import { paintFloating, paintWater } from './tideWater';

export type SceneKey = 'wall' | 'shutter' | 'lights' | 'blanket' | 'scene-tide';

const WIDTH = 192;
const HEIGHT = 120;

/** A rest scene at four fifths of its work, in the 192 by 120 pixels that the scenes are made of. */
export function paintSceneCover(context: CanvasRenderingContext2D, key: SceneKey): void {
  const paint = painterOf(context);
  paintDesktop(paint);
  scenes[key](paint);
}

/** What the miner covers: a desk somebody was working at. */
function paintDesktop(paint: Paint): void {
  for (const [index, color] of ['#f6c9a0', '#f3b58f', '#e89a86', '#cf7f86', '#a8698a'].entries())
    paint(color, 0, index * 24, WIDTH, 24);
  paint('#f4ead8', 28, 14, 92, 60);
  paint('#2b2438', 28, 14, 92, 7);
  for (const [index, color] of ['#ff6b5a', '#ffc44a', '#63c77a'].entries()) paint(color, 31 + index * 5, 16, 3, 3);
  for (let row = 0; row < 6; row++) paint(row % 3 ? '#c9bba6' : '#8d7f9a', 34, 27 + row * 7, 40 + ((row * 37) % 42), 3);
  paint('#fffaf0', 132, 22, 40, 34);
  paint('#7fc4c0', 135, 25, 34, 28);
  paint('#f6e08a', 156, 29, 8, 8);
}

const scenes: Readonly<Record<SceneKey, (paint: Paint) => void>> = {
  wall(paint) {
    const clays = ['#b8574a', '#c4654f', '#a94d45', '#cc7358'];
    for (let row = 0; row < 11; row++) {
      const top = HEIGHT - (row + 1) * 8;
      // The last course is still open on the right.
      const end = row === 10 ? 104 : row === 9 ? 150 : WIDTH;
      paint('#e6d3bd', 0, top, end, 8);
      for (let x = row % 2 ? -8 : 0, index = 0; x < end; x += 16, index++) {
        const width = Math.min(15, end - x);
        paint(clays[(index * 3 + row * 5) % 4] ?? '#b8574a', x, top, width, 7);
        paint('#ffffff2e', x, top, width, 1);
        paint('#2a1d2e30', x, top + 6, width, 1);
      }
    }
    paint('#b8574a', 114, 29, 15, 7);
    paintMiner(paint, 116, 33);
    paint('#8d8f99', 109, 42, 6, 2);
    paint('#5a3b28', 106, 42, 3, 2);
  },
  shutter(paint) {
    paint('#3a4152', 0, 0, WIDTH, 9);
    for (let top = 9; top < 92; top += 7) {
      paint('#8fa3b5', 0, top, WIDTH, 7);
      paint('#b9cad6', 0, top, WIDTH, 2);
      paint('#62758a', 0, top + 6, WIDTH, 1);
    }
    paint('#2f3646', 0, 92, WIDTH, 5);
    paint('#f7b733', 84, 93, 24, 2);
    paint('#f4ead8', 62, 32, 68, 30);
    paint('#d9503f', 64, 34, 64, 26);
    // A cup with steam: back after the break.
    paint('#fff8e8', 86, 46, 16, 10);
    paint('#fff8e8', 102, 48, 3, 6);
    paint('#d9503f', 102, 50, 1, 2);
    for (const [x, y] of [
      [89, 41],
      [90, 39],
      [94, 42],
      [93, 40],
      [98, 41],
      [99, 39],
    ] as const)
      paint('#fff8e8', x, y, 1, 2);
    paint('#4a3326', 153, 60, 1, 42);
    paintMiner(paint, 148, 101);
    paint('#f0b48a', 152, 98, 3, 4);
  },
  lights(paint) {
    paint('#0f1430e8', 0, 0, WIDTH, HEIGHT);
    for (let index = 0; index < 46; index++) {
      const x = (index * 83) % WIDTH;
      const y = (index * index * 13 + index * 5) % 96;
      paint(index % 5 ? '#9fb0e8' : '#fff6c4', x, y, 1, 1);
    }
    for (const [row, [start, width]] of [
      [5, 5],
      [3, 5],
      [2, 5],
      [1, 5],
      [0, 6],
      [0, 6],
      [0, 7],
      [1, 8],
      [2, 12],
      [3, 10],
      [5, 6],
    ].entries()) {
      paint('#f4efd4', 12 + (start ?? 0), 12 + row, width ?? 0, 1);
    }
    // What is left of the light: one lamp, and the miner's hand on its cord.
    for (let row = 0; row < 62; row += 2) paint('#ffe08a22', 136 - row * 0.55, 46 + row, 14 + row * 1.1, 2);
    for (let row = 0; row < 62; row += 2) paint('#ffe08a2e', 138 - row * 0.32, 46 + row, 10 + row * 0.64, 2);
    paint('#4a5075', 142, 0, 2, 34);
    paint('#d9503f', 138, 34, 10, 4);
    paint('#d9503f', 134, 38, 18, 5);
    paint('#fff6c4', 138, 43, 10, 3);
    paint('#c9cde6', 150, 43, 1, 50);
    paint('#1c2246', 0, 108, WIDTH, 12);
    paint('#2a3160', 0, 108, WIDTH, 1);
    paintMiner(paint, 143, 93);
    paint('#f0b48a', 150, 91, 3, 4);
  },
  blanket(paint) {
    const patches = ['#d9503f', '#f4c95d', '#3f7f8c', '#f4ead8', '#7a4f8a', '#6aa36f'];
    for (let row = 0; row < 6; row++) {
      for (let column = 0; column < 12; column++) {
        const x = column * 16;
        const y = 30 + row * 16 + (column > 8 ? (column - 8) * 3 : 0);
        paint(patches[(column * 2 + row * 5) % 6] ?? '#d9503f', x, y, 16, 16);
        const mark = (column + row) % 3;
        if (mark === 0) for (const offset of [3, 8, 13]) paint('#ffffff66', x + offset, y + 2, 1, 12);
        if (mark === 1) for (const offset of [3, 9]) paint('#ffffff77', x + offset, y + offset, 3, 3);
        for (let stitch = 1; stitch < 16; stitch += 4) paint('#2a1d2e55', x + stitch, y, 2, 1);
        for (let stitch = 1; stitch < 16; stitch += 4) paint('#2a1d2e55', x, y + stitch, 1, 2);
      }
    }
    // The folded hem runs along the top and hangs a little where it is still being pulled.
    for (let column = 0; column < 12; column++) {
      const y = 22 + (column > 8 ? (column - 8) * 3 : 0);
      paint('#fffaf0', column * 16, y, 16, 9);
      paint('#e2d3bd', column * 16, y + 8, 16, 1);
    }
    paintMiner(paint, 150, 13);
    paint('#fffaf0', 146, 26, 22, 5);
    paint('#f0b48a', 150, 25, 3, 3);
    paint('#f0b48a', 160, 25, 3, 3);
  },
  'scene-tide'(paint) {
    paintWater(paint, 34, 4);
    paintFloating(paint, 118, 40, true);
  },
};
