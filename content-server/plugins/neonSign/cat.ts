import { between, swell } from '../kit/act';
import { at, polygon } from '../kit/shapes';
import { pinch, type Sign, stutter } from './sign';

export const cat: Sign = {
  board: polygon([30, 130], [240, 8], [450, 130], [450, 430], [430, 452], [50, 452], [30, 430]),
  boardColour: '#180f2e',
  rim: '#4a2f7d',
  digits: { x: 240, y: 318, size: 0.86, colour: '#ff6ad5' },
  // What stands on a bar gets pushed off it.
  change(ctx, beat, { old, fresh }) {
    const nudge = swell(beat, -1.5, -1) + swell(beat, -0.8, -0.3) * 1.6;
    const fall = Math.min(1, Math.max(0, beat / 0.65)) ** 2;
    if (fall < 1) at(ctx, fall * 26, fall * 120, () => old(1 - fall), nudge * 0.13 + fall * 1.5);
    fresh(stutter(beat, 0.6));
  },
  tubes: [
    { path: 'M60 296H420', colour: '#ffb84d', width: 7 },
    {
      path: 'M172 292C146 250 160 206 196 192L190 146L220 168C232 164 248 164 260 168L290 146L284 192C322 208 334 252 308 292',
      colour: '#b77bff',
      width: 8,
    },
    {
      path: 'M212 196C216 190 226 190 230 196M250 196C254 190 264 190 268 196',
      colour: '#8dffb0',
      width: 5,
      act: (ctx, beat) => ctx.translate(9 * pinch(beat), 9 * between(beat, -1.9, -1.5) * (1 - between(beat, 1.5, 2.3))),
    },
    {
      path: 'M236 212H244L240 218ZM240 218V224M198 212L172 206M198 220L174 224M282 212L308 206M282 220L306 224',
      colour: '#ff9cc8',
      width: 3.5,
    },
    { path: 'M308 288C360 288 376 258 362 230C350 206 376 190 388 206', colour: '#b77bff', width: 8, beat: [0, 2] },
    { path: 'M308 288C366 290 400 268 396 236C394 210 418 212 420 230', colour: '#b77bff', width: 8, beat: [1, 2] },
    { path: 'M92 292V250M74 214H110L92 250ZM78 292H106', colour: '#5ff2ff', width: 5 },
  ],
};
