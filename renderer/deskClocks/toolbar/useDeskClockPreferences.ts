/*
 * Holds the window's preferences as state, read at the first render. After that render and after
 * each change they go to the main process first and then into the window's own store.
 */
import { type Dispatch, type SetStateAction, useEffect, useState } from 'react';
import type { DeskClockPreferences } from '../../../shared/channels';
import { localLogger } from '../../app/log/localLogger';
import { readWindowPreferences, storeWindowPreferences } from '../windowPreferences';

interface Stored {
  readonly preferences: DeskClockPreferences;
  readonly setPreferences: Dispatch<SetStateAction<DeskClockPreferences>>;
}

/** What this window's user has set. The main process keeps it for the next start. */
export function useDeskClockPreferences(): Stored {
  const [preferences, setPreferences] = useState(readWindowPreferences);
  useEffect(() => {
    globalThis.desktopBridge?.ipc.sendMessage('desk-clock-preferences', preferences);
    // An error thrown in an effect would take the page's view down; this way the clock keeps the
    // setting and merely logs the failure.
    try {
      storeWindowPreferences(preferences);
    } catch (error) {
      localLogger.warn('clock', 'clock preferences not stored', error);
    }
  }, [preferences]);
  return { preferences, setPreferences };
}
