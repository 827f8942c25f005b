/*
 * Models the things of the bakery in clay and hands them to the kiln as named pictures. Each
 * function gives the kiln a name, a look, bounds and a painter, and the painter runs when the kiln
 * has no fitting picture. Whatever changes a shape therefore has to be in the name or the look,
 * and continuous values are rounded to a few steps first. Oven, fire and counter use face
 * coordinates; loaf, dough, mug and crab are built round an origin that the caller places.
 */
import { ball, bend, egg, rope, slab } from './forms';
import type { Kiln } from './kiln';
import { type Light, mould } from './mould';
import { cuts, doughNumeral } from './numerals';

type Ctx = CanvasRenderingContext2D;

export function oven(ctx: Ctx, kiln: Kiln): void {
  // Back to front: the chimney's foot vanishes in the dome, and the dark opening lies over the
  // arch. The dome reaches down to 274 and is cut off at 260 by the bounds, which stays hidden
  // because the table top starts at 246.
  kiln.put(ctx, 'oven', '', [300, 34, 180, 226], (pen, light) => {
    mould(pen, light, { colour: '#7f8fae', seed: 3, rough: 0.8 }, slab(414, 60, 28, 90, 8, 10));
    mould(pen, light, { colour: '#9dacc6', seed: 4, rough: 0.8 }, slab(406, 48, 44, 20, 9, 9));
    mould(pen, light, { colour: '#f0dfc0', seed: 5, rough: 0.9, prints: 0.9 }, egg(392, 188, 79, 86, 0, 54));
    for (const [x, y, turn] of [
      [340, 162, -0.7],
      [366, 128, -0.3],
      [424, 132, 0.4],
      [446, 170, 0.9],
    ] as const)
      mould(pen, light, { colour: '#dcbf97', seed: x, lift: 0.8, prints: 0.4 }, egg(x, y, 15, 8, turn, 4));
    const arch = bend(
      [
        [352, 252],
        [350, 216],
        [366, 186],
        [392, 176],
        [418, 186],
        [434, 216],
        [432, 252],
      ],
      18,
    );
    mould(pen, light, { colour: '#d9784a', seed: 6, rough: 0.7 }, rope(arch, 12));
    mould(pen, light, { colour: '#2b1210', lift: 0, prints: 0 }, slab(360, 188, 64, 80, 31, 10));
  });
}

/** Flames of clay; every other frame somebody put others in their place. `power` 0 leaves embers. */
export function fire(ctx: Ctx, kiln: Kiln, step: number, power: number): void {
  // The form is part of the name, so three pictures are kept side by side and take turns. The
  // height is in the look, and rounding power to quarters (0.6 gives 2) means a slowly changing
  // heat seldom needs new ones.
  const form = step % 3;
  const high = Math.round(power * 4);
  kiln.put(ctx, `fire${form}`, String(high), [360, 184, 66, 70], (pen, light) => {
    // The flames keep the direction of the daylight but bring their own warm colours, so they look
    // alike at any hour.
    const lit: Light = { ...light, lamp: [1.5, 1.3, 1.1], sky: [0.7, 0.5, 0.4], ground: [1, 0.7, 0.4] };
    for (const [colour, size, shift] of [
      ['#f2542d', 1, 0],
      ['#ffb02e', 0.62, 1],
    ] as const)
      for (const [index, x] of [376, 392, 409].entries()) {
        // With high 4 and form 0 the middle red flame is 13 + 20 + 5 = 38 tall. The yellow one
        // before it has shift 1 and gets (13 + 20 + 10) * 0.62, about 27, so it stays inside the
        // red.
        const tall = (13 + high * 5 + ((index + form + shift) % 3) * 5) * size;
        const lean = ((index + form) % 2 ? 4 : -4) * size;
        const flame = rope(
          bend(
            [
              [x, 250],
              [x + lean, 250 - tall * 0.6],
              [x - lean * 0.6, 250 - tall],
            ],
            6,
          ),
          9 * size,
          1.5,
        );
        mould(pen, lit, { colour, lift: 0, prints: 0.2, seed: index + form }, flame);
      }
  });
}

