import { chance } from '../kit/chance';
import { clear, lighter, mix } from '../kit/colour';
import { daylightAt } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { dot, downward, fill, line, outward, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment } from '../kit/time';
import type { Heaven } from './heaven';
import { around, CENTRE, GROUND } from './orbit';
import { lowSun, paintHours } from './sky';

type Ctx = CanvasRenderingContext2D;

const EDGE = 222;
const FAR = 150;
const SPORES = 9;

/** Once round a day, like the sun of the others; it meets the home only before dawn. */
const windowAt = (hour: number): number => (hour / 12 + 1 / 3) * Math.PI;

/** The window that somebody left open. Behind it is an ordinary day. */
function paintWindow(ctx: Ctx, hour: number): void {
  const { dark } = daylightAt(hour);
  const low = lowSun(hour);
  const day = mix(mix('#7fd0ff', '#ffb07a', low), '#3550b0', dark);
  const wood = mix('#fff4e2', '#c9b4e8', dark * 0.7);
  glow(ctx, 0, 0, 66, lighter(day, 0.3), 0.75);
  fill(ctx, box(-17, -21, 34, 42, 2), downward(ctx, -21, 21, day, lighter(day, 0.5)));
  fill(ctx, disc(7, -10, 5), mix('#fff3b0', '#fdf8e6', dark));
  fill(ctx, shape('M-17 21V8C-8 0 4 10 17 4V21Z'), mix('#7cc05a', '#2c4a8a', dark));
  line(ctx, box(-17, -21, 34, 42, 2), wood, 4.5);
  // Both wings stand open, and the curtain hangs out.
  for (const side of [-1, 1])
    at(ctx, side * 19, 0, () => line(ctx, polygon([0, -21], [12, -27], [12, 25], [0, 21]), wood, 3.5), 0, side, 1);
  const cloth = mix('#ff8f9c', '#b06ab8', dark * 0.5);
  puffy(
    ctx,
    shape('M-16 -19H3C2 -8 -4 1 -13 5C-21 9 -29 7 -37 16C-40 7 -36 -3 -28 -6C-20 -9 -17 -12 -16 -19Z'),
    cloth,
    3,
    0.2,
  );
  line(ctx, shape('M-9 -18C-10 -8 -16 -3 -23 0M-3 -18C-4 -7 -10 0 -18 3'), lighter(cloth, 0.5), 1.4);
  line(ctx, shape('M-21 23H21'), wood, 5);
}

/** Never quite day: a moon has no air, only what came in by the window. */
export const damp: Heaven = {
  paint(ctx, hour) {
    const { dark } = daylightAt(hour);
    const low = lowSun(hour);
    const high = mix(mix('#4a1f5c', '#5a1f4c', low), '#220d38', dark);
    const mist = mix(mix('#ff9fb0', '#ff9a6a', low), '#b0468c', dark);
    fill(
      ctx,
      disc(CENTRE, CENTRE, EDGE),
      outward(ctx, CENTRE, CENTRE, EDGE, mist, mist, mix(mist, high, 0.55), high, high),
    );
    const next = chance(23);
    for (let star = 0; star < 90; star += 1)
      around(ctx, next() * 7, GROUND + 30 + next() * 94, () =>
        dot(ctx, 0, 0, clear('#fff0dc', 0.5 + dark * 0.5), 0.7 + next() * 1.3),
      );
    const way = windowAt(hour);
    around(ctx, way, FAR, () => {
      // It always stands upright, more or less.
      ctx.rotate(0.12 - way);
      paintWindow(ctx, hour);
    });
    line(ctx, disc(CENTRE, CENTRE, EDGE - 1.5), clear(lighter(high, 0.5), 0.7), 3);
    paintHours(ctx, 'rgba(255,255,255,.6)');
  },
};

/** They come in by the window and sink to the ground on both sides, each in four seconds to where the next one was. */
export function drift(ctx: Ctx, now: Moment, stage: Stage): void {
  const spore = stage.drawn('spore', '', 14, (pen) => glow(pen, 7, 7, 7, '#ffe6b0', 1));
  const from = windowAt(Math.floor(now.time / 60) / 60);
  for (let index = 0; index < SPORES * 2; index += 1) {
    const way = ((index >> 1) + cycle(now, 4)) / SPORES;
    const angle = from + (index % 2 ? 1 : -1) * (0.1 + way * 2.1);
    const height = FAR - 6 - way * way * (FAR - GROUND - 10) + Math.sin(way * 11 + (index % 2)) * 7;
    const size = 5 + 9 * Math.sin(way * Math.PI);
    ctx.drawImage(
      spore,
      CENTRE + Math.sin(angle) * height - size / 2,
      CENTRE - Math.cos(angle) * height - size / 2,
      size,
      size,
    );
  }
}
