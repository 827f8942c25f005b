/*
 * Shows a neon cat who pushes things off her bar: a glass in her whim, the old numeral when it
 * changes. In `pushGlass` the offset `aside` moves both glass and paw, so they stay together, and
 * `luck` decides whether the glass falls or is drawn back. The pose follows from `second` and
 * `luck` alone, with nothing kept between frames.
 */
import { between, swell } from '../kit/act';
import { at, polygon } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { piece, pinch, type Sign, stutter, type Tube } from './sign';

const [GREEN, PURPLE, CYAN] = ['#8dffb0', '#b77bff', '#5ff2ff'] as const;

/** Around the foot of the glass on the bar. */
const glass: Tube = { path: 'M0 0V-42M-18 -78H18L0 -42ZM-14 0H14', colour: CYAN, width: 5 };
const shards: Tube = { path: 'M-8 -6L-19 -17M0 -11V-26M8 -6L19 -17M14 0H28M-14 0H-28', colour: CYAN, width: 4 };
const eye: Tube = { path: 'M-17 1C-11 -17 11 -17 17 1C11 15 -11 15 -17 1Z', colour: GREEN, width: 4.5 };
const pupil: Tube = { path: 'M0 -4V4', colour: GREEN, width: 8 };
const smile: Tube = { path: 'M-9 4C-5 -6 5 -6 9 4', colour: GREEN, width: 5 };
/**
 * The tip is at x 0 and the arm runs 96 to the right. With the tip as far out as 63 it ends at
 * 159, just past CHEST, so no gap opens.
 */
const paw: Tube = { path: 'M96 -12H12A12 12 0 0 0 12 12H96M2 -4H11M2 4H11', colour: PURPLE, width: 6 };

const board = polygon([30, 130], [240, 8], [450, 130], [450, 430], [430, 452], [50, 452], [30, 430]);

/**
 * The foot of the glass, which stands on the same spot in `tubes`; move both together.
 */
const GLASS = [92, 292] as const;
/** Where the cat ends and her paw begins. */
const CHEST = 156;

/** She looks at you, at the glass, and at you. Then it goes over the edge, unless she thinks better of it. */
function pushGlass(stage: Stage, second: number, luck: number): void {
  const { ctx } = stage;
  const isSpared = luck < 0.3;
  const [nudge, push] = [between(second, 1.6, 1.8), between(second, 2.9, 3.15)];
  // Both begin with 13 to the left. A spared glass then comes back to 0, a pushed one goes on to
  // 35.
  const aside = isSpared ? 13 * (nudge - push) : 13 * nudge + 22 * push;
  // Reaches 1 at 3.55, from where the shards count their age. A spared glass stays at 0 and never
  // gets to the `else` below.
  const fall = isSpared ? 0 : Math.max(0, second - 3.1) / 0.45;
  ctx.save();
  ctx.clip(board);
  if (fall < 1) {
    const wobble = Math.sin((second - 1.7) * 18) * 0.12 * nudge * (1 - between(second, 1.8, 2.5));
    const paint = () => piece(stage, 'glass', 100, glass);
    at(ctx, GLASS[0] - aside, GLASS[1] + fall ** 2 * 120, paint, wobble - fall * 0.6);
  } else {
    const age = (second - 3.55) / 0.4;
    if (age < 1) at(ctx, 68, 424, () => piece(stage, 'shards', 44, shards, 1 - age), 0, 0.6 + age * 0.5);
    at(ctx, ...GLASS, () => piece(stage, 'glass', 100, glass, stutter(second, 4.6)));
  }
  const out = between(second, 1.1, 1.6) - between(second, 3.3, 3.7);
  if (out > 0) {
    ctx.beginPath();
    ctx.rect(0, 200, CHEST, 90);
    // Cuts the paw off at her chest, so it seems to come out of her. It follows the glass because
    // this clip would cut the glass too.
    ctx.clip();
    const tip = GLASS[0] + 6 - aside;
    at(ctx, tip + (1 - out) * (CHEST - tip), 266, () => piece(stage, 'paw', 116, paw));
  }
  ctx.restore();
  const look = between(second, 0.75, 0.9) - between(second, 1.95, 2.1);
  for (const x of [218, 262])
    at(ctx, x, 192, () => {
      if (second > 4) piece(stage, 'smile', 30, smile);
      else {
        piece(stage, 'eye', 38, eye);
        at(ctx, -look * 8, 0, () => piece(stage, 'pupil', 26, pupil));
      }
    });
}

export const cat: Sign = {
  board,
  boardColour: '#180f2e',
  rim: '#4a2f7d',
  digits: { x: 240, y: 318, size: 0.86, colour: '#ff6ad5' },
  whim: { seed: 133, seconds: 5.2, play: pushGlass },
  // What stands on a bar gets pushed off it.
  change(ctx, beat, { old, fresh }) {
    const nudge = swell(beat, -1.5, -1) + swell(beat, -0.8, -0.3) * 1.6;
    // Squared, so it gathers speed: at beat 0.325 it is 0.25, which means 30 down and three
    // quarters of the power. Before the beat it is held at 0.
    const fall = Math.min(1, Math.max(0, beat / 0.65)) ** 2;
    if (fall < 1) at(ctx, fall * 26, fall * 120, () => old(1 - fall), nudge * 0.13 + fall * 1.5);
    fresh(stutter(beat, 0.6));
  },
  tubes: [
    { path: 'M60 296H420', colour: '#ffb84d', width: 7 },
    {
      path: 'M172 292C146 250 160 206 196 192L190 146L220 168C232 164 248 164 260 168L290 146L284 192C322 208 334 252 308 292',
      colour: PURPLE,
      width: 8,
    },
    {
      path: 'M212 196C216 190 226 190 230 196M250 196C254 190 264 190 268 196',
      colour: GREEN,
      width: 5,
      whim: true,
      // The pupils go 9 down before the change and come up after it, so they rest on the numeral
      // in between.
      act: (ctx, beat) => ctx.translate(9 * pinch(beat), 9 * between(beat, -1.9, -1.5) * (1 - between(beat, 1.5, 2.3))),
    },
    {
      path: 'M236 212H244L240 218ZM240 218V224M198 212L172 206M198 220L174 224M282 212L308 206M282 220L306 224',
      colour: '#ff9cc8',
      width: 3.5,
    },
    { path: 'M308 288C360 288 376 258 362 230C350 206 376 190 388 206', colour: PURPLE, width: 8, beat: [0, 2] },
    { path: 'M308 288C366 290 400 268 396 236C394 210 418 212 420 230', colour: PURPLE, width: 8, beat: [1, 2] },
    { path: 'M92 292V250M74 214H110L92 250ZM78 292H106', colour: CYAN, width: 5, whim: true },
  ],
};
