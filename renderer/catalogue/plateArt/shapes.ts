/*
 * Turns a kind, a centre, a size and a colour into plain descriptions of SVG elements. The makers
 * share one signature, so a caller can look one up by a drawn kind and hand on its random stream.
 * How many numbers a maker takes depends on the kind, so another kind early on shifts what is
 * drawn after it. Coordinates are rounded to one digit as they are written.
 */
import type { Random } from '../../app/seeded';

/** One SVG element. */
export interface Shape {
  readonly tag: string;
  readonly attrs: Readonly<Record<string, string>>;
}

export type ShapeKind = 'circle' | 'ring' | 'arc' | 'wave' | 'star' | 'zigzag' | 'pill' | 'half' | 'dots' | 'blob';

/**
 * The result is a list because one kind, the dots, needs nine elements.
 */
type DrawShape = (x: number, y: number, size: number, color: string, random: Random) => readonly Shape[];

/**
 * Slightly less than 2π. It goes into drawn angles, so a more exact value could change the written
 * digits.
 */
const FULL_TURN = 6.28;

const oneDigit = (value: number): string => value.toFixed(1);

const points = (...values: readonly number[]): string => values.map(oneDigit).join(' ');

const circle = (x: number, y: number, radius: number): Readonly<Record<string, string>> => ({
  cx: oneDigit(x),
  cy: oneDigit(y),
  r: oneDigit(radius),
});

/**
 * Turns about the shape's own centre; without the point SVG would turn it about the origin and
 * carry it away.
 */
const turned = (angle: string, x: number, y: number) => ({ transform: `rotate(${angle} ${points(x, y)})` });

const line = (color: string, width: number) => ({
  fill: 'none',
  stroke: color,
  'stroke-width': oneDigit(width),
});

const roundLine = (color: string, width: number) => ({ ...line(color, width), 'stroke-linecap': 'round' });

const steps = (count: number): readonly number[] => Array.from({ length: count }, (_, index) => index);

