import { between, during, swell } from '../kit/act';
import { dot, fill, neon } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { bent, type Sign, turnAbout } from './sign';

const GREEN = '#9dff5c';

/** One round of the olive takes a minute. */
const angleAt = (time: number): number => ((time % 60) / 30) * Math.PI;

/** A place on its way, where its feet are. */
const placeAt = (angle: number): readonly [x: number, y: number] => [
  240 + Math.sin(angle) * 112,
  112 - Math.cos(angle) * 18,
];

/** How high above its feet it is. */
const HIP = 34;

function drawOlive(ctx: CanvasRenderingContext2D): void {
  neon(ctx, shape('M10 -18L22 -38'), '#ffe08a', 5);
  fill(ctx, disc(0, 0, 30, 24), '#1f4a24');
  neon(ctx, disc(0, 0, 30, 24), GREEN, 7);
  fill(ctx, disc(24, 3, 5.5, 7), '#ff5d5d');
}

/** How the olive stands, walks or runs. */
interface Gait {
  readonly angle: number;
  /** Where it is in its step, in radians; none when it stands. */
  readonly stride: number | null;
  readonly hurry: number;
  readonly breath: number;
  readonly crouch: number;
}

function olive(stage: Stage, { angle, stride, hurry, breath, crouch }: Gait): void {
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
    at(
      ctx,
      0,
      crouch - HIP - bob,
      () => {
        stage.part('olive', '', 70, drawOlive);
        for (const eye of [2, 14]) {
          dot(ctx, eye, -5, '#ffffff', 5.6, 6.4);
          dot(ctx, eye + 2, -4, '#1f4a24', 2.8);
        }
      },
      hurry * 0.2,
      1 + breath,
      1 - breath,
    );
  };
  at(ctx, x, y, paint, 0, facing, 1);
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

export const cocktail: Sign = {
  board: shape(
    'M28 50C28 28 44 14 66 14H414C436 14 452 28 452 50C452 92 312 190 300 232V306H422C440 306 450 316 450 332V438C450 454 440 464 422 464H58C40 464 30 454 30 438V332C30 316 40 306 58 306H180V232C168 190 28 92 28 50Z',
  ),
  boardColour: '#0f2030',
  rim: '#2a6a86',
  whim: { seed: 181, seconds: 4.8, play: takeBreather },
  digits: { x: 240, y: 338, size: 0.98, colour: '#ff8a3d' },
  // The old numeral is drunk up, the new one poured.
  change(ctx, beat, { old, fresh }) {
    const [drunk, poured] = [between(beat, 0, 0.45), between(beat, 0.5, 1.2)];
    const level = beat < 0.47 ? -64 + 128 * drunk : 64 - 128 * poured;
    if (beat > 0 && beat < 1.2)
      neon(ctx, new Path2D(`M-22 ${level}Q-11 ${level - 7} 0 ${level}T22 ${level}`), '#ff5d8f', 4);
    ctx.beginPath();
    ctx.rect(-60, level, 120, 140);
    ctx.clip();
    if (beat < 0.47) old();
    else fresh();
  },
  tubes: [
    { path: 'M58 42H422L262 184V296M258 184H222L58 42M218 184V296', colour: '#4feaff', width: 8 },
    {
      path: 'M128 112C128 88 352 88 352 112C352 136 128 136 128 112Z',
      colour: '#ff5d8f',
      width: 6,
      act: (ctx, beat) => turnAbout(ctx, 240, 112, Math.sin(beat * 8) * 0.07 * swell(beat, -2, 1.6)),
    },
  ],
  // The olive walks round the drink once a minute, a step a second.
  live(stage, now) {
    olive(stage, { angle: angleAt(now.time), stride: now.time * Math.PI, hurry: 0, breath: 0, crouch: 0 });
  },
};
