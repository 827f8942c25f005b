/*
 * Draws the still pictures for the cards of the rest scenes. A painter is made from the canvas
 * context, the desk goes on first, and the function found under the scene's key paints over it.
 * Within a scene later strokes hide earlier ones, so the order of the calls is what puts the miner
 * in front of the wall or under the blanket. Positions are fixed numbers or follow from loop
 * counters, so the same key gives the same picture.
 */
import { paintMiner } from './miner';
import { type Paint, painterOf, paintRows } from './painter';
import { paintFish, paintFloating, paintWater } from './tideWater';

export type SceneKey = 'wall' | 'shutter' | 'lights' | 'blanket' | 'scene-tide';

/** Large pixels: on its card the picture is hardly wider than a thumb. Its lowest quarter lies under the name. */
export const COVER_WIDTH = 77;
export const COVER_HEIGHT = 48;

export function paintSceneCover(context: CanvasRenderingContext2D, key: SceneKey): void {
  const paint = painterOf(context);
  // The desk stays in sight wherever a scene leaves room, as above the blanket or over the
  // unfinished wall; `lights` alone hides all of it.
  paintDesktop(paint);
  scenes[key](paint);
}

/** What the miner covers: a desk somebody was working at. */
function paintDesktop(paint: Paint): void {
  // Five bands of 10 rows make 50, enough for the 48 of the cover.
  for (const [index, color] of ['#f8d3a8', '#f5bd93', '#ea9f88', '#d28488', '#a8698a'].entries())
    paint(color, 0, index * 10, COVER_WIDTH, 10);
  paint('#2b2438', 10, 4, 46, 5);
  for (const [index, color] of ['#ff6b5a', '#ffc44a', '#63c77a'].entries()) paint(color, 12 + index * 4, 5, 2, 2);
  paint('#fffaf0', 10, 9, 46, 34);
  for (let row = 0; row < 8; row++) {
    for (let column = 0; column < 4; column++) {
      const isHeading = row === 0 || column === 0;
      paint(isHeading ? '#c8bfd2' : '#e8dfd0', 12 + column * 11, 11 + row * 4, 10, 3);
      // A bar is 3 to 7 pixels long and starts one pixel in, so it ends inside its cell of 10.
      if (!isHeading) paint('#9b90a8', 13 + column * 11, 12 + row * 4, 3 + ((row * 5 + column * 3) % 5), 1);
    }
  }
}

/**
 * The seed settles both colour and gem: 3 gives the fourth colour and, as 3 % 7 is 3, a gem. At 15
 * by 7 in a grid of 16 by 8, a brick leaves one pixel of mortar.
 */
function paintBrick(paint: Paint, x: number, y: number, seed: number): void {
  paint(['#6b4236', '#7a4a3a', '#5f3b33', '#844f3b'][seed % 4] ?? '#6b4236', x, y, 15, 7);
  paint('#a8694c', x, y, 15, 1);
  paint('#3b2420', x, y + 6, 15, 1);
  // Some hold a gem that still glows.
  if (seed % 7 !== 3) return;
  paint('#2a8e96', x + 5, y + 2, 5, 3);
  paint('#3fc1c9', x + 6, y + 2, 3, 2);
  paint('#ffffff', x + 6, y + 2, 1, 1);
}

/**
 * The factors scatter the stars without chance: star 0 lands at 7, 3 and star 1 at 36, 20.
 */
function paintStars(paint: Paint, count: number, height: number): void {
  for (let index = 0; index < count; index++) {
    paint(index % 4 ? '#8583a0' : '#fff4ce', (index * 29 + 7) % COVER_WIDTH, (index * 17 + 3) % height, 1, 1);
  }
}

const flame = ['....O....', '...OO....', '...OYO.O.', '.O.OYYOO.', '.OOYYYYO.', '.OYYWWYOO', 'OOYWWWYYO', '.OYYWWYO.'];
const moon = ['..####', '.###..', '###...', '###...', '###...', '.###.#', '..####'];
const letterZ = ['####', '..#.', '.#..', '####'];

