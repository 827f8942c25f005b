import { line } from '../kit/materials';
import { at, polygon, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { type Light, leaded, type Piece, sector, skyPane } from './glass';
import type { Pane } from './pane';

const LEAD = { colour: '#2b3440', width: 5 };
const THIN = { ...LEAD, width: 3.5 };
const RING = 164;
const arch = shape('M-188 206V-34C-188 -130 -92 -166 0 -212C92 -166 188 -130 188 -34V206Z');
const leaf = shape('M0 10C-42 -16 -46 -70 0 -122C46 -70 42 -16 0 10Z');
const stem = shape('M0 -27V-92');
const petal = shape('M-4 6C-44 2 -56 -44 -38 -86C-14 -72 6 -40 -4 6Z');
const heart = shape('M0 8C-34 -10 -31 -58 0 -84C31 -58 34 -10 0 8Z');
const bulb = shape('M0 -30C8 -16 27 -10 27 10C27 26 12 30 0 30C-12 30 -27 26 -27 10C-27 -10 -8 -16 0 -30Z');

/** A garden bed around a round piece of sky. */
function panes(light: Light): readonly Piece[] {
  const blues = ['#7cc8ea', '#a4daf0', '#8ed0ee', '#b6e2ee', '#6fc0e6', '#9ad6ee'];
  const pieces: Piece[] = [
    [polygon([-200, -220], [0, -220], [0, 0], [-200, 0]), '#2f8f6a'],
    [polygon([200, -220], [0, -220], [0, 0], [200, 0]), '#2a7f74'],
    [polygon([-200, 0], [0, 0], [0, 220], [-200, 220]), '#3a9a55'],
    [polygon([200, 0], [0, 0], [0, 220], [200, 220]), '#2f8a5e'],
  ];
  for (let part = 0; part < 24; part += 1)
    pieces.push([sector(RING - 15, RING + 15, (part - 0.5) / 24, (part + 0.5) / 24), part % 2 ? '#f08a9a' : '#c43a62']);
  for (let part = 0; part < 12; part += 1)
    pieces.push([
      sector(0, RING - 15, part / 12, (part + 1) / 12),
      skyPane(part, blues[(part * 5) % 6] ?? '#8ed0ee', light),
    ]);
  return pieces;
}

export const tulip: Pane = {
  hooks: [
    [-74, -176],
    [74, -176],
  ],
  outline: arch,
  glass(ctx, light) {
    leaded(ctx, arch, panes(light), LEAD, 206);
  },
  marks: { radius: RING, quarter: '#ffc93d', hour: '#ffffff' },
  settled({ ctx, hour, figure }) {
    at(
      ctx,
      0,
      0,
      () =>
        figure('leaf', 136, (part) =>
          leaded(
            part,
            leaf,
            [
              [leaf, '#3fa757'],
              [polygon([0, 20], [0, -130], [50, -130], [50, 20]), '#1f7f45'],
            ],
            LEAD,
            120,
          ),
        ),
      hour,
    );
    figure('bulb', 42, (part) =>
      leaded(
        part,
        bulb,
        [
          [bulb, '#c9783a'],
          [shape('M0 -34C-16 -10 -14 18 0 34C14 18 16 -10 0 -34Z'), '#f0ae62'],
        ],
        THIN,
        36,
      ),
    );
  },
  live({ ctx, now, minute, dark, figure }) {
    /** A part of the flower around its own middle, so that no clear edge is drawn with it. */
    const glass = (name: string, x: number, y: number, reach: number, outline: Path2D, colour: string) =>
      at(ctx, x, y, () =>
        figure(name, reach, (part) => {
          part.translate(-x, -y);
          leaded(part, outline, [[outline, colour]], LEAD, 90);
        }),
      );
    at(
      ctx,
      0,
      0,
      () => {
        line(ctx, stem, LEAD.colour, 16, 'butt');
        line(ctx, stem, '#57b85f', 8, 'butt');
        // Tulips close for the night, and take a breath with every new minute.
        const open =
          0.34 -
          dark * 0.3 +
          swing(now, 4) * 0.03 -
          (now.notice || 1 - now.turn) * 0.14 +
          (1 - now.settle) * now.turn * 0.45;
        at(ctx, 0, -86, () => {
          for (const side of [-1, 1])
            at(ctx, 0, 0, () => glass('petal', -24, -40, 58, petal, '#cf2a4c'), -side * open, side, 1);
          glass('heart', 0, -38, 56, heart, '#ff5f5a');
        });
      },
      minute,
    );
  },
};
