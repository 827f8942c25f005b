/*
 * Works out the poses of the cat, the mugs, the plant and the bird for a given second and
 * millisecond. liveFrame picks a still pose, the minute turn in second 0 or a nudge in the other
 * seconds, then lays the cat's habits and the bird over an animated result. The steam is worked
 * out apart from that. No state is kept between calls, so each second has to begin in the pose
 * where the one before ended, or the picture jumps.
 */
import { clamp01, mix, progress, smoothstep } from './easing';
import { catX, MUG_Y, mugX } from './scene';

export interface CatPose {
  /** Left edge of the cat's box. */
  readonly x: number;
  /** Downwards from where it stands on the sill. */
  readonly dy: number;
  /** 1: facing right. */
  readonly dir: 1 | -1;
  readonly headDY: number;
  readonly eyes: 'open' | 'up' | 'squint';
  /** How far the front paw is pushed out. */
  readonly reach: number;
  /** The paw points up instead, as high as this row of the sprite. */
  readonly raise?: number;
  readonly tail: number;
  /** 1: crouched, one row lower. */
  readonly crawl: 0 | 1;
  readonly halo?: boolean;
}

export interface MugPose {
  readonly pivotX: number;
  readonly pivotY: number;
  /** Degrees, counter-clockwise, in steps of 15. */
  readonly angle: number;
  readonly opacity: number;
}

export interface Bird {
  readonly x: number;
  readonly y: number;
  readonly wings: 0 | 1;
}

/** All that moves on the sill at one moment. */
export interface LiveFrame {
  readonly cat: CatPose;
  readonly mug: MugPose | null;
  readonly fallingMug: MugPose | null;
  /** Top edge of the "PLOP!". */
  readonly plopY: number | null;
  readonly plantTilt: number;
  readonly bird: Bird | null;
}

export interface SceneTime {
  readonly minute: number;
  readonly second: number;
  readonly ms: number;
}

export const restingCat = (x: number): CatPose => ({
  x,
  dy: 0,
  dir: 1,
  headDY: 0,
  eyes: 'open',
  reach: 0,
  tail: 0,
  crawl: 0,
});

export const standingMug = (x: number, y = MUG_Y, opacity = 1): MugPose => ({
  pivotX: x + 4.5,
  pivotY: y + 4.5,
  angle: 0,
  opacity,
});

/**
 * Callers pass values far outside the window, as nudge does at ms 0 with 500 to 700, and count on
 * 0 before it and 1 after it.
 */
const eased = (value: number, from: number, to: number): number => smoothstep(progress(value, from, to));

export function liveFrame(time: SceneTime, isAnimated: boolean): LiveFrame {
  const { minute, second, ms } = time;
  if (!isAnimated) return { ...QUIET, cat: restingCat(catX(second)), mug: standingMug(mugX(second)) };
  // Second 0 needs its own way, since nudge reads the places of the second before, which would be
  // -1.
  const frame = second === 0 ? minuteTurn(minute === 0, ms) : nudge(second, ms);
  return { ...frame, cat: withHabits(frame.cat, time), bird: birdAt(second, ms) };
}

const QUIET = { fallingMug: null, plopY: null, plantTilt: 0, bird: null };

function nudge(second: number, ms: number): LiveFrame {
  const from = mugX(second - 1);
  const step = mugX(second) - from;
  const pushed = Math.round(step * eased(ms, 500, 700));
  return { ...QUIET, cat: nudgingCat(catX(second - 1), step, pushed, ms), mug: nudgedMug(second, from + pushed, ms) };
}

/**
 * With a step of 2 the reach grows from 6 to 8, and the last branch starts from the same 6 + 2, so
 * the paw doesn't jump at 700. Crawl alternates every 80 ms and is 0 from 940 on, so the next
 * second begins standing.
 */
function nudgingCat(x: number, step: number, pushed: number, ms: number): CatPose {
  const cat = restingCat(x);
  if (ms < 300) return { ...cat, eyes: 'squint' };
  if (ms < 500) return { ...cat, tail: 1, reach: Math.round(6 * eased(ms, 300, 450)) };
  if (ms < 700) return { ...cat, tail: 1, reach: 6 + pushed };
  return {
    ...cat,
    x: x + Math.round(step * eased(ms, 700, 1000)),
    tail: ms < 850 ? 3 : 2,
    reach: Math.round((6 + step) * (1 - eased(ms, 700, 850))),
    crawl: Math.floor((ms - 700) / 80) % 2 === 0 ? 1 : 0,
  };
}

function nudgedMug(second: number, x: number, ms: number): MugPose {
  if (second < 59) {
    const wobble = ms < 700 || ms >= 760 ? 0 : ms < 730 ? 1 : -1;
    return standingMug(x + wobble);
  }
  // Ends second 59 tipped by 15 degrees, the angle at which fallingMug takes over.
  if (ms >= 900) return { ...standingMug(x), angle: 15 };
  return standingMug(x + (ms < 700 ? 0 : ms < 800 ? -1 : 1));
}

/** The first second of a minute: the old mug falls, a new one slides in, the cat hops back to it. */
function minuteTurn(isFullHour: boolean, ms: number): LiveFrame {
  // 500 on the hour, 700 otherwise: the shorter hop leaves time for the paw to push the plant.
  const landing = 100 + (isFullHour ? 400 : 600);
  return {
    cat: ms < 100 ? { ...restingCat(catX(59)), tail: 3 } : ms < landing ? hop(ms, landing) : afterHop(isFullHour, ms),
    mug: ms < 100 ? null : arrivingMug(ms),
    fallingMug: fallingMug(ms),
    plopY: ms >= 300 && ms < 900 ? 88 - Math.round(2 * Math.sin((Math.PI * (ms - 300)) / 600)) : null,
    plantTilt: isFullHour ? plantTilt(ms) : 0,
    bird: null,
  };
}

