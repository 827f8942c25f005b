import { type Dispatch, type SetStateAction, useEffect, useState } from 'react';
import { membersOf } from '../../../shared/membersOf';
import { localLogger } from '../../app/log/localLogger';

/** What one window's user has set, for as long as the window stands. */
export interface DeskClockPreferences {
  readonly locked: boolean;
  readonly clickThrough: boolean;
  /** In percent. */
  readonly opacity: number;
}

const STORAGE_KEY = 'desk-clock-preferences';
/** A clock that can't be seen can't be found again. */
const LEAST_OPACITY = 40;

function readStored(): unknown {
  try {
    return JSON.parse(sessionStorage.getItem(STORAGE_KEY) ?? 'null');
  } catch {
    return null;
  }
}

function readPreferences(): DeskClockPreferences {
  const { locked, clickThrough, opacity } = membersOf(readStored());
  return {
    locked: locked === true,
    clickThrough: clickThrough === true,
    opacity: typeof opacity === 'number' ? Math.min(100, Math.max(LEAST_OPACITY, opacity)) : 100,
  };
}

interface Stored {
  readonly preferences: DeskClockPreferences;
  readonly setPreferences: Dispatch<SetStateAction<DeskClockPreferences>>;
}

export function useDeskClockPreferences(): Stored {
  const [preferences, setPreferences] = useState(readPreferences);
  useEffect(() => {
    try {
      sessionStorage.setItem(STORAGE_KEY, JSON.stringify(preferences));
    } catch (error) {
      localLogger.warn('clock', 'clock preferences not stored', error);
    }
  }, [preferences]);
  return { preferences, setPreferences };
}
