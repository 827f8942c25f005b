import type { Area } from '../../../shared/rectangles';
import type { BedsidePrefs } from './bedsidePrefs';
import {
  type BedsideStage,
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  CARD_FRAME,
  clockFrame,
  type Point,
  type Square,
} from './canvas';

// A clock or a card that is cut off tells a wrong time. Whatever size somebody chooses, things grow only as far as there
// is room; all numbers are the canvas's.

/** All that the window shows. */
const windowArea = ({ scale, originX, originY }: BedsideStage): Area => ({
  x: -originX / scale,
  y: -originY / scale,
  width: CANVAS_WIDTH + (2 * originX) / scale,
  height: CANVAS_HEIGHT + (2 * originY) / scale,
});

/** Where something of this length begins, so that it lies between the two ends. */
const shiftInto = (start: number, length: number, from: number, to: number): number =>
  Math.max(from, Math.min(start, to - length));

/** The line below the clock of "l2", and the right end of the small time in the corner of "l3". */
const DATE_LINE_TOP = 348;
const SMALL_TIME_RIGHT = 136;

/** Where a clock may be: in the window, and beside what is written around it. */
function clockRoom({ layout, background, overlay }: ClockSurroundings, stage: BedsideStage): Area {
  const area = windowArea(stage);
  if (layout === 'l2' && background === 'black') return { ...area, height: DATE_LINE_TOP - area.y };
  if (layout === 'l3' && overlay === 'time') {
    return { ...area, x: SMALL_TIME_RIGHT, width: CANVAS_WIDTH - 2 * SMALL_TIME_RIGHT };
  }
  return area;
}

export type ClockSurroundings = Pick<BedsidePrefs, 'layout' | 'background' | 'overlay'>;

/** The clock's square, as large as wanted or as there is room. */
export function clockInRoom(wanted: Square, surroundings: ClockSurroundings, stage: BedsideStage): Square {
  const room = clockRoom(surroundings, stage);
  const size = Math.min(wanted.size, room.width, room.height);
  const inset = (wanted.size - size) / 2;
  return {
    x: shiftInto(wanted.x + inset, size, room.x, room.x + room.width),
    y: shiftInto(wanted.y + inset, size, room.y, room.y + room.height),
    size,
  };
}

/** The part of a card's frame that is written on; it stands half-way down. */
export interface CardText {
  readonly left: number;
  readonly width: number;
  readonly height: number;
}

export interface CardPlace extends Point {
  readonly scale: number;
  /** From the text's beginning to the window's edge, in the card's own units. */
  readonly textRoom: number;
  /** How far it follows the hand: never out of the window. */
  readonly offset: Point;
}

const AIR = 12;
/** Where the arrows begin that lead to other cards. */
const ARROWS_LEFT = 826;
const BESIDE_CARD: ClockSurroundings = { layout: 'l1', background: 'black', overlay: 'none' };

/** Where the card's frame begins, and how large it is: between a clock of this size and the window's edge. */
export function cardInRoom(
  text: CardText,
  wanted: number,
  clockScale: number,
  hand: Point,
  stage: BedsideStage,
): CardPlace {
  const area = windowArea(stage);
  const clock = clockInRoom(clockFrame('l1', 'black', false, clockScale), BESIDE_CARD, stage);
  const from = clock.x + clock.size + AIR;
  const scale = Math.min(wanted, (ARROWS_LEFT - from) / text.width, (area.height - 2 * AIR) / text.height);
  const [width, height] = [text.width * scale, text.height * scale];
  // It grows about the middle of its frame until the clock or the arrows are in its way.
  const middle = CARD_FRAME.left + CARD_FRAME.width / 2;
  const left = shiftInto(middle + (text.left - CARD_FRAME.width / 2) * scale, width, from, ARROWS_LEFT);
  const top = (CANVAS_HEIGHT - height) / 2;
  const right = area.x + area.width - AIR;
  const x = shiftInto(left + hand.x, width, area.x + AIR, right);
  const y = shiftInto(top + hand.y, height, area.y + AIR, area.y + area.height - AIR);
  return {
    x: x - text.left * scale,
    y: y - ((CARD_FRAME.height - text.height) / 2) * scale,
    scale,
    textRoom: (right - x) / scale,
    offset: { x: x - left, y: y - top },
  };
}
