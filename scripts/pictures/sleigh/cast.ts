/*
 * Models the clay figures and props of the sleigh scene, each as a list of painted lumps. Measures
 * grow to the right, downward and towards the viewer, so a figure that stands on its origin has
 * its head at negative y. Most figures are built around such an origin, with paired parts mirrored
 * about x 0, and are put in place by `posed` at the end; the hat, for one, is laid out in its
 * final place at once. Shapes and stripes are functions that write a formula for the point they
 * are given, so numbers enter them as text.
 */
import {
  ball,
  bent,
  coin,
  cone,
  type Field,
  flat,
  joined,
  lump,
  type Model,
  mirrored,
  number,
  posed,
  ring,
  roll,
  star,
  striped,
  trimmed,
  turned,
} from './clay';
import { eyes, shutEyes } from './face';
import { BISCUIT, BLUSH, CARAMEL, COAL, CREAM, GOLD, GREEN, NAVY, ORANGE, RED, SNOW, WOOD } from './palette';

/** A ring that lies on its side, as a scarf or a brim does. */
const collar = (x: number, y: number, z: number, radius: number, thick: number, roll = 0): Field =>
  turned(ring([0, 0, 0], radius, thick), { at: [x, y, z], pitch: 90, roll });

export function penguin(isBlinking = false): Model {
  // Follows the angle about the upright axis, so the stripes change on the way round the neck. The
  // scarf's hanging end below takes y instead, which puts its bands across.
  const knit = striped(RED, SNOW, (p) => `atan(${p}.x,${p}.z)*9.+.6`);
  const figure: Model = [
    lump(NAVY, ball([0, -98, 0], [90, 98, 78])),
    lump(NAVY, ball([0, -206, 2], [82, 74, 72]), { melt: 30 }),
    lump(NAVY, roll([0, -276, 0], [10, -292, 4], 9, 5), { melt: 12 }),
    lump(SNOW, ball([0, -82, 22], [66, 76, 66])),
    lump(SNOW, mirrored(ball([28, -203, 30], [41, 45, 48])), { melt: 6 }),
    lump(NAVY, bent([-76, -150, 4], [-128, -118, 10], [-112, -62, 18], 20, 11), { melt: 8 }),
    lump(NAVY, bent([76, -150, 4], [124, -134, 16], [132, -88, 30], 20, 11), { melt: 8 }),
    lump(ORANGE, mirrored(ball([36, -9, 40], [37, 14, 46])), { gloss: 0.4 }),
    lump(ORANGE, ball([0, -193, 84], [22, 13, 27]), { gloss: 0.5 }),
    lump(BLUSH, mirrored(ball([54, -184, 60], [14, 9, 8]))),
    ...(isBlinking ? shutEyes(31, -212, 76, 11) : eyes(30, -214, 73, 11.5)),
    lump(knit, collar(0, -143, 4, 67, 18)),
    lump(
      striped(RED, SNOW, (p) => `${p}.y*.21+1.`),
      bent([46, -136, 64], [66, -112, 86], [58, -66, 86], 16, 19),
    ),
    lump(RED, ball([45, -140, 68], [21, 19, 15])),
  ];
  // The origin between the feet lands at 146, 308. The tuft, which ends at -292, comes to 308 -
  // 286 = 22, just under the upper edge.
  return posed(figure, { at: [146, 308, 0], yaw: 10, scale: 0.98 });
}

