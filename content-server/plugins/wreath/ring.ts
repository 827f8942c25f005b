import { chance } from '../kit/chance';
import { clear, darker, lighter } from '../kit/colour';
import { fill, line, paper } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import type { Moment } from '../kit/time';
import type { Surprise } from './surprise';

export type Ctx = CanvasRenderingContext2D;

/** A wreath whose minutes change one by one. Everything small is drawn around 0, 0. */
export interface Ring {
  /** What lies beneath the minutes. */
  readonly paint: (ctx: Ctx) => void;
  /** What lies over them. */
  readonly front?: (ctx: Ctx) => void;
  /** One minute's place, outside up, before its minute has come and after. `kind` is 0, 1 or 2. */
  readonly before: (ctx: Ctx, kind: number) => void;
  readonly after: (ctx: Ctx, kind: number) => void;
  /** How far the places lie from the middle, and how far every other one lies aside. */
  readonly places: readonly [radius: number, aside: number];
  /** The latest minute: more of the same, so that the ring has an end that one sees. It lies like the places do. */
  readonly last: (ctx: Ctx) => void;
  /** The one creature inside the ring, upright. */
  readonly hour: (ctx: Ctx) => void;
  /**
   * How far from the middle it sits towards the hour (or away from it), how far below that, how large it is there, and
   * how far to the right of all that.
   */
  readonly seat: readonly [out: number, down: number, size: number, right?: number];
  /** Points from the middle at the hour; upwards as it's drawn, and no longer than `HAND`. */
  readonly hand?: (ctx: Ctx) => void;
  /** The hand lies above whoever sits there. */
  readonly handsOver?: boolean;
  /**
   * Comes at the full minute, opens the next place and is gone; its head outwards, unless it hangs. `beat` goes from
   * 0 to 1 and back for its wings or legs.
   */
  readonly guide: (ctx: Ctx, beat: number) => void;
  /** The guide hangs instead, whichever way the ring turns. */
  readonly hangs?: boolean;
  /** What that one does now and then. */
  readonly surprise: Surprise;
  readonly bead: string;
  /** Its ground has a light of its own. */
  readonly shines?: boolean;
  readonly live?: (ctx: Ctx, now: Moment) => void;
}

export const CENTRE = 240;
export const MIDDLE = 168;
/** How far the hand of the hour reaches. */
export const HAND = 152;

/** A dark edge around a hand, so that it's one shape on every ground. */
export function edged(ctx: Ctx, outline: Path2D, colour: string): void {
  line(ctx, outline, '#fffaf0', 12);
  line(ctx, outline, colour, 7);
}

/** Goes round the ring; what is drawn stands at 0 with its outside up. */
export function round(ctx: Ctx, count: number, radius: number, paint: (index: number) => void, from = 0, to = 1): void {
  for (let index = 0; index < count; index += 1) {
    const angle = (from + (index / count) * (to - from)) * Math.PI * 2;
    at(ctx, CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius, () => paint(index), angle);
  }
}

/** Layers of leaves, each lying its own way along the ring. */
export function foliage(
  ctx: Ctx,
  seed: number,
  layers: readonly (readonly [count: number, spread: number, colour: string, size: number])[],
  leaf: Path2D,
  vein = true,
): void {
  const next = chance(seed);
  for (const [count, spread, colour, size] of layers) {
    round(ctx, count, MIDDLE, (index) => {
      const side = index % 2 ? 1 : -1;
      const tone = next() > 0.5 ? lighter(colour, next() * 0.16) : darker(colour, next() * 0.14);
      at(
        ctx,
        0,
        side * spread * next(),
        () => {
          paper(ctx, leaf, tone, 4);
          if (vein) line(ctx, shape('M4 0H40'), clear(lighter(tone, 0.6), 0.5), 1.6);
        },
        side * (0.35 + next() * 0.7),
        size * (0.85 + next() * 0.3),
      );
    });
  }
}

export const oval = shape('M0 0C12 -15 34 -15 48 0C34 15 12 15 0 0Z');
export const oak = shape(
  'M0 0C4 -6 8 -8 12 -6C12 -14 20 -16 24 -10C28 -18 38 -16 38 -8C46 -10 54 -4 54 0C54 4 46 10 38 8C38 16 28 18 24 10C20 16 12 14 12 6C8 8 4 6 0 0Z',
);
export const maple = shape(
  'M0 -30L7 -14L18 -20L16 -6L30 -4L20 6L24 14L6 13L2 28H-2L-6 13L-24 14L-20 6L-30 -4L-16 -6L-18 -20L-7 -14Z',
);

export function blossom(ctx: Ctx, size: number, colour: string): void {
  for (let petal = 0; petal < 5; petal += 1) {
    at(
      ctx,
      0,
      0,
      () => paper(ctx, shape('M0 0C-11 -6 -10 -20 -3 -21L0 -18L3 -21C10 -20 11 -6 0 0Z'), colour, 2),
      petal * 1.2566,
      size,
    );
  }
  fill(ctx, disc(0, 0, 4.4 * size), '#e2577f');
  for (let dot = 0; dot < 5; dot += 1)
    fill(
      ctx,
      disc(Math.cos(dot * 1.257 + 0.6) * 7 * size, Math.sin(dot * 1.257 + 0.6) * 7 * size, 1.7 * size),
      '#ffd04a',
    );
}
