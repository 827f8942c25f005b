/*
 * Decides when something crosses the sky and paints it onto a pixel plane: a trail of light spots
 * by night, two birds by day. The moment gives a kind and a share from 0 to 1, and the painter
 * derives every position from that share. Just the bird pictures are kept between calls; they are
 * made when birds are first painted.
 */
import { fill } from '../kit/materials';
import { shape } from '../kit/shapes';
import type { Moment } from '../kit/time';
import { type Picture, type Plane, pictureOf, spot, stamp } from './raster';
import { DIAL } from './shapeOfBowl';
import { type Box, POOL } from './water';

/** What goes over the sky now and then: swallows by day, a falling star by night. */
export interface Passing {
  readonly kind: 'swallows' | 'star';
  readonly share: number;
}

const EVERY = 5;

export function passingAt({ minute, time }: Moment, night: number): Passing | null {
  const kind = night > 0.5 ? 'star' : 'swallows';
  const [from, lasts] = kind === 'star' ? [27, 0.9] : [25, 5];
  // Swallows cross from second 25 to 30, so second 27.5 gives 0.5; the star has 0.9 seconds from
  // second 27.
  const share = ((time % 60) - from) / lasts;
  // Minutes 1, 6, 11 and so on qualify.
  return minute % EVERY === 1 && share >= 0 && share <= 1 ? { kind, share } : null;
}

export const passingBox: Box = {
  left: POOL.left,
  top: POOL.top,
  right: POOL.left + POOL.width,
  bottom: POOL.top + POOL.height,
};

const WIDE = 30;
let birds: readonly Picture[] | undefined;

/** A swallow that flies to the right, with its wings out and half drawn in. */
function createBirds(): readonly Picture[] {
  return [1, 0.6].map((open) => {
    const canvas = document.createElement('canvas');
    canvas.width = WIDE * 4;
    canvas.height = WIDE * 4;
    const ctx = canvas.getContext('2d');
    if (ctx) {
      // Four pixels per unit with the origin in the middle; squeezing y by `open` draws in the
      // wings, which lie along y.
      ctx.setTransform(4, 0, 0, 4 * open, (WIDE / 2) * 4, (WIDE / 2) * 4);
      fill(
        ctx,
        shape(
          'M11 0C8 -2 5 -2.4 3 -2.4C2 -7 -2 -12 -10 -14C-6 -9 -5 -5 -5 -2L-14 -4L-8 0L-14 4L-5 2C-5 5 -6 9 -10 14C-2 12 2 7 3 2.4C5 2.4 8 2 11 0Z',
        ),
        '#27386e',
      );
    }
    return pictureOf(canvas, WIDE, 2);
  });
}

export function paintPassing(face: Plane, { kind, share }: Passing): void {
  if (kind === 'star') {
    for (let bead = 0; bead < 26; bead += 1) {
      // Each bead trails the one before by 0.014. The last is 0.35 behind, so at share 1 it stands
      // at 1.15 and the whole trail has gone out.
      const at = share * 1.5 - bead * 0.014;
      if (at < 0 || at > 1) continue;
      spot(face, DIAL.x + 130 - at * 230, DIAL.y - 84 + at * 96, 2.6 - bead * 0.08, 0xfff6e8, (1 - bead / 26) * 0.9);
    }
    return;
  }
  birds ??= createBirds();
  for (const [late, aside, beat] of [
    [0, 0, 0],
    [0.1, 34, 2],
  ] as const) {
    // The second bird starts at -0.1, a little behind the first and 34 units higher.
    const at = share * 1.25 - late;
    // Wings are out for two of every three steps; `beat` shifts the second bird so that the two do
    // not flap together.
    const isOut = Math.floor(share * 34 + beat) % 3 > 0;
    const bird = birds[isOut ? 0 : 1];
    const place = { x: DIAL.x - 200 + at * 400, y: DIAL.y + 66 - aside - at * 120, turn: -0.3 - at * 0.2, size: 0.9 };
    if (bird) stamp(face, bird, place);
  }
}
