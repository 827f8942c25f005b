import type { Digits } from '../kit/time';
import type { Point } from './forms';
import type { Face } from './octopus';

/** What the baker works by: all that the plan of a moment depends on. */
export interface Hour {
  readonly hour: number;
  readonly minute: number;
  /** With its fraction. */
  readonly second: number;
  readonly before: Digits;
  readonly digits: Digits;
  readonly after: Digits;
}

export interface Loaf {
  readonly digit: number;
  readonly x: number;
  readonly y: number;
  readonly size: number;
  /** Pressed flat below 1. */
  readonly tall: number;
  readonly turn: number;
  readonly bites: number;
}

export interface Arm {
  readonly points: readonly Point[];
  readonly place: 'behind' | 'front';
  /** On which side the suckers sit. */
  readonly side: 1 | -1;
}

export type Work =
  | { readonly kind: 'none' }
  | { readonly kind: 'dough'; readonly press: number }
  | { readonly kind: 'raw'; readonly share: number; readonly x: number; readonly y: number; readonly size: number }
  /** In the oven: pale at 0, done at 1. */
  | { readonly kind: 'baking'; readonly done: number; readonly x: number; readonly y: number; readonly size: number };

export interface Plan {
  readonly face: Face;
  readonly bob: number;
  readonly hat: number;
  /** How well fed the baker is, 0 to 1. */
  readonly round: number;
  readonly loaves: readonly Loaf[];
  readonly arms: readonly Arm[];
  readonly work: Work;
  readonly heat: number;
  readonly mug: Point;
  readonly balls: readonly Point[];
  readonly crab: Crab | null;
}

export interface Crab {
  readonly x: number;
  /** More than `TABLE_TOP` while it is behind the table. */
  readonly y: number;
  readonly turned: boolean;
  readonly step: 0 | 1;
}

/** Middles of the numerals in the shelf. */
export const PLACES: readonly Point[] = [
  [72, 373],
  [168, 373],
  [312, 373],
  [408, 373],
];
export const isInShelf = ({ x, y, size, tall, turn }: Loaf): boolean =>
  size === 1 && tall === 1 && turn === 0 && PLACES.some(([left, top]) => x === left && y === top);
const BENCH: Point = [270, 205];
const OVEN: Point = [392, 220];
const MOUTH: Point = [148, 216];
const BITE: Point = [190, 208];
const MUG: Point = [30, 230];
/** How large a numeral is before it lies in the shelf in front. */
const SMALL = 0.6;

const part = (second: number, from: number, to: number): number =>
  Math.min(1, Math.max(0, (second - from) / (to - from)));
/** Slow work is moved every other frame. */
const onTwos = (second: number): number => Math.floor(second * 6 + 0.001) / 6;
const soft = (t: number): number => t * t * (3 - 2 * t);
const between = ([ax, ay]: Point, [bx, by]: Point, t: number, rise = 0): Point => [
  ax + (bx - ax) * t,
  ay + (by - ay) * t - Math.sin(t * Math.PI) * rise,
];
const wave = (second: number, period: number, phase = 0): number => Math.sin((second / period + phase) * Math.PI * 2);

const arm = (place: Arm['place'], side: 1 | -1, ...points: Point[]): Arm => ({ place, side, points });

/** An arm over the table's edge to something in the shelf or on its way there. */
function longArm(index: number, comes: boolean, tip: Point): Arm {
  const root: Point = comes ? [196 - index * 8, 238] : [122 + index * 14, 244];
  const over: Point = [root[0] + (tip[0] - root[0]) * 0.5, Math.min(root[1], tip[1]) - 26 + (comes ? 0 : 14)];
  return arm('front', tip[0] > root[0] ? 1 : -1, root, over, [tip[0], tip[1] - 34], [tip[0] + 4, tip[1] - 8]);
}

/** What is exchanged at the full minute, in seconds after it: each place a little later than the one on its left. */
const LATER = 0.08;
const TAKEN = { from: 0.08, to: 0.66 };
const LAID = { from: 0.36, to: 1.12 };
/** From here on the baker eats. */
const DINNER = 1;

/** Where an arm waits over a numeral that will be over soon. */
const waiting = ([x]: Point): Point => [x, 296];

