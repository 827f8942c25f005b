/*
 * Builds the SVG markup of one plate for several colours. The seed alone fixes kinds, sizes and
 * turns, through one random stream used in anchor order; colours and appearance only tint. The
 * first four anchors fill the big layer, the last two the small one.
 */
import { hash, seeded } from '../../app/seeded';
import { pick } from './choices';
import { looseHueOf } from './hueOf';
import { type Color, plateMarkup, tone } from './plate';
import { BIG, SHAPES, type ShapeKind } from './shapes';

/** A big shape in each corner, and two small ones half behind the edge. */
const ANCHORS = [
  [18, 22],
  [84, 20],
  [16, 84],
  [86, 82],
  [50, 96],
  [50, 4],
] as const;
const CORNERS = 4;
const SMALL_SIZE = 9;

const KINDS: readonly ShapeKind[] = [...BIG, 'wave', 'star'];

/** Saturation and lightness. */
type Tones = Readonly<Record<'base' | 'fill' | 'accent', readonly [number, number]>>;

const LIGHT: Tones = { base: [44, 94], fill: [58, 82], accent: [52, 66] };
const DARK: Tones = { base: [12, 9], fill: [24, 17], accent: [36, 32] };

/** One plate for several worlds, with a tone of each, as SVG. */
export function geoSet(seed: string, colors: readonly Color[], isDark: boolean): string {
  const random = seeded(5_369_127 ^ hash(seed));
  // An empty list becomes one colourless entry, so the modulo below never divides by zero.
  const hues = (colors.length > 0 ? colors : [null]).map(looseHueOf);
  const palette = isDark ? DARK : LIGHT;
  // Hues go round: with two colours, shapes 0, 2 and 4 take the first.
  const colorAt = (index: number, role: keyof Tones) => tone(hues[index % hues.length] ?? 0, ...palette[role]);

  const shapes = ANCHORS.map(([x, y], index) => {
    const draw = SHAPES[pick(KINDS, random)];
    const isCorner = index < CORNERS;
    // Small shapes draw no number here.
    const size = isCorner ? 18 + 10 * random() : SMALL_SIZE;
    return draw(x, y, size, colorAt(index, isCorner ? 'fill' : 'accent'), random);
  });
  const base = colorAt(0, 'base');
  return plateMarkup({ base, big: shapes.slice(0, CORNERS).flat(), small: shapes.slice(CORNERS).flat() });
}
