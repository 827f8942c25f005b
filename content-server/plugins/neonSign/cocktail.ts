import { between, swell } from '../kit/act';
import { fill, neon } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { type Sign, turnAbout } from './sign';

export const cocktail: Sign = {
  board: shape(
    'M28 50C28 28 44 14 66 14H414C436 14 452 28 452 50C452 92 312 190 300 232V306H422C440 306 450 316 450 332V438C450 454 440 464 422 464H58C40 464 30 454 30 438V332C30 316 40 306 58 306H180V232C168 190 28 92 28 50Z',
  ),
  boardColour: '#0f2030',
  rim: '#2a6a86',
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
    const x = 240 + Math.sin(now.secondHand) * 122;
    const y = 92 - Math.cos(now.secondHand) * 20;
    at(stage.ctx, x, y, () =>
      stage.part('olive', '', 80, (ctx) => {
        neon(ctx, shape('M4 -8L20 -44'), '#ffe08a', 5);
        fill(ctx, disc(0, 0, 17, 14), '#1f4a24');
        neon(ctx, disc(0, 0, 17, 14), '#9dff5c', 6);
        fill(ctx, disc(6, 0, 5), '#ff5d5d');
      }),
    );
  },
};
