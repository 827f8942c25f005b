import { between, swell } from '../kit/act';
import { line, paper } from '../kit/materials';
import { at, box, shape } from '../kit/shapes';
import { pinch, type Sign, turnAbout } from './sign';

export const noodles: Sign = {
  board: shape(
    'M60 92H420C440 92 452 104 452 122V348C452 420 360 462 240 462C120 462 28 420 28 348V122C28 104 40 92 60 92Z',
  ),
  boardColour: '#2a0f14',
  rim: '#7a2626',
  behind(ctx) {
    line(ctx, shape('M130 96V14M350 96V14'), '#3c3440', 8);
    paper(ctx, box(104, 6, 272, 14, 6), '#3c3440', 4);
  },
  digits: { x: 240, y: 124, size: 0.86, colour: '#ffe45c' },
  // The old numeral is dropped into the soup; the new one comes up with the steam.
  change(ctx, beat, { old, fresh }) {
    const fall = Math.min(1, Math.max(0, beat / 0.6)) ** 2;
    const rise = between(beat, 0.6, 1.3);
    if (fall < 1) at(ctx, -fall * 12, fall * 190, () => old(1 - fall * 0.4), fall * 1.4, 1 - fall * 0.4);
    else at(ctx, Math.sin(rise * 9) * 8 * (1 - rise), 150 * (1 - rise), () => fresh(rise), 0, 0.5 + rise * 0.5);
  },
  tubes: [
    { path: 'M92 296H388C388 372 330 418 240 418C150 418 92 372 92 296Z', colour: '#ff4a2f', width: 9 },
    { path: 'M180 418L172 438H308L300 418', colour: '#ff4a2f', width: 6 },
    {
      path: 'M116 326C140 342 160 318 184 334C208 350 228 324 252 338C278 352 300 326 324 338C340 346 352 336 364 328',
      colour: '#ffc04a',
      width: 6,
    },
    {
      path: 'M134 352C160 368 182 346 206 360C232 374 254 350 280 362C302 372 322 358 342 356',
      colour: '#ffc04a',
      width: 6,
    },
    {
      path: 'M250 290L404 226M278 294L424 250',
      colour: '#ff9d6b',
      width: 6,
      act: (ctx, beat) => turnAbout(ctx, 414, 238, pinch(beat) * 0.5 - swell(beat, 0.6, 1.6) * 0.12),
    },
    { path: 'M148 276C138 262 158 252 148 238', colour: '#9fe8ff', width: 5, beat: [0, 3] },
    { path: 'M186 276C176 262 196 252 186 238', colour: '#9fe8ff', width: 5, beat: [1, 3] },
    { path: 'M224 276C214 262 234 252 224 238', colour: '#9fe8ff', width: 5, beat: [2, 3] },
  ],
};
