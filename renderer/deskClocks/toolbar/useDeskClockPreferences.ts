import { type Dispatch, type SetStateAction, useEffect, useState } from 'react';
import type { DeskClockPreferences } from '../../../shared/channels';
import { readDeskClockPreferences } from '../../../shared/deskClockPreferences';
import { localLogger } from '../../app/log/localLogger';
import { restoredPreferences } from '../restoredPreferences';

const STORAGE_KEY = 'desk-clock-preferences';

function readPreferences(): DeskClockPreferences {
  try {
    return readDeskClockPreferences(JSON.parse(sessionStorage.getItem(STORAGE_KEY) ?? restoredPreferences() ?? 'null'));
  } catch {
    return readDeskClockPreferences(null);
  }
}

interface Stored {
  readonly preferences: DeskClockPreferences;
  readonly setPreferences: Dispatch<SetStateAction<DeskClockPreferences>>;
}

/** What this window's user has set. The main process keeps it for the next start. */
export function useDeskClockPreferences(): Stored {
  const [preferences, setPreferences] = useState(readPreferences);
  useEffect(() => {
    globalThis.desktopBridge?.ipc.sendMessage('desk-clock-preferences', preferences);
    try {
      sessionStorage.setItem(STORAGE_KEY, JSON.stringify(preferences));
    } catch (error) {
      localLogger.warn('clock', 'clock preferences not stored', error);
    }
  }, [preferences]);
  return { preferences, setPreferences };
}
