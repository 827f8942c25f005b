import type { DeskClockPreferences } from '../../shared/channels';
import { readDeskClockPreferences } from '../../shared/deskClockPreferences';
import { readWindowRoute } from '../app/navigation/windowRoute';

const STORAGE_KEY = 'desk-clock-preferences';

/** Left by this window's page before it had to start again, or by the last run of the program; null in a new clock. */
const storedText = (): string | null => sessionStorage.getItem(STORAGE_KEY) ?? readWindowRoute().query.restored ?? null;

/** The clock has stood on the desktop before. */
export const isClockBack = (): boolean => storedText() !== null;

export function readWindowPreferences(): DeskClockPreferences {
  try {
    return readDeskClockPreferences(JSON.parse(storedText() ?? 'null'));
  } catch {
    return readDeskClockPreferences(null);
  }
}

export const storeWindowPreferences = (preferences: DeskClockPreferences): void =>
  sessionStorage.setItem(STORAGE_KEY, JSON.stringify(preferences));
