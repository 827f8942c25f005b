import { timeOfDay, zoneWallTime } from '../../format';
import { demoTime } from '../shared/demoTime';
import type { Settings } from './settings';

/** The time that the clock shows at an instant. */
export function displayTime(settings: Settings, instant: Date): Date {
  const time =
    settings.mode === 'preview'
      ? timeOfDay(settings.previewHour, settings.previewMinute, settings.previewSecond)
      : zoneWallTime(instant, settings.timeZone);
  return settings.demo === 'hour' ? demoTime(time, instant) : time;
}

/** Hour and minute in four places; a single hour digit of the twelve-hour format leaves the first one empty. */
export function digitsOf(time: Date, hourFormat: Settings['hourFormat']): readonly (number | null)[] {
  const hour = hourFormat === '12' ? time.getHours() % 12 || 12 : time.getHours();
  const minute = time.getMinutes();
  const tens = Math.floor(hour / 10);
  return [hourFormat === '12' && tens === 0 ? null : tens, hour % 10, Math.floor(minute / 10), minute % 10];
}
