import { between, swell } from '../kit/act';
import { under } from '../kit/colour';
import { fill, line, puffy, rod } from '../kit/materials';
import { APART, sinceOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { type Ctx, type Light, litPart } from './life';

const BLUE = '#4a8fd6';

/** Seconds since the plant got thirsty, or 0 while it isn't. */
export const thirstAt = (now: Moment): number => sinceOf(now, 2225, 6, APART);

/** How far the can is up, and how far it is tipped. */
const canAt = (second: number): readonly [up: number, tip: number] => [
  between(second, 0.7, 1.7) - between(second, 4.1, 4.9),
  between(second, 1.9, 2.3) - between(second, 3.6, 4),
];

/** Seen from its handle. */
function can(ctx: Ctx): void {
  line(ctx, shape('M-18 34L-52 10'), BLUE, 9);
  puffy(ctx, shape('M-62 -2L-46 -8L-44 16L-56 22Z'), BLUE, 4, 0.2);
  rod(ctx, shape('M-18 16C-16 -12 18 -12 24 18C30 30 30 40 24 46'), '#3a74b4', 6);
  puffy(ctx, shape('M-24 14H24L28 56C28 62 -28 62 -28 56Z'), BLUE, 10, 0.3);
  fill(ctx, disc(0, 14, 24, 5), '#2a5688');
}

/** It has heard about the others, and keeps a can of its own behind the pot. */
export function drawWatering(stage: Stage, second: number, light: Light): void {
  const { ctx } = stage;
  const [up, tip] = canAt(second);
  if (up <= 0) return;
  const [x, y] = [288 + Math.sin(up * Math.PI) * 86 + up * 84, 394 - up * 150 + tip * 14];
  // An arm is a stem that knows what it wants.
  const arm = new Path2D(`M300 350C312 ${330 - up * 60} ${x + 8} ${y - 70 * up} ${x} ${y - 4}`);
  for (const [tone, wide] of [
    ['#3f7f4b', 11],
    ['#5fae5a', 8],
    ['#b4dfa0', 2.4],
  ] as const)
    line(ctx, arm, under(light.flat, tone), wide);
  at(ctx, x, y, () => litPart(stage, 'can', light, 84, can), -tip * 0.62 + Math.sin(second * 7) * 0.04 * up);
  if (tip < 0.7) return;
  const drops = new Path2D();
  for (let drop = 0; drop < 9; drop += 1) {
    const fall = (second * 2.4 + drop * 0.37) % 1;
    const left = x - 62 - (drop % 3) * 7 - fall * 10;
    drops.moveTo(left, y + 44 + fall * 44);
    drops.lineTo(left - 1, y + 55 + fall * 44);
  }
  line(ctx, drops, '#55b4f4', 6);
}

/** How much the leaves rise to it. */
export const refreshed = (second: number): number => swell(second, 2.4, 5.6);