/** Looks to the right; its head turns about the point where both pieces meet. */
export function deer(isBlinking = false): { readonly body: Model; readonly head: Model } {
  // The hoof's two ends are only 1 apart with a radius of 20, which makes it nearly a ball.
  const leg = (x: number, z: number): Model => [
    lump(CARAMEL, roll([x, 90, z], [x, 132, z], 23, 19), { melt: 12 }),
    lump(WOOD, roll([x, 136, z], [x, 137, z], 20, 20)),
  ];
  // The origin is the joint of the neck, not the ground: the legs reach down from it and the tail
  // lies at x -112. The far legs are 6 and 8 further right than the near ones, so that they show
  // behind them.
  const body: Model = [
    lump(CARAMEL, ball([-42, 60, 0], [80, 60, 58])),
    lump(CARAMEL, ball([4, 40, 0], [46, 54, 48]), { melt: 26 }),
    lump(CREAM, ball([26, 48, 0], [28, 40, 30]), { melt: 6 }),
    ...[leg(10, 24), leg(-78, 26), leg(16, -24), leg(-70, -26)].flat(),
    lump(CREAM, ball([-112, 26, 4], [18, 22, 16]), { melt: 6 }),
    lump(CREAM, ball([-50, 14, 33], [10, 8, 5])),
    lump(CREAM, ball([-78, 26, 38], [8, 7, 5])),
    lump(CREAM, ball([-62, 40, 46], [8, 7, 5])),
    lump(RED, turned(ring([0, 0, 0], 47, 9), { at: [0, 22, 0], yaw: 90, roll: 62 })),
    lump(GOLD, ball([22, 46, 42], 13), { gloss: 0.9 }),
    lump(GOLD, ball([42, 38, 18], 13), { gloss: 0.9 }),
  ];
  const antler: Model = [
    lump(WOOD, mirrored(bent([20, -92, -6], [46, -112, -12], [40, -150, -8], 9, 6))),
    lump(WOOD, mirrored(bent([36, -116, -10], [58, -116, -8], [66, -138, -4], 7, 5.5)), { melt: 4 }),
  ];
  // Built looking straight ahead, because the ears, cheeks and antlers are mirrored about x 0.
  // Only the finished face is turned, further down; turning single parts here would break the
  // pairs.
  const face: Model = [
    lump(CARAMEL, ball([0, -50, 0], [52, 49, 46])),
    lump(CREAM, ball([0, -32, 36], [33, 25, 29]), { melt: 12 }),
    lump(RED, ball([0, -42, 66], [15, 12.5, 11]), { gloss: 1 }),
    lump(COAL, bent([-11, -21, 61], [0, -10, 66], [11, -21, 61], 2.4)),
    lump(CARAMEL, mirrored(turned(ball([0, 0, 0], [30, 13, 9]), { at: [64, -76, -4], roll: -24 })), { melt: 8 }),
    lump(BLUSH, mirrored(turned(ball([0, 0, 0], [19, 7, 6]), { at: [65, -76, 3], roll: -24 }))),
    lump(BLUSH, mirrored(ball([36, -34, 27], [9, 7, 6]))),
    ...(isBlinking ? shutEyes(25, -56, 41, 9) : eyes(25, -57, 38, 9.5)),
    ...antler,
  ];
  // The neck starts at the origin, the point about which the head turns, and hides the joint in
  // the chest.
  const head: Model = [
    lump(CARAMEL, roll([0, 2, 0], [14, -34, 4], 29, 28), { melt: 5 }),
    ...posed(face, { at: [12, 8, 12], yaw: 20, scale: 1.06 }),
  ];
  // Both origins land on 172, 168, so the two places must be changed together, or the head comes
  // off. Only the body is turned by -34 and made smaller here. Blinking changes the head alone.
  return { body: posed(body, { at: [172, 168, 0], yaw: -34, scale: 0.92 }), head: posed(head, { at: [172, 168, 0] }) };
}

