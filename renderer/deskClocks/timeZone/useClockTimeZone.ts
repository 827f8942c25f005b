/*
 * Keeps one chosen zone for each clock id in shared text, with a copy in React state beside the id
 * it was read for. Whatever isn't a valid zone becomes null, both when read and when set.
 */
import { useState } from 'react';
import { readSharedText, writeSharedText } from '../../app/sharedText';
import { isValidTimeZone } from './zoneTime';

type ClockId = number | null | undefined;

const keyOf = (clockId: number): string => `clock-time-zone:${clockId}`;

/** Null follows the computer. */
export function readClockTimeZone(clockId: ClockId): string | null {
  const stored = clockId == null ? null : readSharedText(keyOf(clockId));
  return isValidTimeZone(stored) ? stored : null;
}

/** The zone that was chosen for this clock. */
export function useClockTimeZone(clockId: ClockId) {
  const [chosen, setChosen] = useState(() => ({ clockId, timeZone: readClockTimeZone(clockId) }));
  // Set during the render, so React renders again before it shows the former clock's zone.
  if (chosen.clockId !== clockId) setChosen({ clockId, timeZone: readClockTimeZone(clockId) });
  return {
    timeZone: chosen.timeZone,
    setTimeZone(zone: string | null) {
      const timeZone = isValidTimeZone(zone) ? zone : null;
      setChosen({ clockId, timeZone });
      if (clockId != null) writeSharedText(keyOf(clockId), timeZone);
    },
  };
}
