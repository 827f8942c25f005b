/*
 * Models the presents, animals, weather and other props as lists of lumps in the space of a sprite
 * cell, where up is negative y. The order in a list matters, because a lump melts into those
 * before it. The smaller gifts, the birds and the hedgehog are built around x 0 with their ground
 * at y 0, and a shared step then shrinks them and sets them down at y 320. The big gift, the
 * cloud, the star and the post are placed in the cell directly.
 */
import {
  around,
  ball,
  bent,
  block,
  dotted,
  joined,
  lump,
  type Model,
  mirrored,
  type Paint,
  type Point,
  posed,
  ring,
  roll,
  star,
  striped,
  trimmed,
  turned,
} from './clay';
import { eyes, shutEyes } from './face';
import { BLUSH, COAL, CREAM, GOLD, ORANGE, RED, SNOW } from './palette';

/**
 * The size is the full width, height and depth; the blocks take halves of it.
 */
interface GiftLook {
  readonly size: Point;
  readonly paper: Paint;
  readonly ribbon: string;
  readonly yaw?: number;
}

/** Stands on y 0, with a bow on top. */
function gift({ size: [width, height, depth], paper, ribbon, yaw = -24 }: GiftLook): Model {
  // Half the width of the ribbon, since blocks are given by half sizes.
  const band = width * 0.12;
  const bow = width * 0.3;
  // Side is 1 or -1 and flips both the place and the tilt. The ring is made at the origin so that
  // it rolls about its own centre before it moves.
  const loop = (side: number) =>
    turned(ring([0, 0, 0], bow * 0.5, bow * 0.2), {
      at: [side * bow * 0.62, -height - bow * 0.42, 0],
      roll: side * 24,
    });
  // The lid stands out 8 from the box and the ribbons 13, so they lie 5 proud of the lid at the
  // sides. They run from the ground to 6 above the top. Without these steps the surfaces would
  // coincide and the paper would show through.
  return posed(
    [
      lump(paper, block([0, -height / 2, 0], [width / 2, height / 2, depth / 2], 15), { gloss: 0.25 }),
      lump(paper, block([0, -height * 0.86, 0], [width / 2 + 8, height * 0.14, depth / 2 + 8], 12), { gloss: 0.25 }),
      lump(ribbon, block([0, -height / 2 - 3, 0], [band, height / 2 + 3, depth / 2 + 13], 8), { gloss: 0.6 }),
      lump(ribbon, block([0, -height / 2 - 3, 0], [width / 2 + 13, height / 2 + 3, band], 8), { gloss: 0.6 }),
      lump(ribbon, loop(1), { gloss: 0.6 }),
      lump(ribbon, loop(-1), { gloss: 0.6 }),
      lump(ribbon, ball([0, -height - bow * 0.2, 4], [bow * 0.34, bow * 0.3, bow * 0.34]), { gloss: 0.6 }),
    ],
    { yaw },
  );
}

/** The big one that others climb on: snow lies on its lid. */
export function bigGift(): Model {
  const paper = dotted('#4f93cf', '#e8f4ff', 21);
  // The lid's upper edge is at y 136. The snow block spans 111 to 151, so it sinks 15 into the lid
  // instead of hovering over it. The drips end at z 82 with radii of 13 to 16, which brings them
  // out past the lid's front at z 85.
  const top = 118;
  return [
    lump(paper, block([160, 226, 0], [134, 86, 76], 16), { gloss: 0.25 }),
    lump(paper, block([160, 160, 0], [143, 24, 85], 13), { gloss: 0.25 }),
    lump(RED, block([160, 222, 0], [20, 90, 90], 8), { gloss: 0.6 }),
    lump(SNOW, block([160, top + 13, 0], [142, 20, 84], 18), { melt: 2, gloss: 0.1 }),
    ...[
      [34, 154, 15],
      [66, 148, 13],
      [118, 158, 15],
      [206, 150, 14],
      [246, 160, 16],
      [288, 150, 13],
    ].map(([x = 0, y = 0, size = 0]) =>
      lump(SNOW, roll([x, top + 16, 74], [x, y, 82], size + 5, size), { melt: 16, gloss: 0.1 }),
    ),
    lump(RED, turned(ring([0, 0, 0], 24, 10), { at: [136, 190, 92], roll: -28 }), { gloss: 0.6 }),
    lump(RED, turned(ring([0, 0, 0], 24, 10), { at: [184, 190, 92], roll: 28 }), { gloss: 0.6 }),
    lump(RED, ball([160, 192, 98], 15), { gloss: 0.6 }),
  ];
}

/**
 * Scaling works from the origin, so whatever touches y 0 lands exactly on 320. A point 190 above
 * the ground comes to 320 - 190 × 0.93 = 143.3.
 */
const onFloor = (model: Model, yaw = 0, x = 160): Model => posed(model, { at: [x, 320, 0], yaw, scale: 0.93 });

