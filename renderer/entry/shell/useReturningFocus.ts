import { type FocusEvent, type RefObject, useCallback, useEffect, useLayoutEffect, useRef } from 'react';
import { isFocusFree } from '../../app/navigation/isFocusFree';

const HEADING = ':is(h1, h2):not([inert] *)';

/** Puts the focus on the page's heading, once it is there, for a screen reader to begin with. */
function focusHeading(page: HTMLElement): () => void {
  const look = () => {
    const heading = page.querySelector<HTMLElement>(HEADING);
    if (heading && isFocusFree()) {
      heading.tabIndex = -1;
      heading.focus({ preventScroll: true });
    }
    // Whoever has gone on meanwhile isn't called back.
    if (!isFocusFree()) changes.disconnect();
  };
  const changes = new MutationObserver(look);
  changes.observe(page, { childList: true, subtree: true, attributeFilter: ['inert'] });
  look();
  return () => changes.disconnect();
}

/**
 * Gives a page that comes back the focus it had, and a new one its heading, unless the keyboard is at work elsewhere.
 * The page that the program starts with is read from its beginning.
 */
export function useReturningFocus<T extends HTMLElement>(
  isCurrent: boolean,
  isFirst: boolean,
): { readonly ref: RefObject<T | null>; readonly onFocus: (event: FocusEvent<HTMLElement>) => void } {
  const page = useRef<T>(null);
  const last = useRef<HTMLElement | null>(null);
  useLayoutEffect(() => {
    const element = last.current;
    if (!isCurrent || !element || !isFocusFree()) return;
    element.focus({ preventScroll: true });
    // Some buttons are there only while something beside them has the focus.
    if (document.activeElement !== element)
      element.closest('li')?.querySelector('button')?.focus({ preventScroll: true });
  }, [isCurrent]);
  // After the page's own effects: some choose a place for the focus themselves.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the page arrives
  useEffect(() => {
    if (isCurrent && !isFirst && page.current && isFocusFree()) return focusHeading(page.current);
  }, [isCurrent]);
  return {
    ref: page,
    onFocus: useCallback(({ target }) => {
      last.current = target;
    }, []),
  };
}
