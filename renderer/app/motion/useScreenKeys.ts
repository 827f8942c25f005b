/*
 * Looks up each pressed key in a table of handlers, with a single listener on the window. The
 * table is read at the time of the press, so a new one doesn't need a new listener, while an open
 * overlay removes the listener altogether.
 */
import { useEffect } from 'react';
import { useOverlayState } from '../contexts/OverlayStateContext';
import { useLatest } from './useLatest';

export type ScreenKeys = Readonly<Record<string, (event: KeyboardEvent) => void>>;

export const EDITABLE = 'input, textarea, select, [contenteditable]:not([contenteditable="false"])';

function isMeantForThePage(event: KeyboardEvent): boolean {
  if (event.defaultPrevented || event.isComposing || event.metaKey || event.ctrlKey || event.altKey) return false;
  if (!(event.target instanceof Element)) return true;
  if (event.target.closest(EDITABLE)) return false;
  // Enter and space already activate a focused button or link; other keys still reach the page
  // from there.
  const activates = event.key === 'Enter' || event.key === ' ';
  return !(activates && event.target.closest('button, a'));
}

/** Keys that work anywhere on a page, unless an overlay is open or somebody is typing. */
export function useScreenKeys(keys: ScreenKeys): void {
  const latest = useLatest(keys);
  const covered = useOverlayState() !== null;
  useEffect(() => {
    if (covered) return;
    const press = (event: KeyboardEvent) => {
      // Only the table's own entries count, and a key without one keeps its default action.
      const handle = Object.hasOwn(latest.current, event.key) && latest.current[event.key];
      if (!handle || !isMeantForThePage(event)) return;
      event.preventDefault();
      handle(event);
    };
    window.addEventListener('keydown', press);
    return () => window.removeEventListener('keydown', press);
  }, [covered, latest]);
}
