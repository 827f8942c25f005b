import type { WorldItem } from '../app/api/worldCard';
import type { WorldRouteState } from '../app/session/worldRouteState';

export interface WindowPoint {
  readonly x: number;
  readonly y: number;
}

/** What a twist hands to the page that reveals its world. */
export interface RevealRouteState extends WorldRouteState<WorldItem> {
  readonly owner: string | null;
  /** Which twist of the day it was. */
  readonly twist: number;
  readonly fresh: true;
  /** Where the reveal bursts open, in window pixels. */
  readonly burst?: WindowPoint;
}

/** Opens the stage with a crown that turns by itself. */
export const AUTO_TWIST_STATE = { autoTwist: true } as const;

/** A route state may come from an older visit, or from anywhere. */
const memberOf = (state: unknown, name: string): unknown => (state as Readonly<Record<string, unknown>> | null)?.[name];

const isWorld = (value: unknown, id: number): value is WorldItem =>
  typeof value === 'object' && memberOf(value, 'id') === id && typeof memberOf(value, 'title') === 'string';

export function worldFromState(state: unknown, id: number): WorldItem | null {
  const world = memberOf(state, 'world');
  if (isWorld(world, id)) return world;
  const card = memberOf(state, 'card');
  return isWorld(card, id) ? card : null;
}

export function twistFromState(state: unknown): number | null {
  const twist = memberOf(state, 'twist');
  return typeof twist === 'number' && twist > 0 ? Math.floor(twist) : null;
}

export function burstFromState(state: unknown): WindowPoint | null {
  const burst = memberOf(state, 'burst');
  const [x, y] = [memberOf(burst, 'x'), memberOf(burst, 'y')];
  return typeof x === 'number' && typeof y === 'number' && Number.isFinite(x) && Number.isFinite(y) ? { x, y } : null;
}

export const freshFromState = (state: unknown): boolean => memberOf(state, 'fresh') === true;
