import { timeOfDay } from '../../format';

const DEMO_LENGTH = 7500;

/** The turn of the hour over and over, from a moment before it to a few seconds after. */
export function demoTime(time: Date, instant: Date): Date {
  return new Date(timeOfDay(time.getHours(), 59, 0).getTime() + 58_500 + (instant.getTime() % DEMO_LENGTH));
}
