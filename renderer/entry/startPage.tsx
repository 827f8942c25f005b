/*
 * Sets up appearance and the double-click limit before the first draw, then draws the given page
 * inside PageRoot.
 */
import type { ReactNode } from 'react';
import { initAppearance } from '../app/appearance/appearance';
import { limitDoubleClicks } from './doubleClicks';
import { drawPage } from './drawPage';
import { PageRoot } from './PageRoot';

/** Draws what a window shows. */
export function startPage(page: ReactNode): void {
  initAppearance();
  limitDoubleClicks();
  drawPage(<PageRoot>{page}</PageRoot>);
}
