import { type BedsideLayout, updateBedsidePrefs } from '../bedsidePrefs';
import { placement } from '../placement';
import type { BedsideClockScale } from '../useBedsideClockScale';

/** Chooses a layout as it was meant: everything in its place and in its own size. */
export function switchBedsideLayout(layout: BedsideLayout, clockScale: BedsideClockScale | undefined): void {
  updateBedsidePrefs(layout === 'l1' ? { layout, sideCardScale: 1 } : { layout });
  placement.reset(layout);
  clockScale?.set(1);
  clockScale?.commit();
}
