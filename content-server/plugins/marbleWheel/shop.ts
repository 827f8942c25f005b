import { chance } from '../kit/chance';
import type { Frame, Lighting } from '../kit/sculpt';
import { EDGE } from '../kit/stage';
import { carve, type Point } from './carve';

/** The wheel: where it turns, and the radii of its rim and of the far edge of its floor. */
export const WHEEL = { x: 240, y: 226, outer: 222, inner: 199, floor: 179 };
export const SLOT = Math.PI / 18;

/** The board with the time, and how far its marbles lie apart. */
export const BOARD = { left: 34, top: 156, width: 412, height: 142, frame: 11 };
export const MARBLE = 23.4;

export interface Cell {
  readonly x: number;
  readonly y: number;
}

const COLUMNS = 3;
const ROWS = 5;
const PLACES = [-7.55, -3.45, 1.45, 5.55];

/** Where the marbles of a numeral lie, row by row. */
export const cells: readonly (readonly Cell[])[] = PLACES.map((left) =>
  Array.from({ length: COLUMNS * ROWS }, (_, index) => ({
    x: BOARD.left + BOARD.width / 2 + (left + (index % COLUMNS)) * MARBLE,
    y: BOARD.top + BOARD.height / 2 + (Math.floor(index / COLUMNS) - 2) * MARBLE,
  })),
);

export const colon: readonly Cell[] = [-1, 1].map((row) => ({
  x: BOARD.left + BOARD.width / 2,
  y: BOARD.top + BOARD.height / 2 + row * MARBLE,
}));

export const WHOLE: Frame = { left: 0, top: 0, width: EDGE, height: EDGE };

const next = chance(12);
const rings = Float32Array.from({ length: 64 }, next);

/** A value that changes smoothly with `place`, from 0 to 1. */
function grain(place: number): number {
  const at = Math.floor(place);
  const share = place - at;
  return (rings[at & 63] as number) * (1 - share) + (rings[(at + 1) & 63] as number) * share;
}

function paint(point: Point, red: number, green: number, blue: number, share: number, gloss: number): void {
  point.red = red * share;
  point.green = green * share;
  point.blue = blue * share;
  point.gloss = gloss;
}

/** The wheel, turned by a share of a slot; after a whole one it looks the same. */
export function wheelPicture(detail: number, light: Lighting, turned: number): HTMLCanvasElement {
  const middle = (WHEEL.inner + WHEEL.outer) / 2;
  const half = (WHEEL.outer - WHEEL.inner) / 2;
  return carve(WHOLE, detail, light, (x, y, point) => {
    const dx = x - WHEEL.x;
    const dy = y - WHEEL.y;
    const far = Math.sqrt(dx * dx + dy * dy);
    point.cover = Math.min(1, (WHEEL.outer - far) * detail + 0.5, (far - WHEEL.floor) * detail + 0.5);
    if (point.cover <= 0) return;
    const angle = Math.atan2(dy, dx) / SLOT - turned;
    const off = (angle - Math.floor(angle) - 0.5) * SLOT * far;
    if (far > WHEEL.inner) {
      const across = (far - middle) / half;
      const nail = Math.max(0, 1 - (off * off + (across * half) ** 2) / 12);
      point.height = 9 * Math.sqrt(Math.max(0.02, 1 - across ** 4)) + Math.sqrt(nail) * 2.4;
      if (nail > 0) paint(point, 0.9, 0.6, 0.16, 1, 0.9);
      else paint(point, 0.78, 0.42, 0.15, 0.8 + grain(far * 1.3) * 0.3, 0.25);
      return;
    }
    // The floor is seen from its edge: it leans towards the middle of the wheel.
    const rung = Math.max(0, 1 - (off / 3.4) ** 2);
    const deep = (WHEEL.inner - far) / (WHEEL.inner - WHEEL.floor);
    const tone = (0.5 + 0.5 * deep) * (0.85 + grain(far * 0.8) * 0.3);
    point.height = far * 1.1 + Math.sqrt(rung) * 3;
    if (rung > 0) paint(point, 0.78, 0.42, 0.15, tone, 0.05);
    else paint(point, 0.4, 0.19, 0.07, tone, 0.05);
  });
}

/** Distance to the edge of a box with round corners, below 0 inside. */
function boxAway(x: number, y: number, wide: number, high: number, round: number): number {
  const dx = Math.abs(x) - wide / 2 + round;
  const dy = Math.abs(y) - high / 2 + round;
  return Math.hypot(Math.max(0, dx), Math.max(0, dy)) + Math.min(0, Math.max(dx, dy)) - round;
}

/** Enamel as it is on old toys: thick, and bright where it bends. */
function enamel(point: Point, inside: number, width: number): void {
  const across = (Math.min(inside, width) / width) * 2 - 1;
  point.height = 10 * Math.sqrt(Math.max(0.03, 1 - Math.abs(across) ** 3));
  paint(point, 0.8, 0.05, 0.028, 1, 0.8);
}

export function boardPicture(detail: number, light: Lighting): HTMLCanvasElement {
  const middleX = BOARD.left + BOARD.width / 2;
  const middleY = BOARD.top + BOARD.height / 2;
  return carve(WHOLE, detail, light, (x, y, point) => {
    const away = boxAway(x - middleX, y - middleY, BOARD.width, BOARD.height, 30);
    point.cover = 0.5 - away * detail;
    if (point.cover <= 0) return;
    const inside = -away - BOARD.frame;
    if (inside < 0) {
      enamel(point, -away, BOARD.frame);
      return;
    }
    const column = (x - middleX) / MARBLE;
    const place = PLACES.find((left) => column > left - 0.5 && column < left + 2.5);
    const row = (y - middleY) / MARBLE;
    const across = place === undefined ? 1 : column - place - Math.round(column - place);
    const hole = Math.abs(row) < 2.5 ? Math.max(0, 1 - (across ** 2 + (row - Math.round(row)) ** 2) / 0.07) : 0;
    point.height = -hole * 0.9 - Math.max(0, 7 - inside) * 0.5;
    paint(point, 0.012, 0.018, 0.08, 1 - hole * 0.15, 0.04);
  });
}

/** What the wheel stands on. */
export function standPicture(detail: number, light: Lighting): HTMLCanvasElement {
  return carve(WHOLE, detail, light, (x, y, point) => {
    const foot = boxAway(x - WHEEL.x, y - 446, 250 - Math.max(0, 466 - y) * 1.5, 58, 12);
    const post = boxAway(x - WHEEL.x, y - 380, 15, 160, 4);
    const away = Math.min(foot, post);
    point.cover = 0.5 - away * detail;
    if (point.cover > 0) enamel(point, -away, foot < post ? 24 : 15);
  });
}
