import { during } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, blob, disc, shape, together } from '../kit/shapes';
import { cycle, type Moment } from '../kit/time';
import { type Ctx, part, type Scene } from './line';

/** Where it grazes, between the upper numerals. */
const MEADOW = [240, 168] as const;
/** Seconds of a round on one numeral, and how far along its line the sheep stops. */
export const ROUND = 4;
const ONTO = 0.62;

/** Whether the sheep crosses the line in this round. From the lower numerals the bridge would be too far. */
const crosses = (now: Moment): boolean => {
  const round = Math.floor(now.time / ROUND);
  return round % 4 < 2 && occasionOf({ ...now, time: (round + 0.5) * ROUND }, 4192, ROUND, 12) !== null;
};

/** How far the engine is on its round: it has to wait while somebody is on the line. */
export function wayOf(now: Moment): number {
  const ride = cycle(now, ROUND);
  if (!crosses(now)) return ride * 1.24;
  if (ride < 0.3) return (1 - (1 - ride / 0.3) ** 2) * 0.46;
  return 0.46 + Math.max(0, (ride - 0.64) / 0.36) ** 1.4 * 0.78;
}

function drawSheep(ctx: Ctx, grazes: boolean, step: number): void {
  line(
    ctx,
    shape(`M-9 6L${-9 - step} 19M-3 8L${-3 + step} 19M5 8L${5 - step} 19M10 6L${10 + step} 19`),
    '#4a3a3e',
    3.6,
  );
  puffy(
    ctx,
    blob(0, 0, 18, (index) => (index % 2 ? 14 : 19)),
    '#fffaf0',
    6,
    0.35,
  );
  at(
    ctx,
    17,
    grazes ? 10 : -7,
    () => {
      puffy(ctx, disc(0, 0, 8.5, 7), '#4a3a3e', 3, 0.2);
      line(ctx, shape('M-6 -4L-11 -1'), '#4a3a3e', 4);
      fill(ctx, together(disc(2, -2, 2), disc(-1, -8, 6, 4)), '#fffaf0');
    },
    grazes ? 0.8 : 0,
  );
}

/** It grazes. And it has all the time in the world, wherever it stands. */
export function drawMeadowSheep(scene: Scene, onRail: (share: number) => readonly [number, number]): void {
  const { stage, now } = scene;
  const crossing = crosses(now);
  const ride = cycle(now, ROUND);
  const way = crossing ? during(ride, 0.02, 0.92, 0.24) : 0;
  const [x, y] = crossing ? onRail(ONTO) : MEADOW;
  const walks = way > 0 && way < 1;
  const grazes = !crossing && cycle(now, 8) < 0.7;
  const step = walks ? (Math.floor(now.time * 8) % 2 ? 4 : -4) : 0;
  const side = (x < MEADOW[0] ? -1 : 1) * (crossing && ride > 0.6 ? -1 : 1);
  at(
    stage.ctx,
    MEADOW[0] + (x - MEADOW[0]) * way,
    MEADOW[1] + (y - MEADOW[1]) * way - (walks ? Math.abs(Math.sin(now.time * 12)) * 5 : 0),
    () =>
      part(scene, `sheep ${grazes}${step}`, 36, (still) => {
        drawSheep(still, grazes, step);
      }),
    0,
    side * 1.1,
    1.1,
  );
}
