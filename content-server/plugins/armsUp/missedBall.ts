import { fill, line, puffy } from '../kit/materials';
import { occasionOf, sinceOf } from '../kit/occasion';
import { at, disc, polygon } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Ctx } from './performer';

/** The ball that he has waited for, on the wrong side of the goal. */
const MISS = 6;
/** Seconds from its start: the ball is gone, and he has heard something. */
const [PAST, HEARS] = [2.9, 3.2];
const GRASS = 396;

function drawBall(ctx: Ctx): void {
  const patch = (x: number, y: number, size: number, turn: number) =>
    at(
      ctx,
      x,
      y,
      () =>
        fill(
          ctx,
          polygon(
            [0, -size],
            [size * 0.95, -size * 0.31],
            [size * 0.59, size * 0.81],
            [-size * 0.59, size * 0.81],
            [-size * 0.95, -size * 0.31],
          ),
          '#2b3040',
        ),
      turn,
    );
  puffy(ctx, disc(0, 0, 31), '#ffffff', 9, 0.25);
  line(ctx, disc(0, 0, 30), '#aab3c4', 2);
  ctx.clip(disc(0, 0, 30));
  patch(0, 0, 10, 0);
  for (let side = 0; side < 5; side += 1) {
    const angle = (side / 5) * Math.PI * 2 - Math.PI / 2;
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    line(ctx, polygon([x * 10, y * 10], [x * 24, y * 24]), '#2b3040', 2);
    patch(x * 31, y * 31, 9, angle - Math.PI / 2);
  }
}

/** Two bounces behind the net. */
export function missedBall(stage: Stage, now: Moment): void {
  const miss = occasionOf(now, 186, MISS);
  if (!miss) return;
  const way = miss.since / PAST;
  if (way >= 1) return;
  const side = -miss.side;
  const bounce = Math.sin(((way * 2) % 1) * Math.PI);
  const high = way < 0.5 ? 250 : 232;
  at(
    stage.ctx,
    240 + side * (way - 0.5) * 372,
    GRASS - bounce * high,
    () => stage.part('ball', '', 40, drawBall),
    side * way * 13,
  );
}

/** When all is over he turns his eyes to where he heard something, and there was nothing. */
export function hasHeard(stage: Stage, now: Moment, y: number, apart: number): boolean {
  const since = sinceOf(now, 186, MISS);
  if (since < HEARS) return false;
  const { ctx } = stage;
  const look = Math.sin(Math.min(1, (since - HEARS) / (MISS - HEARS)) * Math.PI * 2.5) > 0 ? -1 : 1;
  for (const side of [-1, 1])
    at(ctx, 240 + side * apart, y, () => {
      fill(ctx, disc(0, 0, 27), '#ffffff');
      fill(ctx, disc(look * 13, 1, 13), '#22151f');
      fill(ctx, disc(look * 13 - 4, -4, 4), '#ffffff');
    });
  return true;
}