export function snowman(): Model {
  // Flatter towards the viewer than it is wide. It gives a list, so that callers spread it as they
  // do other models.
  const coal = (x: number, y: number, z: number, size: number): Model => [
    lump(COAL, ball([x, y, z], [size, size, size * 0.8]), { gloss: 0.6 }),
  ];
  // Five coals on a curve: the middle one is at y -202 and z 58, the outer ones at -214 and 48.4.
  // The corners thus go up, and back with the roundness of the face.
  const smile = [-2, -1, 0, 1, 2].flatMap((step) => coal(step * 12, -202 - step * step * 3, 58 - step * step * 2.4, 5));
  // The head's middle is at x 4, not 0. Eyes and smile are built around 0 and shifted by 4
  // together, and the blush is mirrored with the same 4; moving the head means changing all of
  // these.
  const figure: Model = [
    lump(SNOW, ball([0, -62, 0], [86, 72, 76])),
    lump(SNOW, ball([2, -156, 2], [64, 54, 58]), { melt: 16 }),
    lump(SNOW, ball([4, -228, 4], [61, 56, 57]), { melt: 8 }),
    lump(ORANGE, roll([4, -220, 58], [10, -214, 104], 12, 3.5), { gloss: 0.4 }),
    ...posed([...eyes(23, -238, 50, 8.5), ...smile], { at: [4, 2, 4] }),
    lump(BLUSH, mirrored(ball([42, -216, 42], [12, 8, 6]), 4)),
    lump(
      striped(GREEN, '#f2d9a0', (p) => `atan(${p}.x,${p}.z)*8.`),
      collar(3, -177, 4, 52, 15, 4),
    ),
    lump(
      striped(GREEN, '#f2d9a0', (p) => `${p}.y*.24`),
      bent([34, -172, 46], [50, -146, 68], [44, -98, 72], 13, 16),
    ),
    ...coal(0, -146, 60, 7),
    ...coal(-1, -106, 68, 7.5),
    ...coal(-1, -66, 78, 7.5),
    lump(WOOD, bent([56, -160, 6], [92, -172, 14], [112, -208, 20], 7, 5)),
    lump(WOOD, roll([100, -190, 17], [124, -194, 20], 5, 4)),
    lump(WOOD, bent([-54, -158, 6], [-92, -160, 20], [-116, -132, 34], 7, 5)),
    // The broom that swept the board.
    lump('#c98b4a', roll([-132, -232, 22], [-112, -70, 40], 6.5, 6.5)),
    lump(GOLD, cone([-108, -34, 42], 62, 32, 13, 8), { gloss: 0.1 }),
    lump(RED, collar(-111, -62, 41, 13, 6, 6)),
  ];
  return posed(figure, { at: [166, 306, 0], scale: 0.98 });
}

/**
 * Laid out around x 150 without a pose. The felt reaches from y 90 to 266, so it sinks into the
 * brim at 262, and the snow at 92 covers its top.
 */
export function hat(): Model {
  const felt = '#6a2b52';
  return [
    lump(felt, turned(coin([0, 0, 0], 112, 13, 12), { at: [150, 262, 0], pitch: 90 })),
    lump(felt, cone([150, 178, 0], 176, 70, 78, 20), { melt: 8 }),
    lump(GOLD, cone([150, 228, 0], 34, 76, 77, 8)),
    lump(SNOW, ball([146, 92, 6], [72, 20, 66]), { melt: 4 }),
    lump(SNOW, ball([70, 250, 40], [34, 14, 30]), { melt: 4 }),
    lump(GREEN, turned(ball([0, 0, 0], [34, 17, 8]), { at: [176, 214, 76], roll: -32 }), { gloss: 0.6 }),
    lump(GREEN, turned(ball([0, 0, 0], [34, 17, 8]), { at: [218, 224, 56], roll: 28, yaw: 30 }), { gloss: 0.6 }),
    lump(RED, ball([194, 226, 80], 14), { gloss: 0.9 }),
    lump(RED, ball([190, 204, 80], 12), { gloss: 0.9 }),
  ];
}

