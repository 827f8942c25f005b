import { useEffect } from 'react';
import { whileMissing } from '../../app/http/retryMissing';
import { useAppDispatch, useAppSelector } from '../../app/store/hooks';
import { fetchShelfIds } from '../../app/store/shelfSlice';

const BETWEEN_READS_MS = 10_000;

/** Reads the shelf with every sign-in, and again when that failed, or when the user comes back: it may have changed elsewhere. */
export function useSessionSync(): void {
  const dispatch = useAppDispatch();
  const isAuthenticated = useAppSelector((state) => state.auth.isAuthenticated);
  const sessionEpoch = useAppSelector((state) => state.auth.sessionEpoch);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another session, another shelf
  useEffect(() => {
    if (!isAuthenticated) return;
    void dispatch(fetchShelfIds());
    let readAt = Number.NEGATIVE_INFINITY;
    const readAgain = () => {
      // Wall time goes on while the machine sleeps.
      const now = Date.now();
      if (now - readAt < BETWEEN_READS_MS) return;
      readAt = now;
      void dispatch(fetchShelfIds('if-idle'));
    };
    window.addEventListener('focus', readAgain);
    return () => window.removeEventListener('focus', readAgain);
  }, [isAuthenticated, sessionEpoch, dispatch]);

  const isLost = useAppSelector((state) => state.shelf.status === 'error');
  useEffect(
    () => (isLost ? whileMissing(() => void dispatch(fetchShelfIds('if-idle'))) : undefined),
    [isLost, dispatch],
  );
}
