/*
 * Gathers what the detail page needs for one world: the card, the fuller detail, similar worlds
 * and the load status. The card can show before the detail, which is requested only once the world
 * is known and a user is signed in.
 */
import { useCallback, useMemo } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { getSimilar } from '../../app/api/endpoints';
import { getSharedDetail } from '../../app/api/sharedDetail';
import type { EmojiPackDetail, WorldItem } from '../../app/api/worldCard';
import { useLoaded } from '../../app/http/useLoaded';
import { useAppSelector } from '../../app/store/hooks';
import { clockIdOf } from '../resolveClockId';
import { type RevealWorld, useRevealWorld } from '../useRevealWorld';

export interface WorldDetailState extends Pick<RevealWorld, 'status' | 'retry'> {
  readonly card: WorldCardRecord | null;
  /** Only for who is signed in, once it has come. */
  readonly detail: EmojiPackDetail | undefined;
  readonly similar: readonly WorldItem[];
}

/**
 * One shared empty list, so the fallback keeps its identity between renders.
 */
const NONE: readonly WorldItem[] = [];

/** What belongs to a session is asked for again in the next one, and no longer shown at once. */
function useDetail(worldId: number, isWanted: boolean): EmojiPackDetail | undefined {
  const session = useAppSelector(({ auth }) => (auth.isAuthenticated ? auth.sessionEpoch : null));
  const load = useCallback(() => getSharedDetail(worldId), [worldId]);
  // The key names session and world: world 42 goes from "3:42" to "4:42" in the next session.
  const detail = useLoaded(isWanted && session !== null ? `${session}:${worldId}` : null, load);
  // Drops a detail that belongs to another world.
  return detail?.id === worldId ? detail : undefined;
}

export function useWorldDetail(worldId: number): WorldDetailState {
  const { world, status, retry } = useRevealWorld(worldId);
  // Rules out NaN, fractions, zero and negative ids.
  const isPossible = Number.isSafeInteger(worldId) && worldId > 0;
  const similar = useLoaded(isPossible ? String(worldId) : null, getSimilar) ?? NONE;
  const detail = useDetail(worldId, world !== null);
  // Fills in only an undefined clockId; null is a settled answer and stays.
  const card = useMemo(
    () => (world && detail && world.clockId === undefined ? { ...world, clockId: clockIdOf(detail) } : world),
    [world, detail],
  );
  return { card, detail, similar, status, retry };
}
