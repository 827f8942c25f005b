/*
 * Describes a neon cactus with its numeral on the trunk, the song it performs and the way one
 * numeral gives way to the next. `sing` takes its whole pose from `second` and keeps no state
 * between frames. It paints flower, face and spines itself, at the places of the tubes marked
 * `whim`, so a move in one needs the same in the other.
 */
import { swell } from '../kit/act';
import { at, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { piece, type Sign, type Tube, turnAbout } from './sign';

const [GREEN, PALE, ROSE] = ['#43f08c', '#b7ffd2', '#ff5d8f'] as const;

/**
 * Drawn around zero, so it hops and tilts on the spot. Put at 240, 32 it matches the flower in
 * `tubes`: M-20 6 becomes M220 38.
 */
const flower: Tube = {
  path: 'M-20 6C-22 -4 -18 -10 -12 -13C-8 -10 -4 -11 0 -17C4 -11 8 -10 12 -13C18 -10 22 -4 20 6C10 11 -10 11 -20 6Z',
  colour: ROSE,
  width: 5,
};
const dash: Tube = { path: 'M0 -5V5', colour: PALE, width: 6 };
const eyes: Tube = { path: 'M-25 0C-21 -10 -13 -10 -9 0M9 0C13 -10 21 -10 25 0', colour: PALE, width: 5 };
const mouth: Tube = { path: 'M-13 0H13C13 20 -13 20 -13 0Z', colour: PALE, width: 5 };

/** Spines: how many there are in each arm, and the lowest. */
const rows = [
  [65, 198, 3],
  [415, 198, 5],
] as const;
const APART = 22;

/** Two bars of the song, then a last pose. */
const [FIRST, BEAT, LAST] = [0.5, 0.38, 3.9] as const;

/** They play its song. Out there nobody watches, and its spines show how loud it is. */
function sing(stage: Stage, second: number): void {
  const { ctx } = stage;
  // Held between FIRST and LAST, so it runs from 0 to 3.4 / 0.38, about 8.9, and stands still
  // outside the song.
  const beats = (Math.min(LAST, Math.max(FIRST, second)) - FIRST) / BEAT;
  const isSinging = second > FIRST && second < LAST;
  const hop = isSinging ? Math.abs(Math.sin(beats * Math.PI)) * 5 : 0;
  at(ctx, 240, 32 - hop, () => piece(stage, 'flower', 44, flower), isSinging ? Math.sin(beats * Math.PI) * 0.3 : 0);
  at(ctx, 240, 106, () => piece(stage, 'eyes', 50, eyes));
  const open = isSinging ? 0.35 + Math.abs(Math.sin(beats * 4)) * 0.75 : 0.35 + swell(second, LAST, 4.7) * 0.9;
  // The upper lip lies on y 0 of its path, so stretching the height moves only the lower one.
  at(ctx, 240, 130, () => piece(stage, 'mouth', 40, mouth), 0, 1, open);
  for (const [index, [x, y, count]] of rows.entries()) {
    // The arms are 1.3 out of step. At 0.7 an arm of five lights four spines, since 3 < 3.5; the
    // lowest level, 0.4, still lights two in either arm.
    const level = isSinging ? 0.4 + 0.6 * Math.abs(Math.sin(beats * 2.2 + index * 1.3)) : 1;
    for (let row = 0; row < count; row += 1) {
      const power = row < level * count ? 1 : 0.2;
      at(ctx, x, y - row * APART, () => piece(stage, 'dash', 26, dash, power));
    }
  }
}

export const cactus: Sign = {
  board: shape(
    'M178 462H302V386H412C440 386 456 370 456 342V112C456 88 440 70 415 70C390 70 374 88 374 112V176C374 196 364 206 344 206H332C312 206 302 196 302 176V78C302 36 276 8 240 8C204 8 178 36 178 78V176C178 196 168 206 148 206H136C116 206 106 196 106 176V156C106 132 90 114 65 114C40 114 24 132 24 156V342C24 370 40 386 68 386H178Z',
  ),
  boardColour: '#0d2420',
  rim: '#1f6a50',
  whim: { seed: 166, seconds: 4.8, play: sing },
  digits: { x: 240, y: 245, size: 1.04, colour: '#ffb03d' },
  // Bad reception: the numeral tears into stripes, and the next one is tuned in.
  change(ctx, beat, { old, fresh }) {
    const noise = swell(beat, 0, 1.2);
    for (let stripe = 0; stripe < 6; stripe += 1) {
      // Rounding down holds a shift for a twelfth of a beat, so the stripes jump instead of
      // gliding.
      const shift = Math.sin(Math.floor(beat * 12) * 2.3 + stripe * 4.1) * 26 * noise;
      ctx.save();
      ctx.beginPath();
      ctx.rect(-90, -66 + stripe * 22, 180, 22);
      // Clipped before the shift, so the stripe stays in place and the numeral slides behind it.
      // Without `restore` the next clip would be cut by this one and show nothing.
      ctx.clip();
      ctx.translate(shift, 0);
      // From the top down: stripe 0 changes over at beat 0.1, stripe 5 at 0.81, while the noise
      // still runs.
      if (beat * 7 > stripe + 0.7) fresh();
      else old();
      ctx.restore();
    }
  },
  tubes: [
    {
      path: 'M206 450C197 450 192 445 192 436V372H70C48 372 38 362 38 340V156C38 138 49 128 65 128C81 128 92 138 92 156V180C92 206 108 220 134 220H150C176 220 192 206 192 180V94C192 64 212 46 240 46C268 46 288 64 288 94V180C288 206 304 220 330 220H346C372 220 388 206 388 180V112C388 94 399 84 415 84C431 84 442 94 442 112V340C442 362 432 372 410 372H288V436C288 445 283 450 274 450Z',
      colour: GREEN,
      width: 9,
    },
    {
      path: 'M65 203V193M65 181V171M65 159V149M415 203V193M415 181V171M415 159V149M415 137V127M415 115V105',
      colour: PALE,
      width: 6,
      whim: true,
    },
    // Its humour is dry.
    { path: 'M214 104H230M250 104H266M226 130H254', colour: PALE, width: 5, whim: true },
    {
      path: 'M220 38C218 28 222 22 228 19C232 22 236 21 240 15C244 21 248 22 252 19C258 22 262 28 260 38C250 43 230 43 220 38Z',
      colour: ROSE,
      width: 5,
      whim: true,
      // The flower turns like an aerial that looks for a station.
      act: (ctx, beat) => turnAbout(ctx, 240, 42, Math.sin(beat * 7) * 0.5 * swell(beat, -2, 1.4)),
    },
    { path: 'M226 398C232 390 248 390 254 398', colour: '#5ff2ff', width: 5, beat: [0, 3] },
    { path: 'M217 413C228 398 252 398 263 413', colour: '#5ff2ff', width: 5, beat: [1, 3] },
    { path: 'M209 428C223 408 257 408 271 428', colour: '#5ff2ff', width: 5, beat: [2, 3] },
  ],
};
