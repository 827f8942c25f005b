/*
 * Keeps whether the window is pinned, both as state for the view and in a ref that callbacks can
 * read at once. The main process is asked on mounting, and again by a toggle that comes before the
 * answer. Whatever is learned first stands until the user toggles.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { localLogger } from '../../app/log/localLogger';

interface WindowPin {
  readonly pinned: boolean;
  readonly togglePin: () => Promise<void>;
}

const readPin = async (): Promise<boolean | null> =>
  (await globalThis.desktopBridge?.ipc.invoke('emoji-pack-get-top')) ?? null;

/** Whether the window stays above all others. */
export function useWindowPin(): WindowPin {
  const [pinned, setPinned] = useState(false);
  /** Null until the main process or the user has said it. */
  const known = useRef<boolean | null>(null);
  const learn = useCallback((next: boolean) => {
    known.current = next;
    setPinned(next);
  }, []);

  useEffect(() => {
    readPin().then(
      (answer) => {
        // An answer that arrives after a toggle is out of date and must not undo it.
        if (answer !== null && known.current === null) learn(answer);
      },
      (error) => localLogger.warn('clock', 'read window pin failed', error),
    );
  }, [learn]);

  const togglePin = useCallback(async () => {
    try {
      const answer = known.current ?? (await readPin());
      if (answer === null) return;
      // Looks again after the wait: of two quick toggles on a pinned window, the first learns
      // false, and the second must turn that into true.
      const next = !(known.current ?? answer);
      globalThis.desktopBridge?.ipc.sendMessage(next ? 'emoji-pack-set-top' : 'emoji-pack-unset-top');
      learn(next);
    } catch (error) {
      localLogger.warn('clock', 'set window pin failed', error);
    }
  }, [learn]);
  return { pinned, togglePin };
}
