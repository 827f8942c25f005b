/*
 * Describes the island of toy bricks: its colours, its studs, its lamp, and how blocks travel.
 * Blocks that are no longer needed hop into the toy box and new ones hop out of it, while those
 * that are used again hop straight from their old place.
 */
import { between } from '../kit/act';
import { glow } from '../kit/fairyLights';
import { fill, lifted } from '../kit/materials';
import { disc } from '../kit/shapes';
import { LENGTH, spot } from './ground';
import type { Island, Step, Way } from './island';
import { stray } from './stray';
import { stud, TOY_BOX, toyBox } from './toyBox';

/** A hop from one place to another: 0 is the start, 1 the end. */
function hop(share: number, [x, y]: readonly [number, number], far: number): Step {
  // The offset shrinks to 0 while the sine lifts the block: halfway from [40, 20] with `far` 70 it
  // is at 20 and 10 - 70 = -60, turned by 0.5.
  const left = 1 - share;
  return { x: x * left, y: y * left - Math.sin(share * Math.PI) * far, turn: Math.sin(share * Math.PI) * 0.5 };
}

/**
 * Lower blocks go first, and from left to right within a row: height 4, column 2 waits 0.24 + 0.08
 * = 0.32.
 */
const startOf = ({ height, column }: Way): number => height * 0.06 + column * 0.04;

export const bricks: Island = {
  brick: {
    colour: '#e8392f',
    top(ctx, x, y) {
      fill(ctx, disc(x, y, 7.6, 3.2), '#b8221f');
      fill(ctx, disc(x, y - 3.4, 7.6, 3.2), '#ff7d70');
    },
  },
  ground: ['#f7f0e2', '#2f86d4'],
  lamp: '#ffe3a0',
  below(ctx) {
    lifted(ctx, disc(244, 404, 196, 46), 'rgba(60,40,80,.16)', 10);
    toyBox(ctx);
  },
  props(ctx) {
    for (let along = 0.5; along < LENGTH; along += 1) stud(ctx, ...spot(along, 0.45, 0), '#2f86d4');
  },
  lamps: (ctx, dark) => glow(ctx, TOY_BOX[0], TOY_BOX[1] - 4, 48, '#ffd27a', dark * 0.8),
  step(beat, way) {
    const from = startOf(way);
    const toBox = [TOY_BOX[0] - way.x, TOY_BOX[1] - way.y] as const;
    if (way.kind === 'goes') {
      if (beat < 0) return {};
      // A block that is used again is shown by the piece that comes with `back`, so drawing it
      // here too would double it.
      if (way.isMoved) return null;
      const share = between(beat, from, from + 0.6);
      // The same hop run backwards, from its place to the box, shrinking to 0.6, the size at which
      // new blocks come out.
      return share === 1 ? null : { ...hop(1 - share, toBox, 70), size: 1 - share * 0.4 };
    }
    if (way.kind !== 'comes' || beat < 0) return null;
    // This hop begins at beat 0 without waiting, since the old block vanishes at that moment;
    // `from` just makes it last longer.
    if (way.back) return hop(between(beat, 0, 0.5 + from), way.back, 44);
    const share = between(beat, from, from + 0.65);
    return share === 0 ? null : { ...hop(share, toBox, 70), size: 0.6 + share * 0.4 };
  },
  live: stray,
};
