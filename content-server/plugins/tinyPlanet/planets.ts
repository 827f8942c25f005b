/*
 * Describes the planets as a table of colours and painting functions, from the ground and the
 * small things at the hours to the home, its lamps and what moves about it. Daytime shapes and
 * their night lamps are separate functions that repeat the same coordinates, so moving a window or
 * a bulb means changing both. Where a thing varies by chance, its painter draws numbers from
 * `next` in a fixed order, and lamps that depend on its size must draw the same ones. Movement
 * comes from the moment passed in, and nothing here stores it between frames.
 */
import { chance } from '../kit/chance';
import { lighter } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { moonLight, type NightLight } from '../kit/sunlight';
import { cycle, type Moment } from '../kit/time';
import { astronomer } from './astronomer';
import { counting } from './counting';
import { damp, drift } from './damp';
import type { Heaven } from './heaven';
import { CENTRE, GROUND } from './orbit';
import { politeness } from './politeness';
import { queue } from './queue';
import { sheep } from './sheep';
import { skiing } from './skiing';
import { sneeze } from './sneeze';
import { snowClouds } from './snowClouds';
import { takeOff } from './takeOff';
import type { Whim } from './whim';

type Ctx = CanvasRenderingContext2D;

/** For what is mostly green and white. */
const CLEAR: NightLight = ['#b4ccf8', '#6a80d0'];

/**
 * The optional members are missing from several entries, so a reader of the table has to check for
 * them before calling.
 */
export interface Planet {
  readonly colour: string;
  /** What colour its air has by day. */
  readonly sky: string;
  /** A sky of its own, in place of the one that the others share. */
  readonly heaven?: Heaven;
  /** What its nights are like. */
  readonly night: NightLight;
  /**
   * A key of `flyers`. It is a plain string, so a misspelt name still compiles.
   */
  readonly flyer: string;
  /** Painted for a radius of 134. */
  readonly land: (ctx: Ctx) => void;
  /** One of the small things at the hours, standing on the ground at 0 with the sky up. */
  readonly thing: (ctx: Ctx, hour: number, next: () => number) => void;
  /** What stands at the current hour, about 90 high when enlarged by its size, and what moves about it. */
  readonly homeSize: number;
  readonly home: (ctx: Ctx) => void;
  readonly life?: (ctx: Ctx, now: Moment, stage: Stage, dark: number) => void;
  /** What falls or floats around the whole planet, where it isn't clouds. */
  readonly air?: (ctx: Ctx, now: Moment, stage: Stage) => void;
  /** What is lit at night, on one of the small things and at home. */
  readonly thingLamps?: Planet['thing'];
  /**
   * Works from the same zero and scale as `home`, and has to repeat the places of its windows.
   */
  readonly homeLamps: (ctx: Ctx) => void;
  readonly whim: Whim;
}

/**
 * Every measure grows with `size` from the zero at the ground. The trunk reaches 4 * size below
 * it, so no gap shows where the ground curves away, and its top at -16 is hidden in the crown,
 * which begins at -10.
 */
const tree = (ctx: Ctx, size: number, leaf: string): void => {
  fill(ctx, box(-3 * size, -16 * size, 6 * size, 20 * size, 2), '#8a5a3a');
  puffy(ctx, disc(0, -26 * size, 14 * size, 16 * size), leaf, 6, 0.25);
};

/**
 * Two tiers in one outline. The cap shares the tip and follows the slope of the upper tier, so the
 * two must be changed together; without a colour it is left off.
 */
const cone = (ctx: Ctx, size: number, colour: string, cap?: string): void => {
  puffy(
    ctx,
    shape(
      `M0 ${-52 * size}L${13 * size} ${-28 * size}H${7 * size}L${19 * size} 2H${-19 * size}L${-7 * size} ${-28 * size}H${-13 * size}Z`,
    ),
    colour,
    5,
    0.25,
  );
  if (cap)
    fill(ctx, shape(`M0 ${-52 * size}L${9 * size} ${-35 * size}L0 ${-39 * size}L${-9 * size} ${-35 * size}Z`), cap);
};

/**
 * Both the house and its lamps take their panes from here, so equal measures make them coincide.
 * For 52 by 38 the panes run from about -30 to -17, which is why that home's glow sits at -24.
 */
const windowsOf = (wide: number, tall: number): Path2D =>
  together(
    box(-wide * 0.3, -tall * 0.78, wide * 0.22, wide * 0.24, 2),
    box(wide * 0.08, -tall * 0.78, wide * 0.22, wide * 0.24, 2),
  );

