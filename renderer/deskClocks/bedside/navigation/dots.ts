import type { BedsideStage } from '../canvas';

const MOST = 15;

export const shownDots = (count: number): number => Math.min(count, MOST);

/** The dots of a column, by their place in the whole: the current one stands in the middle wherever it can. */
export function dotsAround(index: number, count: number): readonly number[] {
  const shown = shownDots(count);
  const start = Math.max(0, Math.min(index - Math.floor(shown / 2), count - shown));
  return Array.from({ length: shown }, (_, dot) => start + dot);
}

/** In the window, from its lower edge: the control bar, and some air. */
const ABOVE_BAR = 100;
const DOT_RADIUS = 2;

/** How far the row of layout buttons stands above the canvas's lower edge, which wide displays have behind the bar. */
export const layoutDotsBottom = ({ scale, originY }: BedsideStage, buttonSize: number): number =>
  Math.max(9, (ABOVE_BAR - originY) / scale + DOT_RADIUS - buttonSize / 2);