/**
 * The height is a parabola: 40 * 0.5 * 0.5 lifts the cat 10 rows halfway, and both ends give 0, so
 * it leaves and lands on the sill.
 */
function hop(ms: number, landing: number): CatPose {
  const share = progress(ms, 100, landing);
  return {
    x: Math.round(mix(catX(59), catX(0), smoothstep(share))),
    dy: -Math.round(40 * share * (1 - share)),
    dir: -1,
    headDY: 0,
    eyes: 'open',
    reach: 3,
    tail: 2,
    crawl: 1,
  };
}

/**
 * On the hour the paw is fully out at 600, when plantTilt starts, and back at 900, when the cat
 * turns round.
 */
function afterHop(isFullHour: boolean, ms: number): CatPose {
  const cat = restingCat(catX(0));
  if (!isFullHour) return { ...cat, eyes: 'squint' };
  return {
    ...cat,
    dir: ms < 900 ? -1 : 1,
    reach: Math.round(6 * (ms < 850 ? eased(ms, 500, 600) : 1 - eased(ms, 850, 900))),
    tail: ms < 700 ? 1 : 0,
  };
}

function arrivingMug(ms: number): MugPose {
  const share = progress(ms, 100, 700);
  const x = Math.round(24 + 40 * (1 - (1 - share) ** 2));
  // The square speeds up the fall to 72 + 24 = 96, with a hop of one row at 700. That 96 and the
  // final x of 64 must agree with MUG_Y and mugX(0), where second 1 goes on.
  const y = ms >= 700 && ms < 740 ? MUG_Y - 1 : Math.round(72 + 24 * share ** 2);
  return standingMug(x, y, clamp01((ms - 100) / 80));
}

function fallingMug(ms: number): MugPose {
  if (ms >= 300) {
    const opacity = 1 - progress(ms, 850, 1000);
    return { pivotX: 156, pivotY: ms < 360 ? 111 : 112, angle: 90, opacity };
  }
  // At ms 150 the share is 0.5: the angle 52.5 is rounded to 60, and 100.5 + 2.875 puts the pivot
  // at row 103.
  const share = ms / 300;
  return {
    pivotX: Math.round(mix(158.5, 156, smoothstep(share))),
    pivotY: Math.round(100.5 + 11.5 * share ** 2),
    angle: Math.round((15 + 75 * share) / 15) * 15,
    opacity: 1,
  };
}

/** The plant gives way to the paw, swings back past its place and settles. */
function plantTilt(ms: number): number {
  if (ms < 750) return Math.round(3 * eased(ms, 600, 750));
  if (ms < 830) return Math.round(mix(3, -1, eased(ms, 750, 830)));
  return Math.round(mix(-1, 0, eased(ms, 830, 900)));
}

function withHabits(cat: CatPose, { minute, second, ms }: SceneTime): CatPose {
  // Seconds 7, 27 and 47, the middle of the bird's flight; this replaces the squint that nudge
  // begins with.
  if (second % 20 === 7 && cat.dir === 1)
    return { ...cat, eyes: 'up', headDY: ms >= 100 && ms < 900 ? -1 : cat.headDY };
  if (minute === 0 && second === 1 && (ms < 120 || (ms >= 250 && ms < 370))) return { ...cat, halo: true };
  return cat;
}

export function birdAt(second: number, ms: number): Bird | null {
  // Runs from 0 to 1 between seconds 6 and 9 of every 20; at 7.5 it is 0.5 and the bird is at x
  // 88.
  const share = ((second % 20) + ms / 1000 - 6) / 3;
  if (share < 0 || share >= 1) return null;
  const x = Math.round(168 - 160 * share);
  if (x < 16 || x > 156) return null;
  return { x, y: 76 + Math.round(2 * Math.sin(4 * Math.PI * share)), wings: Math.floor(ms / 100) % 2 === 0 ? 0 : 1 };
}

/** The rows of a wisp, upwards from the mug. */
const STEAM_ROWS = [0, 1, 3, 4] as const;

export interface SteamPuff {
  readonly x: number;
  readonly y: number;
}

/** The steam over a mug. It grows through the minute and trembles before the fall. */
export function steamOver(x: number, { second, ms }: SceneTime, isAnimated: boolean): readonly SteamPuff[] {
  const beat = isAnimated ? Math.floor((1000 * second + ms) / 200) : 0;
  const sway = 0.4 + (2.2 * second) / 59;
  const isTense = isAnimated && second >= 54;
  return [0, 1].flatMap((wisp) =>
    STEAM_ROWS.map((row) => {
      // Looks random but depends on time alone: beat 270, row 1 and wisp 0 give 1903 % 5 = 3, so
      // 0.4. It stays within 0.8 either way.
      const tremble = isTense ? (((7 * beat + 13 * row + 5 * wisp) % 5) - 2) * 0.4 : 0;
      const offset = Math.round(sway * Math.sin(0.9 * beat + 1.3 * row + 2.1 * wisp) + tremble);
      return { x: x + 3 + 4 * wisp + offset, y: 94 - row };
    }),
  );
}
