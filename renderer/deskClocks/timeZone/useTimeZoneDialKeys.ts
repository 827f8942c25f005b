/*
 * Takes over the keyboard and the mouse wheel of the whole window while the time zone dialog is
 * mounted, and turns them into calls on one set of callbacks. Both listeners run in the capture
 * phase and read the callbacks from latest.current when an event comes. A key that press reports
 * as handled goes no further, and wheel turns add up until they make whole steps. When the main
 * effect ends, the listeners go, the overlay mark is cleared and focus returns to the element that
 * had it before.
 */
import { type RefObject, useEffect } from 'react';
import { turnTabBack } from '../../app/motion/useDialogFocus';
import { useLatest } from '../../app/motion/useLatest';
import { setBedsideOverlayOpen } from '../bedside/openOverlays';

/** So far the mouse wheel turns for one city. */
const STEP_PX = 30;
const LINE_PX = 16;

const STEPS: Readonly<Record<string, number>> = { ArrowUp: -1, ArrowLeft: -1, ArrowDown: 1, ArrowRight: 1 };

export interface TimeZoneDialKeys {
  readonly searching: boolean;
  /** While the dialog leaves, nothing gets past it. */
  readonly closing: boolean;
  readonly step: (count: number) => void;
  readonly search: (text: string) => void;
  readonly home: () => void;
  readonly apply: () => void;
  readonly moveResult: (by: 1 | -1) => void;
}

/** Returns whether the key has done something, and so does nothing else. */
function press(event: KeyboardEvent, dialog: HTMLElement | null, keys: TimeZoneDialKeys): boolean {
  const { key } = event;
  // A press of Escape belongs to whatever is open.
  if (key === 'Escape') return false;
  // Stands before the check for modifiers, so while closing even a shortcut such as Ctrl+C counts
  // as handled and is cancelled.
  if (keys.closing) return true;
  if (key === 'Tab') {
    turnTabBack(event, dialog);
    return false;
  }
  if (event.isComposing || event.metaKey || event.ctrlKey || event.altKey) return false;
  const step = STEPS[key];
  if (key === 'Enter') {
    // Whoever opens the dialog with it may hold it for a while.
    if (event.repeat) return true;
    // The listener cancels a handled Enter, and with it the browser's own click on a focused
    // button, so the click is made here. While searching, Enter applies whatever has the focus.
    const button = keys.searching ? null : document.activeElement?.closest('button');
    if (button && dialog?.contains(button)) button.click();
    else keys.apply();
  } else if (keys.searching) {
    // Left and right stay with the caret in the search text.
    if (key !== 'ArrowUp' && key !== 'ArrowDown') return false;
    keys.moveResult(key === 'ArrowUp' ? -1 : 1);
  } else if (step) keys.step(step);
  else if (key === 'Home') keys.home();
  else if (/^[\p{L}\p{N}+/]$/u.test(key)) keys.search(key === '/' ? '' : key);
  else return false;
  return true;
}

function pixelsOf({ deltaY, deltaMode }: WheelEvent): number {
  if (deltaMode === WheelEvent.DOM_DELTA_LINE) return deltaY * LINE_PX;
  return deltaMode === WheelEvent.DOM_DELTA_PAGE ? deltaY * window.innerHeight : deltaY;
}

const isInList = ({ target }: Event): boolean =>
  target instanceof Element && target.closest('[role="listbox"]') !== null;

/** Gives the dialog the keyboard and the mouse wheel, wherever the pointer is. */
export function useTimeZoneDialKeys(dialog: RefObject<HTMLElement | null>, keys: TimeZoneDialKeys): void {
  const latest = useLatest(keys);

  useEffect(() => {
    // Must be read before the effect below moves the focus into the dialog; effects run in the
    // order they are written.
    const before = document.activeElement;
    const listeners = new AbortController();
    const options = { capture: true, passive: false, signal: listeners.signal };
    const onKeyDown = (event: KeyboardEvent) => {
      if (!press(event, dialog.current, latest.current)) return;
      event.preventDefault();
      event.stopImmediatePropagation();
    };
    let scrolled = 0;
    const onWheel = (event: WheelEvent) => {
      const { searching, closing, step } = latest.current;
      event.stopImmediatePropagation();
      if (searching && isInList(event)) return;
      event.preventDefault();
      if (searching || closing) return;
      scrolled += pixelsOf(event);
      const steps = Math.trunc(scrolled / STEP_PX);
      // Keeps the remainder for the next turn: 48 px give one step and leave 18. Truncation works
      // alike both ways, so -48 gives -1 and leaves -18.
      scrolled -= steps * STEP_PX;
      if (steps !== 0) step(steps);
    };
    window.addEventListener('keydown', onKeyDown, options);
    window.addEventListener('wheel', onWheel, options);
    setBedsideOverlayOpen('clock-time-zone-dial', true);
    return () => {
      listeners.abort();
      setBedsideOverlayOpen('clock-time-zone-dial', false);
      if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true });
    };
  }, [dialog, latest]);

  const { searching } = keys;
  useEffect(() => {
    if (!searching) dialog.current?.focus({ preventScroll: true });
  }, [dialog, searching]);
}
