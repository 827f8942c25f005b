import { wash } from '../kit/brush';
import { clear } from '../kit/colour';
import { line, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle } from '../kit/time';
import { drawFish } from './fish';
import { minuteAngle, type Painting, stirAt } from './painting';

const fan = disc(240, 214, 198);

export const carp: Painting = {
  sheet: fan,
  tint: ['#fbf6ea', '#e9dcc0'],
  dial: { x: 240, y: 214, radius: 174 },
  seal: [336, 318],
  moon: [196, 138, 27],
  mount(ctx) {
    puffy(ctx, box(228, 380, 24, 90, 10), '#8a5a3a', 7);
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
    const minute = minuteAngle(now, 0.42);
    if (now.turn === 1 && now.settle < 1)
      for (const late of [0, 0.25]) {
        const spread = Math.max(0, now.settle - late);
        const [x, y] = [240 + Math.sin(minute) * 140, 214 - Math.cos(minute) * 140];
        line(ctx, disc(x, y, 8 + spread * 70), clear('#3f6f7d', 0.8 * (1 - now.settle)), 3);
      }
    const swim = (angle: number, away: number, size: number, colour: string, patch: string, phase: number) =>
      at(
        ctx,
        240 + Math.sin(angle) * away,
        214 - Math.cos(angle) * away,
        () => drawFish(ctx, now, colour, patch, phase),
        angle,
        size,
      );
    swim(minute, 98 - stirAt(now) * 8, 1.06, '#232a35', '#e9e2d2', 0);
    swim(now.hourHand, 60, 0.86, '#d2402c', '#fdf3e4', 0.4);
  },
};