/** Cotton-white puffs that climb out of the chimney and grow smaller. */
export function smoke(ctx: Ctx, kiln: Kiln, time: number, amount: number): void {
  for (let puff = 0; puff < 3; puff += 1) {
    // Each puff takes four seconds and starts a third of a round after the one before. Sixty
    // seconds hold exactly 15 rounds, so the smoke does not jump when the second returns to 0.
    const climb = (time / 4 + puff / 3) % 1;
    // A puff is largest at climb 0.3 and has shrunk to nothing at 0.7; the rest of its round is a
    // pause. With amount 0.35 it starts at about 0.13 and is skipped until it has grown past 0.15.
    const size = Math.sin(Math.min(1, climb * 1.25 + 0.12) * Math.PI) * amount;
    if (size < 0.15) continue;
    ctx.save();
    ctx.translate(428 + Math.sin(climb * 5 + puff) * 7, 44 - climb * 34);
    ctx.scale(size, size);
    kiln.put(ctx, `puff${puff}`, '', [-24, -22, 50, 48], (pen, light) =>
      mould(
        pen,
        light,
        { colour: '#f4f1ea', seed: puff + 50, join: 90, lift: 2, shade: 0.25 },
        ball(-6, 2, 11),
        ball(6, 0, 12),
        ball(0, -6, 10),
      ),
    );
    ctx.restore();
  }
}

export function counter(ctx: Ctx, kiln: Kiln): void {
  // Painted from the back: the body, the dark hollow of the shelf, the shadow, and then the table
  // top, which covers the upper edge of the shadow at 280.
  kiln.put(ctx, 'counter', '', [-12, 236, 504, 256], (pen, light) => {
    mould(
      pen,
      light,
      { colour: '#1f8f8a', seed: 21, rough: 0.8, prints: 0.9, lift: 5 },
      slab(10, 268, 460, 206, 24, 17),
    );
    mould(
      pen,
      light,
      { colour: '#13294a', seed: 22, rough: 0.5, prints: 0.3, lift: 0 },
      slab(23, 284, 434, 176, 18, 5),
    );
    // The table's shadow in the shelf below it.
    const shadow = pen.createLinearGradient(0, 284, 0, 318);
    shadow.addColorStop(0, 'rgba(6,6,26,.6)');
    shadow.addColorStop(1, 'rgba(6,6,26,0)');
    pen.fillStyle = shadow;
    pen.beginPath();
    pen.roundRect(24, 280, 432, 60, 12);
    pen.fill();
    mould(pen, light, { colour: '#efc48d', seed: 20, rough: 0.7, lift: 7 }, slab(3, 246, 474, 38, 15, 14));
    for (const [x, y, size] of [
      [232, 256, 9],
      [246, 260, 5],
      [300, 257, 7],
      [318, 261, 4],
      [286, 264, 4],
    ] as const)
      mould(pen, light, { colour: '#fff8ea', seed: x, lift: 0.4, prints: 0 }, egg(x, y, size * 1.6, size * 0.6, 0, 2));
    for (const y of [344, 404])
      mould(
        pen,
        light,
        { colour: '#ee4b40', seed: y, gloss: 0.55, prints: 0.2, lift: 5, shade: 0.6 },
        ball(240, y, 11),
      );
  });
}

/**
 * Shared by the numeral and its cuts, so that the cuts stay on the strokes when the size changes.
 */
const LOAF = { radius: 15.5, x: 1.08, y: 1.3 };

/** A baked numeral around (0, 0), as large as it lies in the shelf; `bites` are gone from it. */
export function loaf(ctx: Ctx, kiln: Kiln, digit: number, bites = 0): void {
  // A bitten loaf has a name of its own, so each bite replaces that one picture and the whole loaf
  // of the same digit stays ready.
  kiln.put(ctx, bites ? 'bitten' : `loaf${digit}`, `${digit} ${bites}`, [-58, -86, 118, 178], (pen, light) => {
    mould(
      pen,
      light,
      {
        colour: '#ffcf78',
        crown: '#cd742a',
        seed: digit + 30,
        join: 60,
        rough: 0.7,
        prints: 0.3,
        gloss: 0.34,
        shade: 0.6,
      },
      ...doughNumeral(digit, LOAF),
    );
    for (const [x, y] of cuts(digit, LOAF)) {
      const cut = rope(
        bend(
          [
            [x - 7, y + 5],
            [x, y + 1],
            [x + 7, y - 6],
          ],
          4,
        ),
        3.4,
        2.4,
      );
      mould(pen, light, { colour: '#ffd58c', lift: 0, prints: 0, rough: 0.3, gloss: 0.05 }, cut);
    }
    if (!bites) return;
    // Erases with round holes. This happens in the loaf's own picture, so what lies behind it on
    // the face shows through and is not erased itself. Each bite takes three circles: the first
    // the upper three, the second all six.
    pen.globalCompositeOperation = 'destination-out';
    for (const [x, y] of [
      [-30, -46],
      [2, -58],
      [30, -40],
      [-22, -10],
      [12, -18],
      [34, 0],
    ].slice(0, bites * 3)) {
      pen.beginPath();
      pen.arc(x ?? 0, y ?? 0, 25, 0, Math.PI * 2);
      pen.fill();
    }
  });
}

