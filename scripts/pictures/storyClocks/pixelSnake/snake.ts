import type { Board, Point } from '../pixelBoard/Board';
import { HIGH, PLACES, TOP } from './garden';

const UNIT = 13;
const LEFT = PLACES.snake + 3;
const RIGHT = LEFT + UNIT;
const [UP, MID, DOWN] = [TOP + 3, TOP + 3 + UNIT, TOP + 3 + 2 * UNIT];

/**
 * His way, in steps as long as a numeral's bar. Lying from the first on he is an 8; one step on, his tail has left the
 * lower left bar, and he is a 9 with his head out.
 */
const WAY: readonly Point[] = [
  [LEFT, MID],
  [LEFT, DOWN],
  [RIGHT, DOWN],
  [RIGHT, MID],
  [RIGHT, UP],
  [LEFT, UP],
  [LEFT, MID],
  [RIGHT, MID],
  [RIGHT + UNIT, MID],
  [RIGHT + 2 * UNIT, MID],
];
/** Longer than the 8 by his neck, so that his head looks out beside it. */
const LENGTH = 7.6;

export interface SnakePose {
  /** How many steps he is on from where he is an 8. */
  readonly advance: number;
  /** Where the apple is in him, in steps behind his head. */
  readonly bulge: number | null;
  readonly mouth: number;
  readonly tongue: boolean;
  readonly eyes: 'open' | 'shut' | 'wide' | 'happy';
  readonly look: Point;
  readonly lift: number;
}

/** Before the first step he comes straight out of the hedge on the left. */
function placeAt(step: number): Point {
  if (step < 0) return [LEFT + step * UNIT, MID];
  const [from, to] = [WAY[Math.floor(step)], WAY[Math.floor(step) + 1]];
  if (!from || !to) return WAY[WAY.length - 1] ?? [0, 0];
  const share = step % 1;
  return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
}

export function drawSnake(board: Board, pose: SnakePose): void {
  const { advance, bulge } = pose;
  const pieces: { at: Point; radius: number; mark: number }[] = [];
  // What hasn't left the hedge yet can't be seen.
  for (let back = LENGTH; back >= 0; back -= 1 / UNIT) {
    const step = LENGTH + advance - back;
    if (step < -0.6) continue;
    const swollen = bulge === null ? 0 : 2.4 * Math.exp(-(((back - bulge) / 0.32) ** 2));
    const tail = Math.min(1, 0.55 + (LENGTH - back) * 1.6);
    pieces.push({ at: placeAt(step), radius: 3.2 * tail + swollen, mark: back });
  }
  for (const { at, radius } of pieces) dot(board, at, radius + 1.1, '#1e1532');
  for (const { at, radius, mark } of pieces) dot(board, at, radius, isBand(mark) ? '#f0761f' : '#f7b52c');
  for (const { at, radius, mark } of pieces)
    dot(board, [at[0] - 1, at[1] - 1], Math.max(0.5, radius - 1.4), isBand(mark) ? '#ff9a3a' : '#ffdb55');
  if (LENGTH + advance > -0.6) drawHead(board, placeAt(LENGTH + advance), placeAt(LENGTH + advance - 0.1), pose);
}

const isBand = (mark: number): boolean => (mark * 2) % 1 < 0.4;

function dot(board: Board, [x, y]: Point, radius: number, colour: string): void {
  const size = Math.round(radius * 2);
  board.slab(
    Math.round(x) - Math.floor(size / 2),
    Math.round(y) - Math.floor(size / 2),
    size,
    size,
    size / 3.2,
    colour,
  );
}

function drawHead(board: Board, place: Point, neck: Point, { mouth, tongue, eyes, look, lift }: SnakePose): void {
  const side = place[0] < neck[0] - 0.1 ? -1 : 1;
  const [x, y] = [Math.round(place[0]) + 2 * side, Math.min(Math.round(place[1]), TOP + HIGH - 6) - lift];
  const open = Math.round(mouth * 4);
  if (tongue) {
    board.box(side > 0 ? x + 7 : x - 11, y + 1, 5, 1, '#e8263c');
    board.box(x + side * 12, y, 1, 1, '#e8263c');
    board.box(x + side * 12, y + 2, 1, 1, '#e8263c');
  }
  if (open > 0) {
    board.ball(x + side, y + 2 + open, 7, 4, ['#1e1532']);
    board.ball(x + side, y + 2 + open, 6, 3, ['#ff8a2e']);
    board.box(x - 3 + side * 3, y + 1, 7, 1 + open, '#7a1030');
  }
  board.ball(x, y - open / 2, 7.4, 5.6, ['#1e1532']);
  board.ball(x, y - open / 2, 6.4, 4.6, ['#f09a1f', '#ffcf3a', '#ffdf6a', '#fff0a8'], 0.3);
  if (!open) board.box(side > 0 ? x + 1 : x - 6, y + 2, 6, 1, '#a3461c');
  for (const across of [-4, 2]) {
    const [eyeX, eyeY] = [x + across, y - 7 - Math.round(open / 2)];
    board.slab(eyeX - 1, eyeY - 1, 7, 8, 3, '#1e1532');
    if (eyes === 'shut' || eyes === 'happy') {
      board.slab(eyeX, eyeY, 5, 6, 2, '#ffcf3a');
      board.box(eyeX + 1, eyeY + 3, 3, 1, '#1e1532');
      if (eyes === 'happy') {
        board.box(eyeX, eyeY + 4, 1, 1, '#1e1532');
        board.box(eyeX + 4, eyeY + 4, 1, 1, '#1e1532');
      }
      continue;
    }
    board.slab(eyeX, eyeY, 5, 6, 2, '#ffffff');
    const size = eyes === 'wide' ? 1 : 2;
    board.box(eyeX + 2 + look[0], eyeY + 2 + look[1], size, size + 1, '#1e1532');
  }
}
