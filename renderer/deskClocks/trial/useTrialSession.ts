import { useEffect, useState } from 'react';
import type { TrialSession } from '../../../shared/channels';

/** What the trial's window is to show; null until the main process has said so. */
export function useTrialSession(): TrialSession | null {
  const [trial, setTrial] = useState<TrialSession | null>(null);
  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    if (!ipc) return;
    const stopListening = ipc.on('trial-data', setTrial);
    ipc.invoke('trial-get-data').then(
      // A trial that was announced meanwhile is newer.
      (first) => setTrial((current) => current ?? first),
      () => {},
    );
    return stopListening;
  }, []);
  return trial;
}
