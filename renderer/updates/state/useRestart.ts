import { useState } from 'react';
import { installAppUpdate } from './updateRequests';

/** Busy from the click until the application ends, or says that it won't. */
export function useRestart(): { readonly isRestarting: boolean; readonly restart: () => void } {
  const [isRestarting, setIsRestarting] = useState(false);
  const restart = () => {
    setIsRestarting(true);
    installAppUpdate().then(setIsRestarting, () => setIsRestarting(false));
  };
  return { isRestarting, restart };
}
