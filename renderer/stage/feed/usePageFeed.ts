import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import { useContentKey } from '../../app/http/useContentKey';
import { useRetries } from '../../app/http/useRetries';
import { heldToday, loadToday } from '../../catalogue/loadToday';
import type { TodayFeed } from '../../catalogue/todayFeed';
import { onDayCheck } from '../onDayCheck';
import { dayKey } from '../todayResult';

type FeedState =
  | { readonly status: 'ready'; readonly feed: TodayFeed }
  | { readonly status: 'loading' | 'error' | 'offline'; readonly feed: null };

const LOADING: FeedState = { status: 'loading', feed: null };

async function readFeed(): Promise<FeedState> {
  try {
    return { status: 'ready', feed: await loadToday() };
  } catch {
    return { status: navigator.onLine ? 'error' : 'offline', feed: null };
  }
}

const today = () => dayKey();

/** Whoever comes back finds the page as high as they left it. */
function heldFeed(): FeedState {
  const feed = heldToday()?.feed;
  return feed ? { status: 'ready', feed } : LOADING;
}

/** The day's feed, for the page below the stage. It starts over with another language, and with a new day. */
export function usePageFeed(): FeedState & { readonly retry: () => void } {
  const [retries, setRetries] = useState(0);
  const run = [retries, useSyncExternalStore(onDayCheck, today), useContentKey()].join(':');
  const [found, setFound] = useState(() => ({ run, state: heldFeed() }));
  const returns = useRetries(found.state.status !== 'loading' && found.state.feed === null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever returns may bring the feed
  useEffect(() => {
    let isCurrent = true;
    readFeed().then((state) => {
      if (isCurrent) setFound({ run, state });
    });
    return () => {
      isCurrent = false;
    };
  }, [run, returns]);

  const retry = useCallback(() => setRetries((count) => count + 1), []);
  return { ...(found.run === run ? found.state : LOADING), retry };
}
