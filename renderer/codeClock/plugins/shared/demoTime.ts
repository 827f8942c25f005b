const DEMO_LENGTH = 7500;

/** The turn of the hour over and over, from a moment before it to a few seconds after. */
export function demoTime(time: Date, instant: Date): Date {
  const lastMinute = new Date(time);
  lastMinute.setMinutes(59, 0, 0);
  return new Date(lastMinute.getTime() + 58_500 + (instant.getTime() % DEMO_LENGTH));
}
