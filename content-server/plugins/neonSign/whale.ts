/*
 * Draws a neon whale that is a car wash, with a numeral that water washes away, and a whim in
 * which a car or a bicycle drives through. `wash` works out everything from the whim's second: the
 * place of the customer, the mouth, the clip, the change from dust to clean, the rain and the
 * glints share one timetable, so their times have to be moved together. Body, eye and fin are
 * tubes with the `whim` mark; `wash` draws a body and an eye of its own in their stead.
 */
import { between, swell } from '../kit/act';
import { line, neon } from '../kit/materials';
import { at, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { bent, piece, type Sign, type Tube } from './sign';

const [BLUE, DUST, CLEAN, WATER] = ['#5b9dff', '#c98a4c', '#ffffff', '#6ff5ff'] as const;

/** Customers stand on their wheels, with the street at 0, and look to the left. */
const customers = {
  car: 'M-44 -8H-50V-22L-32 -26L-18 -44H14L28 -26H44V-8H36M20 -8H-20M-36 -8H-44M-6 -44V-26M-32 -26H28M-20 -8A8 8 0 1 1 -36 -8A8 8 0 1 1 -20 -8M36 -8A8 8 0 1 1 20 -8A8 8 0 1 1 36 -8',
  bicycle:
    'M-12 -14A14 14 0 1 1 -40 -14A14 14 0 1 1 -12 -14M40 -14A14 14 0 1 1 12 -14A14 14 0 1 1 40 -14M-26 -14L-18 -36H8L26 -14H2L-18 -36M2 -14L12 -42M5 -42H19M-18 -36L-21 -46H-30',
} as const;
const shine: Tube = { path: 'M0 -12V12M-12 0H12', colour: CLEAN, width: 4 };
/** Where a clean customer shines: aside of its middle, and above its wheels. */
const GLINTS = [
  [-34, 52],
  [30, 44],
  [4, 64],
] as const;
const eye: Tube = { path: 'M0 -3V3', colour: CLEAN, width: 9 };

/** They come in through the mouth, and leave behind the outline at the other end. */
const [IN, WASH, OUT] = [-12, 240, 446] as const;
const board = shape(
  'M40 238C40 130 130 92 232 92C330 92 392 140 404 206L418 150C396 140 380 122 378 96C400 96 418 102 430 116C440 100 456 92 474 94C474 124 458 146 440 154C452 214 448 284 420 326V440C420 452 412 460 400 460H80C68 460 60 452 60 440V330C46 306 40 276 40 238Z',
);
const body = 'M66 238C66 154 140 116 232 116C326 116 384 166 394 238C398 284 364 308 320 308H130C90 308 66 280 66 238Z';

const gaping =
  'M50 188L72 199C92 142 156 116 232 116C326 116 384 166 394 238C398 284 364 308 320 308H130C106 308 88 298 77 281L52 286';

/** Somebody drives in dusty, gets the whole programme and comes out shining. */
function wash(stage: Stage, second: number, luck: number): void {
  const { ctx } = stage;
  const who = luck < 0.4 ? 'bicycle' : 'car';
  // Two drives with a stop between them: the customer stands at `WASH` from 1.6 to 3.6, while
  // rain, shiver and cleaning take place. `IN` and `OUT` put it just outside the clip, so it
  // neither pops up nor vanishes in sight.
  const x = IN + (WASH - IN) * between(second, 0.3, 1.6) + (OUT - WASH) * between(second, 3.6, 5.4);
  const isOpen = second > 0.2 && second < 1.5;
  stage.still('body', String(isOpen), (still) => neon(still, shape(isOpen ? gaping : body), BLUE, 9));
  const clean = between(second, 1.9, 3.2);
  const shiver = second > 1.7 && second < 3.3 ? Math.sin(second * 40) * 1.4 : 0;
  ctx.save();
  // With the mouth open the clip is the whole board, so the customer can be seen in front of the
  // lips. Afterwards it is the closed body, which hides it bit by bit as it leaves at the other
  // end.
  ctx.clip(isOpen ? board : shape(body));
  const paint = () => {
    // The dusty and the clean picture lie on the same spot and swap their power. They need
    // different names, because a part is drawn once and kept under its name.
    piece(stage, `${who} before`, 70, { path: customers[who], colour: DUST, width: 4.5 }, 1 - clean);
    piece(stage, `${who} after`, 70, { path: customers[who], colour: CLEAN, width: 4.5 }, clean);
  };
  // The scale of -1 mirrors the customer: its path looks to the left, but it drives to the right.
  at(ctx, x + shiver, 254, paint, 0, -1, 1);
  ctx.restore();
  if (second > 1.6 && second < 3.3) {
    const rain = new Path2D();
    for (let drop = 0; drop < 11; drop += 1) {
      // The remainder starts a drop at the top again when it has fallen its 74, and 0.37 per drop
      // keeps neighbours apart. Drop 3 at second 2 has 6.31, so it is 0.31 of the way down.
      const fall = (second * 2.6 + drop * 0.37) % 1;
      const [left, top] = [WASH - 55 + drop * 11, 136 + fall * 74];
      rain.moveTo(left, top);
      rain.lineTo(left, top + 13);
    }
    bent(ctx, rain, WATER, 4);
  }
  for (const [index, [aside, high]] of GLINTS.entries()) {
    // They follow each other by a quarter of a second, and the swell is also their size. As they
    // hang on `x`, they travel with the customer when it drives off.
    const glint = swell(second, 3.2 + index * 0.25, 3.8 + index * 0.25);
    if (glint > 0) at(ctx, x + aside, 254 - high, () => piece(stage, 'shine', 30, shine), 0, glint);
  }
  // The eye follows the customer, but the limits keep it between about 132 and 142, within the
  // width of the resting eye's arc.
  at(ctx, 137 + (Math.max(66, Math.min(336, x)) - 200) / 26, 202, () => piece(stage, 'eye', 30, eye));
}

export const whale: Sign = {
  board,
  boardColour: '#0b1b40',
  rim: '#2a58b8',
  behind(ctx) {
    line(ctx, shape('M170 100C170 60 130 52 126 76M170 100C170 60 210 52 214 76M170 96V40'), '#132a5e', 20);
  },
  whim: { seed: 3197, seconds: 5.4, play: wash },
  digits: { x: 240, y: 332, size: 0.94, colour: '#fff0a0' },
  // Water runs down over the numeral and takes it along.
  change(ctx, beat, { old, fresh }) {
    // The numeral reaches from -50 to 50, so the edge starts above it, with just the old one
    // visible, and ends below it at 80, with just the fresh one.
    const edge = -70 + 150 * between(beat, 0, 1);
    for (const [top, height, draw] of [
      [-80, edge + 80, fresh],
      [edge, 90 - edge, old],
    ] as const) {
      // Clips add up by cutting into each other. Without the restore the second window would have
      // nothing left to show, since the two merely touch at the edge.
      ctx.save();
      ctx.beginPath();
      ctx.rect(-60, top, 120, height);
      ctx.clip();
      draw();
      ctx.restore();
    }
    if (beat <= 0 || beat >= 1.1) return;
    const drops = new Path2D();
    for (let drop = 0; drop < 5; drop += 1) {
      // Gives the offsets 0, 17, 11, 5 and 22: a ragged row that is the same in every frame.
      const y = edge - 14 + ((drop * 17) % 23);
      drops.moveTo(-32 + drop * 16, y);
      drops.lineTo(-32 + drop * 16, y + 14);
    }
    neon(ctx, drops, WATER, 5);
  },
  tubes: [
    { path: body, colour: BLUE, width: 9, whim: true },
    {
      path: 'M72 262C130 246 170 270 214 262C262 252 286 272 330 262C352 256 366 260 380 262',
      colour: '#bfe0ff',
      width: 5,
    },
    { path: 'M118 280V292M158 282V296M198 282V296M238 282V296M278 282V296M318 282V296', colour: BLUE, width: 5 },
    {
      path: 'M128 206C132 198 142 198 146 206',
      colour: CLEAN,
      width: 6,
      whim: true,
      act: (ctx, beat) => ctx.translate(0, -10 * swell(beat, -1.8, 0.4)),
    },
    {
      path: 'M412 214L430 148C410 142 396 128 392 108C410 110 424 116 431 130C440 114 450 106 462 106C460 128 448 142 430 148',
      colour: BLUE,
      width: 6,
    },
    { path: 'M210 246C230 214 262 222 268 246', colour: BLUE, width: 6, whim: true },
    { path: 'M170 98C170 60 130 52 126 76M170 98C170 60 210 52 214 76', colour: WATER, width: 6, beat: [0, 2] },
    { path: 'M170 98V40M154 52L146 34M186 52L194 34', colour: WATER, width: 6, beat: [1, 2] },
  ],
};
