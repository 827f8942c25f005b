import { useEffect, useState } from 'react';
import type { AppUpdateState } from '../../../shared/channels';

/** Null until the main process has told of it. */
export function useAppUpdateState(): AppUpdateState | null {
  const [state, setState] = useState<AppUpdateState | null>(null);
  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    if (!ipc) return;
    const unsubscribe = ipc.on('app-update-state-changed', setState);
    ipc.invoke('app-update-get-state').then(
      // A change that came meanwhile is newer.
      (answer) => setState((known) => known ?? answer),
      () => {},
    );
    return unsubscribe;
  }, []);
  return state;
}
