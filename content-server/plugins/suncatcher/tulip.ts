import { line } from '../kit/materials';
import { at, polygon, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { around, type Light, leaded, type Piece, sector, skyPane } from './glass';
import type { Pane } from './pane';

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
  live({ ctx, now, hour, dark, figure }) {
    // Tulips close for the night, and take a breath with every new minute.
    const stir = now.turn < 1 ? now.turn : 1 - now.settle;
    const open = 0.3 - dark * 0.24 + swing(now, 4) * 0.03 - now.notice * 0.12 + stir * 0.3;
    const drawPetal = () => figure('petal', 66, (part) => leaded(part, petal, [[petal, '#c81f44']], FREE, 90), -40);
    at(
      ctx,
      ...around(34, hour / (Math.PI * 2)),
      () => {
        for (const side of [-1, 1]) at(ctx, 0, 0, () => drawPetal(), -side * open, side, 1);
        figure('heart', 60, (part) => leaded(part, heart, [[heart, '#ff4a50']], FREE, 90), -39);
      },
      hour,
    );
  },
};
