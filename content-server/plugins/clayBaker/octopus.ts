/*
 * Paints the baker's head, face, hat and arms out of clay. Each part goes to the kiln with a name,
 * a variant, a box and a painter that calls `mould`. Whatever changes a part's look belongs in its
 * name or variant, while mere movement is done on the context outside the painter, so one picture
 * serves many positions. Later parts cover earlier ones, which fixes the order.
 */
import { ball, bend, egg, type Form, type Point, rope, slab } from './forms';
import type { Kiln } from './kiln';
import { type Light, mould } from './mould';

type Ctx = CanvasRenderingContext2D;

const SKIN = '#ef6f62';
const PALE = '#ffc9ab';
const DEEP = '#c9453f';
const INK = '#1d1420';
/**
 * Radius of an arm at its root; the suckers are placed and sized by it too.
 */
const THICK = 14;

export interface Face {
  /** Where the eyes look, -1 to 1 each way. */
  readonly look: Point;
  /**
   * `open` paints no lid, `half` lays one over the eye, and `shut` replaces eye and pupil
   * altogether.
   */
  readonly lids: 'open' | 'half' | 'shut';
  readonly mouth: 'smile' | 'o' | 'wide' | 'chew';
  /** Something is in there. */
  readonly full: boolean;
}

/** Head and hat stand on the point (0, 0), between the arms. */
export function head(ctx: Ctx, kiln: Kiln, face: Face, hatLag: number): void {
  kiln.put(ctx, face.full ? 'fullHead' : 'head', '', [-104, -190, 208, 206], (pen, light) => {
    // Moulded together with the head, so full cheeks flow into it instead of sitting on top.
    const cheeks = face.full ? [egg(-52, -46, 36, 31), egg(52, -46, 36, 31)] : [];
    mould(
      pen,
      light,
      { colour: SKIN, seed: 3, join: 900, prints: 0.75, rough: 0.55, lift: 6 },
      egg(0, -104, 84, 78, 0, 66),
      egg(0, -34, 66, 46, 0, 50),
      ...cheeks,
    );
    // The seed comes from x, so spots differ in surface: -62 gives 28, 58 gives 148.
    for (const [x, y, size] of [
      [-62, -128, 9],
      [-68, -104, 5.5],
      [58, -134, 7],
      [70, -112, 10],
      [62, -90, 5],
    ] as const)
      mould(
        pen,
        light,
        { colour: PALE, seed: x + 90, lift: 0.6, prints: 0.2 },
        egg(x, y, size, size * 0.86, x / 60, 3),
      );
    // With lift 0 no shadow is thrown, so the blush seems to lie in the skin.
    for (const x of [-54, 54])
      mould(pen, light, { colour: '#ff9d8c', seed: 9, lift: 0, prints: 0.5, gloss: 0.1 }, egg(x, -44, 15, 10, 0, 5));
  });
  eyes(ctx, kiln, face);
  mouth(ctx, kiln, face.mouth);
  ctx.save();
  // A lag of 10 puts the hat 10 units lower and turns it by 0.22 instead of 0.1. The hat's picture
  // stays the same.
  ctx.translate(6, -158 + hatLag);
  ctx.rotate(0.1 + hatLag * 0.012);
  kiln.put(ctx, 'hat', '', [-70, -82, 148, 116], hat);
  ctx.restore();
}

function hat(pen: Ctx, light: Light): void {
  mould(
    pen,
    light,
    { colour: '#f7f0e4', seed: 11, join: 420, rough: 0.8, prints: 0.7 },
    egg(-32, -30, 28, 25),
    egg(2, -44, 33, 27),
    egg(35, -30, 28, 25),
    slab(-38, -34, 76, 40, 12, 14),
  );
  // A second call, not joined to the puffs: the band keeps its edge and throws a shadow on them.
  mould(pen, light, { colour: '#fffaf0', seed: 12, lift: 3 }, slab(-46, -9, 92, 25, 11, 12));
}

