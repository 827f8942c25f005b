import { useCallback, useMemo } from 'react';
import { localLogger } from '../app/log/localLogger';
import { useRequireSignIn } from '../app/session/useRequireSignIn';
import { useAppDispatch, useAppSelector } from '../app/store/hooks';
import { addToShelf, fetchShelfIds, removeFromShelf, type ShelfState } from '../app/store/shelfSlice';

export interface Shelf extends Pick<ShelfState, 'clockIds' | 'status'> {
  /** Null until the shelf has been read once. */
  readonly count: number | null;
  readonly has: (clockId: number) => boolean;
  readonly add: (clockId: number) => Promise<number>;
  readonly remove: (clockId: number) => Promise<number>;
  /** Fails at once while the shelf is being read. */
  readonly refresh: () => Promise<readonly number[]>;
  /** Signs a guest in first; `then` runs once the clock is kept. */
  readonly keep: (clockId: number, then?: () => void) => void;
}

/** The signed-in user's kept clocks, as this window shows them. */
export function useShelf(): Shelf {
  const dispatch = useAppDispatch();
  const requireSignIn = useRequireSignIn();
  const clockIds = useAppSelector((state) => state.shelf.clockIds);
  const status = useAppSelector((state) => state.shelf.status);
  const isKnown = useAppSelector((state) => state.shelf.isKnown);
  const kept = useMemo(() => new Set(clockIds), [clockIds]);
  const has = useCallback((clockId: number) => kept.has(clockId), [kept]);
  const actions = useMemo(() => {
    const add = (clockId: number) => dispatch(addToShelf(clockId)).unwrap();
    return {
      add,
      remove: (clockId: number) => dispatch(removeFromShelf(clockId)).unwrap(),
      refresh: () => dispatch(fetchShelfIds('if-idle')).unwrap(),
      keep: (clockId: number, then?: () => void) =>
        requireSignIn(
          () => {
            add(clockId).then(then, (error) => localLogger.warn('interaction', 'keep clock failed', error));
          },
          { reason: 'shelf' },
        ),
    };
  }, [dispatch, requireSignIn]);
  return { clockIds, count: isKnown ? clockIds.length : null, status, has, ...actions };
}
