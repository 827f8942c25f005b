/*
 * Works out what the opening shows at a given choreography time: the cat peeks over the sill,
 * leaps up, pulls the cord, and the blind flies open. Everything is a pure function of time, so
 * frames may be skipped or asked for in any order. The hem is computed first, the tassel follows
 * from it, and the cat's paw follows from the tassel, which keeps the three together.
 */
import { backOut, easeIn, easeOut, mix, progress, smoothstep } from '../easing';
import { type CatPose, restingCat } from '../motion';
import { catX, MUG_Y, mugX, SILL } from '../scene';

export interface Peek {
  readonly x: number;
  /** Rows of the head that show above the sill. */
  readonly rise: number;
  readonly look: -1 | 0 | 1;
  readonly squint: boolean;
  readonly paws: boolean;
}

export interface Point {
  readonly x: number;
  readonly y: number;
}

/** What the opening shows at one moment. */
export interface IntroFrame {
  readonly peek: Peek | null;
  readonly cat: CatPose | null;
  /** Lower edge of the blind. */
  readonly hem: number;
  /** Lower end of the cord. */
  readonly tassel: Point | null;
  readonly mug: Point;
  readonly ticks: boolean;
}

const HANGING = 86;

/** `time` in seconds of the choreography; `second` is the one in which the clock takes over. */
export function introFrame(time: number, second: number): IntroFrame {
  // The clock begins a second with cat and mug still where the previous one left them, so the
  // opening must end there too.
  const x = catX(second - 1);
  const hem = hemAt(time);
  const tassel = tasselAt(time, hem);
  return {
    peek: time >= 0.12 && time < 1.38 ? peekAt(time, x) : null,
    cat: time >= 1.38 ? catAt(time, x, tassel) : null,
    hem,
    tassel: tassel > 2 ? { x: x + 30, y: tassel } : null,
    mug: { x: mugX(second - 1), y: MUG_Y },
    ticks: time >= 2.8,
  };
}

/**
 * The pull lifts the edge by 7 rows, then it shoots up out of view, drops back to row 18 and
 * leaves for good at -4. Progress is clamped, so the edge rests at `SILL` until 2.05. At 2.36 half
 * of the way from 99 to -4 is done: 47.5, rounded to 48.
 */
function hemAt(time: number): number {
  if (time < 2.22) return Math.round(mix(SILL, 99, easeIn(progress(time, 2.05, 2.22))));
  if (time < 2.5) return Math.round(mix(99, -4, smoothstep(progress(time, 2.22, 2.5))));
  if (time < 2.62) return Math.round(-4 + 22 * easeOut(progress(time, 2.5, 2.62)));
  return Math.round(18 - 22 * easeIn(progress(time, 2.62, 2.8)));
}

function tasselAt(time: number, hem: number): number {
  // Once the blind is released, the tassel hangs 6 rows above the hem. The pull ends at 86 + 7 =
  // 93, which is 99 - 6, so nothing jumps here. The 0 later on makes `introFrame` drop the tassel.
  if (time >= 2.22) return time < 2.5 ? hem - 6 : 0;
  if (time >= 2.05) return Math.round(HANGING + 7 * easeIn(progress(time, 2.05, 2.22)));
  return time >= 1.96 && time < 2.02 ? HANGING - 1 : HANGING;
}

function peekAt(time: number, x: number): Peek {
  return {
    x,
    rise: Math.round(riseAt(time)),
    look: time >= 0.64 && time < 0.86 ? -1 : time >= 0.86 && time < 1.08 ? 1 : 0,
    squint: time >= 1.18,
    paws: time >= 0.56,
  };
}

function riseAt(time: number): number {
  // Each stage starts at the value where the one before settles, 3 and then 8; `backOut`
  // overshoots in between.
  if (time < 0.48) return 3 * backOut(progress(time, 0.12, 0.32), 2.2);
  if (time < 1.24) return mix(3, 8, backOut(progress(time, 0.48, 0.64), 2.2));
  return mix(8, 5, smoothstep(progress(time, 1.24, 1.34)));
}

function catAt(time: number, x: number, tassel: number): CatPose {
  const cat = restingCat(x);
  if (time < 1.68) {
    const share = progress(time, 1.38, 1.68);
    // The leap takes 55 percent of this span, from 11 rows below the standing place to 9 above it;
    // the rest is the fall back to 0.
    if (share < 0.55) {
      return { ...cat, dy: Math.round(mix(11, -9, easeOut(share / 0.55))), headDY: -1, reach: 3, tail: 3 };
    }
    return { ...cat, dy: Math.round(-9 + 9 * easeIn((share - 0.55) / 0.45)), tail: 2 };
  }
  if (time < 1.75) return { ...cat, dy: 1, crawl: 1, tail: 2, eyes: 'squint' };
  if (time < 1.81) return { ...cat, headDY: -1, tail: 3 };
  if (time < 1.99) {
    return { ...cat, raise: Math.round(mix(21, 6, backOut(progress(time, 1.81, 1.99), 1.6))), eyes: 'up', tail: 1 };
  }
  // Ties the paw to the tassel: row 86 gives 6, as the reach before it ends, and row 93 gives 13,
  // where `afterThePull` starts.
  if (time < 2.05) return { ...cat, raise: tassel - 80, eyes: 'up', tail: 1 };
  if (time < 2.22) return { ...cat, raise: tassel - 80, eyes: 'squint', crawl: 1, tail: 1 };
  return afterThePull(cat, time);
}

function afterThePull(cat: CatPose, time: number): CatPose {
  if (time < 2.32) return { ...cat, raise: Math.round(13 + 8 * easeIn(progress(time, 2.22, 2.32))), eyes: 'up' };
  // The squint matches the eyes with which the clock's cat begins a second.
  if (time >= 2.9) return { ...cat, eyes: 'squint' };
  return {
    ...cat,
    eyes: time < 2.68 ? 'up' : 'open',
    headDY: time < 2.62 ? -1 : 0,
    tail: time < 2.62 ? 0 : ([3, 2, 3, 1][Math.floor((time - 2.62) / 0.07)] ?? 1),
  };
}
