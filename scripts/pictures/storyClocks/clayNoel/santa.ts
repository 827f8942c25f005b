/*
 * Models the pieces of the clay Santa and his sweets. Each is kneaded once through `cast`, which
 * keeps the picture under its name, and whatever moves is applied around that picture by shifting,
 * turning or scaling. Anything that changes a piece's own look must therefore be part of its name,
 * and the piece must fit its bounds or be cut off. Within a function the later pieces lie on top.
 */
import { ball, egg, type Form } from '../../../../content-server/plugins/clayBaker/forms';
import type { Clay } from '../../../../content-server/plugins/clayBaker/mould';
import { doughNumeral } from '../../../../content-server/plugins/clayBaker/numerals';
import { at } from '../../../../content-server/plugins/kit/shapes';
import { cast, knead, roll } from '../clay/cast';

type Ctx = CanvasRenderingContext2D;

/**
 * In these clays `join` also makes `knead` widen the measured edges; `DARK` has none and is
 * measured as it is.
 */
const WOOL: Clay = { colour: '#fffaf0', rough: 0.7, prints: 0.5, gloss: 0.04, join: 500, lift: 5, shade: 0.35 };
const RED: Clay = { colour: '#e02632', rough: 0.6, prints: 0.7, gloss: 0.16, join: 400, lift: 4 };
const SKIN: Clay = { colour: '#ffc29c', rough: 0.35, prints: 0.5, gloss: 0.14, join: 300, lift: 3 };
const DARK: Clay = { colour: '#1d1420', rough: 0, prints: 0, gloss: 0.7, lift: 0 };

const SIZE = { radius: 13, x: 1.13, y: 1.28 };

/**
 * Centre of the row of numerals, on the beard; the clock places its sweets from here.
 */
export const MIDDLE = [240, 352] as const;

/** Curls all around, so that it looks like a beard and not like a cloud. */
export function drawBeard(ctx: Ctx): void {
  cast(ctx, 'noel beard', [0, 170, 480, 310], (pen) => {
    const curls: Form[] = [];
    for (let curl = 0; curl < 17; curl += 1) {
      // Goes from -0.35 to pi + 0.35, a little more than the lower half. Of the 17 curls number 8
      // hangs straight down at y 434.
      const angle = -0.35 + (curl / 16) * (Math.PI + 0.7);
      curls.push(ball(240 + Math.cos(angle) * 188, 330 + Math.sin(angle) * 104, curl % 2 ? 31 : 27));
    }
    knead(pen, { ...WOOL, seed: 4 }, egg(240, 335, 196, 112, 0, 70), ...curls);
  });
}

export function drawFace(ctx: Ctx, look: readonly [x: number, y: number], eyes: 'open' | 'shut', puff: number): void {
  cast(ctx, 'noel face', [110, 70, 260, 190], (pen) => {
    knead(pen, SKIN, egg(240, 165, 100, 76, 0, 60));
    // The cheeks are kneaded apart from the face, so they keep their own colour and do not flow
    // into it.
    for (const x of [168, 312]) knead(pen, { ...SKIN, colour: '#ff8f86', lift: 0 }, egg(x, 192, 22, 17, 0, 6));
  });
  for (const side of [-1, 1]) {
    const x = 240 + side * 42;
    // The gaze moves the finished eye by up to 7 units for a look of 1, so one picture serves for
    // every direction and both sides.
    if (eyes === 'open')
      at(ctx, x + look[0] * 7, 163 + look[1] * 7, () =>
        cast(ctx, 'noel eye', [-16, -18, 32, 36], (pen) => {
          knead(pen, DARK, egg(0, 0, 11.5, 14, 0, 9));
          knead(pen, { ...DARK, colour: '#ffffff' }, ball(-3.5, -5, 3.8));
        }),
      );
    else
      at(ctx, x, 164, () =>
        cast(ctx, 'noel wink', [-22, -14, 44, 28], (pen) =>
          knead(pen, DARK, roll(4.2, 4.2, [-13, 5], [0, -6], [13, 5])),
        ),
      );
    // A look down of 1 lifts the brows by 5, and shut eyes lift them by 3.
    at(ctx, x + side * 5, 137 - look[1] * 5 - (eyes === 'shut' ? 3 : 0), () =>
      cast(ctx, 'noel brow', [-36, -22, 72, 46], (pen) =>
        knead(pen, { ...WOOL, lift: 2 }, roll(7.5, 7.5, [-18, 3], [0, -4], [18, 3])),
      ),
    );
  }
  for (const side of [-1, 1])
    at(ctx, 240, 222, () => {
      // The negative side mirrors the same half. The turn comes after the mirroring, so both
      // halves swing symmetrically when the cheeks puff.
      ctx.scale(side * (1 + puff * 0.06), 1 + puff * 0.12);
      ctx.rotate(0.08 * puff);
      cast(ctx, 'noel moustache', [-30, -50, 170, 110], (pen) =>
        knead(pen, { ...WOOL, seed: 8, lift: 4, join: 70 }, egg(34, 2, 38, 22, 0.2), egg(74, 8, 22, 13, -0.45)),
      );
    });
  // Comes after the moustache so that it covers the place where the halves meet.
  cast(ctx, 'noel nose', [202, 162, 76, 68], (pen) =>
    knead(pen, { ...SKIN, colour: '#ff7466', gloss: 0.4 }, egg(240, 196, 28, 24)),
  );
}

