const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Minutes and seconds, however many minutes there are; a second that has begun counts. */
export function formatFlyTime(ms: number): string {
  const seconds = Math.max(0, Math.ceil(ms / 1000));
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
}
