import { swell } from '../kit/act';
import { at, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { piece, type Sign, type Tube, turnAbout } from './sign';

const [GREEN, PALE] = ['#43f08c', '#b7ffd2'] as const;

/** Drawn around the cactus's chest. */
const trunk: Tube = { path: 'M-28 70V-44C-28 -82 28 -82 28 -44V70', colour: GREEN, width: 9 };
const arms = [
  'M-28 40C-64 42 -44 -6 -50 -16M28 4C60 4 44 44 48 52',
  'M-28 4C-60 4 -44 44 -48 52M28 40C64 42 44 -6 50 -16',
  'M-28 24C-62 22 -44 -22 -50 -32M28 24C62 22 44 -22 50 -32',
].map((path): Tube => ({ path, colour: GREEN, width: 9 }));
const face: Tube = { path: 'M-16 -34C-13 -42 -7 -42 -4 -34M4 -34C7 -42 13 -42 16 -34', colour: PALE, width: 4 };
const mouth: Tube = { path: 'M-9 -20H9C9 -6 -9 -6 -9 -20Z', colour: PALE, width: 4 };
const flower: Tube = { path: 'M-12 0C-8 -12 8 -12 12 0C6 8 -6 8 -12 0Z', colour: '#ff5d8f', width: 5 };

/** Two bars of the song, then a last pose. */
const [FIRST, BEAT, LAST] = [0.5, 0.38, 3.9] as const;

/** They play its song. Out there nobody watches. */
function dance(stage: Stage, second: number): void {
  const { ctx } = stage;
  const beats = (Math.min(LAST, Math.max(FIRST, second)) - FIRST) / BEAT;
  const isDancing = second > FIRST && second < LAST;
  const hop = isDancing ? Math.abs(Math.sin(beats * Math.PI)) * 7 : swell(second, LAST, LAST + 0.4) * 8;
  const side = isDancing ? Math.sin(beats * Math.PI) : 0;
  const pose = second < FIRST ? 0 : isDancing ? Math.floor(beats) % 2 : 2;
  const paint = () => {
    ctx.translate(0, -70);
    piece(stage, 'trunk', 112, trunk);
    const tube = arms[pose];
    if (tube) piece(stage, `arms${pose}`, 92, tube);
    piece(stage, 'face', 58, face);
    if (pose === 2 || Math.floor(beats * 2) % 2) piece(stage, 'mouth', 40, mouth);
    at(ctx, side * 5, -84 - hop, () => piece(stage, 'flower', 34, flower), side * 0.5);
  };
  at(ctx, 240, 198, paint, side * 0.05, 1, 0.98 + hop * 0.004);
}

export const cactus: Sign = {
  board: shape(
    'M178 454H302V386H430C446 386 456 376 456 360V232C456 216 446 206 430 206H302V80C302 44 274 14 240 14C206 14 178 44 178 80V206H50C34 206 24 216 24 232V360C24 376 34 386 50 386H178Z',
  ),
  boardColour: '#0d2420',
  rim: '#1f6a50',
  whim: { seed: 166, seconds: 4.8, play: dance },
  digits: { x: 240, y: 236, size: 1.16, colour: '#ffb03d' },
  // Bad reception: the numeral tears into stripes, and the next one is tuned in.
  change(ctx, beat, { old, fresh }) {
    const noise = swell(beat, 0, 1.2);
    for (let stripe = 0; stripe < 6; stripe += 1) {
      const shift = Math.sin(Math.floor(beat * 12) * 2.3 + stripe * 4.1) * 26 * noise;
      ctx.save();
      ctx.beginPath();
      ctx.rect(-90, -66 + stripe * 22, 180, 22);
      ctx.clip();
      ctx.translate(shift, 0);
      if (beat * 7 > stripe + 0.7) fresh();
      else old();
      ctx.restore();
    }
  },
  tubes: [
    { path: 'M212 198V84C212 46 268 46 268 84V198', colour: GREEN, width: 9, whim: true },
    { path: 'M212 168C176 170 196 122 190 112M268 150C304 150 286 108 290 100', colour: GREEN, width: 9, whim: true },
    { path: 'M240 84V100M240 120V136M240 156V172', colour: PALE, width: 4, whim: true },
    {
      path: 'M228 42C232 30 248 30 252 42C246 50 234 50 228 42Z',
      colour: '#ff5d8f',
      width: 5,
      whim: true,
      // The flower turns like an aerial that looks for a station.
      act: (ctx, beat) => turnAbout(ctx, 240, 66, Math.sin(beat * 7) * 0.5 * swell(beat, -2, 1.4)),
    },
    { path: 'M226 410C232 402 248 402 254 410', colour: '#5ff2ff', width: 5, beat: [0, 3] },
    { path: 'M216 424C228 410 252 410 264 424', colour: '#5ff2ff', width: 5, beat: [1, 3] },
    { path: 'M206 438C222 418 258 418 274 438', colour: '#5ff2ff', width: 5, beat: [2, 3] },
  ],
};
