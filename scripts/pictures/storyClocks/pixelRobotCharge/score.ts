import { clamp01, easeIn, easeOut, mix, progress, smoothstep } from '../../../../renderer/codeClock/plugins/cat/easing';

export type Point = readonly [x: number, y: number];
export type Eyes = 'sleepy' | 'shut' | 'wide' | 'strained' | 'happy' | 'guilty';

/** Where everybody is at a moment. The robot borrows the one cell that an eight has and a nine hasn't. */
export interface Pose {
  /** The robot's middle on the floor, and how far its body and its head have left their places. */
  readonly x: number;
  readonly lift: number;
  readonly nod: number;
  readonly lean: number;
  readonly eyes: Eyes;
  readonly look: Point;
  /** Hands; the right one carries the cell. */
  readonly left: Point;
  readonly right: Point;
  readonly cell: { readonly place: 'clock' | 'hand' | 'chest'; readonly at: Point; readonly charge: number };
  /** Seconds since the cell came out, and since it went into the chest. */
  readonly sincePop: number;
  readonly sinceFull: number;
  readonly isDancing: boolean;
}

/** Upper left corner of the cell in the clock, and in the chest. */
export const SOCKET: Point = [88, 30];
const HOME = 60;
const FLOOR = 108;
export const CHEST: Point = [-3, -29];

/** Out already in the first picture of the new minute. */
const POP = 3.93;
const FED = 4.8;
const TIRED = 9.1;
const GIVES = 9.9;
const BACK = 10.9;

const between = (from: Point, to: Point, share: number, arch = 0): Point => [
  Math.round(mix(from[0], to[0], share)),
  Math.round(mix(from[1], to[1], share) - arch * Math.sin(Math.PI * share)),
];

export function poseAt(second: number): Pose {
  const isDancing = second >= 5.3 && second < TIRED;
  const energy = isDancing
    ? smoothstep(progress(second, 5.3, 5.5)) * (1 - 0.8 * easeIn(progress(second, 7.8, TIRED)))
    : 0;
  const beat = second * 2 * Math.PI;
  const x = HOME + Math.round(5 * energy * Math.sin(beat));
  const tug = second >= 3.3 && second < POP ? Math.floor(second * 15) % 2 : 0;
  const recoil = second >= POP && second < 4.45 ? Math.sin(Math.PI * progress(second, POP, 4.45)) : 0;
  const jump = Math.sin(Math.PI * progress(second, 4.95, 5.3));
  const lift = Math.round(3 * energy * Math.abs(Math.sin(beat)) + 3 * recoil + 5 * jump);
  const chest: Point = [x + CHEST[0], FLOOR + CHEST[1] - lift];
  const { cell, right } = cellAt(second, chest, tug);
  const restingLeft: Point = [x - 19, FLOOR - 13 - lift];
  const restingRight: Point = [x + 19, FLOOR - 13 - lift];
  const swing = Math.sin(beat);
  const wave = (side: number): Point => [
    x + side * Math.round(19 + 3 * energy),
    FLOOR - 13 - lift - Math.round(energy * (12 + 13 * swing * side)),
  ];
  const isSleepy = second < 1.9 || second >= 11.3;
  return {
    x,
    lift,
    nod: isSleepy ? 2 + (second % 2 < 1 ? 0 : 1) : second >= TIRED && second < GIVES ? 2 : tug,
    lean: tug ? 1 : Math.round(-2 * recoil + 2 * energy * swing),
    eyes: eyesAt(second),
    look: second >= 1.9 && second < 4.3 ? [2, -1] : second >= GIVES && second < 11.3 ? [2, -1] : [0, 0],
    left: isDancing || jump ? wave(-1) : restingLeft,
    right: right ?? (isDancing || jump ? wave(1) : restingRight),
    cell,
    sincePop: second - POP,
    sinceFull: second - FED,
    isDancing,
  };
}

function eyesAt(second: number): Eyes {
  if (second < 1.9) return second > 1.5 ? 'shut' : 'sleepy';
  if (second < 3.3) return second > 2.6 && second < 2.72 ? 'shut' : 'wide';
  if (second < POP) return 'strained';
  if (second < 4.9) return 'wide';
  if (second < 8.3) return 'happy';
  if (second < TIRED) return 'wide';
  if (second < GIVES) return 'sleepy';
  return second < 11.3 ? 'guilty' : 'sleepy';
}

/** The cell's way out of the clock, into the chest and back, and the hand that goes with it. */
function cellAt(
  second: number,
  chest: Point,
  tug: number,
): { readonly cell: Pose['cell']; readonly right: Point | null } {
  const rest: Point = [HOME + 19, FLOOR - 13];
  const under = ([x, y]: Point): Point => [x + 3, y + 19];
  const grip = under(SOCKET);
  if (second < POP) {
    const reach = smoothstep(progress(second, 2.3, 3.1));
    const at: Point = [SOCKET[0] - tug, SOCKET[1] + tug];
    return {
      cell: { place: 'clock', at, charge: 1 },
      right: reach ? between(rest, reach < 1 ? grip : under(at), reach) : null,
    };
  }
  if (second < FED) {
    const out = easeOut(progress(second, POP, 4.1));
    const away = smoothstep(progress(second, 4.25, FED));
    const free: Point = [SOCKET[0] + 4, SOCKET[1] + 13];
    const at = away ? between(free, chest, away, 3) : between(SOCKET, free, out);
    return { cell: { place: 'hand', at, charge: 1 }, right: under(at) };
  }
  if (second < GIVES) {
    const left = 1 - progress(second, 5.5, TIRED);
    const back = smoothstep(progress(second, FED, 5));
    const takes = smoothstep(progress(second, 9.5, 9.8));
    const right = back < 1 ? between(under(chest), rest, back) : takes ? between(rest, under(chest), takes) : null;
    return { cell: { place: 'chest', at: chest, charge: left }, right };
  }
  const goes = smoothstep(progress(second, GIVES, 10.7));
  if (second < BACK) {
    const free: Point = [SOCKET[0] + 1, SOCKET[1] + 5];
    const at = goes < 1 ? between(chest, free, goes, 3) : between(free, SOCKET, easeIn(progress(second, 10.75, BACK)));
    return { cell: { place: 'hand', at, charge: 0 }, right: under(at) };
  }
  const back = smoothstep(progress(second, 11.1, 11.7));
  // The clock fills it at once.
  const charge = clamp01(progress(second, BACK, 11.1));
  return { cell: { place: 'clock', at: SOCKET, charge }, right: back < 1 ? between(grip, rest, back) : null };
}
