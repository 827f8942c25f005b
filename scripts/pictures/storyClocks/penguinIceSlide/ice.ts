/*
 * Models the numerals, the colon and the floes out of clay forms, in colours of ice and snow. Each
 * drawing is cast under a key that holds the values its shape depends on, so a new parameter that
 * alters a shape has to go into the key as well. The shapes are built around (0, 0) and the caller
 * moves them into place.
 */
import { ball, egg } from '../../../../content-server/plugins/clayBaker/forms';
import type { Clay } from '../../../../content-server/plugins/clayBaker/mould';
import { doughNumeral } from '../../../../content-server/plugins/clayBaker/numerals';
import { at } from '../../../../content-server/plugins/kit/shapes';
import { cast, knead } from '../clay/cast';

type Ctx = CanvasRenderingContext2D;

const SIZE = { radius: 15.5, x: 1.12, y: 1.32 };
const MIDDLE = -82;
export const TALL = 150;

const ICE: Clay = { colour: '#0b62d6', crown: '#6fd8ff', join: 60, gloss: 1.1, prints: 0, rough: 0.45, lift: 0 };
const SNOW: Clay = { colour: '#ffffff', join: 120, gloss: 0.05, prints: 0, rough: 0.5, lift: 0 };

/** Snow lies where a numeral has a top: left, right and how deep. */
const CAPS: Readonly<Record<number, readonly (readonly [x: number, y: number, width: number])[]>> = {
  0: [[0, -150, 24]],
  1: [[7, -149, 15]],
  8: [[0, -150, 24]],
  9: [[0, -150, 25]],
};

/** A numeral of ice on the point (0, 0). */
export function drawNumeral(ctx: Ctx, digit: number): void {
  cast(ctx, `ice ${digit}`, [-62, -176, 124, 190], (pen) => {
    at(pen, 0, MIDDLE, () => knead(pen, { ...ICE, seed: digit + 3 }, ...doughNumeral(digit, SIZE)));
    // A digit without an entry simply gets no snow. For the 1 the cap is an egg at (7, -152) with
    // balls at (-2, -148) and (14.5, -147) to make its edge uneven.
    for (const [x, y, width] of CAPS[digit] ?? [])
      knead(
        pen,
        { ...SNOW, seed: digit + 9 },
        egg(x, y - 3, width, 8),
        ball(x - width * 0.6, y + 1, 8),
        ball(x + width * 0.5, y + 2, 9),
      );
  });
}

export function drawColon(ctx: Ctx): void {
  cast(ctx, 'ice colon', [-24, -130, 48, 120], (pen) => {
    // y is negative, so adding 200 gives the two dots the positive and different seeds 94 and 142.
    for (const y of [-106, -58]) knead(pen, { ...ICE, seed: y + 200 }, ball(0, y, 12.5));
  });
}

/** What a numeral stands on: snow above the water, ice below it. */
export function drawFloe(ctx: Ctx, width: number, keel: boolean): void {
  cast(ctx, `floe ${width} ${keel}`, [-70, -24, 140, 100], (pen) => {
    const clear = { ...ICE, colour: '#5fb4f2', crown: '#c9f3ff', gloss: 0.5 };
    // The ice below goes first so that the snow overlaps it. The turning floe is drawn without it,
    // since a second numeral hangs there.
    if (keel)
      knead(
        pen,
        { ...clear, seed: width, join: 300 },
        egg(0, 10, width * 0.9, 20),
        egg(-width * 0.25, 30, width * 0.4, 24),
        egg(width * 0.2, 24, width * 0.5, 20),
      );
    knead(
      pen,
      { ...SNOW, seed: width },
      egg(0, 0, width, 11),
      egg(-width * 0.4, -3, width * 0.4, 9),
      egg(width * 0.3, -2, width * 0.5, 10),
    );
  });
}
