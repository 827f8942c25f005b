import { swell } from '../kit/act';
import { shape } from '../kit/shapes';
import { type Sign, turnAbout } from './sign';

export const cactus: Sign = {
  board: shape(
    'M178 454H302V386H430C446 386 456 376 456 360V232C456 216 446 206 430 206H302V80C302 44 274 14 240 14C206 14 178 44 178 80V206H50C34 206 24 216 24 232V360C24 376 34 386 50 386H178Z',
  ),
  boardColour: '#0d2420',
  rim: '#1f6a50',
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
    { path: 'M212 198V84C212 46 268 46 268 84V198', colour: '#43f08c', width: 9 },
    { path: 'M212 168C176 170 196 122 190 112M268 150C304 150 286 108 290 100', colour: '#43f08c', width: 9 },
    { path: 'M240 84V100M240 120V136M240 156V172', colour: '#b7ffd2', width: 4 },
    {
      path: 'M228 42C232 30 248 30 252 42C246 50 234 50 228 42Z',
      colour: '#ff5d8f',
      width: 5,
      // The flower turns like an aerial that looks for a station.
      act: (ctx, beat) => turnAbout(ctx, 240, 66, Math.sin(beat * 7) * 0.5 * swell(beat, -2, 1.4)),
    },
    { path: 'M226 410C232 402 248 402 254 410', colour: '#5ff2ff', width: 5, beat: [0, 3] },
    { path: 'M216 424C228 410 252 410 264 424', colour: '#5ff2ff', width: 5, beat: [1, 3] },
    { path: 'M206 438C222 418 258 418 274 438', colour: '#5ff2ff', width: 5, beat: [2, 3] },
  ],
};
