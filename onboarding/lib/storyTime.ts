const two = (value: number): string => String(value).padStart(2, '0');

/** The story's time of day, `seconds` after 10:08:00. */
export function storyTime(seconds: number): string {
  return `10:${two(8 + Math.floor(seconds / 60))}:${two(Math.floor(seconds % 60))}`;
}
