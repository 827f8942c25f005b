import { clamp } from '../easing';
import type { LightsConcept } from './lights';

export const LAMP_COUNT = 12;
/** Shares of the cover: he has climbed up, the last lamp is out. */
const FIRST_LAMP = 0.12;
export const LAST_LAMP = 0.92;

const SHELVES = [34, 66, 98];
const [LEFT_LADDER, RIGHT_LADDER] = [13, 179];
const FIRE_ROW = 110;
export const FIRESIDE = 92;
/** How far from a lamp he stands to reach it. */
const REACH = 11;

interface Lamp {
  readonly x: number;
  readonly y: number;
  readonly row: number;
  readonly column: number;
  /** The way he goes on this shelf. */
  readonly dir: -1 | 1;
}

/** Where the miner is on his way, and what he does there. */
export interface RoutePose {
  readonly x: number;
  readonly y: number;
  readonly frame: 'climb' | 'walk-a' | 'UP' | 'DOWN';
  readonly dir: -1 | 1;
  readonly ladder?: boolean;
  readonly lamp?: number;
  /** The share of this lamp's time that has passed. */
  readonly stroke?: number;
}

const mix = (from: number, to: number, share: number): number => from + (to - from) * clamp(share);

/** Lamps are counted in the order in which they go out: along one shelf and back along the next. */
function lamp(index: number): Lamp {
  const row = Math.floor(index / 4);
  const dir = row === 1 ? -1 : 1;
  const column = dir === 1 ? index % 4 : 3 - (index % 4);
  return { x: 24 + 48 * column, y: 20 + 32 * row, row, column, dir };
}

function standAt(index: number): { readonly x: number; readonly y: number } {
  const { x, y, dir } = lamp(index);
  return { x: x - REACH * dir, y: y + 14 };
}

/** How far the route has passed a lamp, in lamps; below 0 he isn't there yet. */
const passed = (cover: number, index: number): number =>
  ((cover - FIRST_LAMP) / (LAST_LAMP - FIRST_LAMP)) * LAMP_COUNT - index;

function poseAtLamp(cover: number): RoutePose {
  const index = Math.min(LAMP_COUNT - 1, Math.floor(passed(cover, 0)));
  const stroke = passed(cover, index);
  const { dir } = lamp(index);
  const from = standAt(Math.max(0, index - 1));
  const to = standAt(index);
  const pose = { x: to.x, y: to.y, dir, lamp: index, stroke } as const;
  if (stroke >= 0.48) return { ...pose, frame: stroke < 0.64 ? 'UP' : 'DOWN' };
  if (from.y === to.y) return { ...pose, x: mix(from.x, to.x, stroke / 0.48), frame: 'walk-a' };
  if (stroke < 0.15) return { ...pose, x: mix(from.x, to.x, stroke / 0.15), y: from.y, frame: 'walk-a' };
  return { ...pose, y: mix(from.y, to.y, (stroke - 0.15) / 0.33), frame: 'climb', ladder: true };
}

/** Up the ladder, past all lamps, and down to the fire. */
function pose(cover: number): RoutePose {
  const [top = 0, , bottom = 0] = SHELVES;
  if (cover < FIRST_LAMP) {
    return { x: LEFT_LADDER, y: mix(119, top, cover / FIRST_LAMP), frame: 'climb', dir: 1, ladder: true };
  }
  if (cover < LAST_LAMP) return poseAtLamp(cover);
  const share = (cover - LAST_LAMP) / (1 - LAST_LAMP);
  const lastStand = standAt(LAMP_COUNT - 1).x;
  if (share < 0.2) return { x: mix(lastStand, RIGHT_LADDER, share / 0.2), y: bottom, frame: 'walk-a', dir: 1 };
  if (share < 0.5) {
    const y = mix(bottom, FIRE_ROW, (share - 0.2) / 0.3);
    return { x: RIGHT_LADDER, y, frame: 'climb', dir: -1, ladder: true };
  }
  return { x: mix(RIGHT_LADDER, FIRESIDE, (share - 0.5) / 0.5), y: FIRE_ROW, frame: 'walk-a', dir: -1 };
}

/** The rise on which the fire burns. */
const ground = (x: number): number => (x >= 75 && x <= 185 ? FIRE_ROW : 116);

function support({ phase, state }: LightsConcept, x: number, feetY: number): number {
  if (phase === 'fastUncover' && state.quickSupport !== undefined) return state.quickSupport;
  if (phase === 'uncover') return mix(ground(x), 119, state.dawn);
  if (phase === 'bye' || phase === 'idle') return 119;
  if (phase !== 'cover') return ground(x);
  const { pose: stand } = state;
  if (stand && Math.abs(x - stand.x) < 10 && Math.abs(feetY - stand.y) < 0.2) return stand.y;
  return SHELVES.find((shelf) => feetY <= shelf + 0.1) ?? ground(x);
}

/** The way of the miner through the scene, and what carries him. */
export const LightsRoute = { shelves: SHELVES, mix, lamp, passed, pose, ground, support };
