/*
 * Builds the plate of a single world from seed, colour, appearance and variant. One random stream
 * settles the third tone, then the big shapes, then the small ones. Appearance takes nothing from
 * it, so light and dark share their geometry. The markup is made from loosely read colours and any
 * variant, the bare geometry from a strict hex colour and variant 0.
 */
import { hash, seeded } from '../../app/seeded';
import { pick, sample } from './choices';
import { hueOf, looseHueOf } from './hueOf';
import { type Color, type Plate, plateMarkup, tone, type WorldGeometry } from './plate';
import { BIG, SHAPES, SMALL } from './shapes';

const BIG_ANCHORS = [
  [22, 30],
  [80, 26],
  [26, 78],
  [78, 76],
  [52, 58],
  [50, 34],
] as const;

const SMALL_ANCHORS = [
  [12, 14],
  [88, 14],
  [10, 54],
  [90, 50],
  [16, 90],
  [86, 90],
  [64, 10],
  [36, 92],
] as const;

/**
 * Offsets in degrees. Hue 10 with -28 gives -18, which `tone` writes as 342.
 */
const THIRD_TONES = [0, 28, -28, 180] as const;

const paletteOf = (hue: number, third: number, isDark: boolean) =>
  isDark
    ? {
        base: tone(hue, 14, 8.5),
        inks: [tone(hue, 22, 15), tone(hue + 25, 18, 13), tone(hue + third, 16, 17)],
        deep: tone(hue, 38, 34),
      }
    : {
        base: tone(hue, 38, 97),
        inks: [tone(hue, 52, 89), tone(hue + 25, 46, 91), tone(hue + third, 30, 90)],
        deep: tone(hue, 48, 76),
      };

/** The order of the draws makes the picture: to change it is to change every world's plate. */
function drawWorldPlate(seed: unknown, hue: number, isDark: boolean, variant: number): Plate {
  // Variant 0 multiplies to 0 and leaves the seed unchanged.
  const random = seeded(2_654_435_769 ^ hash(seed) ^ Math.imul(73_244_475, variant));
  const { base, inks, deep } = paletteOf(hue, pick(THIRD_TONES, random), isDark);
  const ink = (index: number) => inks[index % inks.length] ?? base;
  const twoOrThree = () => 2 + Math.floor(2 * random());

  const big = sample(BIG_ANCHORS, twoOrThree(), random).flatMap(([anchorX, anchorY], index) => {
    const draw = SHAPES[pick(BIG, random)];
    // Moves the shape up to 4 each way: anchor 22 lands between 18 and 26.
    const x = anchorX + 8 * random() - 4;
    const y = anchorY + 8 * random() - 4;
    return draw(x, y, 14 + 12 * random(), ink(index), random);
  });
  const small = sample(SMALL_ANCHORS, twoOrThree(), random).flatMap(([x, y], index) => {
    const draw = SHAPES[pick(SMALL, random)];
    // The first small shape is the deep one; the next two take inks 2 and 0.
    return draw(x, y, 5 + 4 * random(), index === 0 ? deep : ink(index + 1), random);
  });
  return { base, big, small };
}

export function worldGeometry(seed: unknown, color: Color, isDark: boolean): WorldGeometry {
  const { base, big, small } = drawWorldPlate(seed, hueOf(color), isDark, 0);
  return { base, shapes: [...big, ...small] };
}

/** As SVG, for the variants of one world that stand side by side. */
export const geoWorld = (seed: unknown, color: Color, isDark: boolean, variant = 0): string =>
  plateMarkup(drawWorldPlate(seed, looseHueOf(color), isDark, variant));
