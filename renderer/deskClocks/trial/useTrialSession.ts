import { useEffect, useState } from 'react';
import type { TrialSession } from '../../../shared/channels';
import { followMain } from '../../app/followMain';

/** What the trial's window is to show; null until the main process has said so. */
export function useTrialSession(): TrialSession | null {
  const [trial, setTrial] = useState<TrialSession | null>(null);
  useEffect(() => followMain('trial-data', (ipc) => ipc.invoke('trial-get-data'), setTrial), []);
  return trial;
}
