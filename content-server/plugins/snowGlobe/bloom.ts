import { between, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { dot, fill, line, puffy } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Ctx } from './vessel';

/** A drop gathers below the glass and falls on the cactus, which gets ideas. */
const IDEAS = 6;
/** Seconds from its start. */
const FALLS = 1;
const PLOP = 1.35;

/** Around the middle of the cactus: the tips of its arms first. */
const flowers = [
  [-70, -44, 1, '#ffd23f', 1.75],
  [68, -58, 1.1, '#ff8ad0', 2],
  [-24, 6, 0.7, '#ffffff', 2.25],
  [24, 34, 0.75, '#ffd23f', 2.4],
  [0, -92, 1.35, '#ff5f86', 2.65],
] as const;

export interface Ideas {
  /** Seconds from the start. */
  readonly since: number;
  /** How much taller it stands, and how it dances. */
  readonly stretch: number;
  readonly lean: number;
}

export function ideasAt(now: Moment): Ideas | null {
  const since = sinceOf(now, 199, IDEAS);
  if (since === 0) return null;
  const joy = between(since, 2.4, 2.8) * (1 - between(since, 4.4, 4.9));
  const stretch =
    between(since, 1.6, 2.4) * (1 - between(since, 4.6, 5.6)) * 0.09 - swell(since, PLOP, PLOP + 0.3) * 0.08;
  return { since, stretch, lean: Math.sin(since * 9) * 0.07 * joy };
}

function drawFlower(ctx: Ctx, colour: string): void {
  for (let petal = 0; petal < 7; petal += 1)
    at(ctx, 0, 0, () => puffy(ctx, disc(0, -12, 6.5, 11), colour, 4, 0.15), (petal / 7) * Math.PI * 2);
  puffy(ctx, disc(0, 0, 6.5), colour === '#ffd23f' ? '#e8703a' : '#ffd23f', 3, 0);
}

/** On the cactus, in the coordinates of its middle. */
export function bloom(stage: Stage, { since }: Ideas, dark: number): void {
  const { ctx } = stage;
  if (since > PLOP && since < 5) {
    for (const x of [-10, 10]) {
      fill(ctx, disc(x, -38, 5.4), mix('#4aa66c', '#2f7068', dark));
      if (since < 2.3) fill(ctx, disc(x, -39, 4.6), '#17353a');
      else line(ctx, shape(`M${x - 5} -36Q${x} -43 ${x + 5} -36`), '#17353a', 3);
    }
  }
  for (const [x, y, size, colour, start] of flowers) {
    const grown = between(since, start, start + 0.25) + swell(since, start + 0.1, start + 0.5) * 0.25;
    const open = grown * (1 - between(since, start + 2.5, start + 3.1));
    if (open > 0)
      at(
        ctx,
        x,
        y,
        () => stage.part(`flower${colour}`, '', 28, (still) => drawFlower(still, colour)),
        since * 0.4,
        size * open,
      );
  }
}

/** The drop before it reaches the cactus, and what is left of it. */
export function waterDrop(ctx: Ctx, { since }: Ideas): void {
  const fall = Math.max(0, (since - FALLS) / (PLOP - FALLS)) ** 2;
  const grown = between(since, 0, FALLS - 0.1);
  const drop = shape('M0 -13C8 -2 9 9 0 9C-9 9 -8 -2 0 -13Z');
  if (fall < 1) at(ctx, 194, 102 + fall * 42, () => fill(ctx, drop, '#bfeaff'), 0, grown * 1.2);
  const splash = (since - PLOP) / 0.5;
  if (splash <= 0 || splash >= 1) return;
  for (let side = -2; side <= 2; side += 1)
    dot(
      ctx,
      194 + side * 20 * splash,
      146 - Math.sin(splash * Math.PI) * (26 - Math.abs(side) * 6),
      '#bfeaff',
      4.5 * (1 - splash * 0.6),
    );
}
