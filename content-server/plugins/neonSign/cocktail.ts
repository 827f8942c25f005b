import { beatOf, between, during, swell } from '../kit/act';
import { dot, fill, neon } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { bent, type Sign, turnAbout } from './sign';

const GREEN = '#9dff5c';

/** One round of the olive takes a minute. */
const angleAt = (time: number): number => ((time % 60) / 30) * Math.PI;

/** The rim of the glass, the drink in it, and the foot on which it stands. */
const RIM = { y: 98, wide: 160, deep: 22 } as const;
const DRINK = { y: 144, wide: 96, deep: 12 } as const;
const FOOT = { y: 284, wide: 42, deep: 7 } as const;

const ring = (y: number, wide: number, deep: number): string =>
  `M${240 - wide} ${y}A${wide} ${deep} 0 1 1 ${240 + wide} ${y}A${wide} ${deep} 0 1 1 ${240 - wide} ${y}`;

/** A place on the rim, where its feet are. */
const placeAt = (angle: number): readonly [x: number, y: number] => [
  240 + Math.sin(angle) * RIM.wide,
  RIM.y - Math.cos(angle) * RIM.deep,
];

/** How high above its feet it is. */
const HIP = 34;
const SIZE = 0.88;

function drawOlive(ctx: CanvasRenderingContext2D): void {
  neon(ctx, shape('M12 -17L28 -32'), '#ffe08a', 5);
  fill(ctx, disc(0, 0, 30, 24), '#1f4a24');
  neon(ctx, disc(0, 0, 30, 24), GREEN, 7);
  fill(ctx, disc(24, 3, 5.5, 7), '#ff5d5d');
}

function drawBody(stage: Stage): void {
  stage.part('olive', '', 70, drawOlive);
  for (const eye of [2, 14]) {
    dot(stage.ctx, eye, -5, '#ffffff', 5.6, 6.4);
    dot(stage.ctx, eye + 2, -4, '#1f4a24', 2.8);
  }
}

/** How the olive stands, walks or runs. */
interface Gait {
  readonly angle: number;
  /** Where it is in its step, in radians; none when it stands. */
  readonly stride: number | null;
  readonly hurry?: number;
  readonly breath?: number;
  readonly crouch: number;
}

function olive(stage: Stage, { angle, stride, hurry = 0, breath = 0, crouch }: Gait): void {
  const { ctx } = stage;
  const [x, y] = placeAt(angle);
  // On the near side it walks to the left.
  const facing = Math.cos(angle) < 0 ? -1 : 1;
  const step = stride ?? 0;
  const isWalking = stride !== null;
  const bob = isWalking ? Math.abs(Math.sin(step)) * (2 + hurry * 3) : 0;
  const paint = () => {
    const legs = new Path2D();
    for (const side of [-1, 1]) {
      const foot = isWalking ? Math.sin(step) * side * (10 + hurry * 8) : side * 9;
      const lift = isWalking ? Math.max(0, Math.cos(step) * side) * (6 + hurry * 6) : 0;
      legs.moveTo(side * 8, crouch - HIP + 22);
      legs.lineTo(foot, -lift);
      legs.lineTo(foot + 10, -lift);
    }
    bent(ctx, legs, GREEN, 5.5);
    at(ctx, 0, crouch - HIP - bob, () => drawBody(stage), hurry * 0.2, 1 + breath, 1 - breath);
  };
  at(ctx, x, y, paint, 0, facing * SIZE, SIZE);
}

/** When it stops for a breather, and when it sees that the minute goes on without it. */
const [STOPS, HURRIES] = [0.3, 2.9] as const;

function takeBreather(stage: Stage, second: number, _: number, { time }: Moment): void {
  const late = Math.min(HURRIES, Math.max(STOPS, second)) - STOPS;
  const walked = time - late * (1 - between(second, HURRIES, 4.6));
  const isResting = second > STOPS && second < HURRIES;
  olive(stage, {
    angle: angleAt(walked),
    stride: isResting ? null : walked * Math.PI,
    hurry: swell(second, HURRIES, 4.6) * 0.7,
    breath: isResting ? Math.sin((second - STOPS) * 12) * 0.09 * (1 - between(second, 2.3, HURRIES)) : 0,
    crouch: during(second, STOPS, HURRIES, 0.4) * 7,
  });
}

/** Where a leap from `from` to `to` has come, `high` above the straight way. */
const leap = (from: readonly [number, number], to: readonly [number, number], share: number, high: number) =>
  [
    from[0] + (to[0] - from[0]) * share,
    from[1] + (to[1] - from[1]) * share - Math.sin(share * Math.PI) * high,
  ] as const;