/** What will be the next numeral: `share` of it is laid down. */
export function rawNumeral(ctx: Ctx, kiln: Kiln, digit: number, share: number): void {
  // Eighths limit how often the numeral is formed anew: a share of 0.3 becomes 0.25. The start is
  // never shorter than 0.2, even at share 0.
  const laid = Math.round(share * 8) / 8;
  kiln.put(ctx, 'raw', `${digit} ${laid}`, [-34, -50, 70, 104], (pen, light) =>
    mould(
      pen,
      light,
      { colour: '#fff0d2', seed: digit + 60, join: 40, rough: 0.7, prints: 0.6, lift: 3 },
      ...doughNumeral(digit, { radius: 9.5, x: 0.68, y: 0.72 }, Math.max(0.2, laid)),
    ),
  );
}

/** A lump of dough on the table, pressed flat or drawn out by `press` from -1 to 1. */
export function dough(ctx: Ctx, kiln: Kiln, press: number): void {
  // Seven poses from -3 to 3, each with its own name, so kneading back and forth finds them again.
  const step = Math.round(press * 3);
  kiln.put(ctx, `dough${step}`, '', [-50, -62, 100, 72], (pen, light) => {
    const wide = 30 + step * 3.4;
    // The lump gets lower as it gets wider: 40.2 by 15 at step 3, 19.8 by 33 at step -3. The large
    // egg sits at -tall + 2, which keeps its underside at 2 on the table in every pose.
    const tall = 24 - step * 3;
    mould(
      pen,
      light,
      { colour: '#fff0d2', seed: 70 + step, join: 200, rough: 0.9, prints: 0.9, lift: 3 },
      egg(0, -tall + 2, wide, tall, 0, 22),
      egg(step * 4, -tall * 1.3, wide * 0.6, tall * 0.8, 0.2, 18),
    );
  });
}

export function mug(ctx: Ctx, kiln: Kiln): void {
  kiln.put(ctx, 'mug', '', [-26, -26, 52, 48], (pen, light) => {
    // The handle comes first, since its ends at -10 have to disappear behind the cup, which begins
    // at -13.
    mould(
      pen,
      light,
      { colour: '#3f6fd8', seed: 80, lift: 2 },
      rope(
        bend(
          [
            [-10, -9],
            [-20, -7],
            [-20, 4],
            [-10, 6],
          ],
          8,
        ),
        3.6,
      ),
    );
    mould(pen, light, { colour: '#4f82ee', seed: 81, lift: 3 }, slab(-13, -16, 27, 31, 7, 9));
    mould(pen, light, { colour: '#3a1d14', seed: 82, lift: 0, prints: 0 }, egg(0.5, -13, 10, 3.6, 0, 2));
  });
}

/** A hermit crab who found a croissant to live in. `step` moves its legs. */
export function crab(ctx: Ctx, kiln: Kiln, step: number): void {
  kiln.put(ctx, `crab${step}`, '', [-34, -38, 68, 46], (pen, light) => {
    const red = { colour: '#f0582f', lift: 2, prints: 0.2 };
    for (const [index, x] of [-17, -8, 2].entries()) {
      // Neighbouring legs swing opposite ways: the first foot is at -25 for step 0 and at -19 for
      // step 1.
      const foot = x - 5 + ((index + step) % 2 ? 3 : -3);
      mould(
        pen,
        light,
        { ...red, seed: index },
        rope(
          [
            [x, -8],
            [x - 4, -5],
            [foot, 0],
          ],
          2.6,
          1.6,
        ),
      );
    }
    mould(pen, light, { ...red, seed: 7, join: 30 }, egg(-16, -9, 9, 6.5), ball(-25, -6 - step * 2, 4.6));
    for (const x of [-21, -14]) {
      mould(
        pen,
        light,
        { ...red, lift: 0 },
        rope(
          [
            [x, -12],
            [x - 1, -20],
          ],
          1.4,
        ),
      );
      mould(pen, light, { colour: '#1d1420', lift: 0, prints: 0, gloss: 0.6 }, ball(x - 1, -21, 2.6));
    }
    // The croissant grows from its tip: each piece is larger and sits higher than the last and
    // overlaps it.
    for (const [index, x] of [20, 13, 5, -4].entries())
      mould(
        pen,
        light,
        { colour: '#ffcf7d', crown: '#c96f28', seed: index + 90, lift: 2, prints: 0.3, gloss: 0.3 },
        egg(x, -10 - index * 2.6, 7 + index * 1.2, 7 + index * 2.6, 0.35 - index * 0.2),
      );
  });
}
