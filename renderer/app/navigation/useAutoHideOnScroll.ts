import { type RefObject, useEffect, useState } from 'react';
import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';
import { setTitleBarHidden } from './titleBarHidden';

/** A hand that trembles on the wheel moves less than this. */
const SLACK_PX = 8;

interface Scrolling {
  readonly offset: number;
  readonly direction: number;
  /** How far it went in this direction. */
  readonly distance: number;
}

function scrolledTo(offset: number, { offset: last, direction, distance }: Scrolling): Scrolling {
  if (offset <= TITLE_BAR_HEIGHT) return { offset, direction: 0, distance: 0 };
  const delta = offset - last;
  if (delta === 0) return { offset, direction, distance };
  const heading = Math.sign(delta);
  return { offset, direction: heading, distance: (heading === direction ? distance : 0) + Math.abs(delta) };
}

/** Hides the title bar while the container scrolls down and shows it while it scrolls up. */
export function useAutoHideOnScroll(scroller: RefObject<HTMLElement | null>): void {
  const [container, setContainer] = useState<HTMLElement | null>(null);
  useEffect(() => setContainer(scroller.current));

  useEffect(() => {
    if (!container) return;
    let scrolling: Scrolling = { offset: container.scrollTop, direction: 0, distance: 0 };
    let frame = 0;
    const evaluate = () => {
      frame = 0;
      scrolling = scrolledTo(container.scrollTop, scrolling);
      if (scrolling.direction === 0) setTitleBarHidden(false);
      else if (scrolling.distance > SLACK_PX) setTitleBarHidden(scrolling.direction > 0);
    };
    const onScroll = () => {
      frame ||= requestAnimationFrame(evaluate);
    };
    container.addEventListener('scroll', onScroll, { passive: true });
    return () => {
      container.removeEventListener('scroll', onScroll);
      cancelAnimationFrame(frame);
      setTitleBarHidden(false);
    };
  }, [container]);
}