/** What is under water doesn't show. */
function clipDrink(ctx: CanvasRenderingContext2D): void {
  const above = disc(240, DRINK.y, DRINK.wide, DRINK.deep);
  above.rect(0, 0, 480, DRINK.y);
  ctx.clip(above);
}

/** When it jumps, is in, comes up again and stands on the rim, all in beats of the full minute. */
const [JUMPS, IN, UP, STANDS] = [-0.9, 0, 1.7, 2.7] as const;

/** It walks round the glass once a minute, a step a second. That is a length, and it dives into the next one. */
function swim(stage: Stage, now: Moment): void {
  const { ctx } = stage;
  const { time } = now;
  const beat = beatOf(now);
  const angle = angleAt(time);
  if (beat < JUMPS || beat > STANDS) {
    const crouch = between(beat, JUMPS - 0.5, JUMPS) * Number(beat < 0) * 9;
    olive(stage, { angle, stride: crouch ? null : time * Math.PI, crouch });
    return;
  }
  const feet = placeAt(angle);
  const side = [feet[0], feet[1] - HIP * SIZE] as const;
  const drink = [240, DRINK.y + 8] as const;
  const isIn = beat < (IN + UP) / 2;
  const share = isIn ? (beat - JUMPS) / (IN - JUMPS) : (beat - UP) / (STANDS - UP);
  ctx.save();
  clipDrink(ctx);
  const sunk = Math.max(0, isIn ? share - 1 : -share) * 120;
  const [x, y] = isIn ? leap(side, drink, Math.min(1, share), 26) : leap(drink, side, Math.max(0, share), 30);
  const turn = isIn ? Math.min(1, share) * Math.PI : 0;
  const paint = () => {
    bent(ctx, shape('M-8 20L-12 36H-2M8 20L12 36H22'), GREEN, 5.5);
    drawBody(stage);
  };
  if (sunk < 60) at(ctx, x, y + sunk, paint, turn, SIZE);
  ctx.restore();
  // It takes the pick along to breathe: only that looks out, and goes round once.
  const pick = during(beat, 0.3, UP, 0.2);
  if (pick > 0) {
    const round = ((beat - 0.3) / (UP - 0.3)) * Math.PI * 2;
    const [pickX, pickY] = [240 + Math.sin(round) * 62, DRINK.y + 3 - Math.cos(round) * 5];
    bent(ctx, new Path2D(`M${pickX} ${pickY}l5 ${-26 * pick}`), '#ffe08a', 4.5);
  }
  for (const splash of [IN - 0.08, UP - 0.05]) {
    const age = (beat - splash) / 0.6;
    if (age <= 0 || age >= 1) continue;
    for (const way of [-1, -0.62, -0.25, 0.25, 0.62, 1])
      dot(
        ctx,
        240 + way * (20 + age * 62),
        DRINK.y - Math.sin(age * Math.PI) * (62 - Math.abs(way) * 26),
        '#ff9dbd',
        5.5 * (1 - age * 0.6),
      );
  }
}

/** How far a numeral shines from its middle. */
const GLOW = 90;

export const cocktail: Sign = {
  board: shape(
    'M28 50C28 28 44 14 66 14H414C436 14 452 28 452 50V104C452 142 312 206 300 244V306H422C440 306 450 316 450 332V438C450 454 440 464 422 464H58C40 464 30 454 30 438V332C30 316 40 306 58 306H180V244C168 206 28 142 28 104Z',
  ),
  boardColour: '#0f2030',
  rim: '#2a6a86',
  whim: { seed: 181, seconds: 4.8, play: takeBreather },
  digits: { x: 240, y: 338, size: 0.98, colour: '#ff8a3d' },
  // The old numeral is drunk up, the new one poured.
  change(ctx, beat, { old, fresh }) {
    const isOld = beat < 0.47;
    const level = isOld ? -GLOW + GLOW * 2 * between(beat, 0, 0.45) : GLOW - GLOW * 2 * between(beat, 0.5, 1.2);
    // The empty tube stays in sight.
    if (isOld) old(0.04);
    else fresh(0.04);
    ctx.beginPath();
    ctx.rect(-GLOW, level, GLOW * 2, GLOW * 2);
    ctx.clip();
    if (isOld) old();
    else fresh();
  },
  tubes: [
    {
      path: `${ring(RIM.y, RIM.wide, RIM.deep)}M82 107L240 222L398 107M240 222V284${ring(FOOT.y, FOOT.wide, FOOT.deep)}`,
      colour: '#4feaff',
      width: 8,
    },
    {
      path: ring(DRINK.y, DRINK.wide, DRINK.deep),
      colour: '#ff5d8f',
      width: 6,
      act: (ctx, beat) => turnAbout(ctx, 240, DRINK.y, Math.sin(beat * 9) * 0.06 * swell(beat, -0.1, 2.6)),
    },
  ],
  live: swim,
};