/**
 * The wall goes 5 below the ground, and the roof hangs 7 over on each side. Its height depends on
 * the width only: 52 by 38 has the ridge at -38 - 32 = -70.
 */
function house(ctx: Ctx, wide: number, tall: number, wall: string, roof: string): void {
  puffy(ctx, box(-wide / 2, -tall, wide, tall + 5, 3), wall, 6, 0.3);
  puffy(ctx, polygon([-wide / 2 - 7, -tall + 3], [0, -tall - wide * 0.62], [wide / 2 + 7, -tall + 3]), roof, 6, 0.25);
  fill(ctx, windowsOf(wide, tall), '#ffe28a');
  fill(ctx, box(-wide * 0.11, -tall * 0.36, wide * 0.22, tall * 0.4, [5, 5, 0, 0]), '#6b3f2c');
}

const smoke = (ctx: Ctx, now: Moment, x: number, y: number): void => {
  // Two puffs half a cycle apart, so one is thick while the other starts anew. The sine makes a
  // puff invisible at both ends of its way, which hides the jump back to the chimney.
  for (const phase of [0, 0.5]) {
    const up = cycle(now, 4, phase);
    fill(ctx, disc(x + up * 12, y - up * 22, 4 + up * 6), `rgba(235,240,248,${0.85 * Math.sin(up * Math.PI)})`);
  }
};

/**
 * Takes exactly two numbers, the width first: 0.5 and 0.5 give 31 by 34. The house and its lamps
 * both call this before taking any other number, and that keeps the lit panes on the painted ones.
 */
const townHouse = (next: () => number): readonly [wide: number, tall: number] => [27 + next() * 8, 24 + next() * 20];

/**
 * Runs from 8 to 84 in the beam's own coordinates, so it is squeezed and mirrored along with it
 * and fades out just at its far edge.
 */
function beam(ctx: Ctx, power: number): CanvasGradient {
  const light = ctx.createLinearGradient(8, 0, 84, 0);
  light.addColorStop(0, `rgba(255,240,180,${0.75 * power})`);
  light.addColorStop(1, 'rgba(255,240,180,0)');
  return light;
}

/** Windows with somebody behind them. */
function lit(ctx: Ctx, windows: Path2D, x: number, y: number, reach = 26): void {
  // The glow comes first, so the panes stay sharp on top of it.
  glow(ctx, x, y, reach, '#ffc86a', 0.5);
  fill(ctx, windows, '#ffe9a6');
}

/** Mushrooms come up where they like: their place, size, lean and cap. */
const CLUMPS: readonly (readonly (readonly [x: number, size: number, lean: number, cap: string])[])[] = [
  [
    [-30, 0.85, -0.3, '#ff8fb4'],
    [26, 1.05, 0.25, '#ffb35c'],
    [-2, 1.6, -0.05, '#ff8fb4'],
  ],
  [],
  [[8, 0.8, 0.2, '#ffb35c']],
  [
    [20, 0.8, 0.3, '#ff8fb4'],
    [-8, 1.3, -0.15, '#ffb35c'],
  ],
  [],
];

/**
 * `land` uses the coordinates of the whole picture, with the planet's middle at `CENTRE`; things
 * and homes have their zero on the ground and negative heights above it.
 */
