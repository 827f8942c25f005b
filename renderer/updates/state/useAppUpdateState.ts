import { useEffect, useState } from 'react';
import type { AppUpdateState } from '../../../shared/channels';
import { followMain } from '../../app/followMain';

/** Null until the main process has told of it. */
export function useAppUpdateState(): AppUpdateState | null {
  const [state, setState] = useState<AppUpdateState | null>(null);
  useEffect(() => followMain('app-update-state-changed', (ipc) => ipc.invoke('app-update-get-state'), setState), []);
  return state;
}
