import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, polygon, shape } from '../kit/shapes';
import type { Moment } from '../kit/time';
import { type Ctx, type Scene, shine } from './scene';

/** The radio slips off its station into somebody else's weather, and finds its own again. */
const SLIP = 6.8;
/** Seconds from its start: it pours, the knob turns back, and the sun is out. */
const [POURS, TURNS, SHINES, SETS] = [1.3, 3.2, 4.5, 5.9];
const CLOUD = 'M-50 18C-72 18 -72 -10 -50 -10C-48 -34 -16 -40 -4 -21C10 -38 44 -28 40 -6C62 -8 66 18 46 18Z';
const RAIN = '#6facd5';
const X = 220;

export interface Weather {
  readonly since: number;
  readonly isSnow: boolean;
  /** Where the needle stands, and how much of its usual way counts, 0 to 1. */
  readonly needle: number;
  readonly own: number;
  /** How wet it is, and how fine, 0 to 1. */
  readonly bad: number;
  readonly fine: number;
}

export function weatherAt(now: Moment): Weather | null {
  const slip = occasionOf(now, 157, SLIP);
  if (!slip) return null;
  const { since } = slip;
  const lost = between(since, 0.1, 0.9);
  return {
    since,
    isSnow: slip.luck > 0.65,
    needle:
      -158 * lost + between(since, TURNS, TURNS + 0.5) * 196 + Math.sin(since * 37) * 4 * swell(since, 0.5, TURNS),
    own: 1 - lost + between(since, SETS, SLIP),
    bad: between(since, 0.6, POURS) * (1 - between(since, TURNS + 0.3, SHINES - 0.3)),
    fine: between(since, TURNS + 0.5, SHINES) * (1 - between(since, SETS, SLIP - 0.1)),
  };
}

function drawSun(ctx: Ctx): void {
  shine(ctx, 0, 0, 84, '#ffcf4a', 0.6);
  for (let ray = 0; ray < 12; ray += 1)
    at(
      ctx,
      0,
      0,
      () => fill(ctx, polygon([-5, -36], [0, ray % 2 ? -60 : -51], [5, -36]), '#ffb52e'),
      (ray * Math.PI) / 6,
    );
  puffy(ctx, disc(0, 0, 31), '#ffd23f', 7, 0);
}

/** It comes up behind the radio. */
export function sun({ ctx, stage }: Scene, { since, fine }: Weather): void {
  if (fine > 0) at(ctx, X, 158 - fine * 58, () => stage.part('sun', '', 84, drawSun), since * 0.5);
}

export function cloud({ ctx, stage }: Scene, { since, isSnow, bad }: Weather): void {
  if (bad === 0) return;
  const falls = between(since, POURS - 0.2, POURS + 0.2) * (1 - between(since, TURNS, TURNS + 0.5));
  const streaks = new Path2D();
  for (let drop = 0; drop < 15 * falls; drop += 1) {
    const way = (since * (isSnow ? 0.9 : 2.1) + drop * 0.377) % 1;
    const [x, y] = [X - 46 + ((drop * 29) % 96), 62 + way * 50];
    if (isSnow) {
      fill(ctx, disc(x + Math.sin(way * 7 + drop) * 6, y, 4), '#cfe3f5');
      continue;
    }
    streaks.moveTo(x, y);
    streaks.lineTo(x - 2, y + 10);
    // It bounces off the lid.
    if (way > 0.85) fill(ctx, disc(x + (drop % 2 ? 7 : -7), 108, 2.4), RAIN);
  }
  if (!isSnow) line(ctx, streaks, RAIN, 3.4);
  at(
    ctx,
    X,
    46,
    () =>
      stage.part(`cloud${isSnow}`, '', 80, (still) =>
        puffy(still, shape(CLOUD), isSnow ? '#b9c6da' : '#8492ab', 10, 0.25),
      ),
    Math.sin(since * 3) * 0.03,
    bad * 0.95 + swell(since, 0.6, POURS) * 0.12,
  );
  if (isSnow) fill(ctx, disc(X, 117, 62 * between(since, POURS, TURNS) * bad, 6 * bad), clear('#ffffff', 0.95));
}
