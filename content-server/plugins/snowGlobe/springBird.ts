import { between, swell } from '../kit/act';
import { tinted } from '../kit/daylight';
import { lightOf, roomLight } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { type Moment, swing } from '../kit/time';
import type { Ctx } from './vessel';

/** Its place on the rim of the base, and beside the knob of the lid. */
const HOME = [404, 318] as const;
const LID = [288, 33] as const;

/** Now and then it tries to unscrew the lid. */
const TRY = 6;
/** Seconds from its start: it is up there, the lid gives way or it does, and it is back. */
const [UP, OFF, BACK] = [1.5, 3.5, 4.8];

interface Pose {
  readonly x: number;
  readonly y: number;
  readonly turn: number;
  readonly flies: boolean;
}

function drawBird(ctx: Ctx): void {
  line(ctx, shape('M-3 12V18M5 12V18'), '#5a3a2c', 2.4);
  puffy(ctx, shape('M10 -2L33 -9L30 2L12 8Z'), '#2f5f9c', 3, 0.15);
  puffy(ctx, disc(0, 0, 17, 14), '#3f7fc4', 6, 0.25);
  fill(ctx, shape('M-16 -4C-18 14 0 16 8 12C-2 10 -8 2 -8 -6Z'), '#ff9a4d');
  puffy(ctx, disc(-11, -13, 11), '#3f7fc4', 4, 0.1);
  fill(ctx, shape('M-20 -16L-32 -11L-20 -9Z'), '#f2b234');
  fill(ctx, disc(-14, -15, 2.4), '#1d1a33');
}

const hopAt = (now: Moment): number => Math.max(0, swing(now, 2)) ** 6 * 5;

/** At the full minute it pecks the numerals; `work` tells how far it has come to them. */
function workPose(now: Moment, beat: number, work: number): Pose {
  const looks = between(beat, -1.9, -1.6) * (1 - between(beat, 2.4, 2.9));
  const hop = hopAt(now) * (1 - looks);
  const peck = work === 1 ? Math.abs(Math.sin(beat * 12)) : 0;
  return {
    x: HOME[0] + work * 6,
    y: HOME[1] + work * (48 + between(beat, 0, 1) * 56) - Math.sin(work * Math.PI) * 46 - hop,
    turn: -peck * 0.34 - looks * 0.12,
    flies: work > 0 && work < 1,
  };
}

function tryPose(now: Moment, since: number, slips: boolean): Pose {
  const tug = since > UP && since < OFF ? Math.sin((since - UP) * 15) : 0;
  if (slips && since > OFF) {
    // It slides down the outside of the glass on its belly.
    const way = Math.min(1, (since - OFF) / (BACK - OFF)) ** 1.5;
    const angle = Math.min(Math.PI / 2, 0.3 + way * 2.1);
    const landed = between(way, 0.94, 1);
    return {
      x: 240 + 164 * Math.sin(angle),
      y: 196 - 171 * Math.cos(angle) + Math.max(0, way - 0.6) * 305 - hopAt(now) * between(since, TRY - 0.4, TRY),
      turn: angle * (1 - landed),
      flies: false,
    };
  }
  const away = between(since, 0.6, UP) * (1 - between(since, OFF, BACK));
  return {
    x: HOME[0] + (LID[0] - HOME[0]) * away + Math.sin(away * Math.PI) * 30 + tug * 3,
    y: HOME[1] + (LID[1] - HOME[1]) * away - hopAt(now) * (1 - between(since, 0, 0.4) + between(since, TRY - 0.4, TRY)),
    turn: swell(since, 0, 0.7) * 0.35 + tug * 0.22,
    flies: away > 0 && (away < 1 || tug > 0),
  };
}

/** The knob gives a little; some of the spring gets out, and it takes a petal home. */
function openLid(stage: Stage, now: Moment, since: number, { x, y }: Pose): void {
  const { ctx } = stage;
  const petal = (left: number, top: number, turn: number) =>
    at(ctx, left, top, () => fill(ctx, disc(0, 0, 9, 5.5), '#f2779f'), turn);
  const lift = between(since, OFF - 0.1, OFF) * (1 - between(since, OFF + 0.25, OFF + 0.4)) * 6;
  const light = roomLight(lightOf(now));
  const knob = () =>
    stage.part('knob', light, 26, (still) => {
      puffy(still, disc(0, 0, 17), '#b5824f', 7, 0);
      tinted(still, light);
    });
  if (lift > 0) at(ctx, 240, 26 - lift, knob);
  const out = (since - OFF) / 1.6;
  if (out <= 0) return;
  ctx.globalAlpha = 1 - between(out, 0.7, 1);
  for (const [index, aside] of [-120, -74, -40, 34, 66].entries())
    petal(240 + aside * out ** 0.7, 36 - Math.sin(out * 3) * (14 + (index % 3) * 7) + out ** 2 * 70, out * 7 + index);
  ctx.globalAlpha = 1 - between(since, TRY - 0.5, TRY);
  petal(x - 34, y - 10 + between(since, BACK + 0.3, BACK + 0.6) * 26, 0.5);
  ctx.globalAlpha = 1;
}

/** A bird has seen spring through the glass, and waits outside. */
export function springBird(stage: Stage, now: Moment, beat: number): void {
  const { ctx } = stage;
  const attempt = occasionOf(now, 120, TRY);
  const since = attempt?.since ?? 0;
  const slips = attempt !== null && attempt.luck > 0.5;
  const work = between(beat, -1.1, -0.2) * (1 - between(beat, 1.3, 2.3));
  const pose = attempt ? tryPose(now, since, slips) : workPose(now, beat, work);
  at(
    ctx,
    pose.x,
    pose.y,
    () => {
      stage.part('bird', '', 36, drawBird);
      at(
        ctx,
        2,
        -3,
        () => fill(ctx, shape('M-6 0C-2 -8 14 -6 22 4C12 8 0 8 -6 0Z'), '#2a5a97'),
        pose.flies ? -0.9 + Math.sin(now.time * 40) : 0,
        pose.flies ? 1.25 : 1,
      );
    },
    pose.turn,
  );
  if (attempt && !slips) openLid(stage, now, since, pose);
}
