import { mix } from '../kit/colour';
import { line } from '../kit/materials';
import { at, box, disc, moved, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { around, type Light, leaded, type Piece, skyPane } from './glass';
import type { Pane } from './pane';

type Ctx = CanvasRenderingContext2D;

const LEAD = { colour: '#22304a', width: 5 };
const THIN = { ...LEAD, width: 3.2 };
const frame = box(-202, -196, 404, 400, 64);
const SEA = 52;

/** By day the sun looks in from the corners, by night the moon. */
function panes(light: Light): readonly Piece[] {
  const blues = ['#5fb2e2', '#86cbee', '#4a9fd6', '#74c0e8'];
  const pieces: Piece[] = [];
  for (let part = 0; part < 12; part += 1) {
    const [ax, ay] = around(320, (part - 0.5) / 12);
    const [bx, by] = around(320, (part + 0.5) / 12);
    pieces.push([polygon([0, 0], [ax, ay], [bx, by]), skyPane(part, blues[(part * 3) % 4] ?? '#5fb2e2', light)]);
  }
  for (const [x, y] of [
    [-206, -200],
    [206, -200],
    [206, 208],
    [-206, 208],
  ] as const)
    pieces.push(
      [disc(x, y, 92), mix('#ff9f4a', '#8fa2f0', light.dark)],
      [disc(x, y, 62), mix('#ffd04f', '#fdf6e0', light.dark)],
    );
  return pieces;
}

/** A boat that stands on the round sea: its sail points at the hour or the minute. */
function drawBoat(ctx: Ctx, tall: number, wide: number, [bright, dim]: readonly [string, string]): void {
  const hull = shape(
    `M${-wide - 8} 0H${wide + 8}C${wide + 2} 20 ${wide - 8} 26 0 26C${-wide + 8} 26 ${-wide - 2} 20 ${-wide - 8} 0Z`,
  );
  const main = shape(`M3 ${-tall}C${wide * 0.7} ${-tall * 0.66} ${wide} ${-tall * 0.34} ${wide} -8H3Z`);
  const jib = shape(`M-3 ${-tall * 0.94}C${-wide * 0.6} ${-tall * 0.6} ${-wide} ${-tall * 0.3} ${-wide} -8H-3Z`);
  line(ctx, shape(`M0 0V${-tall - 8}`), LEAD.colour, 6);
  leaded(ctx, main, [[main, bright]], THIN, tall);
  leaded(ctx, jib, [[jib, dim]], THIN, tall);
  leaded(ctx, hull, [[hull, '#8a4a2c']], THIN, 40);
}

export const sail: Pane = {
  hooks: [
    [-120, -194],
    [120, -194],
  ],
  outline: frame,
  glass(ctx, light) {
    leaded(ctx, frame, panes(light), LEAD, 206);
  },
  marks: { radius: 178, quarter: '#ffd04f', hour: '#ffffff' },
  live({ ctx, now, hour, minute, figure }) {
    // The gust lays it back, then lets it shoot forward.
    const gust = now.notice || (now.turn < 1 ? 1 - now.turn * 2 : now.settle - 1);
    const boat = (
      name: string,
      angle: number,
      rock: number,
      tall: number,
      wide: number,
      sails: readonly [string, string],
    ) =>
      at(
        ctx,
        0,
        0,
        () =>
          at(
            ctx,
            0,
            -SEA - 18,
            () =>
              at(ctx, 0, -tall / 2 + 12, () =>
                figure(name, tall / 2 + 28, (part) => {
                  part.translate(0, tall / 2 - 12);
                  drawBoat(part, tall, wide, sails);
                }),
              ),
            rock,
          ),
        angle,
      );
    boat('minute', minute, swing(now, 4) * 0.03 - gust * 0.26, 118, 32, ['#ffffff', '#e4eefb']);
    boat('hour', hour, swing(now, 4, 0.4) * 0.04, 70, 42, ['#e2334f', '#c4244a']);
    at(
      ctx,
      0,
      0,
      () =>
        figure('sea', 76, (part) => {
          const swell = shape(
            `M0 0C18 -12 14 -38 0 ${-SEA}A${SEA} ${SEA} 0 0 1 ${(SEA * Math.SQRT1_2).toFixed(2)} ${(-SEA * Math.SQRT1_2).toFixed(2)}C37 -17 21 4 0 0Z`,
          );
          const swells = Array.from(
            { length: 8 },
            (_, index) => [moved(swell, 0, 0, (index * Math.PI) / 4), index % 2 ? '#2a6fc0' : '#5db8ea'] as const,
          );
          leaded(part, disc(0, 0, SEA), swells, { ...LEAD, width: 4 }, 70);
        }),
      (cycle(now, 4) * Math.PI) / 2,
    );
  },
};
