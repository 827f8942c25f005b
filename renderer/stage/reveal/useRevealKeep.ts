/*
 * Works out whether the calling view's world is on the user's shelf, and puts it there on demand
 * or once by itself. The clock id comes with the world or is looked up by an effect or by keep
 * itself; compared with the shelf in the store it gives the status. Whatever is remembered carries
 * the session epoch it belongs to, so results of one session do not show in the next.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import type { WorldItem } from '../../app/api/worldCard';
import { useActionSource } from '../../app/contexts/ActionSource';
import { localLogger } from '../../app/log/localLogger';
import { useLatest } from '../../app/motion/useLatest';
import { sessionAction } from '../../app/session/sessionAction';
import { useAppSelector } from '../../app/store/hooks';
import { addToShelf, fetchShelfIds } from '../../app/store/shelfSlice';
import { store } from '../../app/store/store';
import { ToastManager } from '../../app/toast/ToastManager';
import { resolveClockId } from '../../catalogue/resolveClockId';
import { isOnShelf } from '../../catalogue/useWorldShelf';

/** "none": a world that no shelf can hold. */
export type KeepStatus = 'idle' | 'pending' | 'kept' | 'none';

export interface RevealKeep {
  readonly status: KeepStatus;
  readonly keep: () => Promise<void>;
}

/** Something that counts for one session only. */
interface InSession<Value> {
  readonly epoch: number;
  readonly value: Value;
}

/**
 * Keeps the one world of the calling view on the user's shelf; with `isAutomatic` once by itself, as soon as the shelf
 * is read, unless the session has changed since the view opened.
 */
export function useRevealKeep(world: Pick<WorldItem, 'id' | 'clockId'>, isAutomatic: boolean): RevealKeep {
  const isSourceCurrent = useActionSource();
  const signedIn = useAppSelector((state) => state.auth.isAuthenticated);
  const epoch = useAppSelector((state) => state.auth.sessionEpoch);
  const shelf = useAppSelector((state) => state.shelf);
  const latest = useLatest({ world, isSourceCurrent });
  // The epoch at opening. A user who signs in or changes later gets no automatic keep on this
  // view.
  const [firstEpoch] = useState(epoch);
  const [resolved, setResolved] = useState<InSession<number | null> | null>(null);
  // An epoch instead of a flag: after a change of session the old run no longer shows as pending.
  const [pendingEpoch, setPendingEpoch] = useState<number | null>(null);
  const attemptedEpoch = useRef<number | null>(null);
  // A ref, because it blocks a second call before React has rendered again. Held by epoch, it lets
  // a new session start while a run of the old one is still going.
  const runningEpochs = useRef(new Set<number>());

  const keep = useCallback(async () => {
    const { world, isSourceCurrent } = latest.current;
    // Read from the store itself, so it is the session at the call and not at the last render.
    const { isAuthenticated, sessionEpoch: epoch } = store.getState().auth;
    if (!isSourceCurrent() || !isAuthenticated || runningEpochs.current.has(epoch)) return;
    // Asked again after every await; once it says no, nothing more is added, fetched or shown to
    // the user.
    const isWanted = sessionAction(isSourceCurrent);
    // A keep by hand counts as the attempt too, so the automatic one does not follow it.
    attemptedEpoch.current = epoch;
    runningEpochs.current.add(epoch);
    setPendingEpoch(epoch);
    try {
      const clockId = await resolveClockId(world);
      if (!isWanted()) return;
      setResolved({ epoch, value: clockId });
      // No clock, no shelf: the status turns to "none" without an error.
      if (clockId === null) return;
      const isKept = await isOnShelf(clockId);
      if (!isWanted() || isKept) return;
      await store.dispatch(addToShelf(clockId)).unwrap();
      if (isWanted()) void store.dispatch(fetchShelfIds());
    } catch (error) {
      localLogger.warn('interaction', 'keep revealed world failed', error);
      if (isWanted()) ToastManager.error('收进架子失败，请稍后再试');
    } finally {
      runningEpochs.current.delete(epoch);
      // Also on a page that gives way: who turns back at once gets this very page again.
      setPendingEpoch((last) => (last === epoch ? null : last));
    }
  }, [latest]);

  // Undefined means not looked up yet, while null is an answer: there is no clock.
  const isUnresolved = signedIn && world.clockId === undefined;
  useEffect(() => {
    if (!isUnresolved) return;
    let isCurrent = true;
    resolveClockId(latest.current.world).then(
      (value) => {
        if (isCurrent) setResolved({ epoch, value });
      },
      (error) => localLogger.warn('interaction', 'clock of revealed world not resolved', error),
    );
    return () => {
      isCurrent = false;
    };
  }, [isUnresolved, epoch, latest]);

  // A value resolved in epoch 3 is ignored in epoch 4, where the id is undefined again until the
  // new lookup answers.
  const clockId = world.clockId === undefined && resolved?.epoch === epoch ? resolved.value : world.clockId;
  const isKept = signedIn && clockId != null && shelf.clockIds.includes(clockId);
  const isReady = signedIn && shelf.status === 'ready' && clockId !== undefined;
  const isDue = isAutomatic && isReady && epoch === firstEpoch;
  useEffect(() => {
    if (!isDue || attemptedEpoch.current === epoch) return;
    // Marked even if there is nothing to add. Otherwise a world that is kept already would be put
    // back as soon as the user takes it off the shelf.
    attemptedEpoch.current = epoch;
    if (clockId !== null && !isKept) void keep();
  }, [isDue, epoch, clockId, isKept, keep]);

  // The order matters: a run in progress hides the rest, and an id still undefined counts as
  // "idle".
  const status = pendingEpoch === epoch ? 'pending' : clockId === null ? 'none' : isKept ? 'kept' : 'idle';
  return { status, keep };
}