export const planets: Readonly<Record<string, Planet>> = {
  meadow: {
    colour: '#86c05c',
    sky: '#5eb6e8',
    night: CLEAR,
    flyer: 'plane',
    whim: takeOff,
    homeSize: 0.86,
    land(ctx) {
      for (const [x, y, size] of [
        [190, 200, 40],
        [290, 280, 46],
        [270, 180, 26],
      ] as const)
        fill(ctx, together(disc(x, y, size, size * 0.7), disc(x + size * 0.5, y + size * 0.4, size * 0.7)), '#a4d476');
      line(ctx, shape('M160 280C200 250 250 260 320 214'), '#f0dca8', 9);
    },
    // Hours that divide by 3 get the round heap and take no number from `next`; the others get a
    // tree, which takes one for its size and then one for its leaves.
    thing: (ctx, hour, next) =>
      hour % 3
        ? tree(ctx, 0.62 + next() * 0.3, next() > 0.5 ? '#4f9d4a' : '#6fb555')
        : puffy(ctx, disc(0, -6, 15, 13), '#f2c94c', 6),
    home(ctx) {
      puffy(ctx, polygon([-30, 8], [-19, -56], [19, -56], [30, 8]), '#fff4e2', 10, 0.3);
      puffy(ctx, shape('M-25 -52C-18 -86 18 -86 25 -52Z'), '#e2574c', 8, 0.25);
      fill(ctx, box(-8, -19, 16, 25, [8, 8, 0, 0]), '#8a5a3a');
    },
    // This window appears only at night, since `home` paints none at that place.
    homeLamps: (ctx) => lit(ctx, disc(0, -29, 5), 0, -29),
    life(ctx, now, stage) {
      at(
        ctx,
        0,
        -56,
        () =>
          stage.part('sails', '', 44, (pen) => {
            // One arm turned by a quarter each time, with the cloth on one side of its pole. The
            // hub comes last and covers the point where the poles cross.
            for (let sail = 0; sail < 4; sail += 1)
              at(
                pen,
                0,
                0,
                () => {
                  puffy(pen, box(-1, -42, 15, 33, 2), '#fff0cf', 3, 0.4);
                  line(pen, shape('M0 -42V0'), '#8a5a3a', 3.4);
                },
                (sail * Math.PI) / 2,
              );
            puffy(pen, disc(0, 0, 6), '#8a5a3a', 3);
          }),
        cycle(now, 4) * Math.PI * 2,
      );
    },
  },
  ocean: {
    colour: '#2f8fd6',
    sky: '#7fd4d8',
    night: CLEAR,
    flyer: 'whale',
    whim: politeness,
    homeSize: 1,
    land(ctx) {
      // Each `t` mirrors the curve before it, so crests and troughs alternate. Seven pieces of 28
      // make 196, from x 130 to 326.
      for (const y of [176, 206, 240, 274, 304])
        line(ctx, shape(`M130 ${y}q14 -12 28 0t28 0t28 0t28 0t28 0t28 0t28 0`), 'rgba(190,230,255,.5)', 4);
    },
    thing(ctx, hour) {
      if (hour % 3) puffy(ctx, shape('M-19 4C-16 -12 -4 -16 2 -6C6 -14 16 -10 19 4Z'), '#8fd3f5', 5, 0.2);
      else {
        puffy(ctx, disc(0, 0, 17, 9), '#f4dca0', 5, 0.2);
        tree(ctx, 0.6, '#4f9d4a');
      }
    },
    homeLamps: (ctx) => lit(ctx, box(-12, -76, 24, 14, 3), 0, -68, 48),
    life(ctx, now, _, dark) {
      if (dark === 0) return;
      // The beam goes round, so it grows and shrinks as it is seen from the side.
      const sweep = Math.cos(cycle(now, 4) * Math.PI * 2);
      // At the start of a cycle the cosine is 1 and the beam points right at full length; halfway
      // it is -1 and the beam is mirrored to the left. The 0.01 replaces an exact zero, which
      // would flatten the transform completely.
      at(
        ctx,
        0,
        -68,
        () => fill(ctx, polygon([12, -4], [84, -22], [84, 22], [12, 4]), beam(ctx, dark)),
        0,
        sweep || 0.01,
        1,
      );
    },
    home(ctx) {
      puffy(ctx, disc(0, 3, 38, 13), '#8a7a76', 6);
      const tower = polygon([-22, 0], [-14, -58], [14, -58], [22, 0]);
      puffy(ctx, tower, '#ffffff', 9, 0.3);
      // The stripes are 60 wide and get their slanted ends from the tower's outline. Without the
      // restore, the gallery and the roof would be cut off by it as well.
      ctx.save();
      ctx.clip(tower);
      fill(ctx, together(box(-30, -27, 60, 15), box(-30, -56, 60, 15)), '#e2493f');
      ctx.restore();
      puffy(ctx, box(-18, -62, 36, 6, 3), '#6b4a4a', 3, 0.2);
      puffy(ctx, box(-12, -76, 24, 15, 3), '#ffe28a', 3, 0.1);
      puffy(ctx, shape('M-17 -74C-12 -92 12 -92 17 -74Z'), '#e2493f', 5, 0.2);
    },
  },
  mushroom: {
    colour: '#cfc6dd',
    sky: '#a56aa0',
    heaven: damp,
    air: drift,
    night: CLEAR,
    flyer: 'butterfly',
    whim: sneeze,
    homeSize: 1.05,
    land(ctx) {
      for (const [x, y, size] of [
        [196, 204, 26],
        [288, 226, 20],
        [232, 296, 30],
        [274, 172, 12],
        [176, 262, 13],
        [310, 282, 14],
      ] as const) {
        // The smaller, lighter disc is shifted right and down, which leaves a dark rim at the
        // upper left, like the shadow inside a hollow.
        fill(ctx, disc(x, y, size), '#b3a8c8');
        fill(ctx, disc(x + 2, y + 3, size * 0.82), '#c2b8d4');
      }
    },
    thing: (ctx, mark) => {
      // The mark picks one of five clumps, two of them empty, so some hours stay bare. Mark 7
      // gives index 2, a single small mushroom.
      for (const [x, size, lean, cap] of CLUMPS[mark % 5] ?? [])
        at(
          ctx,
          x,
          0,
          () => {
            puffy(ctx, box(-5, -24, 10, 30, 4), '#fff0dc', 4, 0.2);
            puffy(ctx, shape('M-20 -18C-18 -42 18 -42 20 -18C8 -14 -8 -14 -20 -18Z'), cap, 6, 0.2);
          },
          lean,
          size,
        );
    },
    thingLamps: (ctx, mark) => {
      // The lean is left out here: it moves a cap by about 6 at most, far less than the glow
      // reaches.
      for (const [x, size] of CLUMPS[mark % 5] ?? []) glow(ctx, x, -24 * size, 26 * size, '#ffc0e0', 0.5);
    },
    homeLamps(ctx) {
      glow(ctx, 0, -58, 50, '#ff8a6a', 0.5);
      // The same four spots as on the cap in `home`, in a warmer colour; they have to move
      // together.
      fill(ctx, together(disc(-22, -56, 7), disc(4, -68, 8), disc(26, -52, 6), disc(-2, -46, 4)), '#fff0c0');
      lit(ctx, disc(0, -28, 4), 0, -28, 20);
    },
    home(ctx) {
      puffy(ctx, shape('M-17 5C-14 -20 -14 -34 -12 -44H12C14 -34 14 -20 17 5Z'), '#fff0dc', 7, 0.3);
      puffy(ctx, shape('M-46 -38C-42 -92 42 -92 46 -38C24 -30 -24 -30 -46 -38Z'), '#e2433f', 12, 0.3);
      fill(ctx, together(disc(-22, -56, 7), disc(4, -68, 8), disc(26, -52, 6), disc(-2, -46, 4)), '#fff6ea');
      fill(ctx, box(-6, -18, 12, 22, [6, 6, 0, 0]), '#8a5a3a');
      fill(ctx, disc(0, -28, 4), '#ffe28a');
    },
  },
  sheep: {
    colour: '#a5d07a',
    sky: '#62aee0',
    night: CLEAR,
    flyer: 'sheep',
    whim: counting,
    homeSize: 1.22,
    land(ctx) {
      const next = chance(5);
      for (let tuft = 0; tuft < 34; tuft += 1) {
        const angle = next() * 7;
        // The root spreads the tufts evenly over the area: a number of 0.25 gives 50, and half the
        // radius encloses a quarter of the disc. Without it they would crowd in the middle.
        const out = Math.sqrt(next()) * 100;
        const x = CENTRE + Math.cos(angle) * out;
        const y = CENTRE + Math.sin(angle) * out;
        line(ctx, shape(`M${x.toFixed(0)} ${y.toFixed(0)}l-4 -8m4 8l1 -10m-1 10l6 -7`), '#7fb35a', 3);
      }
    },
    thing: (ctx, hour, next) => (hour % 3 ? sheep(ctx, 0.86 + next() * 0.2) : tree(ctx, 0.9, '#5fa552')),
    // 52 and 38 must be the measures given to `house` below, or the lit panes miss the painted
    // ones.
    homeLamps: (ctx) => lit(ctx, windowsOf(52, 38), 0, -24, 40),
    life: (ctx, now) => smoke(ctx, now, 8, -66),
    home: (ctx) => house(ctx, 52, 38, '#c2452f', '#f4ead8'),
  },
  winter: {
    colour: '#eef6fc',
    sky: '#7fa6d6',
    heaven: snowClouds,
    night: CLEAR,
    flyer: 'sleigh',
    whim: skiing,
    homeSize: 1.14,
    land(ctx) {
      fill(ctx, disc(208, 272, 50, 36), '#a9d4ee');
      line(ctx, shape('M180 262C200 246 220 280 244 262'), '#ffffff', 4);
      fill(ctx, disc(286, 200, 26, 18), '#d8e8f5');
    },
    thing: (ctx, _, next) => cone(ctx, 0.62 + next() * 0.34, next() > 0.5 ? '#3f8a78' : '#2f7468', '#ffffff'),
    life: (ctx, now) => smoke(ctx, now, 17, -70),
    thingLamps(ctx, hour) {
      for (const [bulb, [x, y]] of [
        [-8, -6],
        [7, -14],
        [-3, -25],
        [3, -35],
      ].entries()) {
        // Adding the hour moves the colours on by one from tree to tree: the first bulb at hour 5
        // has the colour of the second at hour 4. The fallbacks satisfy the types only, as each
        // pair listed is complete.
        glow(ctx, x ?? 0, y ?? 0, 12, bulbOf(hour + bulb), 0.8);
        fill(ctx, disc(x ?? 0, y ?? 0, 2.2), lighter(bulbOf(hour + bulb), 0.5));
      }
    },
    homeLamps: (ctx) => lit(ctx, windowsOf(54, 36), 0, -24, 42),
    air(ctx, now, stage) {
      const flake = stage.drawn('flake', '', 6, (pen) => fill(pen, disc(3, 3, 2), 'rgba(255,255,255,.85)'));
      for (let index = 0; index < 36; index += 1) {
        // Odd flakes take four seconds and even ones two, each from its own point in the fall, so
        // they don't come down in rows.
        const fall = cycle(now, index % 2 ? 4 : 2, index * 0.379);
        const angle = index * 2.39996 + Math.sin((fall + index) * 5) * 0.05;
        // From 186 down to the ground at 94; halfway a flake is at 140. One picture serves all 36,
        // scaled to 4, 5 or 6.
        const height = 186 - fall * (186 - GROUND);
        const size = 4 + (index % 3);
        ctx.drawImage(flake, CENTRE + Math.sin(angle) * height, CENTRE - Math.cos(angle) * height, size, size);
      }
    },
    home(ctx) {
      // Painted before the boards and the roof, which cover its foot and leave only the top
      // standing out.
      puffy(ctx, box(12, -66, 11, 24, 2), '#9a5a44', 3);
      // Boards around the snow on its roof, or that is lost before the clouds.
      puffy(ctx, polygon([-41, -29], [0, -76], [41, -29]), '#8a4a34', 3, 0.3);
      // This roof ends at 34 to each side with its ridge near -69, inside the boards at 41 and
      // -76, so a brown edge of about 7 stays visible all along.
      house(ctx, 54, 36, '#a8653c', '#ffffff');
      line(ctx, shape('M33 4L39 -40M39 4L43 -38'), '#e2493f', 4);
    },
  },
  desert: {
    colour: '#eba45c',
    sky: '#dd8f9f',
    night: moonLight,
    flyer: 'saucer',
    whim: astronomer,
    homeSize: 0.97,
    land(ctx) {
      for (const y of [190, 224, 258, 292])
        line(
          ctx,
          shape(`M128 ${y}C180 ${y - 22} 220 ${y + 18} 270 ${y}C300 ${y - 10} 330 ${y - 4} 356 ${y}`),
          'rgba(200,110,50,.5)',
          5,
        );
    },
    thing(ctx, hour, next) {
      // The mound returns early and takes no number; only a cactus uses `next`, for a scale that
      // starts at 0.7.
      if (hour % 3 === 0) {
        puffy(ctx, shape('M-18 4L-10 -18H10L18 4Z'), '#c9653a', 5, 0.2);
        return;
      }
      at(
        ctx,
        0,
        0,
        () => {
          puffy(
            ctx,
            shape(
              'M-6 4V-34C-6 -42 6 -42 6 -34V4ZM-6 -8H-14C-18 -8 -19 -12 -19 -22C-19 -27 -13 -27 -13 -22V-16H-6ZM6 -14H14C18 -14 19 -18 19 -26C19 -31 13 -31 13 -26V-21H6Z',
            ),
            '#4a9d66',
            5,
            0.25,
          );
        },
        0,
        0.7 + next() * 0.4,
      );
    },
    homeLamps(ctx) {
      // The points lie on the trunk and both arms of the cactus in `home`, so a change to its
      // outline means moving them too. The index alone picks the colour here.
      for (const [bulb, [x, y]] of [
        [-34, -46],
        [-8, -24],
        [8, -40],
        [-7, -56],
        [7, -70],
        [34, -56],
      ].entries()) {
        glow(ctx, x ?? 0, y ?? 0, 17, bulbOf(bulb), 0.8);
        fill(ctx, disc(x ?? 0, y ?? 0, 3), lighter(bulbOf(bulb), 0.5));
      }
    },
    home(ctx) {
      puffy(
        ctx,
        shape(
          'M-15 6V-66C-15 -86 15 -86 15 -66V6ZM-15 -14H-27C-40 -14 -42 -24 -42 -44C-42 -58 -26 -58 -26 -44V-32H-15ZM15 -26H27C40 -26 42 -36 42 -54C42 -68 26 -68 26 -54V-44H15Z',
        ),
        '#36a663',
        10,
        0.3,
      );
      // Two columns of short strokes, the right one 7 lower, so that they alternate.
      for (const y of [-62, -46, -30, -14]) line(ctx, shape(`M-6 ${y}v7M5 ${y + 7}v7`), '#d3f2bd', 3);
      // Five petals fan out from -1.2 to 1.2 radians around a point just inside the top of the
      // trunk, which hides no gap between flower and cactus.
      for (let petal = 0; petal < 5; petal += 1)
        at(ctx, 0, -78, () => puffy(ctx, disc(0, -7, 5, 9), '#ffd84a', 3, 0.1), -1.2 + petal * 0.6);
    },
  },
  town: {
    colour: '#e8c79a',
    sky: '#7fcab0',
    night: moonLight,
    flyer: 'cyclist',
    whim: queue,
    homeSize: 1.08,
    land(ctx) {
      const next = chance(8);
      // A stone takes three numbers: angle, distance and colour. Distances end at 104, so the
      // stones keep clear of the planet's edge at 134.
      for (let stone = 0; stone < 60; stone += 1) {
        const angle = next() * 7;
        const out = Math.sqrt(next()) * 104;
        fill(
          ctx,
          disc(CENTRE + Math.cos(angle) * out, CENTRE + Math.sin(angle) * out, 8, 5.5),
          next() > 0.5 ? '#d6ae7c' : '#f2d9b2',
        );
      }
    },
    thing(ctx, hour, next) {
      const roofs = ['#c9503a', '#3f7f8f', '#8a5fa0', '#d98a2e'];
      const walls = ['#fff4e2', '#ffd9b0', '#f7b9a0', '#cfe6d8'];
      // Arguments are evaluated from left to right, so the measures take the first two numbers and
      // the roof the third; `thingLamps` relies on that. At hour 7 the wall is index 3, and the
      // roof 3 or 0.
      house(
        ctx,
        ...townHouse(next),
        walls[hour % 4] ?? '#ffffff',
        roofs[(hour + Math.floor(next() * 2)) % 4] ?? '#c9503a',
      );
    },
    thingLamps(ctx, _, next) {
      // Gives the size of the painted house only if `next` starts at the same point as it did for
      // `thing`.
      const [wide, tall] = townHouse(next);
      lit(ctx, windowsOf(wide, tall), 0, -tall * 0.65);
    },
    homeLamps: (ctx) => lit(ctx, box(-27, -30, 30, 20, 2), -12, -20, 52),
    life: (ctx, now) => smoke(ctx, now, 20, -78),
    home(ctx) {
      // The wall comes afterwards and hides everything below -54, so 20 of the chimney stays in
      // sight.
      puffy(ctx, box(14, -74, 12, 28, 2), '#9a5a44', 3);
      puffy(ctx, box(-34, -54, 68, 60, 4), '#fff0d2', 8, 0.35);
      // Six strips of 13 run from -39 to 39, which is 5 beyond the wall on each side. The arc has
      // half a strip as its radius and so closes each one with a half circle.
      for (let stripe = 0; stripe < 6; stripe += 1)
        puffy(
          ctx,
          shape(`M${-39 + stripe * 13} -56h13v16a6.5 6.5 0 0 1 -13 0z`),
          stripe % 2 ? '#ffffff' : '#d9503f',
          3,
          0.15,
        );
      // `homeLamps` repeats this box to light it, so both must keep the same numbers.
      fill(ctx, box(-27, -30, 30, 20, 2), '#ffd97a');
      fill(ctx, box(10, -32, 17, 37, 2), '#8a5030');
      puffy(ctx, shape('M-26 -58C-26 -80 26 -80 26 -58C16 -66 -16 -66 -26 -58Z'), '#d98a3c', 8, 0.3);
      line(ctx, shape('M-12 -72L-9 -64M0 -75V-66M12 -72L9 -64'), '#a85f22', 3);
    },
  },
};
