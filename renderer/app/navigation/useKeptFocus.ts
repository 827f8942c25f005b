import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { useRouteActive } from '../contexts/RouteActiveContext';

/** Gives the focus back to where it was when somebody returns to a page that has waited. */
export function useKeptFocus(page: RefObject<HTMLElement | null>): void {
  const isActive = useRouteActive();
  const last = useRef<HTMLElement | null>(null);
  useEffect(() => {
    const element = page.current;
    const hold = ({ target }: FocusEvent) => {
      if (target instanceof HTMLElement) last.current = target;
    };
    element?.addEventListener('focusin', hold);
    return () => element?.removeEventListener('focusin', hold);
  }, [page]);
  useLayoutEffect(() => {
    const element = last.current;
    if (!isActive || !element) return;
    element.focus({ preventScroll: true });
    // Some buttons are there only while something beside them has the focus.
    if (document.activeElement !== element)
      element.closest('li')?.querySelector('button')?.focus({ preventScroll: true });
  }, [isActive]);
}
