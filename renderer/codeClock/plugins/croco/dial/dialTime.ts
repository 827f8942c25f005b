/*
 * Picks the source of the shown time: the preview values, or the wall clock of a time zone.
 */
import { type ClockValues, zoneWallTime } from '../../../format';
import type { DialTime } from '../../shared/handAngles';

/** The time that a dial with these values shows at an instant. */
export function dialTime(values: ClockValues, instant: Date): DialTime {
  // Any mode but 'live' counts as preview. Preview hour 22 becomes 10, while live hours keep their
  // range of 0 to 23.
  if (values.mode !== 'live') {
    return {
      hours: Number(values.previewHour) % 12,
      minutes: Number(values.previewMinute),
      seconds: Number(values.previewSecond),
      milliseconds: 0,
    };
  }
  const time = zoneWallTime(instant, typeof values.timeZone === 'string' ? values.timeZone : undefined);
  return {
    hours: time.getHours(),
    minutes: time.getMinutes(),
    seconds: time.getSeconds(),
    milliseconds: time.getMilliseconds(),
  };
}
