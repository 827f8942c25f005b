import { type RefObject, useEffect, useRef } from 'react';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';

const isLost = (focused: Element | null): boolean =>
  !focused || focused === document.body || focused.closest('[inert]') !== null;

/** Gives the focus back to where it was in a page that has waited behind others. */
export function useReturnFocus<Page extends HTMLElement>(): RefObject<Page | null> {
  const isActive = useRouteActive();
  const page = useRef<Page>(null);
  const last = useRef<HTMLElement | null>(null);
  useEffect(() => {
    const remember = ({ target }: FocusEvent) => {
      if (target instanceof HTMLElement) last.current = target;
    };
    const element = page.current;
    element?.addEventListener('focusin', remember);
    return () => element?.removeEventListener('focusin', remember);
  }, []);
  useEffect(() => {
    // Whoever came back by a link of the title bar is still there.
    if (isActive && isLost(document.activeElement)) last.current?.focus({ preventScroll: true });
  }, [isActive]);
  return page;
}
