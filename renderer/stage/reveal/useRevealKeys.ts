/*
 * Listens for keys on the window while no overlay is open and turns them into the callbacks of the
 * reveal page. The listener reads the latest callbacks at each press, so it is only taken off and
 * put back when an overlay opens or closes.
 */
import { useEffect } from 'react';
import { useOverlayState } from '../../app/contexts/OverlayStateContext';
import { useLatest } from '../../app/motion/useLatest';
import { EDITABLE } from '../../app/motion/useScreenKeys';

export interface RevealKeys {
  readonly onBack: () => void;
  readonly onAgain: () => void;
  /** Absent while there is no world. */
  readonly onPlace?: () => void;
}

/**
 * The target of a key event can also be the window or the document, which have no closest.
 */
const isInside = ({ target }: KeyboardEvent, selector: string): boolean =>
  target instanceof Element && target.closest(selector) !== null;

function press(event: KeyboardEvent, { onBack, onAgain, onPlace }: RevealKeys): void {
  if (event.defaultPrevented || isInside(event, EDITABLE)) return;
  if (event.key === 'Escape') {
    onBack();
  } else if (event.code === 'Space' && !event.repeat && !isInside(event, 'button')) {
    // Keeps Space from scrolling the page. On a button it never gets here, since there it already
    // clicks.
    event.preventDefault();
    onAgain();
  } else if (event.key.toLowerCase() === 'd' && (event.metaKey || event.ctrlKey) && onPlace) {
    // Browsers have a bookmark shortcut on this key. Without onPlace it is left to them.
    event.preventDefault();
    onPlace();
  }
}

/** Esc goes back, Space twists again, ⌘D places the world; quiet while an overlay is open. */
export function useRevealKeys(keys: RevealKeys): void {
  const latest = useLatest(keys);
  const isCovered = useOverlayState() !== null;
  useEffect(() => {
    if (isCovered) return;
    const onKeyDown = (event: KeyboardEvent) => press(event, latest.current);
    window.addEventListener('keydown', onKeyDown);
    return () => window.removeEventListener('keydown', onKeyDown);
  }, [isCovered, latest]);
}