export const yellowGift = (): Model => onFloor(gift({ size: [210, 190, 170], paper: GOLD, ribbon: RED }));
/**
 * The phase grows by a full turn in about 48 units, which holds one stripe of each colour. The
 * paint is posed together with the shape, so the stripes turn with the box.
 */
export const plumGift = (): Model =>
  onFloor(
    gift({
      size: [220, 170, 170],
      paper: striped('#8a4aa0', '#a566bd', (p) => `(${p}.x+${p}.z)*.13`),
      ribbon: GOLD,
      yaw: 26,
    }),
  );
export const greenGift = (): Model =>
  onFloor(gift({ size: [200, 200, 170], paper: dotted('#2c9a5b', '#ffe9b8', 26), ribbon: GOLD, yaw: 22 }));

/**
 * The origin is the middle of the opening, and the sign of the lean says to which side the tip
 * falls. A ring faces the viewer, so the brim is pitched by 90 degrees to lie flat.
 */
const nightcap = (at: Point, size: number, lean: number): Model => {
  // Size is a percentage and scales the lean too: 112 with a lean of 120 puts the tip 134.4 to the
  // side.
  const s = size / 100;
  return posed(
    [
      lump(RED, bent([0, 0, 0], [lean * 0.2, -130, 0], [lean, -70, 14], 66, 13), { gloss: 0.1 }),
      lump(SNOW, turned(ring([0, 0, 0], 60, 19), { at: [0, 8, 0], pitch: 90 }), { gloss: 0.1 }),
      lump(SNOW, ball([lean * 1.08, -54, 16], 25), { gloss: 0.1 }),
    ],
    { at, scale: s },
  );
};

/** A robin as round as a bauble; its chick wears the hat. */
export function robin(): Model {
  const coat = '#8a6248';
  // The eyes come in a pair around x 0, so they are shifted by 12 to sit at 46 and -22, on either
  // side of the beak. The tail reaches far to the left, which the place at 176 instead of 160
  // offsets.
  return onFloor(
    [
      lump(coat, ball([0, -128, 0], [112, 112, 104])),
      lump(coat, bent([-88, -126, -20], [-130, -140, -30], [-150, -188, -34], 24, 15), { melt: 18 }),
      lump('#e8502a', ball([14, -112, 30], [88, 80, 82])),
      lump(CREAM, ball([10, -62, 20], [74, 50, 76]), { melt: 6 }),
      lump(coat, turned(ball([0, 0, 0], [24, 52, 60]), { at: [-94, -108, 30], roll: 24 }), { melt: 4 }),
      lump(coat, turned(ball([0, 0, 0], [18, 46, 50]), { at: [102, -104, 20], roll: -24 }), { melt: 4 }),
      lump(GOLD, roll([14, -146, 100], [18, -140, 138], 15, 4), { gloss: 0.5 }),
      ...posed(eyes(34, -172, 90, 13), { at: [12, 0, 0] }),
      lump(ORANGE, mirrored(roll([34, -24, 10], [38, -6, 26], 7, 9))),
    ],
    14,
    176,
  );
}

export function chick(): Model {
  const down = '#f9d36b';
  // The body's radius equals its height above the ground, so it just touches y 0. The mirror goes
  // around the turned wing, not inside it, so the other wing tilts the opposite way.
  return onFloor(
    [
      lump(down, ball([0, -104, 0], [104, 104, 96])),
      lump(down, mirrored(turned(ball([0, 0, 0], [22, 46, 40]), { at: [98, -94, 10], roll: -30 })), { melt: 8 }),
      lump(ORANGE, roll([0, -112, 90], [0, -106, 122], 15, 5), { gloss: 0.5 }),
      lump(BLUSH, mirrored(ball([58, -106, 72], [14, 9, 8]))),
      ...eyes(34, -134, 80, 14),
      lump(ORANGE, mirrored(roll([30, -18, 20], [34, -6, 34], 8, 10))),
      ...nightcap([0, -178, 0], 112, 120),
    ],
    -12,
    146,
  );
}

export function hedgehog(): Model {
  const spines = '#7a5138';
  // The product of sines pushes the surface out or in by up to 5, which makes the bumps. Larger
  // values would bend the distance further from a true one, and the shader steps along it. The
  // head is turned to one side, so the eyes are set singly, each with its spark at the same offset
  // of -3, -6, 7.
  return onFloor(
    [
      lump(
        spines,
        (p) => `(${ball([-14, -106, -6], [128, 112, 100])(p)}-5.*sin(${p}.x*.16)*sin(${p}.y*.16)*sin(${p}.z*.16))`,
      ),
      lump('#f0c596', ball([26, -82, 50], [88, 78, 66]), { melt: 5 }),
      lump('#f0c596', roll([56, -80, 92], [72, -76, 136], 32, 14), { melt: 16 }),
      lump(COAL, ball([76, -78, 150], 14), { gloss: 1 }),
      lump(COAL, ball([6, -102, 108], [11, 14, 8]), { gloss: 1 }),
      lump(COAL, ball([82, -104, 92], [11, 14, 8]), { gloss: 1 }),
      lump('#ffffff', ball([3, -108, 115], 4.5), { gloss: 1 }),
      lump('#ffffff', ball([79, -110, 99], 4.5), { gloss: 1 }),
      lump(BLUSH, ball([-16, -76, 102], [14, 9, 8])),
      lump('#f0c596', ball([-40, -10, 40], [30, 14, 34])),
      lump('#f0c596', ball([60, -10, 50], [30, 14, 34])),
      ...nightcap([-4, -196, 10], 108, -128),
    ],
    0,
    182,
  );
}

