import { useSyncExternalStore } from 'react';

export type WeekStart = 'sunday' | 'monday';

interface WeekInfo {
  readonly firstDay: number;
}

/** Engines offer the week as an operation, older ones as a member. */
interface LocaleWithWeek extends Intl.Locale {
  readonly weekInfo?: WeekInfo;
  getWeekInfo?(): WeekInfo;
}

const SUNDAY = 7;

export function getWeekStart(): WeekStart {
  try {
    const locale: LocaleWithWeek = new Intl.Locale(navigator.language);
    const week = locale.getWeekInfo?.() ?? locale.weekInfo;
    return week?.firstDay === SUNDAY ? 'sunday' : 'monday';
  } catch {
    return 'monday';
  }
}

function subscribe(listener: () => void): () => void {
  window.addEventListener('languagechange', listener);
  return () => window.removeEventListener('languagechange', listener);
}

export const useWeekStart = (): WeekStart => useSyncExternalStore(subscribe, getWeekStart);