/** The numerals in the shelf, and those that are being exchanged after the turn of the minute. */
function shelf({ second, digits, before, after }: Hour): { loaves: Loaf[]; arms: Arm[] } {
  const loaves: Loaf[] = [];
  const arms: Arm[] = [];
  for (const [index, place] of PLACES.entries()) {
    const digit = digits[index] ?? 0;
    const last = index === 3;
    const own = { digit, x: place[0], y: place[1], size: 1, tall: 1, turn: 0, bites: 0 };
    // The last one that was baked waits on the table in front of everybody.
    const fresh = { ...own, x: BENCH[0], y: BENCH[1], size: SMALL };
    const late = second - index * LATER;
    if (second > 30 || before[index] === digit) {
      loaves.push(own);
      if (last && second >= 57.5) loaves.push({ ...fresh, digit: after[index] ?? 0 });
      const ready = after[index] === digit ? 0 : soft(part(onTwos(late), 58.5, 59.5));
      if (ready > 0) arms.push(longArm(index, false, between([140, 232], waiting(place), ready, 24)));
      continue;
    }
    const leaves = soft(part(late, TAKEN.from, TAKEN.to));
    const comes = soft(part(late, LAID.from, LAID.to));
    if (last ? second < DINNER : leaves < 1) {
      const [x, y] = between(place, last ? BITE : MOUTH, leaves, 46);
      const size = 1 - leaves * (last ? 1 - SMALL : 0.85);
      loaves.push({ ...own, digit: before[index] ?? 0, x, y, size, turn: leaves * (last ? -0.2 : -1.2) });
      arms.push(longArm(index, false, leaves > 0 ? [x, y] : waiting(place)));
    }
    if (comes === 0) {
      if (last) loaves.push(fresh);
    } else if (comes < 1) {
      const [x, y] = between([BENCH[0] - (3 - index) * 14, BENCH[1]], place, comes, 40);
      loaves.push({ ...own, x, y, size: SMALL + comes * (1 - SMALL) });
      arms.push(longArm(index, true, [x, y]));
    } else {
      const tall = [0.9, 0.88, 0.95, 1.04, 1.03][Math.floor((late - LAID.to) * 12)] ?? 1;
      loaves.push({ ...own, tall });
      const back = soft(part(onTwos(late), LAID.to, LAID.to + 0.7));
      if (back < 1) arms.push(longArm(index, true, between([place[0], place[1] - 40], [214, 226], back, 30)));
    }
  }
  return { loaves, arms };
}

/** The minute that is over tastes best while it is warm. */
function meal(second: number, digit: number): { loaf: Loaf | null; arm: Arm | null; bites: number } {
  const bites = Math.min(3, Math.floor((second + 0.2) / 1.6));
  if (bites === 3) return { loaf: null, arm: null, bites };
  const near = Math.max(0, wave(second + 0.2, 1.6, -0.25)) * 16;
  const [x, y] = [BITE[0] - near, BITE[1] + 2];
  return {
    loaf: { digit, x, y, size: SMALL, tall: 1, turn: -0.2, bites },
    arm: arm('front', -1, [196, 240], [236, 250], [244, 226], [x + 20, y + 12]),
    bites,
  };
}

/** At the table: two arms that work the dough, stretch it and lay the next numeral. */
function bench(second: number): { work: Work; arms: Arm[] } {
  const left = (x: number, y: number) => arm('behind', 1, [176, 236], [208, 244], [x - 12, y + 8], [x, y]);
  const right = (x: number, y: number) => arm('behind', -1, [190, 206], [236, 168], [x + 4, y - 24], [x, y]);
  if (second < 24) {
    const press = wave(second, 4 / 3);
    return {
      work: { kind: 'dough', press },
      arms: [left(246 - press * 4, 232 + press * 5), right(286 + press * 5, 212 + press * 12)],
    };
  }
  const share = part(second, 24, 35.9);
  const pat = wave(second, 2);
  const follow: Point =
    share < 1
      ? [BENCH[0] + 8 * Math.round(2 * wave(second, 3)), BENCH[1] - 26 + Math.round(share * 8) * 6]
      : [300, 205 + pat * 7];
  const raw = { kind: 'raw', share, x: BENCH[0], y: BENCH[1], size: 1 } as const;
  if (second < 44) return { work: raw, arms: [left(240, 224 - pat * 7), right(...follow)] };
  const moved = soft(part(second, 44, 45.6));
  const [x, y] = between(BENCH, OVEN, moved, 30);
  return { work: { ...raw, x, y, size: 1 - moved * 0.3 }, arms: [right(x - 4, y - 18)] };
}

