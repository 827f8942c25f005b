import { type Random, seeded } from '../../app/seeded';
import { STAGE_CONSTANTS } from './stageConstants';

/** A poster's place on the wall, in stage units. */
export interface WallCell {
  readonly left: number;
  readonly top: number;
  readonly size: number;
  /** Seconds; negative, so that every cell starts somewhere else in its bobbing. */
  readonly delay: number;
  /** Degrees. */
  readonly tilt: number;
}

const WALL_SEED = 11;
const COLUMNS = 8;
const COLUMN_WIDTH = 160;
const ROW_HEIGHT = 136;
/** From the middle of the dial to where the wall ends. */
const DEPTH = 392;
const DIAL_REACH = 345;
const RAIL_GAP = 70;

/** Places on a loose grid around the dial, the crown below it and the rail. */
export function sparseCells(
  cx: number,
  cy: number,
  random: Random = seeded(WALL_SEED),
  shift = 0,
  railLeft = Number.POSITIVE_INFINITY,
): WallCell[] {
  const bottom = cy + DEPTH;
  const rows = Math.ceil(bottom / ROW_HEIGHT) + 1;
  const isFree = (x: number, y: number) =>
    y <= bottom &&
    Math.hypot(x - cx, y - cy) >= DIAL_REACH &&
    (y <= cy + 182 || Math.abs(x - cx) >= 400) &&
    x + RAIL_GAP <= railLeft;

  const middles: [x: number, y: number][] = [];
  for (let column = 0; column < COLUMNS; column++) {
    for (let row = 0; row < rows; row++) {
      // Taken places draw their numbers, too: the others must not move because of them.
      const x = shift + 80 + COLUMN_WIDTH * column + 24 * (random() - 0.5);
      const y = 40 + ROW_HEIGHT * row + (column % 2 === 1 ? ROW_HEIGHT / 2 : 0) + 18 * (random() - 0.5);
      if (isFree(x, y)) middles.push([x, y]);
    }
  }
  return middles.map(([x, y]) => {
    const size = 88 + Math.round(22 * random());
    return {
      left: Math.round(x - size / 2),
      top: Math.round(y - size / 2),
      size,
      delay: -Math.round(60 * random()) / 10,
      tilt: Math.round(14 * (random() - 0.5)),
    };
  });
}

/** How much of the wall shows at a part of the stage's width: it makes way for the rail. */
export function wallMaskAt(part: number): number {
  const { left, right } = STAGE_CONSTANTS.wallMask;
  const passed = Math.min(Math.max((part - 0.34) / (0.62 - 0.34), 0), 1);
  return left + (right - left) * passed;
}
