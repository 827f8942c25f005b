import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import type { Ctx, Scene } from './building';

const [X, POT] = [372, 392];
const FRONDS = [
  [-30, 6],
  [-22, -20],
  [4, -34],
  [26, -16],
  [30, 10],
] as const;

/** Somebody remembers the fern, at the last moment. */
const CARE = 6.6;
/** Seconds from its start: it has given up, she is there with the can, and it is back. */
const [LIMP, POURS, REVIVES] = [1.3, 2.5, 3.5];

export interface Care {
  readonly since: number;
  /** How far the cleaner has come to the fern, and how far the can is tipped, 0 to 1. */
  readonly near: number;
  readonly pour: number;
}

export function careAt(now: Moment): Care | null {
  const since = sinceOf(now, 169, CARE);
  if (since === 0) return null;
  return {
    since,
    near: between(since, LIMP, POURS - 0.2) - between(since, REVIVES + 0.5, REVIVES + 1.5),
    pour: between(since, POURS - 0.2, POURS) - between(since, REVIVES, REVIVES + 0.3),
  };
}

/** How far its leaves hang down; it springs up further than it was. */
function limpAt(since: number): number {
  if (since < REVIVES) return between(since, 0, LIMP);
  const time = since - REVIVES;
  return Math.exp(-time * 3) * Math.cos(time * 11);
}

export function fern(ctx: Ctx, { stage, now, hour }: Scene, care: Care | null): void {
  const since = care?.since ?? 0;
  const limp = limpAt(since);
  const sway = swing(now, 4) * 1.5 + Math.sin(since * 9) * 4 * swell(since, REVIVES + 0.4, CARE);
  for (const [x, y] of FRONDS) {
    // What stood up bends over and hangs beside the pot.
    const side = x < 0 ? -1 : 1;
    const tipX = x + sway + limp * side * (34 - Math.abs(x));
    const tipY = y + limp * (30 - y);
    const frond = new Path2D(
      `M${X} ${POT}Q${X + x * 0.5 + limp * x * 0.4} ${372 + y - limp * 2} ${X + tipX} ${386 + tipY}`,
    );
    line(ctx, frond, limp > 0.5 ? '#8f9a45' : '#4c9a4f', 6);
  }
  const open = between(since, REVIVES + 0.2, REVIVES + 0.5) * (1 - between(since, CARE - 0.7, CARE));
  if (open > 0)
    at(
      ctx,
      X + 4 + sway,
      350,
      () => stage.part('flower', hour, 18, drawFlower),
      0,
      open + swell(since, REVIVES + 0.3, REVIVES + 0.7) * 0.3,
    );
  const pot = polygon([-16, -15], [16, -15], [11, 15], [-11, 15]);
  at(ctx, X, 405, () => stage.part('pot', hour, 24, (pen) => puffy(pen, pot, '#e2643f', 5)));
}

function drawFlower(ctx: Ctx): void {
  for (let petal = 0; petal < 6; petal += 1)
    at(ctx, 0, 0, () => fill(ctx, disc(0, -8, 4.6, 7), '#ff7fa0'), (petal * Math.PI) / 3);
  fill(ctx, disc(0, 0, 5), '#ffd04a');
}

/** In her hand. */
export function wateringCan(ctx: Ctx, { stage, hour }: Scene, { since, near, pour }: Care): void {
  const paint = () =>
    stage.part('can', hour, 34, (pen) => {
      line(pen, shape('M-8 -4C-20 -10 -20 10 -8 8'), '#2f8f8a', 4);
      line(pen, shape('M8 6L26 -10'), '#2f8f8a', 5);
      line(pen, shape('M22 -13L30 -7'), '#2f8f8a', 5);
      puffy(pen, box(-11, -9, 22, 21, 4), '#3fb3ac', 4, 0.2);
    });
  at(ctx, 0, 0, paint, pour * 0.75, Math.min(1, near * 2));
  if (pour < 1) return;
  const drops = new Path2D();
  for (let drop = 0; drop < 7; drop += 1) {
    const way = (since * 2.2 + drop / 7) % 1;
    drops.addPath(disc(27 + way * 14 + (drop % 3) * 3, 12 + way ** 2 * 46, 2.6));
  }
  fill(ctx, drops, clear('#4fa8e0', 0.95));
}
