import { between, swell } from '../kit/act';
import { fill, neon } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { bent, type Sign, turnAbout } from './sign';

const GREEN = '#9dff5c';

/** A place on the round that the olive makes. */
const placeAt = (angle: number): readonly [x: number, y: number] => [
  240 + Math.sin(angle) * 122,
  92 - Math.cos(angle) * 20,
];

function drawOlive(stage: Stage): void {
  stage.part('olive', '', 80, (ctx) => {
    neon(ctx, shape('M4 -8L20 -44'), '#ffe08a', 5);
    fill(ctx, disc(0, 0, 17, 14), '#1f4a24');
    neon(ctx, disc(0, 0, 17, 14), GREEN, 6);
    fill(ctx, disc(6, 0, 5), '#ff5d5d');
  });
}

/** It stands up, does a whole minute's legwork in two seconds, and needs a breather. */
function runLap(stage: Stage, second: number, _: number, { secondHand }: Moment): void {
  const { ctx } = stage;
  const up = between(second, 0.3, 0.7) - between(second, 3.6, 3.8);
  const lap = between(second, 1, 3.2);
  const isRunning = second > 1 && second < 3.2;
  const angle = secondHand + lap * Math.PI * 2;
  const [x, y] = placeAt(angle);
  const stride = isRunning ? second * 26 : 0;
  const breath = second > 3.2 ? Math.sin(second * 16) * 0.1 * (1 - between(second, 4.2, 4.7)) : 0;
  const crouch = swell(second, 0.7, 1) * 6;
  const hip = y - up * (18 - Math.cos(angle) * 6) + crouch - (isRunning ? Math.abs(Math.sin(stride)) * 4 : 0);
  if (up > 0.3) {
    const legs = new Path2D();
    for (const side of [-1, 1]) {
      const foot = isRunning ? Math.sin(stride) * side * 13 : side * 7;
      const lift = isRunning ? Math.max(0, Math.cos(stride) * side) * 9 : 0;
      legs.moveTo(x + side * 5, hip + 12);
      legs.lineTo(x + foot, y + 12 - lift);
      legs.lineTo(x + foot + 8, y + 12 - lift);
    }
    bent(ctx, legs, GREEN, 4.5);
  }
  at(ctx, x, hip, () => drawOlive(stage), isRunning ? 0.25 : 0, 1 + breath, 1 - breath);
}

export const cocktail: Sign = {
  board: shape(
    'M28 50C28 28 44 14 66 14H414C436 14 452 28 452 50C452 92 312 190 300 232V306H422C440 306 450 316 450 332V438C450 454 440 464 422 464H58C40 464 30 454 30 438V332C30 316 40 306 58 306H180V232C168 190 28 92 28 50Z',
  ),
  boardColour: '#0f2030',
  rim: '#2a6a86',
  whim: { seed: 181, seconds: 4.8, play: runLap },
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
      path: 'M118 92C118 66 362 66 362 92C362 118 118 118 118 92Z',
      colour: '#ff5d8f',
      width: 6,
      act: (ctx, beat) => turnAbout(ctx, 240, 92, Math.sin(beat * 8) * 0.07 * swell(beat, -2, 1.6)),
    },
  ],
  // The olive runs round the drink once a minute.
  live(stage, now) {
    at(stage.ctx, ...placeAt(now.secondHand), () => drawOlive(stage));
  },
};
