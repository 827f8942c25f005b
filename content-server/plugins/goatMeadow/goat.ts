/*
 * Draws the goat from above in pieces that share one origin at the collar, so a caller can turn
 * the head apart from the body. Body and head both ask `outfitOf` what the season calls for, which
 * keeps the striped coat from meeting the straw hat or the wreath. The shadow takes no part in
 * this: it has upright outlines of its own, which are tipped over onto the ground.
 */
import { under } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { at, blob, box, disc, polygon, shape, together } from '../kit/shapes';
import type { Season } from './season';

type Ctx = CanvasRenderingContext2D;
type Vector = readonly [x: number, y: number];

const head = shape('M-3 -7C5 -10 12 -8 18 -6C26 -5 29 -3 29 0C29 3 26 5 18 6C12 8 5 10 -3 7Z');
/** The goat stands with its collar at 0,0 and looks to the right. */
const body = shape('M-3 -8C-12 -15 -36 -18 -47 -10C-52 -5 -52 5 -47 10C-36 18 -12 15 -3 8C2 5 2 -5 -3 -8Z');

/** Keeps the goat apart from grass that is as bright as its coat. */
const OUTLINE = 'rgba(74,42,44,.8)';

type Outfit = 'coat' | 'straw' | 'wreath' | 'none';

/**
 * The order decides where the limits overlap: snow beats blossom, and blossom beats pears. A limit
 * has to be exceeded, so pears at 0.3 give 'none' and at 0.5 'straw'.
 */
function outfitOf(season: Season): Outfit {
  if (season.snow > 0.45) return 'coat';
  if (season.blossom > 0.3) return 'wreath';
  return season.pears > 0.3 ? 'straw' : 'none';
}

export function paintBody(ctx: Ctx, season: Season): void {
  line(ctx, body, OUTLINE, 3);
  puffy(ctx, body, '#fff4e2', 7, 0.25);
  fill(ctx, shape('M-22 -15C-14 -14 -8 -10 -6 -4C-12 2 -22 0 -26 -6C-28 -10 -26 -14 -22 -15Z'), 'rgba(176,104,58,.85)');
  fill(ctx, shape('M-45 4C-42 1 -37 2 -36 6C-37 11 -41 12 -45 10C-47 8 -47 6 -45 4Z'), 'rgba(176,104,58,.85)');
  if (outfitOf(season) === 'coat') {
    const coat = shape(
      'M-9 -13.5C-18 -17.5 -32 -18.5 -40 -15C-42 -6 -42 6 -40 15C-32 18.5 -18 17.5 -9 13.5C-6 6 -6 -6 -9 -13.5Z',
    );
    puffy(ctx, coat, '#d8352f', 6, 0.25);
    ctx.save();
    // The stripes run from -20 to 20, past the edge of the coat, and the clip trims them to it.
    // The save and restore around it lift the clip again.
    ctx.clip(coat);
    for (const x of [-34, -24, -14]) line(ctx, shape(`M${x} -20V20`), '#fff4e2', 2.4);
    for (let y = -14; y <= 14; y += 7) fill(ctx, together(disc(-29, y, 1.5), disc(-19, y + 3.5, 1.5)), '#fff4e2');
    ctx.restore();
  }
}

