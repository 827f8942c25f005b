import { type RefObject, useEffect, useRef } from 'react';
import { useRouteActive } from '../contexts/RouteActiveContext';
import { useLatest } from './useLatest';
import { EDITABLE } from './useScreenKeys';

const OUT_OF_REACH = ':disabled, [tabindex="-1"], [inert] *';
const FOCUSABLE = `:is(button, textarea, select):not(${OUT_OF_REACH}), input:not([type="hidden"], ${OUT_OF_REACH})`;

const focusableIn = (dialog: HTMLElement | null): HTMLElement[] =>
  Array.from(dialog?.querySelectorAll<HTMLElement>(FOCUSABLE) ?? []);

/** At either end of the dialog Tab goes round; in between the platform moves the focus itself. */
export function turnTabBack(event: KeyboardEvent, dialog: HTMLElement | null): void {
  const items = focusableIn(dialog);
  const position = document.activeElement instanceof HTMLElement ? items.indexOf(document.activeElement) : -1;
  const backwards = event.shiftKey;
  const isAtEdge = position === -1 || position === (backwards ? 0 : items.length - 1);
  if (!isAtEdge) return;
  event.preventDefault();
  (items.at(backwards ? -1 : 0) ?? dialog)?.focus();
}

/** Those on the page: the one that opened last has the keyboard. */
const openDialogs: symbol[] = [];

/**
 * Keeps the keyboard inside a dialog and gives the focus back when it closes. A dialog that comes `unasked` leaves the
 * focus to somebody who is typing, until Tab brings it over.
 */
export function useDialogFocus<T extends HTMLElement>(
  busy: boolean,
  onCancel: () => void,
  unasked = false,
): RefObject<T | null> {
  const dialog = useRef<T>(null);
  // On a page that waits behind another one, it leaves the keyboard to that one.
  const latest = useLatest({ busy, onCancel, isThere: useRouteActive() });

  useEffect(() => {
    const before = document.activeElement;
    const page = location.hash;
    const isTyping = before?.matches(EDITABLE);
    if (!unasked || !isTyping) (focusableIn(dialog.current)[0] ?? dialog.current)?.focus({ preventScroll: true });

    const self = Symbol('dialog');
    openDialogs.push(self);
    const press = (event: KeyboardEvent) => {
      if (event.isComposing || openDialogs.at(-1) !== self || !latest.current.isThere) return;
      if (event.key === 'Escape') {
        event.preventDefault();
        event.stopPropagation();
        if (!latest.current.busy) latest.current.onCancel();
      }
      if (event.key === 'Tab') turnTabBack(event, dialog.current);
    };
    document.addEventListener('keydown', press, true);
    return () => {
      document.removeEventListener('keydown', press, true);
      openDialogs.splice(openDialogs.indexOf(self), 1);
      // Whoever has gone to another page by this dialog goes on there.
      if (location.hash !== page) return;
      if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true });
    };
  }, [latest, unasked]);

  // Buttons and fields that go dead would leave the focus nowhere.
  useEffect(() => {
    const { current: card } = dialog;
    if (!busy || !card) return;
    card.focus({ preventScroll: true });
    return () => {
      if (document.activeElement !== card) return;
      const items = focusableIn(card);
      // Whoever has to try again goes on where they typed.
      (items.find((item) => item.matches(EDITABLE)) ?? items[0])?.focus({ preventScroll: true });
    };
  }, [busy]);
  return dialog;
}
