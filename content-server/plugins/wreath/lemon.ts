/*
 * Paints a lemon ring around a glass of lemonade whose straw is the hour hand. The glass sits
 * exactly in the middle and is seen from above, so the straw can turn about 0, 0 to any hour, and
 * `handsOver` keeps it above the glass. Fruit stands for minutes to come, a leaf with a blossom
 * for those that have changed, and a slice for the latest.
 */
import { fill, line, paper, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { bath } from './bath';
import { ladybird } from './insects';
import { blossom, type Ctx, edged, foliage, oval, type Ring } from './ring';

function slice(ctx: Ctx, size: number): void {
  puffy(ctx, disc(0, 0, size), '#f7c91f', 5, 0.3);
  fill(ctx, disc(0, 0, size * 0.86), '#fff9dc');
  // The segment is drawn for a radius of 1 and scaled by `size`. Its tip at 0.78 stays inside the
  // pale disc at 0.86; at size 31 that is about 24 against 27.
  for (let part = 0; part < 8; part += 1) {
    at(
      ctx,
      0,
      0,
      () => fill(ctx, shape('M0 -0.1C-.3 -.4 -.3 -.74 0 -.78C.3 -.74 .3 -.4 0 -.1Z'), '#ffdb45'),
      (part * Math.PI) / 4,
      size,
    );
  }
}

/** Lemonade, as suggested; from above, so that its straw can lean anywhere. */
function glass(ctx: Ctx): void {
  puffy(ctx, disc(0, 0, 48), '#d9eef5', 7, 0.4);
  line(ctx, disc(0, 0, 48), '#7fa9b8', 2.4);
  fill(ctx, disc(0, 0, 41), '#e8a90c');
  // Smaller by 1.5 and lower by 1.5, so it meets the darker disc at the bottom and leaves a shadow
  // 3 wide at the top.
  fill(ctx, disc(0, 1.5, 39.5), '#ffd92e');
  for (const [x, y, turn] of [
    [-19, -14, 0.4],
    [18, -16, -0.3],
    [3, 22, 0.9],
  ] as const)
    at(ctx, x, y, () => puffy(ctx, box(-9, -9, 18, 18, 4), '#fffbe2', 5, 0.2), turn);
  line(ctx, shape('M-43 -13A45 45 0 0 1 -13 -43'), '#ffffff', 4);
}

/** The longest straw that they had. */
function straw(ctx: Ctx): void {
  const tube = box(-8, -118, 16, 124, 4);
  edged(ctx, tube, '#7a1a1a');
  fill(ctx, tube, '#ffffff');
  // The slanting stripes run past both sides of the tube, and the clip trims them. They start at 8
  // and go up by 18 to -118, which covers its whole length.
  ctx.save();
  ctx.clip(tube);
  for (let stripe = 0; stripe < 8; stripe += 1)
    line(ctx, shape(`M-12 ${stripe * -18 + 8}l24 -12`), '#e2402f', 8, 'butt');
  // Ends the clip, so that the opening and whatever is drawn next are not cut to the tube.
  ctx.restore();
  fill(ctx, disc(0, -114, 5, 2.6), '#7a1a1a');
}

function lemonFruit(ctx: Ctx, size: number): void {
  at(
    ctx,
    0,
    0,
    () => {
      puffy(
        ctx,
        shape('M-34 0C-30 -8 -26 -22 0 -23C26 -22 30 -8 36 0C30 8 26 22 0 23C-26 22 -30 8 -34 0Z'),
        '#fbd02a',
        10,
        0.35,
      );
      fill(ctx, disc(-8, -10, 9, 4, -0.3), 'rgba(255,255,255,.5)');
    },
    1.2,
    size,
  );
}

export const lemon: Ring = {
  bead: '#2f9a55',
  places: [168, 17],
  paint: (ctx) =>
    foliage(
      ctx,
      8,
      [
        [40, 22, '#2f7a45', 1],
        [34, 22, '#4a9d55', 0.94],
      ],
      oval,
    ),
  before: (ctx, kind) => lemonFruit(ctx, 0.56 + kind * 0.05),
  after(ctx, kind) {
    // The leaf goes under the blossom and turns by a whole radian with each kind: -0.9, 0.1 and
    // 1.1.
    at(ctx, 2, 6, () => paper(ctx, oval, '#6dbb5e', 3), -0.9 + kind, 0.5);
    blossom(ctx, 0.84, '#ffffff');
  },
  last: (ctx) => slice(ctx, 31),
  hour: glass,
  seat: [0, 0, 1],
  hand: straw,
  handsOver: true,
  surprise: bath,
  guide: ladybird,
};