interface Pastime {
  readonly face: Partial<Face>;
  readonly arms: readonly Arm[];
  readonly bob?: number;
  readonly mug?: Point;
  readonly balls?: readonly Point[];
}

/** Ten seconds are long while something is in the oven. */
const pastimes: readonly ((second: number) => Pastime)[] = [
  function sip(second) {
    const up = soft(part(second, 48, 49.2)) - soft(part(second, 52.4, 53.6));
    const mug = between(MUG, [112, 230], up, 16);
    return {
      face: up > 0.9 ? { lids: 'shut', mouth: 'o' } : { look: [up > 0 ? -0.8 : 0.8, 0.4] },
      mug,
      arms: up > 0 ? [arm('front', 1, [96, 246], [70, 256], [mug[0] - 18, mug[1] + 14], [mug[0] - 12, mug[1]])] : [],
    };
  },
  function drum(second) {
    const tap = (phase: number) => (Math.floor(second * 6 + phase) % 3 === 0 ? 14 : 0);
    return {
      face: { look: [0.9, Math.floor(second / 2) % 2 ? 0.2 : -0.5] },
      arms: [
        arm('behind', 1, [180, 236], [214, 222], [238, 240 - tap(0)], [246, 248 - tap(0)]),
        arm('behind', 1, [186, 216], [236, 190], [276, 228 - tap(1)], [284, 246 - tap(1)]),
      ],
    };
  },
  function doze(second) {
    const asleep = part(second, 48, 50);
    const awake = second > 55;
    return {
      face: awake ? { lids: 'open', mouth: 'o', look: [0.9, 0] } : { lids: asleep < 0.4 ? 'half' : 'shut' },
      bob: awake ? -5 : soft(asleep) * 8 + wave(second, 4) * 2,
      arms: [],
    };
  },
  function greet(second) {
    const up = soft(part(second, 48, 49)) - soft(part(second, 53, 54));
    const sway = wave(second, 1) * 15 * up;
    return {
      face: { look: [0, 0.1], mouth: up > 0.5 ? 'wide' : 'smile' },
      arms:
        up > 0
          ? [arm('behind', -1, [196, 226], [238, 222 - up * 20], [256, 240 - up * 90], [258 + sway, 246 - up * 124])]
          : [],
    };
  },
  function juggle(second) {
    const ball = (index: number): Point => {
      const t = (second / 2 + index / 3) % 1;
      return t < 0.5 ? between([238, 214], [300, 214], t * 2, 130) : between([300, 214], [238, 214], t * 2 - 1, 18);
    };
    const throwing = wave(second, 2 / 3) * 5;
    return {
      face: { look: [0.8, -0.7 + 0.3 * wave(second, 2 / 3)] },
      balls: [ball(0), ball(1), ball(2)],
      arms: [
        arm('behind', 1, [178, 238], [206, 250], [228, 240], [238, 226 + throwing]),
        arm('behind', -1, [192, 206], [240, 184], [294, 250], [302, 226 - throwing]),
      ],
    };
  },
];

/** Where somebody stands who walks on the table. */
export const TABLE_TOP = 250;
const CLIMB = 0.2;

/** Every ten minutes somebody comes along the table for the crumbs. */
function visitor({ minute, second }: Hour): Crab | null {
  if (minute % 10 !== 4 || second < 11 || second > 42) return null;
  const way = part(second, 11, 24) - part(second, 29, 42);
  const rests = second > 24 && second < 29;
  // It climbs up behind the end of the table.
  const climb = Math.min(1, way / CLIMB);
  const x = 426 - ((way - climb * CLIMB) / (1 - CLIMB)) * 92;
  return {
    x,
    y: TABLE_TOP + (1 - climb) * 62,
    turned: second > 28,
    step: !rests && Math.floor(second * 6) % 2 ? 1 : 0,
  };
}

