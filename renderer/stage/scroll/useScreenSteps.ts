import { type RefObject, useCallback, useEffect, useRef } from 'react';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { useScreenKeys } from '../../app/motion/useScreenKeys';
import { isScrolledAway, nextStop, stopsOf } from './screenStops';
import { createWheelSwing } from './wheelSwing';

/** Moves the home by whole screens: one for each swing of the wheel and each press of a key, wherever the focus is. */
export function useScreenSteps(): RefObject<HTMLDivElement | null> {
  const scroller = useRef<HTMLDivElement>(null);
  /** Where the page is on its way to: the next step starts from there. */
  const aim = useRef<number | null>(null);

  const step = useCallback((direction: number, start?: number) => {
    const { current } = scroller;
    if (!current) return;
    const place = aim.current ?? current.scrollTop;
    const stop = nextStop(stopsOf(current), start ?? place, direction);
    if (stop === undefined || stop === place) return;
    aim.current = stop;
    current.scrollTo({ top: stop, behavior: prefersReducedMotion() ? 'instant' : 'smooth' });
  }, []);

  useEffect(() => {
    const { current } = scroller;
    if (!current) return;
    const listeners = new AbortController();
    const { signal } = listeners;
    const swing = createWheelSwing();
    const isOurs = ({ ctrlKey, deltaX, deltaY }: WheelEvent) => !ctrlKey && Math.abs(deltaY) > Math.abs(deltaX);
    const hold = (event: WheelEvent) => {
      if (!isOurs(event) || !swing.isRest(event.deltaY, event.timeStamp)) return;
      event.preventDefault();
      // Back on the stage, it would wind the crown.
      event.stopPropagation();
    };
    const turn = (event: WheelEvent) => {
      if (event.defaultPrevented || !isOurs(event)) return;
      event.preventDefault();
      if (swing.pull(event.deltaY)) step(event.deltaY);
    };
    current.addEventListener('wheel', hold, { signal, passive: false, capture: true });
    current.addEventListener('wheel', turn, { signal, passive: false });
    current.addEventListener(
      'scrollend',
      () => {
        aim.current = null;
      },
      { signal },
    );
    return () => listeners.abort();
  }, [step]);

  const on = () => step(1);
  const back = () => step(-1);
  useScreenKeys({
    ArrowDown: on,
    ArrowUp: back,
    PageDown: on,
    PageUp: back,
    Home: () => step(1, Number.NEGATIVE_INFINITY),
    End: () => step(-1, Number.POSITIVE_INFINITY),
    // On the stage it turns the crown.
    ' ': ({ shiftKey }) => scroller.current && isScrolledAway(scroller.current) && step(shiftKey ? -1 : 1),
  });
  return scroller;
}
