import { between, during } from '../kit/act';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Ctx, Pose } from './performer';

/** Somebody asks him the way. */
const TRIP = 7;
/** Seconds from its start: they know now, are gone, and come back. */
const [KNOWS, GONE, RETURN] = [1.9, 3.4, 4.2];
const [LEFT, RIGHT] = [62, 418];

interface Drive {
  readonly x: number;
  readonly heads: 1 | -1;
  readonly paint: string;
  readonly wonders: boolean;
}

function driveAt(now: Moment): Drive | null {
  const trip = occasionOf(now, 122, TRIP);
  if (!trip) return null;
  const { since } = trip;
  const way = between(since, 0, 0.9) * 0.12 + between(since, KNOWS, GONE) * 0.88 - between(since, RETURN, TRIP);
  return {
    x: LEFT + (RIGHT - LEFT) * way,
    heads: since > RETURN ? -1 : 1,
    paint: trip.luck > 0.5 ? '#f2b02e' : '#e2493f',
    wonders: (since > 0.9 && since < KNOWS) || since > RETURN,
  };
}

/** The minute that he looks to while he watches them; else the one that it is. */
export function watchedMinute(now: Moment): number {
  const drive = driveAt(now);
  if (!drive) return now.minute;
  return drive.x < 190 ? 39 : drive.x > 290 ? 21 : 30;
}

function drawCar(ctx: Ctx, dark: number, colour: string): void {
  if (dark > 0) glow(ctx, 48, -13, 38, '#ffe9a0', dark * 0.8);
  // All that one needs where one has never been.
  line(ctx, shape('M-24 -50H30'), '#f2c24a', 4);
  puffy(ctx, box(-18, -62, 30, 13, 4), '#3f8fb8', 4, 0.2);
  puffy(ctx, shape('M-44 -4V-17C-44 -25 -37 -27 -28 -27L-18 -47H15L30 -27C41 -26 46 -21 46 -12V-4Z'), colour, 7, 0.3);
  fill(
    ctx,
    together(polygon([-20, -28], [-13, -42], [-3, -42], [-3, -28]), polygon([2, -28], [2, -42], [12, -42], [22, -28])),
    '#cfe9f7',
  );
  // A hedgehog at the wheel.
  fill(
    ctx,
    polygon([1, -28], [-1, -34], [3, -34], [3, -39], [7, -36], [10, -40], [12, -35], [16, -33], [14, -28]),
    '#7a5638',
  );
  fill(ctx, disc(13, -30, 4.4, 3.6), '#f0cda4');
  fill(ctx, disc(17, -30, 1.5), '#2b1d1a');
  fill(ctx, disc(45, -13, 4.6, 5.6), '#fff0b0');
  for (const x of [-25, 26]) {
    fill(ctx, disc(x, -3, 11), '#2b3040');
    fill(ctx, disc(x, -3, 5), '#dfe5ec');
  }
}

/** Behind the snow that he stands on. */
export function lostCar(stage: Stage, now: Moment, { dark }: Pose): void {
  const drive = driveAt(now);
  if (!drive) return;
  const { ctx } = stage;
  const { x, heads, paint: colour, wonders } = drive;
  // The road comes from far away and leads there.
  const size = during(x, LEFT, RIGHT, 50);
  if (size === 0) return;
  const bump = Math.abs(Math.sin(x * 0.11)) * 2.5;
  const paint = () => stage.part('car', `${colour}/${dark}`, 92, (still) => drawCar(still, dark, colour));
  at(ctx, x, 412 - (1 - size) * 22 - bump, paint, 0, heads * size * 1.2, size * 1.2);
  if (!wonders) return;
  const ask = () => {
    line(ctx, shape('M-9 -8C-8 -22 12 -21 10 -7C9 0 0 0 0 9'), '#e8703a', 6);
    fill(ctx, disc(0, 19, 3.8), '#e8703a');
  };
  at(ctx, x, 390 - 74 * size + Math.sin(now.time * 9) * 3, ask, Math.sin(now.time * 5) * 0.15, size);
}