const scenes: Readonly<Record<SceneKey, (paint: Paint) => void>> = {
  wall(paint) {
    for (let row = 0; row < 4; row++) {
      const top = 40 - row * 8;
      // The top course stops at 22, so the wall is still being built.
      const end = row === 3 ? 22 : COVER_WIDTH;
      paint('#1d1613', 0, top, end, 8);
      // Odd courses start half a brick to the left, so the joints of neighbouring courses do not
      // line up.
      for (let x = row % 2 ? -8 : 0, index = 0; x < end; x += 16, index++)
        paintBrick(paint, x, top, index * 3 + row * 5);
    }
    paintMiner(paint, 'reach', 44, 24);
    // The pale rectangle is larger than the brick painted on it and remains as its outline.
    paint('#fff8ec', 35, 2, 18, 9);
    paintBrick(paint, 36, 3, 3);
  },
  shutter(paint) {
    for (let top = 0; top < 18; top += 6) {
      paint('#4d4a52', 0, top, COVER_WIDTH, 6);
      paint('#77737d', 0, top, COVER_WIDTH, 1);
      paint('#2b292e', 0, top + 5, COVER_WIDTH, 1);
    }
    paint('#1c1b1b', 0, 18, COVER_WIDTH, 5);
    for (let x = -2; x < COVER_WIDTH; x += 8) {
      // Each row moves one pixel to the left, which slants the stripe.
      for (let row = 0; row < 3; row++) paint('#ff5b1f', x + 2 - row, 19 + row, 4, 1);
    }
    paintMiner(paint, 'kick', 46, 36);
    for (const hand of [39, 51]) paint('#e9d8bb', hand, 21, 2, 3);
  },
  lights(paint) {
    paint('#12122a', 0, 0, COVER_WIDTH, COVER_HEIGHT);
    paintStars(paint, 30, 26);
    paintRows(paint, moon, { '#': '#fff4ce' }, 8, 5);
    for (const [x, height] of [
      [3, 14],
      [12, 19],
      [22, 12],
      [66, 17],
      [74, 22],
    ] as const) {
      for (let row = 0; row < height; row++) {
        // The half width grows 0, 0, 1, 1, 2 over five rows, then drops back to 1 for the next
        // tier, which makes the steps of a fir.
        const half = Math.floor(row / 5) + Math.floor((row % 5) / 1.6);
        paint('#1f2144', x - half, 35 - height + row, 2 * half + 1, 1);
      }
    }
    // Firelight, brighter in rings.
    for (const [radius, color] of [
      [21, '#ff7a2e14'],
      [16, '#ff7a2e1c'],
      [11, '#ff9f3526'],
    ] as const) {
      for (let row = -radius; row <= radius; row++) {
        const half = Math.floor(Math.sqrt(radius * radius - row * row));
        paint(color, 53 - half, 30 + row, 2 * half + 1, 1);
      }
    }
    // The ground has to follow the trees and the glow: it cuts the rings off at row 35.
    paint('#0a0a18', 0, 35, COVER_WIDTH, 13);
    paint('#5a2f22', 38, 35, 32, 1);
    paint('#6b4430', 45, 33, 17, 2);
    paint('#8d5c3f', 45, 33, 17, 1);
    paintRows(paint, flame, { O: '#ff5b1f', Y: '#ffcf3a', W: '#fff4ce' }, 49, 25);
    for (const [x, y] of [
      [51, 21],
      [56, 17],
      [53, 13],
    ] as const)
      paint('#ff9f35', x, y, 1, 1);
    paintMiner(paint, 'stand', 34, 35);
  },
  blanket(paint) {
    paint('#161f61', 0, 14, COVER_WIDTH, 34);
    for (let row = 0; row < 3; row++) {
      for (let column = 0; column < 6; column++) {
        const [x, y] = [column * 14 - 3, 18 + row * 14];
        paint((row + column) % 2 ? '#2438b4' : '#1f2fa8', x, y, 14, 14);
        for (let stitch = 0; stitch < 14; stitch += 4) {
          paint('#5468c4', x + stitch, y, 2, 1);
          paint('#5468c4', x, y + stitch, 1, 2);
        }
      }
    }
    for (let x = 1; x < COVER_WIDTH; x += 5) paint('#9aa0cc', x, 16, 3, 1);
    for (const [x, y] of [
      [4, 22],
      [60, 36],
    ] as const)
      paintRows(paint, moon, { '#': '#ffdf8a' }, x, y);
    for (const [x, y] of [
      [65, 24],
      [9, 38],
    ] as const) {
      paint('#ffcf3a', x, y - 2, 1, 5);
      paint('#ffcf3a', x - 2, y, 5, 1);
    }
    paint('#a7a4b2', 25, 17, 28, 15);
    paint('#f1ede6', 26, 16, 26, 14);
    paintMiner(paint, 'sleep', 39, 34);
    // Painted after the sleeper, the blanket hides him from row 28 down.
    paint('#161f61', 23, 28, 33, 20);
    paint('#3346d6', 24, 29, 31, 19);
    paint('#f1ede6', 24, 28, 31, 3);
    for (const x of [29, 39, 49]) paint('#ffcf3a', x, 34, 1, 1);
    for (const [x, y] of [
      [59, 8],
      [65, 2],
    ] as const)
      paintRows(paint, letterZ, { '#': '#3d2c24' }, x, y);
  },
  'scene-tide'(paint) {
    // A fixed time of 4 seconds freezes the waves.
    paintWater(paint, 25, 4, COVER_WIDTH, COVER_HEIGHT);
    paintFloating(paint, 'stand', 37, 31, true);
    paintFish(paint, 1, 8, 36);
    paintFish(paint, 0, 62, 30);
  },
};
