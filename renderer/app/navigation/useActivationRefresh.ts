/*
 * Decides whether a list should load again when its page becomes active or the window gets
 * attention. Both signals end in one function that reads the newest state: it retries a failed
 * load only on activation, and otherwise refreshes a list that is too old or from another day.
 */
import { useCallback, useEffect, useRef } from 'react';
import { useRouteActive } from '../contexts/RouteActiveContext';
import { isDocumentVisible, onVisibilityChange } from '../motion/useDocumentVisible';
import { useLatest } from '../motion/useLatest';

export interface ListState {
  /** The last load failed. */
  readonly failed: boolean;
  readonly retry: () => void;
  readonly refresh: () => void;
  /** Time of the last successful load in milliseconds; null before the first. */
  readonly loadedAt: number | null;
}

type Trigger = 'activation' | 'attention';

const FRESH_MS: Readonly<Record<Trigger, number>> = { activation: 60_000, attention: 300_000 };
const BETWEEN_REFRESHES_MS = 60_000;

const isSameDay = (one: number, other: number): boolean =>
  new Date(one).toDateString() === new Date(other).toDateString();

/** Brings a list up to date when somebody comes back to it: to its page, or to the window. */
export function useActivationRefresh(state: ListState): void {
  const isActive = useRouteActive();
  const latest = useLatest({ ...state, isActive });
  // Starting with the present value keeps the first mount from counting as a return.
  const wasActive = useRef(isActive);
  // Minus infinity lets the first refresh through at any time.
  const refreshedAt = useRef(Number.NEGATIVE_INFINITY);
  const react = useCallback(
    (trigger: Trigger) => {
      const { failed, retry, refresh, loadedAt, isActive } = latest.current;
      if (!isActive) return;
      if (failed) {
        if (trigger === 'activation') retry();
        return;
      }
      const now = Date.now();
      // A list loaded 120,000 ms ago on the same day is stale for an activation, but still fresh
      // for attention.
      if (loadedAt === null || (now - loadedAt < FRESH_MS[trigger] && isSameDay(loadedAt, now))) return;
      if (now - refreshedAt.current < BETWEEN_REFRESHES_MS) return;
      // Coming back to the window can fire both visibilitychange and focus; noting the time first
      // makes the second one stop at the check above.
      refreshedAt.current = now;
      refresh();
    },
    [latest],
  );

  useEffect(() => {
    const isBack = isActive && !wasActive.current;
    wasActive.current = isActive;
    if (isBack) react('activation');
  }, [isActive, react]);

  useEffect(() => {
    const attend = () => react('attention');
    const stopWatching = onVisibilityChange(() => isDocumentVisible() && attend());
    window.addEventListener('focus', attend);
    return () => {
      stopWatching();
      window.removeEventListener('focus', attend);
    };
  }, [react]);
}
