import { useCallback, useEffect, useMemo, useState } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { whileMissing } from '../../app/http/retryMissing';
import { localLogger } from '../../app/log/localLogger';
import { useLatest } from '../../app/motion/useLatest';
import type { ListState } from '../../app/navigation/useActivationRefresh';
import { sessionAction } from '../../app/session/sessionAction';
import { useAppSelector } from '../../app/store/hooks';
import { useShelf } from '../useShelf';
import { loadShelfCards, type ShelfCards } from './loadShelfCards';

export interface ShelfWorlds extends ListState {
  /** In the shelf's order. A clock whose world can't be found has none. */
  readonly worlds: readonly WorldCardRecord[];
  /** Once "ready" it stays so, but for an empty wall whose first worlds are on their way. */
  readonly status: 'loading' | 'ready' | 'error';
}

interface Found {
  readonly cards: ShelfCards;
  /** Clocks that were looked up in vain. */
  readonly missing: ReadonlySet<number>;
  readonly loadedAt: number | null;
}

interface Job {
  readonly clockIds: readonly number[];
  /** What needn't be loaded. */
  readonly known: ShelfCards;
  readonly isReload: boolean;
  /** The shelf for which it was planned. */
  readonly shelf: readonly number[];
}

const NOTHING: Found = { cards: new Map(), missing: new Set(), loadedAt: null };

/** The worlds that the user has kept. */
export function useShelfWorlds(): ShelfWorlds {
  const { clockIds, status: shelfStatus, refresh: readShelf } = useShelf();
  const writes = useAppSelector(({ shelf }) => shelf.writes);
  const latestIds = useLatest(clockIds);
  const [found, setFound] = useState(NOTHING);
  const [job, setJob] = useState<Job | null>(null);
  const [isReloadDue, setReloadDue] = useState(false);
  const [failed, setFailed] = useState(false);
  /** The shelf whose worlds didn't load: they are asked for again with the next one, or with a retry. */
  const [failedShelf, setFailedShelf] = useState<readonly number[] | null>(null);
  const { cards, missing, loadedAt } = found;

  if (shelfStatus === 'error' && !failed) setFailed(true);
  if (shelfStatus === 'ready' && !job && clockIds !== failedShelf) {
    // The server may not have heard yet of a clock that is being kept: it would find no world.
    const isWritten = (id: number) => id in writes;
    const known = isReloadDue ? new Map([...cards].filter(([id]) => isWritten(id))) : cards;
    const isWanted = (id: number) => !known.has(id) && !isWritten(id) && (isReloadDue || !missing.has(id));
    const wanted = clockIds.filter(isWanted);
    if (wanted.length > 0 || isReloadDue || loadedAt === null) {
      setJob({ clockIds: wanted, known, isReload: isReloadDue, shelf: clockIds });
      setReloadDue(false);
    } else if (failed) setFailed(false);
  }

  useEffect(() => {
    if (!job) return;
    let isCurrent = true;
    const alive = sessionAction(() => isCurrent);
    loadShelfCards(job.clockIds, new Map(job.known), alive).then(
      (loaded) => {
        if (!alive()) return;
        // Of a shelf that has changed meanwhile, a page may have passed by unread.
        const isReliable = latestIds.current === job.shelf;
        const lost = isReliable ? job.clockIds.filter((id) => !loaded.has(id)) : [];
        setFound((before) => ({
          cards: loaded,
          missing: new Set([...before.missing, ...lost]),
          loadedAt: Date.now(),
        }));
        setFailed(false);
        setFailedShelf(null);
        setJob(null);
      },
      (error) => {
        if (!alive()) return;
        localLogger.warn('content', 'load shelf failed', error);
        setFailed(true);
        setFailedShelf(job.shelf);
        if (job.isReload) setReloadDue(true);
        setJob(null);
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [job, latestIds]);

  const readAgain = useCallback(() => {
    readShelf().catch(() => {});
  }, [readShelf]);
  const isShelfLost = shelfStatus === 'error';
  const tryAgain = useCallback(() => {
    setFound((before) => ({ ...before, missing: NOTHING.missing }));
    setFailedShelf(null);
    if (isShelfLost) readAgain();
  }, [isShelfLost, readAgain]);
  useEffect(() => (failed ? whileMissing(tryAgain) : undefined), [failed, tryAgain]);

  const retry = useCallback(() => {
    tryAgain();
    setFailed(false);
  }, [tryAgain]);
  const refresh = useCallback(() => {
    setReloadDue(true);
    readAgain();
  }, [readAgain]);

  const worlds = useMemo(() => clockIds.flatMap((id) => cards.get(id) ?? []), [clockIds, cards]);
  // A wall that waits for its first worlds isn't bare.
  const isAwaited = worlds.length === 0 && !clockIds.every((id) => missing.has(id));
  const status = loadedAt !== null && !isAwaited ? 'ready' : failed ? 'error' : 'loading';
  return { worlds, status, failed, retry, refresh, loadedAt };
}