/** The head turns around the collar. */
export function paintHead(ctx: Ctx, season: Season, hasLights: boolean): void {
  line(ctx, shape('M0 -8C2 -3 2 3 0 8'), '#d8352f', 4.5);
  for (const side of [-1, 1]) {
    at(ctx, 9, side * 8, () => puffy(ctx, disc(0, side * 4, 3.4, 8), '#f0b9a0', 3, 0.2), side * -0.5);
  }
  line(ctx, head, OUTLINE, 3);
  puffy(ctx, head, '#fff4e2', 5, 0.25);
  fill(ctx, shape('M12 -5C18 -5 25 -4 27 0C25 4 18 5 12 5C16 2 16 -2 12 -5Z'), 'rgba(176,104,58,.45)');
  fill(ctx, together(disc(14, -6.6, 1.7), disc(14, 6.6, 1.7)), '#2b1a20');
  fill(ctx, together(disc(26.4, -1.6, 0.8), disc(26.4, 1.6, 0.8)), '#5a2f24');
  for (const side of [-1, 1]) {
    line(ctx, shape(`M10 ${side * 3}C3 ${side * 4} -5 ${side * 6} -9 ${side * 12}`), '#6b5040', 4.6);
    // The light streak is moved by -0.8 on both horns instead of being mirrored, so both look lit
    // from the same side.
    line(
      ctx,
      shape(`M10 ${side * 3 - 0.8}C3 ${side * 4 - 0.8} -5 ${side * 6 - 0.8} -8.6 ${side * 11 - 0.8}`),
      '#c0a07c',
      1.8,
    );
  }
  // The red hat replaces the season's headgear, hence the early return. The coat is painted by
  // `paintBody`, which knows nothing of the lights, so both can be worn together.
  if (hasLights) {
    puffy(ctx, shape('M14 -7C8 -10 2 -9 -2 -4L-15 7C-13 10 -10 11 -8 10L4 8C10 9 14 8 14 7Z'), '#e2342f', 4, 0.35);
    puffy(ctx, box(11, -9, 6, 18, 3), '#ffffff', 2, 0.3);
    puffy(ctx, disc(-12, 9, 4.4), '#ffffff', 2, 0.3);
    return;
  }
  const outfit = outfitOf(season);
  if (outfit === 'straw') {
    puffy(
      ctx,
      blob(8, 0, 16, (index) => (index % 2 ? 14.6 : 15.4)),
      '#efcb6a',
      4,
      0.35,
    );
    puffy(ctx, disc(8, 0, 8.2), '#f7da86', 4, 0.2);
    line(ctx, disc(8, 0, 8.6), '#d8433b', 2.6);
  }
  if (outfit === 'wreath') {
    for (let flower = 0; flower < 9; flower += 1) {
      const angle = (flower / 9) * Math.PI * 2;
      // Nine flowers on a radius of 8 stand about 5.5 apart but are 6.4 wide, so they overlap into
      // a closed ring.
      puffy(ctx, disc(8 + Math.cos(angle) * 8, Math.sin(angle) * 8, 3.2), flower % 2 ? '#ffffff' : '#ff9fc0', 2, 0.2);
    }
  }
}

/** Seen from above they show only on the move: forward, or sideways along the band. */
export function paintHooves(ctx: Ctx, time: number, isSidestep: boolean, tint: string): void {
  const swing = Math.sin(time * 16) * 6;
  const hooves = together(
    ...[-38, -10].flatMap((x, pair) =>
      [-1, 1].map((side) => {
        // The signs make diagonal legs move together, as in a trot: with a swing of 6, the hind
        // hoof at side -1 and the front hoof at side 1 both get +6, the other two -6.
        const step = swing * side * (pair ? 1 : -1);
        return isSidestep ? disc(x + 2, side * 13 + step, 4, 3.4) : disc(x + 2 + step, side * 13, 5, 2.8);
      }),
    ),
  );
  fill(ctx, hooves, under(tint, '#6b5040'));
}

const fromSide = [
  box(-47, -37, 47, 21, 9),
  ...[-44, -36, -12, -5].map((x) => box(x, -22, 5, 22, 1)),
  polygon([-16, -35], [0, -54], [10, -48], [0, -20]),
  polygon([-2, -58], [8, -60], [25, -49], [24, -43], [8, -43]),
  polygon([12, -44], [19, -44], [14, -31]),
  shape('M4 -57C1 -70 -7 -76 -17 -76C-9 -70 -6 -63 -4 -55Z'),
  polygon([-46, -34], [-53, -44], [-41, -36]),
];

const fromFront = [
  box(-10, -37, 20, 22, 8),
  box(-9, -22, 5, 22, 1),
  box(4, -22, 5, 22, 1),
  box(-6, -60, 12, 28, 5),
  shape('M-5 -58C-9 -66 -10 -72 -8 -78L-1 -58ZM5 -58C9 -66 10 -72 8 -78L1 -58Z'),
  disc(0, -52, 14, 2.6),
];

/**
 * The shadow of a goat that looks along `forward`. `cast` is where the shadow of something one unit high ends.
 * Its outline from the side and from the front both lie flat on the ground, which fits any direction of the light.
 */
export function paintGoatShadow(ctx: Ctx, forward: Vector, cast: Vector, colour: string): void {
  ctx.save();
  // Local x runs along `forward` and height, which is negative y, along `cast`. With `forward`
  // (1,0) and `cast` (0.5,0.3), the horn's tip at -17,-76 lands at 21,22.8. If the two directions
  // are parallel, this outline collapses into a line and the one from the front has to fill in.
  ctx.transform(forward[0], forward[1], -cast[0], -cast[1], 0, 0);
  for (const part of fromSide) fill(ctx, part, colour);
  ctx.restore();
  ctx.save();
  ctx.translate(-forward[0] * 24, -forward[1] * 24);
  ctx.transform(-forward[1], forward[0], -cast[0], -cast[1], 0, 0);
  for (const part of fromFront) fill(ctx, part, colour);
  ctx.restore();
}
