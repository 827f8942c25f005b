/*
 * Paints what is seen through a round window, pixel by pixel on boards that the caller hands in.
 * The mask of the glass, the ring and the places of the stars are made once on loading; the sky,
 * the Earth and the shutter are worked out anew from their arguments at each call. `frame` comes
 * last for whatever belongs behind the glass: it cuts that board to the mask and lays the ring
 * over the seam.
 */
import { chance } from '../../../../content-server/plugins/kit/chance';
import { Board, type Point, shade } from '../pixelBoard/Board';

export const SIZE = 125;
export const MIDDLE = 62;
const RIM = 51.4;
const GLASS = 43;
/**
 * Seconds in one loop. Twinkling and drift are set as shares of it, so that both end where they
 * began.
 */
export const LENGTH = 10;

const SPACE = ['#0a0a2a', '#121244', '#1f1a63', '#3a2386', '#6a2f96'];
const SEA = ['#123a9c', '#1f5fd0', '#3a8cf0', '#6fc0ff'];

const glass = new Board(SIZE);
glass.ball(MIDDLE, MIDDLE, GLASS, GLASS, ['#ffffff']);

/**
 * Drawn once, so the stars keep their places between frames. The third number shifts a star's
 * twinkle and also picks the few large ones.
 */
const stars = (() => {
  const next = chance(21);
  return Array.from({ length: 46 }, () => [20 + next() * 85, 18 + next() * 70, next()] as const);
})();

export function drawSpace(board: Board, second: number): void {
  for (let y = 18; y < 107; y += 1) {
    for (let x = 18; x < 107; x += 1) {
      const cloud = Math.sin(x * 0.06 + y * 0.045) + Math.sin(y * 0.09 - x * 0.03 + 2);
      board.box(x, y, 1, 1, shade(SPACE, 0.28 + cloud * 0.17, x, y, 1.1));
    }
  }
  for (const [x, y, phase] of stars) {
    // Four whole turns in a loop; a broken number would make the stars jump at the seam.
    const glow = 0.5 + 0.5 * Math.sin(((second / LENGTH) * 4 + phase) * Math.PI * 2);
    board.box(x, y, 1, 1, glow > 0.35 ? '#ffffff' : '#8f86e0');
    if (phase > 0.84 && glow > 0.6) {
      board.box(x - 1, y, 3, 1, '#bfe0ff');
      board.box(x, y - 1, 1, 3, '#bfe0ff');
    }
  }
  drawEarth(board, second);
}

/** The edge of the Earth turns by below. */
function drawEarth(board: Board, second: number): void {
  const [centreY, radius] = [176, 88];
  // The waves below are 36, 18 and 12 columns long. All of them fit into 36, so the ground meets
  // itself when the loop starts again.
  const drift = (second / LENGTH) * 36;
  for (let y = 82; y < 108; y += 1) {
    for (let x = 18; x < 107; x += 1) {
      const depth = radius - Math.hypot(x - MIDDLE, y - centreY);
      if (depth < -3) continue;
      if (depth < 0) {
        // Air outside the ground: solid up to 1.6 pixels, then a chequerboard up to 3.
        if (depth > -1.6 || (x + y) % 2) board.box(x, y, 1, 1, depth > -1.6 ? '#8fe0ff' : '#3a6fe0');
        continue;
      }
      const along = x + drift + depth * 0.3;
      const land = Math.sin((along / 36) * Math.PI * 2) + 0.8 * Math.sin((along / 18) * Math.PI * 2 + depth * 0.35);
      const cloud =
        Math.sin((along / 12) * Math.PI * 2 + depth * 0.9) + Math.sin((along / 36) * Math.PI * 2 - depth * 0.5);
      // Clouds go over land, and an empty string lets the sea through on the next line.
      const colour = cloud > 1.15 ? '#f6fbff' : land > 0.75 ? (depth > 6 ? '#2f9c6a' : '#4fc07a') : '';
      board.box(x, y, 1, 1, colour || shade(SEA, 0.9 - depth / 22, x, y, 1));
    }
  }
}

/** Light on the pane, in front of everything. */
export function drawPane(board: Board): void {
  board.veil(0.14, () => {
    board.polygon(
      [
        [18, 64],
        [60, 16],
        [72, 16],
        [18, 78],
      ],
      '#ffffff',
    );
    board.polygon(
      [
        [18, 84],
        [78, 16],
        [81, 16],
        [18, 88],
      ],
      '#ffffff',
    );
  });
}

const ring = new Board(SIZE);
(() => {
  const metal = ['#a83a14', '#e0501a', '#ff7a2e', '#ffa25a', '#ffd0a0'];
  for (let y = 0; y < SIZE; y += 1) {
    for (let x = 0; x < SIZE; x += 1) {
      const [across, down] = [x - MIDDLE, y - MIDDLE];
      const distance = Math.hypot(across, down);
      // Half a pixel inside the glass, so no gap shows at the seam. This also skips the middle,
      // where the next line would divide by zero.
      if (distance > RIM || distance < GLASS - 0.5) continue;
      const lit = 0.5 - (across * 0.5 + down * 0.8) / (2.4 * distance);
      const isEdge = distance > RIM - 1.5 || distance < GLASS + 0.6;
      const bevel = distance > 49 ? 0.12 : distance < 45.4 ? -0.3 : 0;
      ring.box(x, y, 1, 1, isEdge ? '#1e1532' : shade(metal, lit + bevel, x, y, 0.6));
    }
  }
  for (let bolt = 0; bolt < 12; bolt += 1) {
    const angle = ((bolt + 0.5) / 12) * Math.PI * 2;
    const [x, y]: Point = [MIDDLE + Math.cos(angle) * 47.4, MIDDLE + Math.sin(angle) * 47.4];
    ring.box(x - 1, y - 1, 3, 3, '#7a2a1c');
    ring.box(x - 1, y - 1, 2, 2, '#ffe0b8');
  }
})();

/** What is outside, cut to the glass, in its ring. */
export function frame(outside: Board, picture: Board): void {
  outside.cut(glass.canvas);
  picture.clear();
  picture.stamp(outside.canvas, 0, 0);
  picture.stamp(ring.canvas, 0, 0);
}

/** The shutter before the window: `open` from 0 to 1. */
export function drawShutter(board: Board, open: number): void {
  const hole = open * 64;
  if (open >= 1) return;
  const blades = 8;
  const metal = ['#3a3a72', '#54549c', '#7676c4', '#9c9ce6'];
  for (let y = 16; y < 110; y += 1) {
    for (let x = 16; x < 110; x += 1) {
      const [across, down] = [x - MIDDLE, y - MIDDLE];
      // The 1 keeps the turn above zero, `open` swings the blades, and the distance bends their
      // seams.
      const turn = Math.atan2(down, across) / (Math.PI * 2) + 1 + open * 0.3 + Math.hypot(across, down) / 260;
      const blade = Math.floor(turn * blades);
      const share = turn * blades - blade;
      // The direction of the blade's middle, without the bend: blade 8 of a closed shutter points
      // to 8.5 / 8 - 1 of a turn, or 22.5 degrees.
      const middle = ((blade + 0.5) / blades - 1 - open * 0.3) * Math.PI * 2;
      // Straight inner edges make the hole a polygon.
      if (across * Math.cos(middle) + down * Math.sin(middle) < hole - 0.5) continue;
      board.box(x, y, 1, 1, share < 0.07 ? '#1e1532' : shade(metal, 0.95 - share * 0.8, x, y, 0.8));
    }
  }
}
