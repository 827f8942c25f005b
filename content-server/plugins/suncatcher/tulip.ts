/*
 * Paints a garden bed in leaded glass with one tulip growing from a bulb in the middle: a long
 * leaf points to the minute, stem and flower to the hour. The stem belongs to the slow layer and
 * the flower to the live one, which sets it over the stem's end and works out anew how far the
 * petals stand open. When a worm visits, the seconds since its coming drive both its talk and the
 * flower's answer.
 */
import { during } from '../kit/act';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { around, type Light, leaded, type Piece, sector, skyPane } from './glass';
import type { Pane, Scene } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#222c3c', width: 5 };
const FREE = { ...LEAD, width: 4.5, isFree: true };
const RING = 158;
const arch = shape('M-180 194V-32C-180 -124 -88 -158 0 -200C88 -158 180 -124 180 -32V194Z');
const petal = shape('M-4 8C-46 6 -60 -36 -44 -76C-18 -64 8 -34 -4 8Z');
const heart = shape('M0 10C-38 -8 -34 -52 0 -78C34 -52 38 -8 0 10Z');
const bulb = shape('M0 -26C7 -14 23 -9 23 9C23 23 10 26 0 26C-10 26 -23 23 -23 9C-23 -9 -7 -14 0 -26Z');

/** A garden bed around a round piece of sky. */
function panes(light: Light): readonly Piece[] {
  const blues = ['#8ed2ee', '#a4dcf2', '#98d6f0', '#b2e2f0', '#86cdec', '#9ed9f0'];
  const pieces: Piece[] = [
    [polygon([-200, -220], [0, -220], [0, 0], [-200, 0]), '#2a7a5c'],
    [polygon([200, -220], [0, -220], [0, 0], [200, 0]), '#256c64'],
    [polygon([-200, 0], [0, 0], [0, 220], [-200, 220]), '#2f8448'],
    [polygon([200, 0], [0, 0], [0, 220], [200, 220]), '#28764e'],
  ];
  // Three blades to a side, mirrored by the sign of x. With side 1, x 158 and tip 60, the foot
  // runs from 132 to 172 and the point is at 168, 60. They come before ring and sky, which lie
  // over them.
  for (const side of [-1, 1])
    for (const [x, tip, colour] of [
      [158, 60, '#4fae52'],
      [118, 118, '#6cc05a'],
      [176, 120, '#3c9a58'],
    ] as const)
      pieces.push([
        shape(
          `M${side * (x - 26)} 210Q${side * (x - 14)} ${tip + 50} ${side * (x + 10)} ${tip}Q${side * (x + 22)} ${tip + 50} ${side * (x + 14)} 210Z`,
        ),
        colour,
      ]);
  for (let part = 0; part < 12; part += 1)
    pieces.push([sector(RING - 13, RING + 13, part / 12, (part + 1) / 12), part % 2 ? '#e8a0ac' : '#dc8498']);
  // Each sky pane spans two hours, hence part * 2. Steps of 5 through six blues give 0, 5, 4, 3,
  // 2, 1, so each blue is used once.
  for (let part = 0; part < 6; part += 1)
    pieces.push([
      sector(0, RING - 13, part / 6, (part + 1) / 6),
      skyPane(part * 2, blues[(part * 5) % 6] ?? '#8ed2ee', '#fff3dc', light),
    ]);
  return pieces;
}

/** Long and narrow, as tulips have them: the minute. */
function drawLeaf(ctx: Ctx): void {
  const leaf = shape(
    'M0 24C-12 -10 -16 -60 -18 -108C-18 -138 -8 -156 0 -172C8 -156 18 -138 18 -108C16 -60 12 -10 0 24Z',
  );
  leaded(
    ctx,
    leaf,
    [
      [leaf, '#b4e85a'],
      [polygon([0, 40], [0, -190], [50, -190], [50, 40]), '#2c9c50'],
    ],
    FREE,
    170,
  );
}

const TALK = 5.6;
/** The corner of the bed that the ring leaves free. */
const BED = [138, 192] as const;
/** How tall a worm stands, in rings. */
const [TALL, RINGS] = [78, 7];

/** `bend` is how far it leans over to the flower. */
function drawWorm(ctx: Ctx, bend: number, talks: boolean): void {
  const spine = Array.from({ length: RINGS + 1 }, (_, ring) => {
    const share = ring / RINGS;
    // Squaring keeps the foot upright and puts the lean into the top: with bend 1, ring 4 moves
    // 8.5 to the side and the head the full 26.
    return [-bend * share ** 2 * 26, -share * TALL] as const;
  });
  const body = new Path2D();
  // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
  for (const point of spine) body.lineTo(...point);
  line(ctx, body, LEAD.colour, 31);
  line(ctx, body, '#f08a8e', 23);
  for (const [x, y] of spine.slice(1, -1))
    line(ctx, shape(`M${(x - 11).toFixed(1)} ${y.toFixed(1)}h22`), LEAD.colour, 3);
  const [x, y] = spine[RINGS] ?? [0, 0];
  at(ctx, x, y, () => {
    fill(ctx, disc(0, 0, 11.5), '#ffb0a8');
    fill(ctx, together(disc(-7, -3, 5), disc(5, -3, 5)), '#ffffff');
    fill(ctx, together(disc(-8.5, -4, 2.5), disc(3.5, -4, 2.5)), LEAD.colour);
    fill(ctx, disc(-2, 6, 3.4, talks ? 3.6 : 1.2), '#8a2434');
  });
}