/** Asleep in its own curve. */
export function moon(): Model {
  // The crescent's lowest point, y 316, comes to 66 + 316 × 0.8 = 318.8, close to the floor of the
  // others.
  return posed(crescentMoon(), { at: [36, 66, 0], scale: 0.8 });
}
function crescentMoon(): Model {
  // Negating the second ball keeps what lies outside it. Trimming, unlike a plain cut, rounds the
  // rim by 26.
  const crescent = trimmed(
    ball([142, 176, 0], [136, 140, 62]),
    (p) => `(-(${ball([222, 132, 18], [112, 116, 130])(p)}))`,
    26,
  );
  // A bend is only pulled towards its middle point: the closed eye starts at y -4, aims for 16 and
  // sags to 6.
  return [
    lump('#f8c84c', crescent, { gloss: 0.35 }),
    ...posed(
      [
        lump(COAL, bent([-17, -4, 0], [0, 16, 4], [17, -4, 0], 4.4), { gloss: 0.7 }),
        lump(BLUSH, ball([2, 30, -5], [17, 11, 7])),
      ],
      { at: [74, 178, 52], yaw: -8 },
    ),
    lump(COAL, bent([92, 230, 52], [108, 246, 52], [128, 238, 48], 4), { gloss: 0.7 }),
    ...posed(nightcap([0, 0, 0], 88, -122), { at: [118, 62, 6], roll: 18 }),
  ];
}

/**
 * The four balls are joined inside one lump, so they share a paint and melt evenly. The cheeks
 * mirror about x 158, which puts the second at 110.
 */
export const cloud = (): Model => [
  lump(
    SNOW,
    joined(
      16,
      ball([94, 196, 0], [72, 62, 56]),
      ball([158, 156, 4], [78, 76, 64]),
      ball([228, 194, 0], [72, 62, 56]),
      ball([160, 214, 14], [112, 46, 58]),
    ),
    { gloss: 0.1 },
  ),
  ...posed(shutEyes(27, 0, 0, 12), { at: [158, 178, 66] }),
  lump(BLUSH, mirrored(ball([206, 198, 62], [15, 10, 8]), 158)),
  lump(COAL, bent([146, 196, 74], [158, 210, 76], [170, 196, 74], 4)),
];

export function snowflake(): Model {
  // The arm points up because the sectors are folded onto that direction. With six of them it has
  // 30 degrees to each side, about 59 units at a height of 102. The twig's tip, at 42 with a
  // radius of 12, stays within that; anything beyond would be cut off.
  const arm = joined(
    5,
    roll([0, 0, 0], [0, -138, 0], 17, 14),
    mirrored(roll([0, -64, 0], [42, -102, 0], 13, 12)),
    mirrored(roll([0, -104, 0], [24, -126, 0], 11, 10)),
  );
  return posed(
    [lump('#a9dcf2', around(arm, 6), { gloss: 0.6 }), lump(SNOW, ball([0, 0, 6], [30, 30, 24]), { gloss: 0.6 })],
    {
      at: [160, 170, 0],
    },
  );
}

/**
 * The front face is at z 34, so the eyes at 33 sit half sunk in it. They are built around x 0 and
 * moved, which puts them at 132 and 188.
 */
export const cornerStar = (): Model => [
  lump(GOLD, star([160, 178, 0], 5, 150, 80, 34, 22), { gloss: 0.7 }),
  ...posed(eyes(28, 0, 0, 11), { at: [160, 172, 33] }),
  lump(COAL, bent([146, 194, 35], [160, 210, 36], [174, 194, 35], 4.5)),
];

/** Carries the board, deep in the snow. */
export const post = (): Model => [
  lump(
    striped(RED, SNOW, (p) => `${p}.y*.085+atan(${p}.x-160.,${p}.z)`),
    roll([160, 20, 0], [160, 310, 0], 19),
    { gloss: 0.7 },
  ),
  lump(
    SNOW,
    trimmed(ball([164, 320, 0], [84, 36, 60]), (p) => `(${p}.y-326.)`, 7),
    { melt: 12, gloss: 0.1 },
  ),
];
