/*
 * Describes a blossoming tree with lanterns under a glass bell, standing on a wooden base. Ground,
 * crown and tree make up the standing picture, the lanterns go over it, and `live` adds the
 * falling petals. The crown and its flowers share one list of twigs, so moving a twig moves all
 * that grows on it. Scattered details draw their numbers from seeded generators, where the order
 * of the `next()` calls decides which detail gets which number.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { glow } from '../kit/fairyLights';
import { heavens, stars } from '../kit/heavens';
import { dot, fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { springBird } from './springBird';
import type { Ctx, Vessel } from './vessel';

const bell = shape('M92 352V196C92 92 150 40 240 40C330 40 388 92 388 196V352Z');

const lanterns = [
  [160, 228, '#ff7d5c'],
  [246, 246, '#ffc14d'],
  [316, 226, '#ff7d5c'],
] as const;

/** Where the branches end, and blossom sits in clusters. */
const twigs = [
  [148, 178, 25],
  [166, 138, 27],
  [204, 112, 29],
  [196, 160, 22],
  [246, 96, 31],
  [250, 142, 20],
  [292, 116, 28],
  [324, 148, 26],
  [336, 188, 22],
  [296, 176, 20],
  [130, 208, 16],
  [350, 218, 14],
] as const;

function drawTree(ctx: Ctx): void {
  const bark = '#7a4a3a';
  fill(ctx, shape('M218 322C228 300 228 268 226 232H250C248 264 250 300 264 322Z'), bark);
  for (const [path, width] of [
    ['M236 246C228 208 196 198 166 176M240 250C250 206 286 196 318 172', 13],
    ['M238 240C234 200 240 170 246 130M196 196C186 170 190 150 200 124M288 194C296 170 296 150 292 128', 9],
    [
      'M180 186C164 184 146 192 132 208M176 182C166 168 160 156 164 142M306 180C322 186 338 196 350 216M318 172L334 154',
      5,
    ],
  ] as const)
    line(ctx, shape(path), bark, width);
}

/** One layer of the crown: each twig carries a heap of small round clusters. */
function drawCrown(ctx: Ctx, seed: number, colour: string, share: number): void {
  // Six lumps at steps of 1.05 radians go once around the twig. For a twig of size 25 they sit
  // 12.5 to 21.25 away from it, and with a share of 1 their radius is 10 to 14.
  const next = chance(seed);
  for (const [x, y, size] of twigs) {
    const heap = Array.from({ length: 6 }, (_, lump) => {
      const angle = lump * 1.05 + next();
      const away = size * (0.5 + next() * 0.35);
      return disc(x + Math.cos(angle) * away, y + Math.sin(angle) * away * 0.8, size * share * (0.4 + next() * 0.16));
    });
    puffy(ctx, together(...heap), colour, 5, 0.16);
  }
}

function drawFlowers(ctx: Ctx): void {
  const next = chance(29);
  for (const [x, y, size] of twigs) {
    // Bigger twigs carry more: size 31 gives eight flowers, size 14 gives four.
    for (let flower = 0; flower < size / 4; flower += 1) {
      // The square root spreads the flowers evenly over the round area; without it they would
      // crowd at the middle.
      const [angle, away] = [next() * 6.28, size * Math.sqrt(next()) * 0.95];
      const petals = Array.from({ length: 5 }, (_, petal) =>
        disc(Math.cos(petal * 1.257) * 4.4, Math.sin(petal * 1.257) * 4.4, 3.7),
      );
      const colour = next() > 0.45 ? '#ffe3ec' : '#ffffff';
      const paint = () => {
        fill(ctx, together(...petals), colour);
        fill(ctx, disc(0, 0, 2.1), '#e2577f');
      };
      at(ctx, x + Math.cos(angle) * away, y + Math.sin(angle) * away * 0.85, paint, angle, 0.8 + next() * 0.5);
    }
  }
}