function drawEarth(ctx: Ctx): void {
  const earth = shape('M-34 0C-30 -24 -14 -31 -2 -27C14 -34 28 -22 34 0Z');
  line(ctx, earth, LEAD.colour, 9);
  fill(ctx, earth, '#8f5a34');
  fill(ctx, together(disc(-14, -17, 3.4), disc(8, -21, 2.8), disc(17, -12, 3.4)), '#c08a58');
}

/** A worm looks out of its heap and tells what it's like down there. */
function drawVisitor({ ctx, figure }: Scene, time: number, side: number): void {
  const up = during(time, 0.2, 5.2, 0.6);
  // Bend and talks are part of the figure's name, so rounding to whole numbers leaves only a few
  // poses.
  const bend = time > 0.9 && time < 3 ? Math.round(Math.sin(time * 3) * 1.5) : 0;
  const talks = time > 1 && time < 2.9 && Math.floor(time * 7) % 2 === 0;
  // The clip has to be gone before the flower is painted, as it cuts off everything above the
  // middle.
  ctx.save();
  // Nothing of it shows below the frame.
  ctx.clip(box(-180, 0, 360, BED[1] - 4));
  at(
    ctx,
    BED[0] * side,
    BED[1],
    () => {
      // Sunk by 98, the top of the head lies at about 200, past the clip's edge at 188. The earth
      // is drawn afterwards and hides the foot.
      at(ctx, 0, (1 - up) * (TALL + 20), () =>
        figure(`worm ${bend}${talks}`, 60, (part) => drawWorm(part, bend, talks), -48),
      );
      at(ctx, 0, (1 - during(time, 0, TALK, 0.3)) * 36, () => figure('earth', 42, drawEarth));
    },
    0,
    side,
    1,
  );
  ctx.restore();
}

export const tulip: Pane = {
  hooks: [
    [-70, -166],
    [70, -166],
  ],
  outline: arch,
  glass(ctx, light) {
    leaded(ctx, arch, panes(light), LEAD, 194);
  },
  marks: { radius: RING, quarter: '#ffc93d', hour: '#ffffff' },
  hands({ ctx, hour, minute, figure }) {
    at(ctx, 0, 0, () => figure('leaf', 105, drawLeaf, -74), minute);
    at(
      ctx,
      0,
      0,
      () => {
        line(ctx, shape('M0 0V-40'), LEAD.colour, 22, 'butt');
        line(ctx, shape('M0 0V-40'), '#57b85f', 12, 'butt');
      },
      hour,
    );
    figure('bulb', 34, (part) =>
      leaded(
        part,
        bulb,
        [
          [bulb, '#c9783a'],
          [shape('M0 -30C-14 -8 -12 16 0 30C12 16 14 -8 0 -30Z'), '#f0ae62'],
        ],
        FREE,
        32,
      ),
    );
  },
  live(scene) {
    const { ctx, now, hour, dark, figure } = scene;
    const talk = occasionOf(now, 1182, TALK);
    // Without a visit the time stays 0, before either span begins, so hearing and laughing add
    // nothing and the sums below need no branch.
    const time = talk?.since ?? 0;
    // Somebody tells it about soil. It finds the whole thing far-fetched.
    const [hears, laughs] = [during(time, 0.8, 3, 0.4), during(time, 2.9, 5.2, 0.3)];
    if (talk) drawVisitor(scene, time, talk.side);
    // Tulips close for the night, and take a breath with every new minute.
    const stir = now.turn < 1 ? now.turn : 1 - now.settle;
    // In radians: about 0.3 on a quiet day, 0.06 in full night, and around 0.6 by day at the
    // height of the turn.
    const open =
      0.3 -
      dark * 0.24 +
      swing(now, 4) * 0.03 -
      now.notice * 0.12 +
      stir * 0.3 -
      hears * 0.1 +
      laughs * (0.24 + Math.sin(time * 20) * 0.12);
    const drawPetal = () => figure('petal', 66, (part) => leaded(part, petal, [[petal, '#c81f44']], FREE, 90), -40);
    // The place is counted in turns but hour is in radians: at three o'clock a quarter turn puts
    // the flower at 34, 0, near the end of the stem.
    at(
      ctx,
      ...around(34, hour / (Math.PI * 2)),
      () => {
        // Mirrored by side and turned the opposite way, both petals lean outwards; the heart comes
        // after them and covers where they meet.
        for (const side of [-1, 1]) at(ctx, 0, 0, () => drawPetal(), -side * open, side, 1);
        figure('heart', 60, (part) => leaded(part, heart, [[heart, '#ff4a50']], FREE, 90), -39);
      },
      hour + Math.sin(time * 20) * 0.07 * laughs,
    );
  },
};
