import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';

/** A scroller comes to rest a little beside its stop. */
const SLACK_PX = 2;
/** A screen that is hardly higher than the window has nothing but its margin beyond it. */
const MARGIN_PX = 18;

const SCROLLED_AWAY_PX = 40;

/** Further down, the wheel and the keys are meant for the feed. Takes any element of the home. */
export const isScrolledAway = (element: Element): boolean =>
  (element.closest('[data-today-scroll]')?.scrollTop ?? 0) > SCROLLED_AWAY_PX;

/** Where the home's scroller may rest: with a screen's top under the title bar, or with the end of a higher one. */
export function stopsOf(scroller: HTMLElement): readonly number[] {
  const { scrollTop, scrollHeight, clientHeight } = scroller;
  const { top } = scroller.getBoundingClientRect();
  // The title bar's band comes first.
  const [, ...screens] = scroller.children;
  return screens.flatMap((screen) => {
    const box = screen.getBoundingClientRect();
    const start = box.top - top + scrollTop - TITLE_BAR_HEIGHT;
    const end = box.bottom - top + scrollTop - clientHeight;
    return [start, end > start + MARGIN_PX ? end : start].map((stop) =>
      Math.min(Math.max(stop, 0), scrollHeight - clientHeight),
    );
  });
}

/** The next stop that way; undefined at the last one. */
export const nextStop = (stops: readonly number[], from: number, direction: number): number | undefined =>
  direction > 0 ? stops.find((stop) => stop > from + SLACK_PX) : stops.findLast((stop) => stop < from - SLACK_PX);
