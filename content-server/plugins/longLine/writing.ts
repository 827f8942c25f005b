import { beatOf, changeOf } from '../kit/act';
import { numeralLineText } from '../kit/numerals';
import type { Moment } from '../kit/time';

/** Pieces that a numeral's line is measured in. */
const STEPS = 120;

/** When the old line is gone, in seconds after the full minute. */
const EMPTY = 0.35;

type Point = readonly [x: number, y: number];

const rails = new Map<number, readonly Point[]>();

function railOf(digit: number): readonly Point[] {
  let rail = rails.get(digit);
  if (!rail) {
    const path = document.createElementNS('http://www.w3.org/2000/svg', 'path');
    path.setAttribute('d', numeralLineText(digit));
    const long = path.getTotalLength();
    rail = Array.from({ length: STEPS + 1 }, (_, step) => {
      const { x, y } = path.getPointAtLength((long * step) / STEPS);
      return [x, y] as const;
    });
    rails.set(digit, rail);
  }
  return rail;
}

/** A point on a numeral's line, counted from the middle of the numeral, and the direction there. */
export function onRail(digit: number, share: number): readonly [x: number, y: number, turn: number] {
  const rail = railOf(digit);
  const place = Math.min(1, Math.max(0, share)) * STEPS;
  const step = Math.min(STEPS - 1, Math.floor(place));
  const [[ax, ay], [bx, by]] = [rail[step] ?? [0, 0], rail[step + 1] ?? [0, 0]];
  const along = place - step;
  return [ax + (bx - ax) * along - 30, ay + (by - ay) * along - 50, Math.atan2(by - ay, bx - ax)];
}

/** How long a numeral's line is. */
export const longOf = (digit: number): number =>
  railOf(digit).reduce((long, [x, y], step, rail) => {
    const [lastX, lastY] = rail[step - 1] ?? [x, y];
    return long + Math.hypot(x - lastX, y - lastY);
  }, 0);

/** The highest point of a numeral, in its own box. */
export const topOf = (digit: number): Point => railOf(digit).reduce((top, point) => (point[1] < top[1] ? point : top));

/** Where somebody who stands at its lower left reaches it, counted from the middle of the numeral. */
export function cornerOf(digit: number): Point {
  const reach = ([x, y]: Point) => y * 1.6 - x;
  const [x, y] = railOf(digit).reduce((best, point) => (reach(point) > reach(best) ? point : best));
  return [x - 30, y - 50];
}

/** A numeral's line as far as it is laid. */
export function stretch(digit: number, share: number): Path2D {
  const path = new Path2D();
  for (const [x, y] of railOf(digit).slice(0, Math.round(share * STEPS) + 1)) path.lineTo(x, y);
  return path;
}

export interface Writing {
  readonly digit: number;
  /** How far its line is laid. */
  readonly share: number;
}

export interface Pen extends Writing {
  readonly index: number;
  /** 0 to 1 while whoever holds it comes before the full minute, 1 to 0 when the work is done. */
  readonly near: number;
}

const within = (value: number): number => Math.min(1, Math.max(0, value));

/**
 * How far each numeral is written. One hand does it all: those that change are taken back from the last to the first,
 * then laid from the first to the last.
 */
export function writingsOf(now: Moment): { readonly writings: readonly Writing[]; readonly pen: Pen | null } {
  const beat = beatOf(now);
  const changes = now.digits.map((_, index) => changeOf(now, index));
  const busy = changes.flatMap((change, index) => (change ? [index] : []));
  const count = busy.length;
  const end = 1 + (count - 1) * 0.2;
  const writings = now.digits.map((digit, index) => {
    const change = changes[index];
    if (!change) return { digit, share: 1 };
    const turn = busy.indexOf(index);
    return beat < EMPTY
      ? { digit: change.old, share: 1 - within((beat / EMPTY) * count - (count - 1 - turn)) }
      : { digit: change.fresh, share: within(((beat - EMPTY) / (end - EMPTY)) * count - turn) };
  });
  const index = busy.findLast((place) => (writings[place]?.share ?? 0) > 0) ?? busy[0];
  const writing = index === undefined ? undefined : writings[index];
  if (index === undefined || !writing) return { writings, pen: null };
  return {
    writings,
    pen: { ...writing, index, near: within(beat < 0 ? (beat + 1.4) / 0.9 : (end + 0.9 - beat) / 0.7) },
  };
}
