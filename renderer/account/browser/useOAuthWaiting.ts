import { useCallback, useEffect, useState } from 'react';
import { useLatest } from '../../app/motion/useLatest';
import type { BrowserProvider } from './openLogin';

export interface OAuthWaiting {
  /** Whose answer the browser is to bring. */
  readonly waiting: BrowserProvider | null;
  readonly start: (provider: BrowserProvider) => void;
  readonly cancel: () => void;
}

/** Waits for the browser until it comes back, whatever it brings, or the user has had enough. */
export function useOAuthWaiting(onCancel: () => void): OAuthWaiting {
  const [waiting, setWaiting] = useState<BrowserProvider | null>(null);
  const latestOnCancel = useLatest(onCancel);
  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    if (!waiting || !ipc) return;
    const stop = () => setWaiting(null);
    const unsubscribe = [ipc.on('oauth-success', stop), ipc.on('oauth-error', stop)];
    return () => {
      for (const end of unsubscribe) end();
    };
  }, [waiting]);
  const cancel = useCallback(() => {
    latestOnCancel.current();
    setWaiting(null);
  }, [latestOnCancel]);
  return { waiting, start: setWaiting, cancel };
}
