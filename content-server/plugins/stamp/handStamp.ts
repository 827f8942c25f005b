import { fill, lifted, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Digits, Moment } from '../kit/time';
import type { Issue } from './issue';

/** When in the first second of a minute it hits the paper. */
const HIT = 0.2;
const LIFT = 0.45;
const HOVER = 96;
/** How far apart the numerals of a price stand, measured in its size. */
const PLACES = [-1, -0.38, 0.38, 1] as const;

export const isPrinted = (now: Moment): boolean => now.turn >= HIT;

/** How much the sheet still trembles from the blow. */
export function tremble({ turn }: Moment): number {
  const since = turn - HIT;
  return turn < 1 && since > 0 ? Math.exp(-since * 8) * Math.sin(since * 46) * 0.03 : 0;
}

/** How high it hangs over the paper and how much of it is there; `null` while nobody holds it. */
function heldAt({ notice, turn, settle }: Moment): readonly [height: number, strength: number] | null {
  if (notice > 0) return [HOVER + (1 - notice) ** 2 * 60, Math.min(1, notice * 3)];
  if (turn < HIT) return [HOVER * (1 - (turn / HIT) ** 2), 1];
  if (turn < LIFT) return [0, 1];
  const away = (turn - LIFT) / (1 - LIFT) + settle;
  return settle < 1 ? [away ** 2 * 36, Math.min(1, (2 - away) * 1.6)] : null;
}

const neck = shape('M-20 -78C-8 -96 -9 -112 -12 -126H12C9 -112 8 -96 20 -78Z');

/** A wooden stamp that prints the numerals of the new minute. */
export function drawHandStamp(stage: Stage, now: Moment, { x, y, size }: Issue['price']): void {
  const held = heldAt(now);
  if (!held) return;
  const [height, strength] = held;
  const [old, next]: readonly [Digits, Digits] = now.notice > 0 ? [now.digits, now.after] : [now.before, now.digits];
  const changed = PLACES.filter((_, index) => old[index] !== next[index]);
  const [first = 0, last = 0] = [changed[0], changed.at(-1)];
  const wide = (last - first) * size + size * 0.62;
  const { ctx } = stage;
  at(ctx, x + ((first + last) / 2) * size, y + 6 - height, () => {
    ctx.globalAlpha = strength;
    stage.part('hand stamp', String(wide), 200, (part) => {
      const half = wide / 2;
      lifted(part, neck, '#8a4a2c', 8, 0.4);
      puffy(part, disc(0, -142, 25), '#d8384a', 9, 0.3);
      lifted(part, box(-half, -84, wide, 70, [22, 22, 5, 5]), '#b9683c', 9, 0.4);
      fill(part, box(-half + 5, -79, wide - 10, 16, [17, 17, 8, 8]), '#d98a58');
      fill(part, box(-half, -34, wide, 12), '#ffd27a');
      fill(part, box(-half + 3, -14, wide - 6, 14, [0, 0, 3, 3]), '#5a2030');
    });
    ctx.globalAlpha = 1;
  });
}