/** `sway` swings the tip with its bobble. */
export function drawHat(ctx: Ctx, sway: number): void {
  cast(ctx, 'noel hat', [110, 0, 260, 130], (pen) =>
    knead(pen, { ...RED, seed: 2 }, egg(240, 92, 104, 56), egg(262, 56, 70, 40, 0.2)),
  );
  at(ctx, 292, 54, () => {
    // Turns around (292, 54), where the tip leaves the hat; a sway of 1 is about 7 degrees.
    ctx.rotate(sway * 0.12);
    cast(ctx, 'noel tip', [-50, -50, 190, 170], (pen) => {
      knead(pen, { ...RED, seed: 5 }, roll(36, 15, [-14, 2], [38, -4], [76, 22], [92, 58]));
      knead(pen, { ...WOOL, seed: 6 }, ball(96, 78, 27));
    });
  });
  // Drawn last, so the wool covers the lower edge of the hat.
  cast(ctx, 'noel brim', [100, 70, 280, 80], (pen) => {
    const rolls = Array.from({ length: 8 }, (_, roll) => {
      const way = roll / 7;
      // The balls run from x 136 to 344 and rise by almost 10 in the middle, which bends the brim
      // over the forehead.
      return ball(136 + way * 208, 112 - Math.sin(way * Math.PI) * 10, 23);
    });
    knead(pen, { ...WOOL, seed: 7, join: 260 }, ...rolls);
  });
}

/** A sweet in the shape of a numeral, around (0, 0). */
export function drawSweet(ctx: Ctx, digit: number): void {
  // The digit is in the name because shape and seed depend on it; without it every numeral would
  // show the first one formed.
  cast(ctx, `noel ${digit}`, [-56, -84, 112, 168], (pen) =>
    knead(
      pen,
      { colour: '#d3121f', seed: digit + 2, join: 60, rough: 0.35, prints: 0.3, gloss: 0.55, lift: 4 },
      ...doughNumeral(digit, SIZE),
    ),
  );
}

export function drawColon(ctx: Ctx): void {
  cast(ctx, 'noel colon', [-24, -60, 48, 120], (pen) => {
    // Two separate pieces, 26 above and below the centre.
    for (const y of [-26, 26])
      knead(pen, { colour: '#138a4b', rough: 0.3, prints: 0.2, gloss: 0.5, lift: 3 }, ball(0, y, 13.5));
  });
}

/** A green mitten around (0, 0), its thumb on the left. */
export function drawMitten(ctx: Ctx): void {
  // Drawn for one hand only; the caller mirrors it for the other.
  cast(ctx, 'noel mitten', [-76, -82, 150, 180], (pen) => {
    knead(
      pen,
      { colour: '#159a55', rough: 0.6, prints: 0.7, join: 300, seed: 11, lift: 6 },
      egg(2, -8, 44, 56, 0, 34),
      egg(-36, 12, 16, 31, -0.6),
    );
    // The cuff is kneaded by itself, so the white wool lies over the green and does not melt into
    // it.
    knead(pen, { ...WOOL, seed: 10, join: 200 }, roll(18, 18, [-27, 48], [2, 54], [31, 48]));
  });
}
