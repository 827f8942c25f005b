/*
 * Puts together the clay sleigh from flat outlines and round rods. The curves of the rim and the
 * hull are defined once: `along` turns them into corners for the flat slabs, while the snow on the
 * rim bends rods along the same curves, so both follow one shape. The far side and the hollowed
 * body come first, and the near side is grouped as part 1.
 */
import { ball, bent, type Field, joined, lump, type Model, part, posed, ring, roll, slab, star, without } from './clay';
import { GOLD, RED, SNOW } from './palette';

type Corner = readonly [x: number, y: number];
/**
 * The middle corner only pulls the curve towards itself; the curve runs through the first and the
 * last.
 */
type Curve = readonly [from: Corner, over: Corner, to: Corner];

/** Corners along curves that follow each other. */
const along = (curves: readonly Curve[], steps = 5): readonly Corner[] =>
  curves.flatMap(([a, o, b]) =>
    Array.from({ length: steps }, (_, step): Corner => {
      // With 5 steps `t` is 0, 0.2, 0.4, 0.6 and 0.8, never 1. The end of a curve is left to the
      // next one, which starts there, so no corner comes twice.
      const t = step / steps;
      const mix = (index: 0 | 1) => a[index] * (1 - t) ** 2 + 2 * o[index] * t * (1 - t) + b[index] * t * t;
      return [mix(0), mix(1)];
    }),
  );

const RIM: readonly Curve[] = [
  [
    [26, 46],
    [58, 54],
    [70, 84],
  ],
  [
    [70, 84],
    [84, 110],
    [130, 111],
  ],
  [
    [130, 111],
    [190, 111],
    [232, 104],
  ],
  [
    [232, 104],
    [262, 96],
    [272, 60],
  ],
];
/**
 * Starts with the rim and ends at its first corner, [26, 46], which closes the outline although
 * `along` leaves out the last end.
 */
const HULL: readonly Curve[] = [
  ...RIM,
  [
    [272, 60],
    [306, 72],
    [296, 118],
  ],
  [
    [296, 118],
    [286, 176],
    [226, 178],
  ],
  [
    [226, 178],
    [150, 180],
    [84, 178],
  ],
  [
    [84, 178],
    [30, 176],
    [16, 110],
  ],
  [
    [16, 110],
    [8, 70],
    [26, 46],
  ],
];
/**
 * Begins at y 20, beyond the hull's edge at 46, so the cut opens the top. [30, 100] is added by
 * hand because `along` drops it.
 */
const HOLLOW: readonly Corner[] = [
  [36, 20],
  [282, 20],
  ...along(
    [
      [
        [286, 76],
        [284, 160],
        [222, 166],
      ],
      [
        [222, 166],
        [150, 166],
        [90, 166],
      ],
      [
        [90, 166],
        [40, 160],
        [30, 100],
      ],
    ],
    4,
  ),
  [30, 100],
];

const EDGE = 62;
const runner = (z: number): Field =>
  joined(
    3,
    roll([34, 215, z], [232, 215, z], 7),
    bent([232, 215, z], [306, 216, z], [308, 168, z], 7),
    bent([308, 168, z], [304, 142, z], [290, 158, z], 7, 5),
    bent([34, 215, z], [12, 214, z], [14, 200, z], 7, 5),
  );

/** In quarters of the sheet's measure. What stands before the passengers is part 1. */
export function sleigh(): Model {
  const inside = '#8e1420';
  // Lifts the flat rim curves to one `z`; each must start where the last ended, or the snow would
  // show a gap.
  const rim = (z: number, thick: number): Field =>
    joined(2, ...RIM.map(([a, o, b]) => bent([...a, z], [...o, z], [...b, z], thick)));
  const figure = [
    lump(inside, without(slab(along(HULL, 4), 0, EDGE, 6), slab(HOLLOW, 0, EDGE - 12, 3))),
    lump(SNOW, rim(-EDGE + 6, 7.5), { gloss: 0.1 }),
    lump(GOLD, runner(-EDGE + 8), { gloss: 0.7 }),
    ...part(1, [
      lump(RED, slab(along(HULL, 7), EDGE, 9, 7), { gloss: 0.5 }),
      lump(SNOW, rim(EDGE + 4, 9.5), { gloss: 0.1 }),
      lump(GOLD, runner(EDGE - 2), { gloss: 0.7 }),
      lump(GOLD, roll([88, 172, EDGE], [80, 213, EDGE], 7, 6), { gloss: 0.7 }),
      lump(GOLD, roll([214, 172, EDGE], [222, 213, EDGE], 7, 6), { gloss: 0.7 }),
      lump(GOLD, bent([34, 120, EDGE + 9], [44, 164, EDGE + 9], [96, 164, EDGE + 9], 3.6), { gloss: 0.7 }),
      lump(GOLD, roll([96, 164, EDGE + 9], [220, 164, EDGE + 9], 3.6), { gloss: 0.7 }),
      lump(GOLD, bent([220, 164, EDGE + 9], [272, 164, EDGE + 9], [280, 112, EDGE + 9], 3.6), { gloss: 0.7 }),
      lump(GOLD, star([156, 139, EDGE + 10], 5, 18, 9, 5, 3), { gloss: 0.7 }),
      ...[84, 120, 192, 228].map((x) => lump(SNOW, ball([x, 140, EDGE + 8], [7, 7, 4.5]))),
      lump(GOLD, ring([290, 127, EDGE - 8], 10, 3.8), { gloss: 0.7 }),
    ]),
  ];
  return posed(figure, { at: [0, -6, 0] });
}
