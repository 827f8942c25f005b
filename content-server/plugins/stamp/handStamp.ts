import { beatOf, between } from '../kit/act';
import { fill, lifted, outward } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Digits, Moment } from '../kit/time';
import type { Issue } from './issue';

/** Seconds from the full minute: it comes in late, so that the picture stays free, hits the paper and is gone. */
const COMES = -0.5;
export const HIT = 0.2;
const LIFT = 0.45;
const GONE = 1;
const HOVER = 96;
/** The sheet has calmed down after this long: what lies askew costs more to draw. */
const TREMBLE = 0.45;
/** How far apart the numerals of a price stand, measured in its size. */
const PLACES = [-1, -0.38, 0.38, 1] as const;

export const isPrinted = (now: Moment): boolean => now.turn >= HIT;

/** How much the sheet still trembles from the blow. */
export function tremble({ turn }: Moment): number {
  const since = turn - HIT;
  return since > 0 && since < TREMBLE ? Math.exp(-since * 8) * Math.sin(since * 46) * 0.03 : 0;
}

/** How high it hangs over the paper and how large it has grown; `null` while nobody holds it. */
function heldAt(now: Moment): readonly [height: number, grown: number] | null {
  const beat = beatOf(now);
  if (beat <= COMES || beat >= GONE) return null;
  if (beat < 0) return [HOVER + (beat / COMES) ** 2 * 50, between(beat, COMES, COMES / 2)];
  if (beat < HIT) return [HOVER * (1 - (beat / HIT) ** 2), 1];
  if (beat < LIFT) return [0, 1];
  const away = (beat - LIFT) / (GONE - LIFT);
  return [away ** 1.3 * 130, 1 - between(away, 0.5, 1)];
}

/** Half its height. */
const MIDDLE = 82;
const neck = shape('M-20 -78C-8 -96 -9 -112 -12 -126H12C9 -112 8 -96 20 -78Z');

/** A wooden stamp that prints the numerals of the new minute. */
export function drawHandStamp(stage: Stage, now: Moment, { x, y, size }: Issue['price']): void {
  const held = heldAt(now);
  if (!held) return;
  const [height, grown] = held;
  const [old, next]: readonly [Digits, Digits] = now.notice > 0 ? [now.digits, now.after] : [now.before, now.digits];
  const changed = PLACES.filter((_, index) => old[index] !== next[index]);
  const [first = 0, last = 0] = [changed[0], changed.at(-1)];
  const wide = (last - first) * size + size * 0.62;
  const { ctx } = stage;
  at(
    ctx,
    x + ((first + last) / 2) * size,
    y + 6 - height - MIDDLE,
    () =>
      stage.part('hand stamp', String(wide), Math.max(94, wide / 2 + 10), (part) => {
        part.translate(0, MIDDLE);
        const half = wide / 2;
        lifted(part, neck, '#8a4a2c', 8, 0.4);
        fill(part, disc(0, -142, 25), outward(part, -7, -150, 34, '#f47a80', '#d8384a', '#8e2038'));
        lifted(part, box(-half, -84, wide, 70, [22, 22, 5, 5]), '#b9683c', 9, 0.4);
        fill(part, box(-half + 5, -79, wide - 10, 16, [17, 17, 8, 8]), '#d98a58');
        fill(part, box(-half, -34, wide, 12), '#ffd27a');
        fill(part, box(-half + 3, -14, wide - 6, 14, [0, 0, 3, 3]), '#5a2030');
      }),
    0,
    grown,
  );
}
