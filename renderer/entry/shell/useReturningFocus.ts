import { type FocusEvent, useCallback, useLayoutEffect, useRef } from 'react';
import { isFocusFree } from '../../app/navigation/isFocusFree';

/** Gives a page that comes back the focus it had, unless the keyboard is at work elsewhere. */
export function useReturningFocus(isCurrent: boolean): (event: FocusEvent<HTMLElement>) => void {
  const last = useRef<HTMLElement | null>(null);
  useLayoutEffect(() => {
    const element = last.current;
    if (!isCurrent || !element || !isFocusFree()) return;
    element.focus({ preventScroll: true });
    // Some buttons are there only while something beside them has the focus.
    if (document.activeElement !== element)
      element.closest('li')?.querySelector('button')?.focus({ preventScroll: true });
  }, [isCurrent]);
  return useCallback(({ target }) => {
    last.current = target;
  }, []);
}
