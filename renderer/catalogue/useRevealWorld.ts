/*
 * Gives a page the world it is about, with a status and a retry. A world handed over in the route
 * state is used at once, without a lookup; otherwise a possible id is looked up. The answer is
 * stored with the key it was asked for, and it counts only while that key is the current one.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { useLocation } from 'react-router';
import type { WorldCardRecord } from '../../shared/channels';
import { toWorldCard, type WorldItem } from '../app/api/worldCard';
import { useContentKey } from '../app/http/useContentKey';
import { useRetries } from '../app/http/useRetries';
import { localLogger } from '../app/log/localLogger';
import { currentWorld } from '../app/session/worldRouteState';
import { findWorld } from './world/findWorld';

type Lookup =
  | { readonly status: 'ready'; readonly world: WorldCardRecord }
  | { readonly status: 'loading' | 'missing' | 'error' | 'offline'; readonly world: null };

export type RevealWorld = Lookup & { readonly retry: () => void };

const LOADING: Lookup = { status: 'loading', world: null };
const MISSING: Lookup = { status: 'missing', world: null };

/**
 * Turns a failed lookup into a status instead of rejecting, so the effect that calls it needs no
 * catch.
 */
async function lookUp(worldId: number): Promise<Lookup> {
  try {
    const world = await findWorld(worldId);
    return world ? { status: 'ready', world } : MISSING;
  } catch (error) {
    localLogger.warn('content', 'world lookup failed', error);
    return { status: navigator.onLine ? 'error' : 'offline', world: null };
  }
}

/** The world of a page that is about one: handed over by the last page, else looked up. */
export function useRevealWorld(worldId: number): RevealWorld {
  const { state } = useLocation();
  const [retries, setRetries] = useState(0);
  const key = JSON.stringify([worldId, useContentKey(), retries]);
  const routed = currentWorld<WorldItem>(state, worldId);
  const card = useMemo(() => routed && toWorldCard(routed), [routed]);
  // Ids such as NaN, 0 or 1.5 are reported as missing without a lookup, unless the route state
  // brought a world.
  const isPossible = Number.isSafeInteger(worldId) && worldId > 0;
  const isWanted = isPossible && !routed;
  const [found, setFound] = useState<{ readonly key: string; readonly lookup: Lookup } | null>(null);
  const lookup = found?.key === key ? found.lookup : LOADING;
  // These retries aren't part of the key, so the error stays on screen while the next lookup runs.
  // A call of `retry` does change the key and shows loading again.
  const returns = useRetries(isWanted && (lookup.status === 'error' || lookup.status === 'offline'));

  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever returns may bring the world
  useEffect(() => {
    if (!isWanted) return;
    let isCurrent = true;
    lookUp(worldId).then((result) => {
      if (isCurrent) setFound({ key, lookup: result });
    });
    return () => {
      isCurrent = false;
    };
  }, [isWanted, worldId, key, returns]);

  const retry = useCallback(() => setRetries((count) => count + 1), []);
  if (card) return { status: 'ready', world: card, retry };
  if (!isPossible) return { ...MISSING, retry };
  return { ...lookup, retry };
}
