import { palette } from './design';

interface HandPart {
  readonly color: string;
  readonly path: string;
}

export interface HandShape {
  /** Painted one over the other; together they are the outline of the hand. */
  readonly parts: readonly HandPart[];
  /** Painted inside the outline. */
  readonly inlays: readonly HandPart[];
  /** How high the hand lies above the dial. */
  readonly height: number;
  /** How far the hand goes from the pivot. */
  readonly reach: { readonly up: number; readonly down: number; readonly aside: number };
}

export type HandName = 'hour' | 'minute' | 'second' | 'cap';

const { maroon, orange, cream, teal, crimson, quillShaft } = palette;

// All paths run clockwise, so that overlapping parts add up to one silhouette.
const disc = (radius: number, y = 0): string =>
  `M0 ${y - radius}a${radius} ${radius} 0 0 1 0 ${2 * radius}a${radius} ${radius} 0 0 1 0 ${-2 * radius}Z`;

const bar = (width: number, from: number, to: number): string => `M${-width / 2} ${-to}h${width}V${-from}h${-width}Z`;

/** The hands as they point to twelve, around the pivot. */
export const handShapes: Readonly<Record<HandName, HandShape>> = {
  /** A quill. */
  hour: {
    height: 1,
    reach: { up: 132, down: 18, aside: 25 },
    parts: [
      {
        color: maroon,
        path: 'M0 -132C11 -120 17 -101 17 -80C17 -56 10 -39 0 -28C-13 -33 -22 -43 -25 -56L-8 -60L-25 -69L-25 -76L-8 -80L-24 -91C-20 -109 -11 -124 0 -132Z',
      },
      { color: maroon, path: 'M0 4L7 18H-7Z' },
      { color: quillShaft, path: bar(4, -18, 132) },
    ],
    inlays: [],
  },
  /** A pencil. */
  minute: {
    height: 1.4,
    reach: { up: 166, down: 18, aside: 8 },
    parts: [
      { color: maroon, path: 'M0 -166L5.5 -138H-5.5Z' },
      { color: cream, path: 'M-5.5 -138H5.5L7 -118V-108H-7V-118Z' },
      { color: teal, path: 'M-8 -110a8 8 0 0 1 16 0V10a8 8 0 0 1 -16 0Z' },
    ],
    inlays: [
      { color: orange, path: bar(16, 94, 102) },
      { color: cream, path: bar(2.0625, 146, 162) },
      { color: cream, path: disc(2.475, -146) },
    ],
  },
  second: {
    height: 1.8,
    reach: { up: 178, down: 33, aside: 7 },
    parts: [
      { color: crimson, path: bar(3, -30, 178) },
      { color: crimson, path: disc(7, 26) },
    ],
    inlays: [],
  },
  cap: {
    height: 2,
    reach: { up: 15, down: 15, aside: 15 },
    parts: [{ color: maroon, path: disc(15) }],
    inlays: [{ color: orange, path: disc(5) }],
  },
};