export function planOf(hour: Hour): Plan {
  const { minute, second, before, digits, after } = hour;
  const { loaves, arms } = shelf(hour);
  // One arm always hangs over the counter and can't keep still.
  const idle = Math.floor(second / 2) % 2 ? 7 : 0;
  const hangs = arm(
    'front',
    1,
    [104, 244],
    [52, 244],
    [25, 268],
    [20, 316],
    [22, 350 - idle],
    [33, 352 - idle],
    [31, 340 - idle],
  );
  const joy = second - DINNER;
  const blinks = second % 4 >= 3 && second % 4 < 3.16;
  const calm = {
    face: { look: [0.75, 0.55], lids: blinks ? 'shut' : 'open', mouth: 'smile', full: false } as Face,
    bob: wave(second, 4) * 1.6,
    // At the full hour it jumps for joy.
    hat: minute || joy < 0 || joy > 2.4 ? wave(second, 4, -0.12) * 1.6 : -Math.abs(wave(joy, 1.6)) * (34 - joy * 12),
    round: minute ? minute / 59 : Math.max(0, 1 - second / 2),
    loaves,
    arms: [hangs, ...arms],
    work: { kind: 'none' } as Work,
    heat: 0.2,
    mug: MUG,
    balls: [],
    crab: visitor(hour),
  };
  const face = (change: Partial<Face>): Face => ({ ...calm.face, ...change });

  const hurries = (to: Digits) => digits.filter((digit, index) => digit !== to[index]).length > 1;
  if (second < DINNER)
    return { ...calm, face: face({ look: [0.5, 0.95], lids: 'open', mouth: hurries(before) ? 'wide' : 'smile' }) };
  if (second < 11) {
    const dinner = meal(onTwos(second - DINNER), before[3]);
    const done = second > 7.4;
    const chews = Math.floor(second * 6) % 2 ? 'chew' : 'smile';
    const open = dinner.loaf && dinner.loaf.x < BITE[0] - 9;
    return {
      ...calm,
      face: done
        ? face({ lids: second < 9.4 ? 'shut' : 'open', look: [0, 0.1] })
        : face({ full: dinner.bites > 0, mouth: open ? 'wide' : dinner.bites ? chews : 'smile', look: [0.6, 0.7] }),
      bob: done ? Math.abs(wave(second, 1.3)) * -4 : calm.bob,
      loaves: dinner.loaf ? [...loaves, dinner.loaf] : loaves,
      arms: dinner.arm ? [...calm.arms, dinner.arm] : calm.arms,
    };
  }
  if (second < 45.6) {
    const table = bench(onTwos(second));
    return {
      ...calm,
      work: table.work,
      heat: 0.2 + part(second, 40, 45) * 0.5,
      arms: [...calm.arms, ...table.arms],
      bob: second < 24 ? wave(second, 4 / 3) * 3 : calm.bob,
    };
  }
  if (second < 56) {
    const pastime = pastimes[(minute * 7 + hour.hour * 3) % pastimes.length]?.(second);
    return {
      ...calm,
      ...pastime,
      face: face({ look: [0.95, 0.3], ...pastime?.face }),
      arms: [...calm.arms, ...(pastime?.arms ?? [])],
      work: { kind: 'baking', done: part(second, 46, 55), x: OVEN[0], y: OVEN[1], size: 0.7 },
      heat: 1,
    };
  }
  if (second < 57.5) {
    const out = soft(part(second, 56.2, 57.4));
    const [x, y] = between(OVEN, BENCH, out, 26);
    return {
      ...calm,
      face: face({ look: [0.95, 0.2] }),
      heat: 0.6,
      work: { kind: 'baking', done: 1, x, y, size: 0.7 + out * 0.3 },
      arms: [...calm.arms, arm('behind', -1, [190, 206], [236, 166], [x, y - 42], [x + 4, y - 22])],
    };
  }
  // It looks at what is ready, then at the shelf: four at once are a lot.
  return {
    ...calm,
    face: face({ look: second < 58.4 ? [0.95, 0.4] : [0.5, 0.95], mouth: hurries(after) ? 'o' : 'smile' }),
  };
}
