import { type RefObject, useLayoutEffect } from 'react';
import { useLocation } from 'react-router';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { isFocusFree } from '../../app/navigation/isFocusFree';

interface Place {
  readonly top: number;
  /** What the button with the focus says: on return it is another element. */
  readonly focused: string;
}

/** Where the home was left, by history entry. */
const places = new Map<string, Place>();

const nameOf = (element: Element): string => element.ariaLabel || element.textContent || '';

function returnTo({ top, focused }: Place, scroller: HTMLElement): void {
  scroller.scrollTop = top;
  if (focused === '' || !isFocusFree()) return;
  const buttons = [...scroller.querySelectorAll('button')];
  buttons.find((button) => nameOf(button) === focused)?.focus({ preventScroll: true });
}

/** The home is built anew for every visit. Who comes back to one through the history still finds their place. */
export function useReturningPlace(scroller: RefObject<HTMLElement | null>): void {
  const { key } = useLocation();
  const isActive = useRouteActive();
  useLayoutEffect(() => {
    const { current } = scroller;
    if (!isActive || !current) return;
    let focused = '';
    const remember = ({ target }: FocusEvent) => {
      focused = target instanceof HTMLButtonElement ? nameOf(target) : '';
    };
    current.addEventListener('focusin', remember);
    const place = places.get(key);
    if (place) returnTo(place, current);
    // Whoever follows a link here from further down has come for the crown.
    else current.scrollTo({ top: 0, behavior: prefersReducedMotion() ? 'instant' : 'smooth' });
    return () => {
      current.removeEventListener('focusin', remember);
      places.set(key, { top: current.scrollTop, focused });
    };
  }, [key, isActive, scroller]);
}
