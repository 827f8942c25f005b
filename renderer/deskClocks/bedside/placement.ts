/*
 * Keeps how far the clock of each layout and the side card have been moved, in canvas units, and
 * shares that between components and storage. Offsets are read and clamped at first use and then
 * held in memory, where `set` changes them and tells the listeners. Nothing reaches storage until
 * `commit`, which reads the stored text again and replaces just the kinds it is given. Callers
 * compare offsets by identity, so an unchanged one must stay the same object.
 */
import { membersOf } from '../../../shared/membersOf';
import { readSharedText, writeSharedText } from '../../app/sharedText';
import { type BedsideBackground, type BedsideLayout, readBedsidePrefs } from './bedsidePrefs';
import { CANVAS_HEIGHT, CANVAS_WIDTH, frameCentre, type PlacementKind, type Point } from './canvas';

const KEY = 'brisquel.bedside.placement.v1';

/** How far each thing has been moved from its place on the canvas. */
type Offsets = Readonly<Record<PlacementKind, Point>>;

/**
 * The side card belongs to "l1" and is reset along with its clock.
 */
const kindsOf = (layout: BedsideLayout): readonly PlacementKind[] => (layout === 'l1' ? ['l1', 'card'] : [layout]);

/**
 * Anything that is not a finite number counts as not moved.
 */
const between = (value: unknown, min: number, max: number): number =>
  typeof value === 'number' && Number.isFinite(value) ? Math.min(max, Math.max(min, value)) : 0;

/** Keeps the middle of the moved thing on the canvas. */
export function clampOffset(kind: PlacementKind, offset: unknown, background: BedsideBackground): Point {
  const { x, y } = membersOf(offset);
  // With a centre at x = 300, x may run from -300 to CANVAS_WIDTH - 300, which puts the middle on
  // either edge at most.
  const centre = frameCentre(kind, background);
  return {
    x: between(x, -centre.x, CANVAS_WIDTH - centre.x),
    y: between(y, -centre.y, CANVAS_HEIGHT - centre.y),
  };
}

function readStored(): Readonly<Record<PlacementKind, unknown>> {
  // Stays undefined when the text cannot be parsed, and every kind then falls back to an offset of
  // zero.
  let stored: unknown;
  try {
    stored = JSON.parse(readSharedText(KEY) ?? '{}');
  } catch {}
  const { l1, l2, l3 } = membersOf(stored);
  return {
    l1: membersOf(l1).clock,
    l2: membersOf(l2).clock,
    l3: membersOf(l3).clock,
    card: membersOf(l1).card,
  };
}

const offsetsOf = (of: (kind: PlacementKind) => Point): Offsets => ({
  l1: of('l1'),
  l2: of('l2'),
  l3: of('l3'),
  card: of('card'),
});

function readPlacement(): Offsets {
  const stored = readStored();
  const { background } = readBedsidePrefs();
  return offsetsOf((kind) => clampOffset(kind, stored[kind], background));
}

export interface BedsidePlacement {
  /** The same object until the offset changes, and another one after every change. */
  readonly get: (kind: PlacementKind) => Point;
  /** For this page, until it is committed. */
  readonly set: (kind: PlacementKind, offset: Point, background: BedsideBackground) => void;
  /** Stores these offsets, and leaves what other windows have stored of the rest. */
  readonly commit: (...kinds: readonly PlacementKind[]) => void;
  /** Puts everything in the layout back to its place. */
  readonly reset: (layout: BedsideLayout) => void;
  readonly subscribe: (listener: () => void) => () => void;
}

export function createPlacementStore(): BedsidePlacement {
  let offsets: Offsets | null = null;
  const listeners = new Set<() => void>();
  // Storage is read at the first use, not when the module loads, and not again for `get`; what
  // another window stores later does not show here.
  const current = () => (offsets ??= readPlacement());

  function change(changes: Partial<Offsets>): void {
    // Kinds that are not in `changes` keep their objects, so their subscribers see no new
    // snapshot.
    offsets = { ...current(), ...changes };
    for (const listener of listeners) listener();
  }

  function commit(...kinds: readonly PlacementKind[]): void {
    // Read afresh, because another window may have stored other kinds since. Those are limited to
    // one canvas length either way, whatever the background, as the narrower range depends on it.
    const stored = readStored();
    const { l1, l2, l3, card } = offsetsOf((kind) => {
      if (kinds.includes(kind)) return current()[kind];
      const { x, y } = membersOf(stored[kind]);
      return { x: between(x, -CANVAS_WIDTH, CANVAS_WIDTH), y: between(y, -CANVAS_HEIGHT, CANVAS_HEIGHT) };
    });
    writeSharedText(KEY, JSON.stringify({ l1: { clock: l1, card }, l2: { clock: l2 }, l3: { clock: l3 } }));
  }

  return {
    get: (kind) => current()[kind],
    set(kind, offset, background) {
      const next = clampOffset(kind, offset, background);
      const last = current()[kind];
      // A hand pushing against the edge gives the same clamped point, which neither replaces the
      // object nor wakes a listener.
      if (next.x !== last.x || next.y !== last.y) change({ [kind]: next });
    },
    commit,
    reset(layout) {
      const kinds = kindsOf(layout);
      // New objects even if everything was at zero already, so a drag in progress notices that its
      // offset has been replaced.
      change(Object.fromEntries(kinds.map((kind) => [kind, { x: 0, y: 0 }])));
      commit(...kinds);
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** The page's own. */
export const placement = createPlacementStore();
