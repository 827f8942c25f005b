const MOST = 15;

export const shownDots = (count: number): number => Math.min(count, MOST);

/** The dots of a column, by their place in the whole: the current one stands in the middle wherever it can. */
export function dotsAround(index: number, count: number): readonly number[] {
  const shown = shownDots(count);
  const start = Math.max(0, Math.min(index - Math.floor(shown / 2), count - shown));
  return Array.from({ length: shown }, (_, dot) => start + dot);
}