export function gingerbread(): Model {
  // Head, trunk and limbs are joined softly into one outline before it is made flat, so no seams
  // show between them. The left arm ends 18 higher than it starts and the right one 20 lower, as
  // if it waved.
  const dough = flat(
    joined(
      14,
      ball([0, -216, 0], 66),
      roll([0, -150, 0], [0, -100, 0], 44, 46),
      roll([0, -132, 0], [-92, -150, 0], 30, 27),
      roll([0, -132, 0], [92, -112, 0], 30, 27),
      roll([-16, -90, 0], [-46, -28, 0], 34, 29),
      roll([16, -90, 0], [50, -28, 0], 34, 29),
    ),
    19,
    15,
  );
  // Icing, eyes and buttons lie at this depth, just above the 19 given to `flat`. A thicker dough
  // needs a larger value here, or they sink into it.
  const z = 20;
  // A line of icing between two points, bent towards a third one. The two strokes on the forehead
  // share the end at 0, -271 and so look like one.
  const icing = (from: readonly [number, number], over: readonly [number, number], to: readonly [number, number]) =>
    lump(SNOW, bent([...from, z], [...over, z], [...to, z], 6.2), { gloss: 0.5 });
  const button = (paint: string, y: number) => lump(paint, ball([0, y, z + 1], [11, 11, 8]), { gloss: 0.9 });
  return posed(
    [
      lump(BISCUIT, dough, { gloss: 0.15 }),
      icing([-98, -176], [-78, -152], [-94, -126]),
      icing([94, -138], [76, -114], [96, -87]),
      icing([-70, -42], [-50, -58], [-26, -26]),
      icing([26, -26], [50, -60], [74, -42]),
      icing([-30, -200], [0, -166], [30, -200]),
      icing([-52, -248], [-34, -282], [0, -271]),
      icing([0, -271], [34, -282], [52, -248]),
      ...eyes(24, -222, z, 9),
      lump(BLUSH, mirrored(ball([42, -202, z - 2], [10, 8, 5]))),
      button(RED, -138),
      button(GREEN, -108),
    ],
    { at: [149, 318, 0], yaw: -8, scale: 1.04 },
  );
}

/**
 * Keeps the upper part of the branches. The rim waves about `edge` by at most 9 + 4 = 13, and
 * `seed` shifts the first wave so that the tiers differ.
 */
const snowOn = (branches: Field, edge: number, seed: number): Field =>
  trimmed(
    branches,
    (p) => `(${p}.y-${number(edge)}-9.*sin(atan(${p}.x,${p}.z)*5.+${number(seed)})-4.*sin(atan(${p}.x,${p}.z)*11.))*.7`,
    7,
  );

interface TreeLook {
  readonly needles: string;
  /**
   * From the top of the tree down, as the star sits on the first one; `y` is the upper end of a
   * bell.
   */
  readonly tiers: readonly (readonly [y: number, height: number, radius: number])[];
  readonly foot: number;
}

/** Bells of dough over each other, snowed on, with a star that carries the light. */
function tree({ needles, tiers, foot }: TreeLook): Model {
  // The three balls of a tier step through this by 0, 3 and 2 places, so they never share a
  // colour.
  const trimming = [RED, GOLD, '#7cc4dd', SNOW];
  const [top = [0, 0, 0]] = tiers;
  // The trunk's middle is 16 above `foot`: for the fir it reaches from 264 to 314, and its top is
  // hidden in the lowest bell, which ends at 292. The bells are then built from the bottom up, on
  // a copy of the list, so tier 0 is the lowest.
  return [
    lump(WOOD, cone([150, foot - 16, 0], 50, 20, 18, 6)),
    ...[...tiers].reverse().flatMap(([y, height, radius], tier) => {
      // A bell that is wider and sits higher by `grow`. The snow takes 6, so that it lies over the
      // needles instead of inside them.
      const branches = (grow: number): Field =>
        cone([150, y + height / 2 - grow, 0], height, radius + grow, 13 + grow, 13);
      return [
        lump(needles, branches(0), { gloss: 0.15 }),
        lump(SNOW, snowOn(branches(6), y + height * 0.5, tier * 2.1), { gloss: 0.2 }),
        ...[-58, -6, 44].map((angle, index) => {
          // An angle of 0 faces the viewer. Each tier is turned by 21 degrees more, so the balls
          // don't hang in columns: on the fir's middle tier, -6 becomes 15, which puts that ball
          // at x 172 and z 83.
          const turn = ((angle + tier * 21) * Math.PI) / 180;
          const reach = radius * 0.93;
          return lump(
            trimming[(tier + index * 3) % 4] ?? RED,
            ball([150 + Math.sin(turn) * reach, y + height * 0.86, Math.cos(turn) * reach], 11.5),
            { gloss: 0.9 },
          );
        }),
      ];
    }),
    lump(GOLD, star([150, top[0] - 8, 8], 5, 36, 18, 10, 6), { gloss: 0.7 }),
  ];
}

