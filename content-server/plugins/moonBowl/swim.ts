import { chance } from '../kit/chance';
import type { Moment } from '../kit/time';
import type { Pose } from './fish';
import { LONG, REACH } from './fishSkin';
import { soft } from './grain';
import { DIAL } from './shapeOfBowl';
import type { Box, Ring } from './water';

/** A place in the water as seen from above, measured from its middle, and where the fish looks there. */
export interface Stop {
  readonly second: number;
  readonly x: number;
  readonly y: number;
  readonly heading: number;
}

const MINUTE = 60;
const FULL = Math.PI * 2;

/** How far from the middle it swims round. */
const ROUND = 92;

const sideOf = (minute: number): number => (chance(minute * 7 + 3)() > 0.5 ? 1 : -1);

/** In the middle it comes up for air, out of a turn that began at the moon. */
function middleOf(minute: number, moon: number): Stop {
  return { second: 0, x: 14, y: 0, heading: moon + sideOf(minute) * 5.6 };
}

function along(place: number, side: number, second: number): Stop {
  return {
    second,
    x: Math.cos(place) * ROUND,
    y: Math.sin(place) * ROUND,
    heading: place + (side * Math.PI) / 2,
  };
}

/** The stops of a minute. It begins and ends in the middle. */
function stopsOf(minute: number, mouthful: Stop): readonly Stop[] {
  const moon = mouthful.heading;
  const [start, end] = [middleOf(minute, moon), middleOf(minute + 1, moon)];
  const side = chance(minute + 11)() > 0.5 ? 1 : -1;
  const first = start.heading + side * 0.7;
  // Round until the moon lies ahead, across the water.
  const way = ((((moon + Math.PI - side * 0.5 - first) * side) % FULL) + FULL) % FULL;
  const parts = Math.ceil((way + 0.4) / 1.8);
  const back = sideOf(minute + 1);
  return [
    start,
    { ...start, second: 1.6 },
    ...Array.from({ length: parts + 1 }, (_, index) =>
      along(first + (side * way * index) / parts, side, 5 + (index / parts) * 12),
    ),
    { ...mouthful, second: 23 },
    { ...mouthful, second: 46 },
    along(moon + back * 1.2, back, 50),
    along(moon + back * 2.9, back, 54),
    { ...end, second: 59.4 },
    { ...end, second: MINUTE },
  ];
}

const wrapped = (angle: number): number => Math.atan2(Math.sin(angle), Math.cos(angle));

/** Where a smooth line from one stop to the next is at `share`, and which way it runs. */
function between(from: Stop, to: Stop, share: number): readonly [x: number, y: number, heading: number] {
  const reach = Math.hypot(to.x - from.x, to.y - from.y) * 0.42 + 26;
  const ax = from.x + Math.cos(from.heading) * reach;
  const ay = from.y + Math.sin(from.heading) * reach;
  const bx = to.x - Math.cos(to.heading) * reach;
  const by = to.y - Math.sin(to.heading) * reach;
  const rest = 1 - share;
  const place = (a: number, b: number, c: number, d: number) =>
    rest ** 3 * a + 3 * rest * rest * share * b + 3 * rest * share * share * c + share ** 3 * d;
  const speed = (a: number, b: number, c: number, d: number) =>
    rest * rest * (b - a) + 2 * rest * share * (c - b) + share * share * (d - c);
  return [
    place(from.x, ax, bx, to.x),
    place(from.y, ay, by, to.y),
    Math.atan2(speed(from.y, ay, by, to.y), speed(from.x, ax, bx, to.x)),
  ];
}

/** `mouthful` is where its nose is when it eats from the moon. */
export function poseAt({ time }: Moment, mouthful: Stop): Pose {
  const minute = Math.floor(time / MINUTE);
  const second = time - minute * MINUTE;
  const stops = stopsOf(minute, mouthful);
  const next = Math.max(
    1,
    stops.findIndex((stop) => stop.second > second),
  );
  const [from, to] = [stops[next - 1] as Stop, stops[next] as Stop];
  const length = to.second - from.second;
  const share = (second - from.second) / length;
  const waits = from.x === to.x && from.y === to.y;
  if (waits) {
    const isEating = from.x === mouthful.x && from.y === mouthful.y;
    // Forward for a bite, back to chew.
    const bite = isEating ? Math.max(0, Math.sin(time * Math.PI)) ** 3 : 0;
    const near = soft(0, 1, second - from.second) * soft(0, 1, to.second - second);
    const away = near * (isEating ? 19 - bite * 25 : Math.sin(time * Math.PI * 0.5) * 2);
    return {
      x: from.x - Math.cos(from.heading) * away,
      y: from.y - Math.sin(from.heading) * away,
      heading: from.heading + Math.sin(time * Math.PI * 0.5) * 0.06,
      bend: Math.sin(time * Math.PI * 0.5 + 1) * 0.16,
      effort: 0.16 + bite * 0.3,
      bite: isEating ? bite : 0.5 + 0.5 * Math.sin(time * Math.PI * 2),
      beat: time * 0.5,
      ...(isEating && { meal: second }),
    };
  }
  const isStart = stops[next - 2]?.x === from.x;
  const isEnd = stops[next + 1]?.x === to.x;
  const eased = isStart && isEnd ? soft(0, 1, share) : isStart ? share ** 1.6 : isEnd ? 1 - (1 - share) ** 1.6 : share;
  const [x, y, heading] = between(from, to, eased);
  const [, , ahead] = between(from, to, Math.max(0, eased - 0.16));
  return {
    x,
    y,
    heading,
    bend: Math.min(0.9, Math.max(-0.9, -wrapped(heading - ahead) * 1.3)),
    effort: 0.6,
    bite: 0,
    beat: time,
  };
}

/** What of the face the fish can cover. */
export function boxOf(pose: Pose, onFace: (pose: Pose) => { readonly x: number; readonly y: number }): Box {
  const [cos, sin] = [Math.cos(pose.heading), Math.sin(pose.heading)];
  const { x, y } = onFace({ ...pose, x: pose.x - (cos * LONG) / 2, y: pose.y - (sin * LONG) / 2 });
  const bent = Math.abs(pose.bend) * 50 + 16;
  const wide = (Math.abs(cos) * LONG) / 2 + Math.abs(sin) * REACH + bent;
  const high = (Math.abs(sin) * LONG) / 2 + Math.abs(cos) * REACH + bent;
  return { left: x - wide, right: x + wide, top: y - high * 0.8, bottom: y + high * 0.8 };
}

/** The ring of the minute, and the small ones of its bites. */
export function ringsAt({ time }: Moment, mouth: { readonly x: number; readonly y: number }): readonly Ring[] {
  const second = time % MINUTE;
  const rings: Ring[] = [];
  if (second < 4) rings.push({ x: DIAL.x + 14, y: DIAL.y, age: second, strength: 5 * (1 - second / 4) });
  const chew = (time + 1.5) % 2;
  if (second > 23 && second < 46 && chew < 0.9) rings.push({ ...mouth, age: chew, strength: 2 * (0.9 - chew) });
  return rings;
}