function eyes(ctx: Ctx, kiln: Kiln, { look, lids }: Face): void {
  for (const side of [-1, 1]) {
    const x = side * 29;
    const y = -88;
    if (lids !== 'shut')
      kiln.put(ctx, `eye${side}`, '', [x - 26, y - 26, 52, 56], (pen, light) =>
        mould(pen, light, { colour: '#fffdf6', gloss: 0.5, prints: 0, rough: 0.12, lift: 2.5 }, egg(x, y, 20, 22)),
      );
    if (lids !== 'shut') {
      ctx.save();
      // A look of -1 moves the pupil 8 units left or up; its glint is in the same picture and goes
      // along.
      ctx.translate(look[0] * 8, look[1] * 8);
      kiln.put(ctx, `pupil${side}`, '', [x - 14, y - 14, 28, 28], (pen, light) => {
        mould(pen, light, { colour: INK, gloss: 0.5, prints: 0, rough: 0, lift: 0 }, egg(x, y, 10.5, 11.5, 0, 6));
        mould(pen, light, { colour: '#ffffff', gloss: 0.6, prints: 0, rough: 0, lift: 0 }, ball(x - 3.6, y - 4.4, 3.2));
      });
      ctx.restore();
    }
    if (lids === 'open') continue;
    // Half and shut lids share a name, so the variant has to tell them apart.
    kiln.put(ctx, `lid${side}`, lids, [x - 28, y - 28, 56, 60], (pen, light) => {
      const shut = lids === 'shut';
      mould(
        pen,
        light,
        { colour: SKIN, seed: 5, lift: 2.5, prints: 0.4, rough: 0.3 },
        shut ? egg(x, y, 21, 22) : egg(x, y - 11, 22, 13),
      );
      if (shut)
        mould(
          pen,
          light,
          { colour: DEEP, lift: 0, prints: 0 },
          rope(
            bend(
              [
                [x - 16, y + 4],
                [x, y + 11],
                [x + 16, y + 4],
              ],
              8,
            ),
            2.4,
          ),
        );
    });
  }
}

function mouth(ctx: Ctx, kiln: Kiln, kind: Face['mouth']): void {
  kiln.put(ctx, 'mouth', kind, [-30, -62, 60, 52], (pen, light) => {
    // No lift and hardly any gloss, so it reads as an opening and not as something laid on.
    const dark = { colour: '#5c1a24', lift: 0, prints: 0, rough: 0.1, gloss: 0.05 };
    if (kind === 'smile')
      mould(
        pen,
        light,
        dark,
        rope(
          bend(
            [
              [-17, -47],
              [-9, -40],
              [0, -38],
              [9, -40],
              [17, -47],
            ],
            10,
          ),
          3,
        ),
      );
    else if (kind === 'chew')
      mould(
        pen,
        light,
        dark,
        rope(
          bend(
            [
              [-11, -40],
              [-3, -43],
              [5, -38],
              [12, -42],
            ],
            10,
          ),
          3,
        ),
      );
    else {
      // The lip is 5 larger both ways and is painted first, so a ring of it remains: 14 by 13.1
      // around 9 by 8.1 for `o`.
      const size = kind === 'o' ? 9 : 19;
      mould(pen, light, { colour: DEEP, lift: 1, prints: 0 }, egg(0, -38, size + 5, size * 0.9 + 5, 0, 6));
      mould(pen, light, dark, egg(0, -38, size, size * 0.9, 0, 3));
      if (kind === 'wide') mould(pen, light, { colour: '#f58a86', lift: 0, prints: 0 }, egg(0, -29, 12, 7, 0, 4));
    }
  });
}

/** An arm through the given points: thick where it grows, thin at its tip, with suckers along one side. */
export function drawArm(ctx: Ctx, kiln: Kiln, points: readonly Point[], side: 1 | -1): void {
  // Whole units, so that a movement that comes back finds its pictures.
  const held = points.map(([x, y]) => [Math.round(x), Math.round(y)] as const);
  // Bends the rounded points, since the name below is made of those and must match the picture.
  const line = bend(held, 14);
  const xs = line.map(([x]) => x);
  const ys = line.map(([, y]) => y);
  // The line is just the arm's middle; the margins make room for its thickness and its shadow.
  const [left, top] = [Math.min(...xs) - 24, Math.min(...ys) - 24];
  const bounds = [left, top, Math.max(...xs) + 28 - left, Math.max(...ys) + 32 - top] as const;
  const paint = (pen: Ctx, light: Light) => {
    mould(
      pen,
      light,
      { colour: SKIN, seed: (held[1]?.[0] ?? 0) % 9, prints: 0.5, lift: 6 },
      rope(line, THICK, THICK * 0.42),
    );
    const suckers: Form[] = [];
    // Leaves root and tip bare. A line too short for suckers gives none, and `mould` then returns
    // without painting.
    for (let index = 3; index < line.length - 1; index += 1) {
      const [x, y] = line[index] ?? [0, 0];
      const [bx, by] = line[index - 1] ?? [x, y];
      // Two equal points have no direction; 1 avoids dividing by zero and leaves the sucker on the
      // middle line.
      const long = Math.hypot(x - bx, y - by) || 1;
      // Follows the rope's taper from 14 towards 14 * 0.42: at index 10 of 20 it is 9.94.
      const width = THICK * (1 - (0.58 * index) / line.length);
      // For an arm running right, side 1 puts the suckers below, as y points down.
      const out = width * 0.62 * side;
      suckers.push(ball(x - ((y - by) / long) * out, y + ((x - bx) / long) * out, width * 0.34));
    }
    // Without `join`, suckers that come close don't melt together.
    mould(pen, light, { colour: PALE, lift: 0, prints: 0, rough: 0.1 }, ...suckers);
  };
  // An arm is new at almost every move, and nobody counts its pixels.
  kiln.put(ctx, `arm ${held}`, '', bounds, paint, 1);
}
