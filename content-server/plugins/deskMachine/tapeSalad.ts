import { between, during, swell } from '../kit/act';
import { darker } from '../kit/colour';
import { line } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { shape } from '../kit/shapes';
import type { Moment } from '../kit/time';
import type { Use } from './cassette';
import type { Scene } from './scene';

/** An emergency: the tape comes out, and a pencil winds it back. */
const SALAD = 7;
/** Seconds from its start: all that comes is out, the pencil is in the reel, and is done. */
const [OUT, IN, WOUND] = [2, 3.1, 5.7];
const TAPE = '#6b4432';

/** How long the tape is that hangs out when all of it does. */
const LONG = 826;
const loops = shape(
  'M150 394C142 470 240 482 234 420C228 352 136 378 166 436C188 478 306 482 292 410C280 350 200 384 238 440C266 480 384 470 356 404C342 370 312 372 330 394',
);

export interface Salad {
  readonly since: number;
  /** Turns of the reels besides their own. */
  readonly extra: number;
}

export function saladAt(now: Moment): Salad | null {
  const since = sinceOf(now, 204, SALAD);
  if (since === 0) return null;
  const jerks = Math.sin(since * 31) * 0.07 * swell(since, 0, OUT);
  return { since, extra: jerks + between(since, 0.2, OUT) * 2 - between(since, IN, WOUND) * 5 };
}

/** What has come out, and how the pencil in the reel at this place winds it back. */
export function tapeSalad({ ctx }: Scene, { since }: Salad, [x, y]: readonly [number, number]): Use {
  const out = between(since, 0.2, OUT) * (1 - between(since, IN, WOUND));
  if (out > 0) {
    ctx.save();
    ctx.translate(0, Math.sin(since * 6) * 2);
    ctx.setLineDash([out * LONG, LONG * 2]);
    line(ctx, loops, darker(TAPE, 0.5), 9);
    line(ctx, loops, TAPE, 6.5);
    ctx.translate(-1, -1.6);
    line(ctx, loops, 'rgba(255,225,200,.55)', 1.6);
    ctx.restore();
  }
  const here = between(since, OUT + 0.3, IN) * (1 - between(since, WOUND + 0.2, SALAD - 0.2));
  const winds = during(since, IN, WOUND, 0.2);
  const turn = 2.3 + Math.sin(since * 15) * 0.2 * winds;
  return { x: x + Math.sin(turn) * 76, y: y - Math.cos(turn) * 76, turn, here };
}
