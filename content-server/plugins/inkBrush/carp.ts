/*
 * Paints a round fan with a pond where two carp are the hands, both swimming outwards from the
 * centre. Rings and the crumb scene are drawn first, so the fish pass over them. The minute fish
 * makes a splash when it arrives.
 */
import { wash } from '../kit/brush';
import { clear } from '../kit/colour';
import { line, puffy } from '../kit/materials';
import { at, box, disc } from '../kit/shapes';
import { cycle } from '../kit/time';
import { crumb } from './crumb';
import { drawFish } from './fish';
import { minuteAngle, type Painting, stirAt } from './painting';

/**
 * Its centre, 240, 214, is the dial's too, and the rings and fish below repeat these numbers.
 */
const fan = disc(240, 214, 198);

type Colours = readonly [body: string, patch: string];

export const carp: Painting = {
  sheet: fan,
  tint: ['#fbf6ea', '#e9dcc0'],
  dial: { x: 240, y: 214, radius: 174 },
  seal: [240, 436],
  moon: [196, 138, 27],
  mount(ctx) {
    puffy(ctx, box(228, 380, 24, 90, 10), '#8a5a3a', 7);
    puffy(ctx, disc(240, 214, 208), '#3a2a2a', 8);
  },
  paint(ctx) {
    wash(ctx, disc(180, 150, 120, 80), '#7fa9b0', 0.3, 26);
    wash(ctx, disc(300, 280, 110, 70), '#7fa9b0', 0.26, 26);
    // One lily in its corner; the rest of the pond is theirs.
    for (const [x, y, size] of [
      [110, 332, 23],
      [142, 348, 13],
    ] as const)
      wash(ctx, disc(x, y, size, size * 0.8), '#3f6b54', 0.45, 3);
  },
  live({ ctx }, now) {
    for (const phase of [0, 0.5]) {
      const spread = cycle(now, 4, phase);
      line(ctx, disc(240, 214, 16 + spread * 46), clear('#5f8a96', 0.5 * (1 - spread)), 2);
    }
    crumb(ctx, now);
    const minute = minuteAngle(now, 0.42);
    // Waits until the hand has arrived, then lasts until it has settled. At a settle of 0.5 the
    // rings have radii of 43 and 25.5 and an opacity of 0.4.
    if (now.turn === 1 && now.settle < 1)
      for (const late of [0, 0.25]) {
        const spread = Math.max(0, now.settle - late);
        const [x, y] = [240 + Math.sin(minute) * 140, 214 - Math.cos(minute) * 140];
        line(ctx, disc(x, y, 8 + spread * 70), clear('#3f6f7d', 0.8 * (1 - now.settle)), 3);
      }
    // Places a fish away from the centre and turns it by the same angle, so its heading and its
    // place both tell the time. At π / 2 and 88 it sits at 328, 214. The last two numbers scale
    // its width and length.
    const swim = (angle: number, away: number, wide: number, long: number, colours: Colours, phase: number) =>
      at(
        ctx,
        240 + Math.sin(angle) * away,
        214 - Math.cos(angle) * away,
        () => drawFish(ctx, now, ...colours, phase),
        angle,
        wide,
        long,
      );
    // The long black one swims out to the rim, the plump red one keeps to the middle.
    swim(minute, 88 - stirAt(now) * 8, 0.86, 1.1, ['#1d222b', '#e9e2d2'], 0);
    // Drawn second, so the red fish lies on top when both hands point the same way.
    swim(now.hourHand, 46, 1, 0.7, ['#d2402c', '#fdf3e4'], 0.4);
  },
};
