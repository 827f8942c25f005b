/*
 * Holds the feed that a page shows and loads it anew for each content key. The first render takes
 * what is already held, then the effect asks for a dated feed. Each effect run puts its own loader
 * into a ref, so `refresh` keeps one identity and still reaches the current key.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { whileMissing } from '../app/http/retryMissing';
import { useContentKey } from '../app/http/useContentKey';
import { heldToday, loadDatedToday } from './loadToday';
import type { TodayFeed } from './todayFeed';

const REFRESH_MS = 60_000;

interface HeldFeed {
  readonly today: TodayFeed | null;
  /** Nothing to show: a feed that is already there outlives a failure. */
  readonly failed: boolean;
  readonly loadedAt: number | null;
}

function begin(key: string): HeldFeed & { readonly key: string } {
  const { feed = null, loadedAt = null } = heldToday() ?? {};
  return { key, today: feed, failed: false, loadedAt };
}

/** The day's feed, for the pages of the catalogue. */
export function useTodayFeed(): HeldFeed & { readonly refresh: () => void } {
  const key = useContentKey();
  const [held, setHeld] = useState(() => begin(key));
  // Setting state while rendering makes React start over before it paints, so the old key's feed
  // isn't shown under the new one. `begin` stores the new key, which ends the repetition.
  if (held.key !== key) setHeld(begin(key));
  const load = useRef<(maxAgeMs?: number) => void>(() => {});

  useEffect(() => {
    let isCurrent = true;
    let isLoading = false;
    load.current = async (maxAgeMs) => {
      // A refresh during a load is dropped, not queued.
      if (isLoading || !isCurrent) return;
      isLoading = true;
      try {
        const { feed, loadedAt } = await loadDatedToday(maxAgeMs);
        if (isCurrent) setHeld({ key, today: feed, failed: false, loadedAt });
      } catch {
        if (isCurrent) setHeld((last) => (last.today ? last : { ...last, failed: true }));
      }
      isLoading = false;
    };
    load.current();
    return () => {
      isCurrent = false;
    };
  }, [key]);

  const refresh = useCallback(() => load.current(REFRESH_MS), []);
  const { today, failed, loadedAt } = held;
  useEffect(() => (failed ? whileMissing(refresh) : undefined), [failed, refresh]);
  return { today, failed, loadedAt, refresh };
}
