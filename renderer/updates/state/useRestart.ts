import { useCallback, useState } from 'react';
import { installAppUpdate } from './updateRequests';

export interface Restart {
  /** From the click until the application ends, or says that it won't. */
  readonly isRestarting: boolean;
  readonly restart: () => void;
  /** To be called when the update's state tells that the application stays. */
  readonly giveUp: () => void;
}

export function useRestart(): Restart {
  const [isRestarting, setIsRestarting] = useState(false);
  const giveUp = useCallback(() => setIsRestarting(false), []);
  const restart = () => {
    setIsRestarting(true);
    installAppUpdate().then(setIsRestarting, giveUp);
  };
  return { isRestarting, restart, giveUp };
}
