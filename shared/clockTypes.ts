type ClockType = string | null | undefined;

const isCode = (clockType: ClockType): boolean => clockType === 'code';

export const isCalendar = (clockType: ClockType): boolean => clockType === 'calendar';

export const isDecor = (clockType: ClockType): boolean => clockType === 'decor';

/** Everything that a world's bundle may hold. */
export const isPluginClock = (clockType: ClockType): boolean =>
  isCode(clockType) || isCalendar(clockType) || isDecor(clockType);

export const canFullscreen = (clockType: ClockType): boolean => isCode(clockType) || isCalendar(clockType);

/** Calendars have no settings of their own. */
export const hasOwnControls = (clockType: ClockType): boolean => isCode(clockType) || isDecor(clockType);
