import { membersOf } from '../../../shared/membersOf';
import { readSharedText, writeSharedText } from '../../app/sharedText';

export const CLOCK_SCALE_KEY = 'brisquel.bedside.clock-scale.v1';

/** For clocks whose account can't be told. */
export const UNKNOWN_OWNER = '__unknown__';

export interface OwnerScales {
  /** By clock; a clock that isn't listed has scale 1. */
  readonly scales: Readonly<Record<string, number>>;
  /** Clocks whose scale the server hasn't confirmed. */
  readonly dirty: readonly number[];
}

/** By account. */
export type ClockScaleStore = Readonly<Record<string, OwnerScales>>;

const MIN = 0.5;
const MAX = 2;
/** A clock so near its own size has just that. */
const SNAP = 0.030000001;

export function normalizeScale(value: unknown): number {
  if (typeof value !== 'number' || !Number.isFinite(value)) return 1;
  return Math.round(Math.min(MAX, Math.max(MIN, value)) * 100) / 100;
}

export const snapScale = (value: number): number => (Math.abs(value - 1) <= SNAP ? 1 : normalizeScale(value));

const isClockId = (value: unknown): value is number => Number.isInteger(value) && Number(value) > 0;

const scaled = (scales: Iterable<readonly [string | number, unknown]>): OwnerScales['scales'] =>
  Object.fromEntries([...scales].map(([id, scale]) => [id, normalizeScale(scale)]).filter(([, scale]) => scale !== 1));

function ownerScalesOf(stored: unknown): OwnerScales {
  const { scales, dirty } = membersOf(stored);
  return {
    scales: scaled(Object.entries(membersOf(scales))),
    dirty: Array.isArray(dirty) ? [...new Set(dirty.filter(isClockId))] : [],
  };
}

export function readScaleStore(): ClockScaleStore {
  try {
    const stored = Object.entries(membersOf(JSON.parse(readSharedText(CLOCK_SCALE_KEY) ?? '{}')));
    const owners = stored.filter(([, scales]) => typeof scales === 'object' && scales !== null);
    return Object.fromEntries(owners.map(([owner, scales]) => [owner, ownerScalesOf(scales)]));
  } catch {
    return {};
  }
}

export const ownerEntry = (store: ClockScaleStore, owner: string): OwnerScales =>
  store[owner] ?? { scales: {}, dirty: [] };

export const storedScale = (owner: string, clockId: number): number =>
  ownerEntry(readScaleStore(), owner).scales[clockId] ?? 1;

/** Reads afresh and writes whole, so that nobody's change is lost. */
export function changeOwnerScales(owner: string, change: (last: OwnerScales) => OwnerScales): void {
  const store = readScaleStore();
  writeSharedText(CLOCK_SCALE_KEY, JSON.stringify({ ...store, [owner]: change(ownerEntry(store, owner)) }));
}

/** The server's scales, but for the clocks that were scaled here and of which it doesn't know yet. */
export function mergeScales(
  { scales, dirty }: OwnerScales,
  serverScales: ReadonlyMap<number, number>,
  changed: Iterable<number> = [],
): OwnerScales {
  const merged = new Map<number, unknown>(serverScales);
  for (const id of [...dirty, ...changed]) merged.set(id, scales[id] ?? 1);
  return { scales: scaled(merged), dirty };
}
