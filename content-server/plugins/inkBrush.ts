import { brush, wash } from './kit/brush';
import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear } from './kit/colour';
import { fill, inside, lifted, line, outward, paper, puffy, speckle } from './kit/materials';
import { at, box, disc, polygon, shape } from './kit/shapes';
import type { Stage } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Painting {
  readonly mount: (ctx: Ctx) => void;
  readonly sheet: Path2D;
  readonly tint: readonly [light: string, dark: string];
  readonly paint: (ctx: Ctx) => void;
  readonly dial: { readonly x: number; readonly y: number; readonly radius: number };
  readonly seal: readonly [x: number, y: number];
  readonly ink?: string;
  /** Ink would get lost in the picture, so the hands have the colour of the seal or their own. */
  readonly hands?: string;
  /** Colour around the hands, where that of the paper wouldn't set them off. */
  readonly halo?: string;
  readonly live?: (stage: Stage, now: Moment) => void;
  /** The subject itself points at the time. */
  readonly points?: boolean;
}

const INK = '#1d222b';
const RED = '#c4382c';
const VERMILION = '#d9331f';

/** A hand is set down lightly, pressed in its middle and lifted to a point. */
const press = (share: number): number => Math.min(0.45 + share * 1.4, 1, (1.03 - share) * 2.1);
const HOURS = ['十二', '一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '十一'] as const;

const grass = (ctx: Ctx, x: number, y: number, long: number, lean: number, seed: number): void =>
  brush(
    ctx,
    [
      [x, y],
      [x + lean * 0.4, y - long * 0.6],
      [x + lean, y - long],
    ],
    { width: 5, colour: INK, dry: 0.3, seed },
  );

function bambooLeaf(ctx: Ctx, x: number, y: number, turn: number, long: number, colour: string): void {
  at(
    ctx,
    x,
    y,
    () => {
      brush(
        ctx,
        [
          [0, 0],
          [long * 0.4, 2],
          [long, 0],
        ],
        {
          width: 15,
          colour,
          dry: 0.12,
          seed: Math.round(x),
          pressure: (share) => Math.sin(Math.min(1, share * 0.9 + 0.06) * Math.PI) ** 0.8,
        },
      );
    },
    turn,
  );
}

/** A carp from above that swims away from the middle. */
function carp(ctx: Ctx, now: Moment, colour: string, patch: string, phase: number): void {
  const sway = (share: number) => swing(now, 2, phase - share * 0.4) * share * share * 13;
  const spine = [0, 0.2, 0.4, 0.6, 0.8, 1].map((share) => [sway(share), -66 + share * 104] as const);
  const [neck = [0, 0], chest = [0, 0], belly = [0, 0], hip = [0, 0], root = [0, 0], end = [0, 0]] = spine;
  for (const side of [-1, 1]) {
    at(
      ctx,
      chest[0] + side * 15,
      chest[1] + 4,
      () => fill(ctx, shape('M0 0C16 0 30 14 32 30C18 28 4 18 0 0Z'), clear(colour, 0.5)),
      side < 0 ? Math.PI / 2 : 0,
      1,
      1,
    );
  }
  const body = new Path2D();
  body.moveTo(neck[0], neck[1] - 12);
  body.bezierCurveTo(neck[0] + 19, neck[1] - 6, chest[0] + 24, chest[1], belly[0] + 20, belly[1]);
  body.bezierCurveTo(hip[0] + 14, hip[1], root[0] + 7, root[1], end[0] + 4, end[1]);
  body.lineTo(end[0] - 4, end[1]);
  body.bezierCurveTo(root[0] - 7, root[1], hip[0] - 14, hip[1], belly[0] - 20, belly[1]);
  body.bezierCurveTo(chest[0] - 24, chest[1], neck[0] - 19, neck[1] - 6, neck[0], neck[1] - 12);
  const flick = swing(now, 2, phase - 0.5) * 0.5;
  at(
    ctx,
    end[0],
    end[1] - 3,
    () =>
      fill(
        ctx,
        shape('M0 0C-8 14 -24 26 -22 46C-10 40 -3 30 0 18C3 30 10 40 22 46C24 26 8 14 0 0Z'),
        clear(colour, 0.72),
      ),
    flick,
  );
  fill(ctx, body, colour);
  fill(ctx, disc(belly[0] + 2, belly[1] - 6, 10, 17), patch);
  fill(ctx, disc(neck[0] - 2, neck[1] + 8, 7, 8), patch);
  for (const side of [-1, 1])
    line(ctx, shape(`M${(neck[0] + side * 8).toFixed(1)} ${neck[1] - 6}q${side * 8} -6 ${side * 10} -14`), colour, 2);
}

const fan = disc(240, 214, 198);
const scroll = box(96, 54, 288, 370);
const oval = disc(240, 240, 168, 216);
const handscroll = box(44, 92, 392, 296);
const diamond = polygon([240, 8], [472, 240], [240, 472], [8, 240]);
const torn = shape(
  'M30 46L92 34L160 42L238 32L322 40L392 30L454 44L448 120L458 200L446 284L456 362L444 446L370 454L300 444L226 456L150 446L92 454L26 442L34 362L24 282L36 196L26 118Z',
);
const plate = disc(240, 240, 178);

const paintings: Readonly<Record<string, Painting>> = {
  carp: {
    sheet: fan,
    tint: ['#fbf6ea', '#e9dcc0'],
    dial: { x: 240, y: 214, radius: 174 },
    seal: [336, 318],
    points: true,
    mount(ctx) {
      puffy(ctx, box(228, 380, 24, 96, 10), '#8a5a3a', 7);
      puffy(ctx, disc(240, 214, 208), '#3a2a2a', 8);
    },
    paint(ctx) {
      wash(ctx, disc(180, 150, 120, 80), '#7fa9b0', 0.3, 26);
      wash(ctx, disc(300, 280, 110, 70), '#7fa9b0', 0.26, 26);
      for (const [x, y, size] of [
        [92, 286, 34],
        [130, 326, 24],
        [372, 110, 30],
      ] as const) {
        wash(ctx, disc(x, y, size, size * 0.8), '#3f6b54', 0.6, 3);
        line(
          ctx,
          shape(
            `M${x} ${y}l${size * 0.8} -${size * 0.3}M${x} ${y}l-${size * 0.7} -${size * 0.3}M${x} ${y}l0 ${size * 0.7}M${x} ${y}l${size * 0.5} ${size * 0.5}`,
          ),
          'rgba(29,34,43,.5)',
          2,
        );
      }
    },
    live({ ctx }, now) {
      for (const phase of [0, 0.5]) {
        const spread = cycle(now, 4, phase);
        line(ctx, disc(240, 214, 16 + spread * 46), clear('#5f8a96', 0.5 * (1 - spread)), 2);
      }
      const swim = (angle: number, away: number, size: number, colour: string, patch: string, phase: number) =>
        at(
          ctx,
          240 + Math.sin(angle) * away,
          214 - Math.cos(angle) * away,
          () => carp(ctx, now, colour, patch, phase),
          angle,
          size,
        );
      swim(now.minuteHand, 98, 1.06, '#232a35', '#e9e2d2', 0);
      swim(now.hourHand, 60, 0.86, '#d2402c', '#fdf3e4', 0.4);
    },
  },
  bamboo: {
    sheet: scroll,
    tint: ['#faf6ea', '#ece2c8'],
    dial: { x: 240, y: 238, radius: 132 },
    seal: [126, 384],
    mount(ctx) {
      line(ctx, shape('M116 26L240 4L364 26'), '#8a5a3a', 3);
      paper(ctx, box(78, 24, 324, 432), '#6f9c84', 9);
      fill(ctx, box(78, 40, 324, 6), '#d9c48a');
      fill(ctx, box(78, 432, 324, 6), '#d9c48a');
      puffy(ctx, box(58, 18, 364, 15, 7), '#5a3a2c', 6);
      puffy(ctx, box(54, 450, 372, 19, 9), '#5a3a2c', 7);
    },
    paint(ctx) {
      wash(ctx, disc(260, 380, 150, 50), '#5f7f70', 0.2, 24);
      for (const [x, lean, colour, width] of [
        [142, 16, '#3f5a50', 20],
        [196, -10, '#8fa59a', 12],
        [346, -18, '#6f897c', 14],
      ] as const) {
        for (let joint = 0; joint < 5; joint += 1) {
          const y = 420 - joint * 78;
          const from = x + (lean * joint) / 4;
          brush(
            ctx,
            [
              [from, y],
              [from + lean / 8, y - 36],
              [from + lean / 4, y - 72],
            ],
            { width, colour, dry: 0.5, seed: joint + x, pressure: () => 1 },
          );
          line(
            ctx,
            shape(`M${from - width * 0.55} ${y - 75}q${width * 0.55} 5 ${width * 1.1} 0`),
            clear(INK, 0.75),
            3.4,
          );
        }
      }
      for (const [x, y, turn, long] of [
        [160, 112, 0.5, 84],
        [160, 112, 1.1, 76],
        [160, 112, -0.1, 72],
        [162, 112, 2, 56],
        [340, 96, 2.5, 82],
        [340, 96, 1.9, 86],
        [150, 272, 2.4, 54],
        [152, 272, 0.7, 58],
        [330, 330, 2.3, 66],
        [330, 330, 1.6, 58],
      ] as const)
        bambooLeaf(ctx, x, y, turn, long, INK);
    },
    live({ ctx }, now) {
      const next = chance(4);
      for (let leaf = 0; leaf < 4; leaf += 1) {
        const fall = cycle(now, 8, next());
        const x = 130 + next() * 190 + swing(now, 4, next()) * 22;
        const blade = shape('M-15 0C-5 -6 7 -5 16 0C7 4 -5 4 -15 0Z');
        at(ctx, x, 60 + fall * 350, () => fill(ctx, blade, clear('#3f5a50', 0.9 * Math.sin(fall * Math.PI))), fall * 9);
      }
    },
  },
  heron: {
    sheet: oval,
    tint: ['#f3f6f4', '#ccd9da'],
    dial: { x: 240, y: 240, radius: 150 },
    seal: [316, 396],
    mount(ctx) {
      puffy(ctx, disc(240, 240, 190, 236), '#27303a', 14, 0.35);
      line(ctx, disc(240, 240, 179, 226), '#b99a5f', 4);
    },
    paint(ctx) {
      wash(ctx, disc(240, 100, 130, 46), '#8fa6ae', 0.4, 24);
      wash(ctx, disc(250, 420, 170, 60), '#6f8f9a', 0.55, 20);
      fill(ctx, disc(316, 116, 27), clear(RED, 0.85));
      for (const [x, long, lean] of [
        [120, 150, 26],
        [136, 190, 10],
        [154, 130, -18],
        [350, 120, -24],
        [364, 160, 6],
        [108, 100, -10],
      ] as const)
        grass(ctx, x, 424, long, lean, x);
      brush(
        ctx,
        [
          [222, 344],
          [226, 390],
          [222, 438],
        ],
        { width: 6, colour: INK, dry: 0.2, pressure: () => 0.9 },
      );
      brush(
        ctx,
        [
          [244, 344],
          [262, 372],
          [246, 396],
        ],
        { width: 6, colour: INK, dry: 0.2, pressure: () => 0.9 },
      );
      const body = shape('M178 340C180 290 214 262 246 264C266 266 282 282 282 306C280 340 246 356 218 352L168 378Z');
      lifted(ctx, body, '#ffffff', 3, 0.2);
      for (const [y, long] of [
        [296, 70],
        [312, 84],
        [328, 84],
        [342, 72],
      ] as const)
        brush(
          ctx,
          [
            [256, y],
            [226, y + 10],
            [256 - long, y + 30],
          ],
          { width: 9, colour: '#77848e', dry: 0.7, seed: y },
        );
      brush(
        ctx,
        [
          [266, 286],
          [300, 250],
          [270, 212],
          [286, 176],
        ],
        { width: 17, colour: '#ffffff', dry: 0, pressure: (share) => 1 - share * 0.4 },
      );
      brush(
        ctx,
        [
          [274, 286],
          [308, 250],
          [278, 212],
          [294, 176],
        ],
        { width: 3.4, colour: INK, dry: 0.2, pressure: () => 1 },
      );
      fill(ctx, disc(290, 170, 14, 10), '#ffffff');
      brush(
        ctx,
        [
          [282, 162],
          [262, 158],
          [232, 172],
        ],
        { width: 6, colour: INK, dry: 0.2 },
      );
      fill(ctx, polygon([300, 166], [350, 182], [300, 177]), '#d9962b');
      fill(ctx, disc(297, 168, 2.6), INK);
    },
    live({ ctx }, now) {
      for (const phase of [0, 0.5]) {
        const spread = cycle(now, 4, phase);
        line(ctx, disc(223, 436, 10 + spread * 60, 3 + spread * 11), clear('#3f5f6a', 0.6 * (1 - spread)), 2.4);
      }
    },
  },
  boat: {
    sheet: handscroll,
    tint: ['#faf5e6', '#eaddc0'],
    dial: { x: 240, y: 240, radius: 134 },
    seal: [402, 350],
    mount(ctx) {
      paper(ctx, box(26, 80, 428, 320), '#5f7486', 9);
      for (const x of [6, 446]) {
        puffy(ctx, box(x, 62, 28, 356, 13), '#e9dcc0', 10, 0.35);
        puffy(ctx, box(x + 4, 44, 20, 26, 6), '#6b3f2c', 6);
        puffy(ctx, box(x + 4, 410, 20, 26, 6), '#6b3f2c', 6);
      }
    },
    paint(ctx) {
      wash(ctx, shape('M44 190C90 140 130 170 170 150C200 134 230 170 260 176L44 200Z'), '#4a5a6a', 0.5, 8);
      wash(ctx, shape('M290 170C330 130 370 150 436 120V186L290 186Z'), '#6f7f8c', 0.36, 10);
      brush(
        ctx,
        [
          [50, 176],
          [96, 136],
          [130, 154],
          [170, 138],
          [226, 174],
        ],
        { width: 13, colour: '#35414e', dry: 0.8 },
      );
      for (const [y, from, long] of [
        [330, 70, 120],
        [352, 200, 90],
        [364, 90, 70],
        [312, 330, 80],
      ] as const)
        brush(
          ctx,
          [
            [from, y],
            [from + long / 2, y - 3],
            [from + long, y],
          ],
          { width: 4, colour: '#5f7486', dry: 0.8, seed: y },
        );
    },
    live(stage, now) {
      at(
        stage.ctx,
        240,
        316 + swing(now, 4) * 4,
        () => {
          stage.part('boat', '', 130, (ctx) => {
            brush(
              ctx,
              [
                [-104, -12],
                [-50, 12],
                [30, 14],
                [104, -18],
              ],
              { width: 21, colour: INK, dry: 0.3 },
            );
            brush(
              ctx,
              [
                [-26, -2],
                [-14, -36],
                [24, -38],
                [38, 0],
              ],
              { width: 11, colour: '#5a4a3a', dry: 0.5, seed: 4 },
            );
            brush(
              ctx,
              [
                [64, -2],
                [66, -24],
                [62, -44],
              ],
              { width: 19, colour: '#39424e', dry: 0.2, seed: 9 },
            );
            fill(ctx, polygon([42, -46], [64, -64], [86, -44]), '#a8875a');
            brush(
              ctx,
              [
                [48, -66],
                [78, -10],
                [104, 44],
              ],
              { width: 4.6, colour: '#5a4a3a', dry: 0.2, pressure: () => 1 },
            );
          });
        },
        swing(now, 4, 0.2) * 0.03,
      );
    },
  },
  plum: {
    sheet: diamond,
    tint: ['#d8392f', '#b3241f'],
    ink: '#241414',
    hands: '#ffe08a',
    halo: '#4a100c',
    dial: { x: 240, y: 240, radius: 146 },
    seal: [240, 424],
    mount: (ctx) => lifted(ctx, diamond, RED, 10, 0.4),
    paint(ctx) {
      const next = chance(8);
      for (let fleck = 0; fleck < 90; fleck += 1)
        at(
          ctx,
          next() * 480,
          next() * 480,
          () => fill(ctx, box(0, 0, 2 + next() * 5, 2 + next() * 4), 'rgba(247,207,98,.75)'),
          next() * 3,
        );
      line(ctx, polygon([240, 34], [446, 240], [240, 446], [34, 240]), '#f2c24a', 4);
      brush(
        ctx,
        [
          [112, 352],
          [150, 290],
          [136, 236],
          [196, 180],
          [236, 112],
          [300, 92],
        ],
        { width: 25, colour: '#2b1713', dry: 0.6, pressure: (share) => 1 - share * 0.76 },
      );
      brush(
        ctx,
        [
          [150, 262],
          [214, 262],
          [262, 300],
          [336, 298],
        ],
        { width: 13, colour: '#2b1713', dry: 0.6, pressure: (share) => 1 - share * 0.72, seed: 3 },
      );
      brush(
        ctx,
        [
          [196, 180],
          [262, 182],
          [330, 150],
        ],
        { width: 9, colour: '#2b1713', dry: 0.5, pressure: (share) => 1 - share * 0.7, seed: 6 },
      );
      for (const [x, y, size] of [
        [238, 110, 1.1],
        [300, 92, 0.9],
        [330, 150, 1.15],
        [276, 178, 0.8],
        [336, 298, 1.1],
        [262, 300, 0.9],
        [142, 232, 1],
        [176, 196, 0.7],
        [214, 262, 0.75],
        [124, 330, 0.8],
      ] as const) {
        at(
          ctx,
          x,
          y,
          () => {
            for (let petal = 0; petal < 5; petal += 1)
              at(ctx, 0, 0, () => fill(ctx, disc(0, -12, 9.4, 10.4), petal % 2 ? '#fff4ee' : '#ffe3dc'), petal * 1.257);
            for (let hair = 0; hair < 7; hair += 1)
              at(ctx, 0, 0, () => line(ctx, shape('M0 0V-10'), '#d8392f', 1.5), hair * 0.9);
            fill(ctx, disc(0, 0, 3), '#f2c24a');
          },
          x,
          size,
        );
      }
    },
    live({ ctx }, now) {
      const next = chance(3);
      for (let petal = 0; petal < 6; petal += 1) {
        const fall = cycle(now, 4, next());
        at(
          ctx,
          170 + next() * 150 + swing(now, 2, next()) * 12,
          130 + fall * 220,
          () => fill(ctx, disc(0, 0, 7, 4.4), clear('#ffe3dc', Math.sin(fall * Math.PI))),
          fall * 7,
        );
      }
    },
  },
  mountain: {
    sheet: torn,
    tint: ['#fbfaf5', '#e4e2da'],
    dial: { x: 250, y: 246, radius: 148 },
    seal: [404, 398],
    mount: (ctx) => lifted(ctx, torn, '#fbfaf5', 9, 0.4),
    paint(ctx) {
      const layers = [
        [206, '#b9c2cc', 0.9],
        [262, '#8592a1', 0.95],
        [326, '#4f5c6c', 1],
        [394, '#262d38', 1],
      ] as const;
      for (const [index, [y, colour, strength]] of layers.entries()) {
        const next = chance(index + 21);
        const path = new Path2D();
        path.moveTo(24, 460);
        for (let x = 24; x <= 470; x += 46)
          path.quadraticCurveTo(x + 14, y - 60 * next() - 30, x + 46, y + (next() - 0.5) * 44);
        path.lineTo(470, 460);
        path.closePath();
        wash(ctx, path, colour, strength, 1.6);
        wash(ctx, box(20, y + 34, 450, 34), '#fbfaf5', 0.62, 14);
      }
      fill(ctx, disc(352, 112, 28), clear(RED, 0.9));
      brush(
        ctx,
        [
          [76, 128],
          [110, 150],
          [104, 196],
          [140, 240],
        ],
        { width: 27, colour: INK, dry: 0.1 },
      );
      for (const [x, y, size] of [
        [154, 88, 6],
        [180, 120, 3.4],
        [60, 190, 5],
        [206, 74, 3],
        [172, 62, 2.4],
      ] as const)
        fill(ctx, disc(x, y, size), INK);
      at(
        ctx,
        76,
        86,
        () => {
          puffy(ctx, box(-34, -26, 68, 58, 12), '#26303d', 9, 0.4);
          puffy(ctx, box(-17, 28, 34, 18, 3), '#151b24', 4, 0.2);
          fill(ctx, box(-24, -12, 48, 28, 3), '#f3e9d2');
          fill(ctx, box(-14, -5, 28, 4), RED);
          fill(ctx, box(-14, 5, 18, 4), INK);
        },
        -0.6,
      );
    },
    live({ ctx }, now) {
      for (const [index, y] of [232, 296, 360].entries()) {
        const x = 250 + swing(now, 4, index / 3) * 30;
        fill(ctx, disc(x, y, 150, 13), outward(ctx, x, y, 150, 'rgba(255,255,250,.55)', 'rgba(255,255,250,0)'));
      }
    },
  },
  crab: {
    sheet: plate,
    tint: ['#ffffff', '#e6ecf2'],
    ink: '#1f3f8f',
    dial: { x: 240, y: 240, radius: 150 },
    seal: [240, 372],
    mount(ctx) {
      puffy(ctx, disc(240, 240, 230), '#f5f8fb', 17, 0.4);
      line(ctx, disc(240, 240, 220), '#2b55b0', 5);
      for (let leaf = 0; leaf < 24; leaf += 1) {
        at(
          ctx,
          240,
          240,
          () => {
            fill(
              ctx,
              shape('M0 -212C10 -206 10 -194 0 -188C-10 -194 -10 -206 0 -212Z'),
              leaf % 2 ? '#2b55b0' : '#7f9fdc',
            );
          },
          (leaf * Math.PI) / 12,
        );
      }
      line(ctx, disc(240, 240, 181), '#2b55b0', 3);
    },
    paint(ctx) {
      wash(ctx, disc(240, 330, 110, 24), '#5f86d0', 0.3, 12);
      for (const side of [-1, 1]) {
        at(
          ctx,
          240,
          270,
          () => {
            for (const [index, y] of [-6, 10, 26, 40].entries()) {
              brush(
                ctx,
                [
                  [46, y],
                  [86 + index * 3, y - 26 + index * 10],
                  [112 - index * 7, y + 24 + index * 9],
                ],
                { width: 12, colour: '#1f3f8f', dry: 0.4, seed: index + 5 },
              );
            }
          },
          0,
          side,
          1,
        );
      }
      wash(ctx, disc(240, 274, 62, 44), '#3f66c0', 0.95, 1.4);
      wash(ctx, disc(226, 262, 30, 16), '#a9c0ee', 0.8, 6);
      for (const [x, y] of [
        [214, 288],
        [240, 296],
        [266, 288],
      ] as const)
        brush(
          ctx,
          [
            [x - 8, y],
            [x, y + 5],
            [x + 8, y],
          ],
          { width: 5, colour: '#1f3f8f', dry: 0.2 },
        );
    },
    live({ ctx }, now) {
      for (const side of [-1, 1]) {
        at(
          ctx,
          240,
          240,
          () => {
            at(
              ctx,
              44,
              8,
              () => {
                line(ctx, shape('M0 0C26 -10 34 -34 30 -52'), '#2b4fa4', 13);
                fill(
                  ctx,
                  shape(
                    'M12 -54C8 -82 26 -104 40 -106C36 -92 36 -84 38 -78C44 -88 54 -94 62 -94C62 -70 50 -50 30 -46Z',
                  ),
                  '#1f3f8f',
                );
              },
              swing(now, 2, side / 4) * 0.13,
            );
            line(ctx, shape('M14 -2V-20'), '#1f3f8f', 4);
            fill(ctx, disc(14, -23, 6), '#1f3f8f');
            fill(ctx, disc(15, -25, 2), '#ffffff');
          },
          0,
          side,
          1,
        );
      }
    },
  },
};

function drawDial(ctx: Ctx, painting: Painting): void {
  const { x, y, radius } = painting.dial;
  const ink = painting.ink ?? INK;
  for (let hour = 0; hour < 12; hour += 1) {
    at(
      ctx,
      x,
      y,
      () => {
        if (hour % 3) fill(ctx, disc(0, -radius, 4.6, 5.6), ink);
        else
          brush(
            ctx,
            [
              [-1, -radius - 9],
              [1, -radius],
              [0, -radius + 13],
            ],
            { width: 11, colour: ink, dry: 0.3, seed: hour + 1 },
          );
      },
      (hour * Math.PI) / 6,
    );
  }
}

function drawSeal(ctx: Ctx, [x, y]: Painting['seal'], hour: number, onRed: boolean): void {
  const text = HOURS[hour % 12] ?? '';
  at(
    ctx,
    x,
    y,
    () => {
      fill(ctx, box(-18, -18, 36, 36, 5), onRed ? '#f2c24a' : RED);
      ctx.fillStyle = onRed ? '#8a1a18' : '#fff6ea';
      ctx.textAlign = 'center';
      ctx.font = `700 ${text.length > 1 ? 15 : 25}px "Songti SC","STSong","SimSun","Noto Serif CJK SC",serif`;
      if (text.length > 1) {
        ctx.fillText(text.charAt(0), 0, -2);
        ctx.fillText(text.charAt(1), 0, 14);
      } else ctx.fillText(text, 0, 9);
    },
    -0.05,
  );
}

export default createClock({
  id: 'inkBrush',
  name: 'Ink and brush',
  kind: 'analog',
  fps: 16,
  defaultParams: { subject: 'carp' },
  paint(stage, now, values) {
    const painting = variantOf(paintings, values.subject);
    const { ctx } = stage;
    const { x, y, radius } = painting.dial;
    stage.still('sheet', '', (still) => {
      painting.mount(still);
      still.save();
      still.clip(painting.sheet);
      fill(still, painting.sheet, outward(still, 210, 190, 300, painting.tint[0], painting.tint[0], painting.tint[1]));
      speckle(still, 800, 0.04);
      painting.paint(still);
      still.restore();
      inside(still, painting.sheet, 'rgba(60,40,30,.22)', 14, 0, 0);
      drawDial(still, painting);
    });
    ctx.save();
    ctx.clip(painting.sheet);
    painting.live?.(stage, now);
    ctx.restore();
    stage.still('hands', `${Math.floor(now.time / 5)}`, (still) => {
      drawSeal(still, painting.seal, now.hour, painting === paintings.plum);
      if (painting.points) return;
      const colour = painting.hands ?? VERMILION;
      const halo = painting.halo ?? painting.tint[0];
      const hand = (angle: number, long: number, width: number, seed: number) => {
        at(
          still,
          x,
          y,
          () => {
            const way = [
              [0, 16],
              [width * 0.12, -long * 0.5],
              [0, -long],
            ] as const;
            brush(still, way, { width: width + 12, colour: halo, dry: 0, seed, pressure: press });
            brush(still, way, { width, colour, dry: 0.12, seed, pressure: press });
          },
          angle,
        );
      };
      hand(now.minuteHand, radius * 0.94, 17, 5);
      hand(now.hourHand, radius * 0.64, 28, 8);
      fill(still, disc(x, y, 9), INK);
    });
  },
});
