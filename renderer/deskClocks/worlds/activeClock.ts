import { createContext, useContext, useLayoutEffect, useSyncExternalStore } from 'react';
import type { OwnControl, OwnControlValue } from '../../codeClock/format';
import type { BedsideClockScale } from '../bedside/useBedsideClockScale';

/** The clock on show, for the controls around it. */
export interface ActiveClock {
  /** Per-clock settings are kept under it. */
  readonly clockId: number;
  /** How large it stands at the bedside. */
  readonly clockScale: BedsideClockScale;
  readonly hasSecondHand: boolean;
  readonly isCalendar: boolean;
  /** It shows the time in digits itself. */
  readonly hasDigits: boolean;
  /** Null follows the system. */
  readonly timeZone: string | null;
  readonly onOpenTimeZone: () => void;
  readonly onReset: () => void;
  readonly ownControls: readonly OwnControl[];
  readonly onOwnControlChange: (key: string, value: OwnControlValue) => void;
}

export interface ActiveClockStore {
  readonly get: () => ActiveClock | null;
  readonly publish: (clock: ActiveClock) => void;
  readonly subscribe: (listener: () => void) => () => void;
}

export function createActiveClockStore(): ActiveClockStore {
  let current: ActiveClock | null = null;
  const listeners = new Set<() => void>();
  return {
    get: () => current,
    publish(clock) {
      current = clock;
      for (const listener of listeners) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** One for each clock window; its full-screen controls provide it. */
export const ActiveClockContext = createContext<ActiveClockStore | null>(null);

const nothing = () => () => {};

export function useActiveClock(): ActiveClock | null {
  const store = useContext(ActiveClockContext);
  return useSyncExternalStore(store?.subscribe ?? nothing, () => store?.get() ?? null);
}

/** A world that leaves falls silent: the store keeps the last clock until the next one speaks. */
export function useActiveClockPublisher(active: boolean, clock: ActiveClock | null): void {
  const store = useContext(ActiveClockContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: published anew when one of its members has changed
  useLayoutEffect(() => {
    if (active && clock) store?.publish(clock);
  }, [active, store, ...MEMBERS.map((name) => clock?.[name])]);
}

const MEMBERS = [
  'clockId',
  'clockScale',
  'hasSecondHand',
  'isCalendar',
  'hasDigits',
  'timeZone',
  'onOpenTimeZone',
  'onReset',
  'ownControls',
  'onOwnControlChange',
] as const satisfies readonly (keyof ActiveClock)[];
