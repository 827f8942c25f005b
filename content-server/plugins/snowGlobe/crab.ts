import { between, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { type Moment, swing } from '../kit/time';
import type { Ctx } from './vessel';

/** A crab takes a jellyfish for an umbrella, and a current turns that inside out. */
const STROLL = 7.4;
/** Seconds from its start: the umbrella turns over, and back. */
const [OVER, BACK] = [3.3, 5.2];
const [HOME, FLOOR] = [162, 324] as const;

export interface Stroll {
  readonly since: number;
  /** Where the crab is, and how far it is off the ground. */
  readonly x: number;
  readonly lift: number;
  /** How firmly it holds its umbrella. */
  readonly hold: number;
  /** How far that has turned over: it snaps, and swings a little past its shape. */
  readonly over: number;
}

function overAt(since: number): number {
  const snap = (from: number) => {
    const time = Math.max(0, since - from);
    return 1 - Math.exp(-time * 9) * Math.cos(time * 16);
  };
  if (since < OVER) return 0;
  return since < BACK ? snap(OVER) : 1 - snap(BACK);
}

export function strollAt(now: Moment): Stroll | null {
  const stroll = occasionOf(now, 184, STROLL, 26);
  if (!stroll) return null;
  const { since } = stroll;
  const out = between(since, 0.1, 1.3) * 84 + between(since, 2, 3.2) * 56 - between(since, 6, STROLL) * 140;
  // Now and then it doesn't let go in time.
  const lift = stroll.luck < 0.5 ? swell(since, OVER, 4.7) * 46 : 0;
  return {
    since,
    x: HOME + out,
    lift,
    hold: between(since, 1.3, 1.8) * (1 - between(since, 5.6, 6.2)),
    over: overAt(since),
  };
}

function drawCrab(ctx: Ctx): void {
  line(ctx, shape('M-17 4L-30 2L-36 13M-14 9L-25 10L-28 18M17 4L30 2L36 13M14 9L25 10L28 18'), '#d9482f', 4.5);
  line(ctx, shape('M-8 -10V-20M8 -10V-20'), '#d9482f', 4);
  puffy(ctx, disc(0, 0, 25, 16), '#ff7648', 7, 0.3);
  fill(ctx, together(disc(-8, -22, 6), disc(8, -22, 6)), '#ffffff');
}

function drawClaw(ctx: Ctx): void {
  puffy(ctx, shape('M-3 9C-13 6 -14 -8 -5 -14L-1 -3L5 -13C14 -6 12 6 3 9Z'), '#ff7648', 4, 0.2);
}

/** It sits among the corals until it has somewhere to go. */
export function crab(stage: Stage, now: Moment, stroll: Stroll | null): void {
  const { ctx } = stage;
  const { since = 0, x = HOME, lift = 0, hold = 0, over = 0 } = stroll ?? {};
  const isWalking = (since > 0.1 && since < 1.3) || (since > 2 && since < 3.2) || since > 6;
  const step = isWalking ? Math.sin(since * 26) : 0;
  const paint = () => {
    stage.part('crab', '', 44, drawCrab);
    const [lookX, lookY] = hold > 0.1 ? [0, -2.4 * hold] : [isWalking ? (since > 6 ? -2.4 : 2.4) : 0, 0.6];
    fill(ctx, together(disc(lookX - 8, lookY - 22, 2.9), disc(lookX + 8, lookY - 22, 2.9)), '#2b1a20');
    const mood = over > 0.5 ? 'M-6 5Q0 0 6 5' : 'M-6 2Q0 8 6 2';
    line(ctx, shape(mood), '#8a2a1c', 2.4);
    // One claw holds the umbrella; the other one keeps time, or is thrown up.
    const [far, near] = [-31 + hold * 14, -12 - hold * 34];
    line(ctx, new Path2D(`M-20 -4L${far} ${near + 8}`), '#d9482f', 5);
    at(ctx, far, near, () => stage.part('claw', '', 20, drawClaw), -0.3 * (1 - hold));
    const wave = over > 0.5 ? 22 + Math.sin(since * 20) * 4 : (swing(now, 2) + 1) * 2;
    line(ctx, new Path2D(`M20 -4L32 ${-4 - wave}`), '#d9482f', 5);
    at(ctx, 32, -12 - wave, () => stage.part('claw', '', 20, drawClaw), 0.3);
  };
  at(ctx, x, FLOOR - lift - Math.abs(step) * 3, paint, step * 0.05 + Math.sin(since * 9) * 0.006 * lift, 0.86);
}