/**
 * Each bell begins before the one above it ends: the first goes from 48 to 152, the second starts
 * at 112. Without that overlap the trunk would not be covered.
 */
export const fir = (): Model =>
  tree({
    needles: '#2c8c55',
    foot: 305,
    tiers: [
      [48, 104, 66],
      [112, 108, 92],
      [184, 108, 116],
    ],
  });

/**
 * Scaling draws the tree towards the origin, and the shift makes up for it: 150 * 0.96 + 6 is 150
 * again, and the foot stays near 308.
 */
export const pine = (): Model =>
  posed(
    tree({
      needles: '#1c6b5c',
      foot: 308,
      tiers: [
        [44, 88, 50],
        [92, 92, 68],
        [148, 94, 86],
        [208, 92, 102],
      ],
    }),
    { at: [6, 12, 0], scale: 0.96 },
  );

/** A stick of candy with its hook to the right. */
function cane(height: number, bow: number, thick: number): Model {
  // Divides by the thickness, so a cane twice as thick gets stripes twice as wide.
  const along =
    (length: Field): Field =>
    (p) =>
      `(${length(p)})*${number(1.9 / thick)}`;
  const stem = striped(
    RED,
    SNOW,
    along((p) => `${p}.y+${p}.x*.7`),
  );
  // Angle about the middle of the bow times its radius is the way along the bow. Less the height,
  // it meets the stem's value where the two join: with a height of 208, both give -208 there
  // before scaling.
  const hook = striped(
    RED,
    SNOW,
    along((p) => `-atan(${p}.y+${number(height)},-${p}.x+${number(bow)})*${number(bow)}-${number(height)}+${p}.z*.4`),
  );
  // Of the whole ring only the half above the stem's end remains.
  const arch = trimmed(ring([bow, -height, 0], bow, thick), (p) => `(${p}.y+${number(height)})`, 1);
  // The stem starts one thickness up, so that its round end just touches y 0. The last piece
  // lengthens the open end of the hook and rounds off the cut.
  return [
    lump(stem, roll([0, -thick, 0], [0, -height, 0], thick), { gloss: 0.8 }),
    lump(hook, arch, { gloss: 0.8 }),
    lump(hook, roll([bow * 2, -height - 2, 0], [bow * 2, -height + thick * 0.8, 0], thick), { gloss: 0.8 }),
  ];
}

/**
 * The stem stands at 102 and the hook comes down at 194; with the thickness of 23 the cane spans
 * 79 to 217, about evenly around x 150.
 */
export const candy = (): Model => [
  ...posed(cane(208, 46, 23), { at: [102, 314, 0] }),
  lump(GREEN, turned(ball([0, 0, 0], [40, 21, 12]), { at: [68, 196, 22], roll: 24 }), { gloss: 0.4 }),
  lump(GREEN, turned(ball([0, 0, 0], [40, 21, 12]), { at: [138, 196, 22], roll: -24 }), { gloss: 0.4 }),
  lump(GOLD, ball([102, 202, 34], 16), { gloss: 0.9 }),
];

/** What the sleigh's driver conducts with. */
export const wand = (): Model => [
  lump(SNOW, roll([150, 150, 0], [150, 312, 0], 11), { gloss: 0.6 }),
  lump(GOLD, star([150, 118, 6], 5, 112, 60, 24, 16), { gloss: 0.6 }),
  ...posed(eyes(24, 0, 0, 9), { at: [150, 114, 30] }),
  lump(COAL, bent([138, 131, 31], [150, 145, 32], [162, 131, 31], 4)),
];
