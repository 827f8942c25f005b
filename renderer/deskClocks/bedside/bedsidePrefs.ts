import { useMemo, useSyncExternalStore } from 'react';
import { membersOf } from '../../../shared/membersOf';
import { LAYOUT_WILL_CHANGE_EVENT } from '../../app/motion/useLayoutFlip';
import { onSharedTextChange, readSharedText, writeSharedText } from '../../app/sharedText';
import { normalizeScale, snapScale } from './clockScaleStore';

const KEY = 'brisquel.bedside.v1';

/** Clock beside a side card; clock alone in the middle; large clock. In the order in which the keys step through them. */
export const BEDSIDE_LAYOUTS = ['l1', 'l2', 'l3'] as const;
export type BedsideLayout = (typeof BEDSIDE_LAYOUTS)[number];

/** What surrounds the clock of "l2". */
export const BEDSIDE_BACKGROUNDS = ['black', 'outline', 'halo'] as const;
export type BedsideBackground = (typeof BEDSIDE_BACKGROUNDS)[number];

/** How the bedside display looks, in every clock window of this computer. */
export interface BedsidePrefs {
  readonly layout: BedsideLayout;
  /** Null: the first one. */
  readonly sideCard: string | null;
  readonly sideCardScale: number;
  readonly background: BedsideBackground;
  /** What stands over the clock of "l3". */
  readonly overlay: 'none' | 'time';
  readonly dim: boolean;
  readonly hour12: boolean;
}

export const BEDSIDE_DEFAULTS: BedsidePrefs = {
  layout: 'l1',
  sideCard: null,
  sideCardScale: 1,
  background: 'black',
  overlay: 'none',
  dim: false,
  hour12: false,
};

export const SIDE_CARD_SCALE_RANGE = { min: 0.5, max: 2, step: 0.01, snapMin: 0.97, snapMax: 1.03 } as const;

/** The big time was a layout of its own once. */
const FORMER_LAYOUT = 'l4';

const oneOf = <Value extends string>(values: readonly Value[], value: unknown, other: Value): Value =>
  values.find((known) => known === value) ?? other;

function prefsOf(stored: unknown): BedsidePrefs {
  const { layout, sideCard, sideCardScale, background, overlay, dim, hour12 } = membersOf(stored);
  return {
    layout: oneOf(BEDSIDE_LAYOUTS, layout, 'l1'),
    sideCard: layout === FORMER_LAYOUT ? 'native-big-time' : typeof sideCard === 'string' ? sideCard : null,
    sideCardScale: snapScale(normalizeScale(sideCardScale)),
    background: oneOf(BEDSIDE_BACKGROUNDS, background, 'black'),
    overlay: overlay === 'time' ? 'time' : 'none',
    dim: dim === true,
    hour12: hour12 === true,
  };
}

/** What is stored, with the default for each member that isn't sound. */
export function readBedsidePrefs(): BedsidePrefs {
  try {
    const stored: unknown = JSON.parse(readSharedText(KEY) ?? '{}');
    const prefs = prefsOf(stored);
    if (membersOf(stored).layout === FORMER_LAYOUT) writeSharedText(KEY, JSON.stringify(prefs));
    return prefs;
  } catch {
    return BEDSIDE_DEFAULTS;
  }
}

let current: BedsidePrefs | null = null;
const listeners = new Set<() => void>();
let stopListening = () => {};

function adopt(next: BedsidePrefs | null): void {
  current = next;
  for (const listener of listeners) listener();
}

const getPrefs = (): BedsidePrefs => (current ??= readBedsidePrefs());

function subscribe(listener: () => void): () => void {
  if (listeners.size === 0) {
    // Nobody has heard meanwhile what other windows store.
    current = null;
    stopListening = onSharedTextChange(KEY, () => adopt(null));
  }
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) stopListening();
  };
}

/** All windows follow. The layout can still be measured when `LAYOUT_WILL_CHANGE_EVENT` fires. */
export function updateBedsidePrefs(change: Partial<BedsidePrefs>): void {
  const last = getPrefs();
  const next = prefsOf({ ...last, ...change });
  if (next.layout !== last.layout) window.dispatchEvent(new Event(LAYOUT_WILL_CHANGE_EVENT));
  writeSharedText(KEY, JSON.stringify(next));
  adopt(next);
}

export interface BedsidePreferences extends BedsidePrefs {
  readonly update: typeof updateBedsidePrefs;
}

export function useBedsidePrefs(): BedsidePreferences {
  const prefs = useSyncExternalStore(subscribe, getPrefs);
  return useMemo(() => ({ ...prefs, update: updateBedsidePrefs }), [prefs]);
}
