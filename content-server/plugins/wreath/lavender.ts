/*
 * Paints a lavender wreath tied with a bow, in which a bee sleeps on a large blossom. The blossom
 * is the hour hand and the bee is the creature of the hour; both take their distance from `SEAT`,
 * and without `handsOver` the bee lies on top. `live` works out the same spot again from the
 * hour's angle to let small rings rise there. The bow is in `front`, so it covers the minutes at
 * the foot of the wreath.
 */
import { darker, lighter } from '../kit/colour';
import { fill, line, puffy, rod } from '../kit/materials';
import { at, box, disc, moved, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { dream } from './dream';
import { butterfly } from './insects';
import { CENTRE, type Ctx, type Ring, round } from './ring';

function bow(ctx: Ctx, y: number, colour: string, size = 1): void {
  at(
    ctx,
    CENTRE,
    y,
    () => {
      // Ribbon ends first, then the loops, then the knot, which hides where they meet.
      puffy(ctx, shape('M-8 6L-40 58L-22 54L-12 68L4 12ZM8 6L40 58L22 54L12 68L-4 12Z'), darker(colour, 0.12), 6);
      puffy(
        ctx,
        shape('M0 0C-22 -34 -72 -34 -74 -4C-74 28 -26 26 0 0ZM0 0C22 -34 72 -34 74 -4C74 28 26 26 0 0Z'),
        colour,
        11,
      );
      puffy(ctx, box(-14, -14, 28, 30, 10), lighter(colour, 0.1), 7);
    },
    0,
    size,
  );
}

/** Asleep, wings folded. */
function bee(ctx: Ctx): void {
  const wings = together(disc(-16, -24, 13, 22, -0.5), disc(6, -28, 13, 22, 0.3));
  fill(ctx, wings, 'rgba(240,248,255,.95)');
  line(ctx, wings, '#b9c9e6', 2);
  const body = disc(-6, 4, 36, 25);
  puffy(ctx, body, '#ffc928', 12, 0.4);
  // The stripes are longer than the body is high, and the clip cuts them to it. It must be undone
  // before the feelers and the face, which reach outside the body.
  ctx.save();
  ctx.clip(body);
  line(ctx, shape('M-28 -26Q-20 4 -28 34M-10 -26Q-2 4 -10 34'), '#3b2412', 9);
  ctx.restore();
  line(ctx, shape('M18 -16Q16 -30 24 -34M30 -16Q36 -28 43 -27'), '#3b2412', 3);
  const face = disc(24, 4, 23, 22);
  line(ctx, face, '#3b2412', 3);
  fill(ctx, face, '#ffe38a');
  line(ctx, shape('M8 2Q14 9 20 2M28 2Q34 9 40 2'), '#3b2412', 4);
  fill(ctx, together(disc(10, 12, 5, 3.4), disc(38, 12, 5, 3.4)), 'rgba(255,110,110,.6)');
  fill(ctx, disc(24, 14, 3.4, 4), '#3b2412');
}

/**
 * How far the blossom lies from the middle. The bed, the bee's seat and the dream rings share it,
 * so that they move together.
 */
const SEAT = 76;

/** One large blossom is bed enough. */
function bed(ctx: Ctx): void {
  rod(ctx, shape('M0 16C5 -6 -4 -26 0 -48'), '#7fa055', 8, { shine: 0.3 });
  for (const side of [-1, 1])
    puffy(
      ctx,
      shape(`M0 -4C${side * 12} -22 ${side * 26} -24 ${side * 34} -20C${side * 28} -8 ${side * 12} 2 0 -4Z`),
      '#95b567',
      4,
      0.25,
    );
  // The petals reach 47 from here, down to 29 above the middle, and so cover the top of the stem,
  // which ends at 48.
  at(ctx, 0, -SEAT, () => {
    for (let petal = 0; petal < 9; petal += 1)
      at(ctx, 0, 0, () => puffy(ctx, disc(0, -31, 12.5, 16), petal % 2 ? '#a98be8' : '#bca2f2', 6, 0.3), petal * 0.698);
    puffy(ctx, disc(0, 0, 25), '#ffe9a8', 8, 0.2);
  });
}

/** The latest minute is the only one awake: gold stands out from all that violet. */
function golden(ctx: Ctx): void {
  // The six petals are joined into one path for a single dark outline beneath them. The loop below
  // must use the same disc and the same turn of 1.0472, a sixth of a circle, or the outline no
  // longer fits.
  const petals = together(
    ...Array.from({ length: 6 }, (_, petal) => moved(disc(0, -17, 10, 14), 0, 0, petal * 1.0472)),
  );
  line(ctx, petals, '#4a2f8f', 6);
  for (let petal = 0; petal < 6; petal += 1)
    at(ctx, 0, 0, () => puffy(ctx, disc(0, -17, 10, 14), '#ffc61f', 5, 0), petal * 1.0472);
  fill(ctx, disc(0, 0, 9), '#fff3c4');
}

function sprig(ctx: Ctx, buds: number, size: number, colours: readonly string[]): void {
  line(ctx, shape('M-3 34C-2 10 0 0 0 -8'), '#86a05e', 3.4);
  for (let bud = 0; bud < buds; bud += 1) {
    // Whorls narrow towards the top: with six buds at size 1 the half width falls from 10.5 to
    // about 4.7, while `y` climbs from 8 to -33.
    const wide = (10.5 - bud * (7 / buds)) * size;
    const y = 8 - bud * 8.2 * size;
    // Colours repeat when there are more buds than colours; the fallback serves an empty list.
    const colour = colours[bud % colours.length] ?? '#8e77c9';
    // Small flowers that look up, in whorls, and one alone at the top.
    const sides = [-1, 1].map((side) => disc(side * wide * 0.62, y, wide * 0.6, 3.6 * size, side * -0.75));
    puffy(
      ctx,
      bud === buds - 1 ? disc(0, y, wide * 0.8, 7 * size) : together(...sides, disc(0, y - 2, wide * 0.42, 5.4 * size)),
      colour,
      3,
      0.22,
    );
  }
}

export const lavender: Ring = {
  bead: '#8e77c9',
  places: [166, 7],
  paint(ctx) {
    round(ctx, 60, 152, () => line(ctx, shape('M-10 22C-6 4 -2 -8 0 -22'), '#95ae6c', 3.4));
    // Three bands, at 138, 144 and 150, tie the stalks together and so have to be drawn over them.
    for (let turn = 0; turn < 3; turn += 1) line(ctx, disc(CENTRE, CENTRE, 138 + turn * 6), '#d9c08a', 4);
  },
  // 382 is 142 below the middle, right on the bands.
  front: (ctx) => bow(ctx, 382, '#f7e6c4', 0.56),
  before: (ctx, kind) => sprig(ctx, 5 + (kind % 2), 0.92, ['#cfc4ea', '#dcd4f2', '#c3b6e4']),
  after: (ctx, kind) => sprig(ctx, 6, 1.08 + kind * 0.04, ['#5b3fae', '#7050c4', '#6546b8']),
  last: golden,
  hour: (ctx) => at(ctx, 0, 7, () => bee(ctx), 0, 0.74),
  seat: [SEAT, 0, 1],
  hand: bed,
  surprise: dream,
  guide: (ctx, beat) => butterfly(ctx, '#ff8fb6', 0.35 + beat * 0.65),
  live(ctx, now) {
    // It dreams in small rings.
    const [x, y] = [CENTRE + Math.sin(now.hourHand) * SEAT, CENTRE - Math.cos(now.hourHand) * SEAT];
    // Each ring is further out, higher and larger than the one before: the radii are 2.4, 4 and
    // 5.6. The shift of `ring / 6` keeps them from fading in step.
    for (let ring = 0; ring < 3; ring += 1)
      line(
        ctx,
        disc(x + 32 + ring * 4, y - 32 - ring * 9, 2.4 + ring * 1.6),
        `rgba(142,119,201,${0.35 + 0.3 * swing(now, 4, -ring / 6)})`,
        2,
      );
  },
};
