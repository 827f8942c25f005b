import { useNow } from '../../app/motion/useNow';
import { wallTime } from '../timeZone/zoneTime';
import { useActiveClock } from '../worlds/activeClock';

const MINUTE_MS = 60_000;

/** The zone that the clock on show was set to; null follows the computer, as calendars always do. */
export function useBedsideZone(): string | null {
  const clock = useActiveClock();
  return clock && !clock.isCalendar ? clock.timeZone : null;
}

/** The minute that the clock on show tells, read as if it were UTC: what stands around it tells no other. */
export function useBedsideNow(enabled: boolean): Date {
  const now = useNow(enabled, MINUTE_MS);
  const zone = useBedsideZone();
  return new Date(zone ? wallTime(zone, now.getTime()) : now.getTime() - now.getTimezoneOffset() * MINUTE_MS);
}
