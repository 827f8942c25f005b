import { timeOfDay, zoneWallTime } from '../../format';
import { demoTime } from '../shared/demoTime';
import type { Settings } from './settings';

/** The time of the clock at an instant, whether or not the demonstration hides it. */
export function setTime({ mode, preview, timeZone }: Settings, instant: Date): Date {
  if (mode === 'live') return zoneWallTime(instant, timeZone);
  return timeOfDay(preview.hour, preview.minute, preview.second);
}

export function displayTime(settings: Settings, instant: Date): Date {
  const time = setTime(settings, instant);
  return settings.demo === 'hour' ? demoTime(time, instant) : time;
}

export const minuteOfDay = (time: Date): number => time.getHours() * 60 + time.getMinutes();

export type Digits = readonly [number, number, number, number];

/** Two digits for the hour, two for the minute: a single hour keeps its zero. */
export function digitsOf(time: Date, hourFormat: Settings['hourFormat']): Digits {
  const hour = hourFormat === '12' ? time.getHours() % 12 || 12 : time.getHours();
  const minute = time.getMinutes();
  return [Math.floor(hour / 10), hour % 10, Math.floor(minute / 10), minute % 10];
}