export const blossom: Vessel = {
  glass: bell,
  shine: 'M116 300V200C116 150 132 112 158 90M116 330V322',
  time: { y: 450, size: 108, colour: '#6b2f20', carved: true },
  back: (ctx) => puffy(ctx, disc(240, 26, 17), '#b5824f', 7),
  sky(ctx, light) {
    fill(
      ctx,
      bell,
      heavens(ctx, light, [40, 340], ['#a9dcf3', '#d9ecf6', '#fff0ea'], ['#191c52', '#40397f', '#8a5f9c']),
    );
    stars(ctx, light.dark, 8, [100, 50, 280, 200]);
  },
  // The order gives the crown its depth: a darker, fuller layer lies behind the branches, a paler
  // one at 0.8 of its lump size in front, and the flowers on top.
  things(ctx) {
    puffy(ctx, shape('M80 318C150 296 320 296 400 318V380H80Z'), '#9fc96b', 9);
    drawCrown(ctx, 5, '#ec8db0', 1);
    drawTree(ctx);
    drawCrown(ctx, 17, '#f9b3cb', 0.8);
    drawFlowers(ctx);
  },
  lamps(ctx, dark) {
    // The lanterns shine up into the blossom.
    if (dark > 0) glow(ctx, 238, 184, 130, '#ff9dbb', dark * 0.62);
    for (const [x, y, colour] of lanterns) {
      line(ctx, shape(`M${x} ${y - 40}V${y - 14}`), '#6b3a3a', 1.6);
      if (dark > 0) glow(ctx, x, y, 74, colour, dark * 0.6);
      fill(ctx, disc(x, y, 12, 14), colour);
      if (dark > 0) fill(ctx, disc(x, y, 8, 10), `rgba(255,244,190,${(dark * 0.85).toFixed(2)})`);
      fill(ctx, box(x - 6, y - 16, 12, 4, 1), '#6b3a3a');
      fill(ctx, box(x - 6, y + 12, 12, 4, 1), '#6b3a3a');
    }
  },
  live({ ctx }, now, beat) {
    // Starting again from the same seed on every frame gives each petal its own lasting place and
    // phase. Each petal takes four numbers, so one more call in the loop would reshuffle those
    // after it.
    const next = chance(23);
    // The gust builds up from just before the change, is full between beats 0.6 and 1, and has
    // died down by 3. It widens the sway of the petals from 14 to 54 units.
    const gust = between(beat, -0.2, 0.6) * (1 - between(beat, 1, 3));
    for (let index = 0; index < 18; index += 1) {
      // A petal starts at 140, amid the crown, and ends at 330, just above the base, before it
      // begins again at the top.
      const fall = cycle(now, 4, next());
      const x = 110 + next() * 250 + swing(now, 2, next()) * (14 + gust * 40);
      at(ctx, x, 140 + fall * 190, () => dot(ctx, 0, 0, '#f58fb2', 6, 3.4), fall * 8 + next() * 3);
    }
  },
  front(ctx) {
    puffy(ctx, shape('M78 350H402L414 442C416 454 408 460 398 460H82C72 460 64 454 66 442Z'), '#ecc48c', 11);
    puffy(ctx, box(58, 334, 364, 22, 11), '#d9a86c', 7);
  },
  outside: springBird,
  // It pecks the numeral into the wood.
  change(ctx, beat, { old, fresh, write }) {
    // The cut runs down from -60 to 60, with the new digit above it and the old one below. Halfway
    // the edge is at 0, so the upper half is new and the lower half still old.
    const cut = between(beat, 0, 1);
    for (const [digit, from, to] of [
      [fresh, -60, cut * 120 - 60],
      [old, cut * 120 - 60, 60],
    ] as const) {
      // At either end of the cut one of the two strips has no height, and that digit is left out.
      if (from >= to) continue;
      ctx.save();
      ctx.clip(box(-36, from, 72, to - from));
      write(digit);
      ctx.restore();
    }
    // Chips fly while it is being cut.
    const next = chance(31);
    for (let chip = 0; chip < 14; chip += 1) {
      // Chips come loose at different times within the first 0.9 of the beat, and each flies for
      // 0.7.
      const flight = beat - next() * 0.9;
      if (flight <= 0 || flight > 0.7) continue;
      const x = 22 - flight * (30 + next() * 110);
      // A chip starts at the height of the cut, between -40 and 40, is thrown upwards, and is
      // pulled down by the squared term. With the weakest throw, at flight 0.5, that is 20 up and
      // 65 down.
      const y = cut * 80 - 40 - flight * (40 + next() * 70) + flight * flight * 260;
      at(ctx, x, y, () => fill(ctx, box(-4, -1.6, 8, 3.2, 1), '#8a4f2c'), flight * 9 + chip);
    }
  },
};
