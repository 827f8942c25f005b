/*
 * Paints the board and its four digits through a cached layer. Every frame first works out the
 * visible segments, at rest or in the middle of a morph, and joins their looks into a key that
 * goes to the layer together with the painting. Whatever changes the painting must therefore show
 * in that key, or an old picture could stay.
 */
import type { LayerCache } from '../shared/layerCache';
import { HIDDEN, isLit, morphSegment, SEGMENTS, type Segment, type SegmentState, SHOWN } from './digits';
import type { Digits } from './displayTime';
import { drawBackdrop } from './drawBackdrop';
import type { Sprites } from './Sprites';
import type { CellName } from './sheets';
import type { Transition } from './transition';

/**
 * Middle of each digit across the scene. The pairs lie evenly around 500, with a wider gap between
 * hours and minutes.
 */
const SLOTS = [296, 410, 590, 704] as const;
const DIGIT = { width: 106, top: 410 };
const LONG = 70;
const THICK = 27;

/** Middle of each segment, from the upper left of its digit. */
const PLACES: Readonly<Record<Segment, { readonly x: number; readonly y: number; readonly isUpright?: true }>> = {
  a: { x: 53, y: 13.5 },
  b: { x: 92.5, y: 55, isUpright: true },
  c: { x: 92.5, y: 135, isUpright: true },
  d: { x: 53, y: 176.5 },
  e: { x: 13.5, y: 135, isUpright: true },
  f: { x: 13.5, y: 55, isUpright: true },
  g: { x: 53, y: 95 },
};

/** Hours begin red, minutes end red; the second digit has a bit of both. */
const isRed = (slot: number, segment: Segment): boolean =>
  slot === 0 || slot === 3 || (slot === 1 && 'abf'.includes(segment));

/**
 * Picks one of three cells for the colour and direction. Slot 1 with segment a is red and level,
 * so it chooses from abc, and (7 + 0) % 3 = 1 gives "segments b". The digit plays no part, so a
 * segment keeps its cell when the digit changes.
 */
function cellOf(slot: number, segment: Segment): CellName {
  const letters = PLACES[segment].isUpright
    ? (isRed(slot, segment) && 'ghi') || 'jkl'
    : (isRed(slot, segment) && 'abc') || 'def';
  return `segments ${letters[(slot * 7 + SEGMENTS.indexOf(segment)) % 3]}`;
}

interface ShownSegment extends SegmentState {
  readonly cell: CellName;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /**
   * Cell, place and size follow from slot and segment, so only scale and alpha are added to these
   * two.
   */
  readonly key: string;
}

function shownSegments(digits: Digits, { morphs }: Transition, now: number): readonly ShownSegment[] {
  return digits.flatMap((digit, slot) =>
    SEGMENTS.flatMap((segment) => {
      const morph = morphs[slot];
      const still = isLit(digit, segment) ? SHOWN : HIDDEN;
      // `digit` is already the new one; the morph remembers the old one and when the change began.
      const { scale, alpha } = morph ? morphSegment(segment, morph.from, digit, now - morph.since) : still;
      // Segments that cannot be seen stay out of the key too, so waiting for their turn causes no
      // new painting.
      if (alpha === 0) return [];
      const { x, y, isUpright } = PLACES[segment];
      return {
        scale,
        alpha,
        cell: cellOf(slot, segment),
        x: (SLOTS[slot] ?? 0) - DIGIT.width / 2 + x,
        y: DIGIT.top + y,
        width: isUpright ? THICK : LONG,
        height: isUpright ? LONG : THICK,
        key: `${slot}${segment}${scale},${alpha}`,
      };
    }),
  );
}

/** Lies softly on the board: three coats, each a little closer to the segment. */
const SHADOW = [
  { grow: 4, colour: 'rgba(80,60,50,0.04)' },
  { grow: 2, colour: 'rgba(80,60,50,0.06)' },
  { grow: 0, colour: 'rgba(80,60,50,0.1)' },
] as const;

function paintSegment(
  context: CanvasRenderingContext2D,
  { x, y, scale, alpha }: ShownSegment,
  paint: () => void,
): void {
  // The origin goes to the middle of the segment, which makes it shrink and grow in place.
  // Painters must draw around 0, 0.
  context.save();
  context.globalAlpha = alpha;
  context.translate(x, y);
  context.scale(scale, scale);
  paint();
  context.restore();
}

interface BoardLook {
  readonly digits: Digits;
  readonly transition: Transition;
  readonly now: number;
  readonly timeOnly: boolean;
}

/** The board with its digits and all that stands still behind it, painted anew only while a digit turns into another. */
export function drawBoard(
  layers: LayerCache,
  sprites: Sprites,
  { digits, transition, now, timeOnly }: BoardLook,
): void {
  const segments = shownSegments(digits, transition, now);
  // The density belongs in the key because the backdrop and the board are printed for it. It has
  // to be set before this call.
  const key = [timeOnly, sprites.density, ...segments.map((segment) => segment.key)].join(' ');
  layers.draw('board', key, (context) => {
    context.imageSmoothingQuality = 'high';
    if (!timeOnly) {
      drawBackdrop(context, sprites);
      sprites.draw(context, 'board a', { x: 507, y: 500.8, size: 640, axis: 'w', isCentred: true });
    }
    // All shadows come before the first segment, so that none falls on a neighbour.
    for (const segment of segments) {
      const { width, height } = segment;
      paintSegment(context, segment, () => {
        for (const { grow, colour } of SHADOW) {
          context.fillStyle = colour;
          context.beginPath();
          // Shifted 2 to the right and 4 down. The widest coat of a level segment measures 70 + 8
          // by 27 + 8, with corners of 13.5 + 4 that keep its ends round.
          context.roundRect(
            2 - width / 2 - grow,
            4 - height / 2 - grow,
            width + 2 * grow,
            height + 2 * grow,
            THICK / 2 + grow,
          );
          context.fill();
        }
      });
    }
    for (const segment of segments) {
      paintSegment(context, segment, () => sprites.fillBox(context, segment.cell, segment.width, segment.height));
    }
  });
}