/** Every maker takes the plate's next random numbers in a fixed order: a plate is always the same picture. */
export const SHAPES: Readonly<Record<ShapeKind, DrawShape>> = {
  circle: (x, y, size, color) => [{ tag: 'circle', attrs: { ...circle(x, y, 0.9 * size), fill: color } }],

  // The stroke lies half on each side of the radius: size 10 covers 5.9 to 8.1.
  ring: (x, y, size, color) => [{ tag: 'circle', attrs: { ...circle(x, y, 0.7 * size), ...line(color, 0.22 * size) } }],

  arc(x, y, size, color, random) {
    const start = FULL_TURN * random();
    // Just under half a turn, which fits the large-arc flag 0 in the path below.
    const end = start + 3.1;
    const radius = 0.95 * size;
    const at = (angle: number) => points(x + radius * Math.cos(angle), y + radius * Math.sin(angle));
    const d = `M${at(start)} A${points(radius, radius)} 0 0 1 ${at(end)}`;
    return [{ tag: 'path', attrs: { d, ...roundLine(color, 0.34 * size) } }];
  },

  wave(x, y, size, color, random) {
    const count = 3 + Math.floor(2 * random());
    const angle = oneDigit(50 * random() - 25);
    const length = 3.2 * size;
    const height = 0.32 * size;
    // Each of the three or four pieces is two bends wide: at size 10 with four pieces, 32 / 4 / 2
    // = 4 per bend.
    const half = length / count / 2;
    // `q` bends one way and `t` mirrors its control point to bend the other. All steps are
    // relative, so the pieces join end to end.
    const humps = steps(count).map(
      (index) => `q${points(half / 2, index % 2 === 0 ? -height : height, half, 0)} t${points(half, 0)}`,
    );
    const d = `M${points(x - length / 2, y)} ${humps.join(' ')}`;
    return [{ tag: 'path', attrs: { d, ...roundLine(color, 0.26 * size), ...turned(angle, x, y) } }];
  },

  star(x, y, size, color, random) {
    // Five or seven tips, never six.
    const tips = 5 + 2 * Math.floor(2 * random());
    const start = FULL_TURN * random();
    const corners = steps(2 * tips).map((index) => {
      const angle = start + (index * Math.PI) / tips;
      // Even corners are the tips, odd ones the notches between them.
      const distance = index % 2 === 0 ? size : 0.48 * size;
      return `${oneDigit(x + distance * Math.cos(angle))},${oneDigit(y + distance * Math.sin(angle))}`;
    });
    // `fill` has to follow the spread, whose 'none' it replaces.
    const attrs = { points: corners.join(' '), ...line(color, 0.22 * size), fill: color, 'stroke-linejoin': 'round' };
    return [{ tag: 'polygon', attrs }];
  },

  zigzag(x, y, size, color, random) {
    const angle = oneDigit(90 * random() - 45);
    const length = 2.6 * size;
    // Six corners make five strokes: at size 10 they are 5.2 apart and lie 5 above or below the
    // centre.
    const corners = steps(6).map(
      (index) =>
        `${oneDigit(x - length / 2 + (index * length) / 5)},${oneDigit(y + (index % 2 === 0 ? 0.5 : -0.5) * size)}`,
    );
    const stroke = { ...roundLine(color, 0.24 * size), 'stroke-linejoin': 'round' };
    return [{ tag: 'polyline', attrs: { points: corners.join(' '), ...stroke, ...turned(angle, x, y) } }];
  },

  pill(x, y, size, color, random) {
    // The corner radius is half the height, which rounds the ends fully.
    const attrs = {
      x: oneDigit(x - 1.3 * size),
      y: oneDigit(y - 0.42 * size),
      width: oneDigit(2.6 * size),
      height: oneDigit(0.84 * size),
      rx: oneDigit(0.42 * size),
      fill: color,
      ...turned(oneDigit(160 * random() - 80), x, y),
    };
    return [{ tag: 'rect', attrs }];
  },

  half(x, y, size, color, random) {
    const radius = 1.1 * size;
    const d = `M${points(x - radius, y)} A${points(radius, radius)} 0 0 1 ${points(x + radius, y)} Z`;
    // One of 0, 90, 180 or 270 degrees.
    const angle = String(90 * Math.floor(4 * random()));
    return [{ tag: 'path', attrs: { d, fill: color, ...turned(angle, x, y) } }];
  },

  dots: (x, y, size, color) =>
    [-1, 0, 1].flatMap((column) =>
      [-1, 0, 1].map((row) => ({
        tag: 'circle',
        attrs: { ...circle(x + column * 0.55 * size, y + row * 0.55 * size, 0.12 * size), fill: color },
      })),
    ),

  blob(x, y, size, color, random) {
    // Seven draws, one per corner, each 0.75 to 1.15 times the size from the centre.
    const corners = steps(7).map((index) => {
      const angle = (index / 7) * FULL_TURN;
      const distance = size * (0.75 + 0.4 * random());
      return [x + distance * Math.cos(angle), y + distance * Math.sin(angle)] as const;
    });
    const bends = corners.map(([cornerX, cornerY], index) => {
      const [nextX, nextY] = corners[(index + 1) % corners.length] ?? [cornerX, cornerY];
      return { corner: points(cornerX, cornerY), middle: points((cornerX + nextX) / 2, (cornerY + nextY) / 2) };
    });
    // The curve passes through the middles of the edges, and corners only pull at it. Neighbouring
    // bends share the edge's direction there, so no kink shows. Starting at the last middle lets
    // the final bend end where the path began.
    const d = `M${bends.at(-1)?.middle} ${bends.map(({ corner, middle }) => `Q${corner} ${middle}`).join(' ')} Z`;
    return [{ tag: 'path', attrs: { d, fill: color } }];
  },
};

/**
 * `pick` chooses by position, so moving or adding an entry gives known seeds other shapes. This
 * list also feeds the group plates.
 */
export const BIG: readonly ShapeKind[] = ['circle', 'blob', 'half', 'ring', 'arc'];
export const SMALL: readonly ShapeKind[] = ['star', 'zigzag', 'wave', 'pill', 'dots', 'arc', 'ring'];
