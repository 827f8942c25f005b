import { type RefObject, useEffect, useRef } from 'react';
import { useLatest } from './useLatest';

const FOCUSABLE = 'button:not(:disabled), input:not(:disabled, [type="hidden"])';

const focusableIn = (dialog: HTMLElement | null): HTMLElement[] =>
  Array.from(dialog?.querySelectorAll<HTMLElement>(FOCUSABLE) ?? []);

/** Where Tab goes when it has to be turned back; nothing when the platform may move the focus itself. */
function turnedBack(items: readonly HTMLElement[], backwards: boolean): HTMLElement | undefined {
  const position = document.activeElement instanceof HTMLElement ? items.indexOf(document.activeElement) : -1;
  const atEdge = position === -1 || position === (backwards ? 0 : items.length - 1);
  return atEdge ? items.at(backwards ? -1 : 0) : undefined;
}

/** Keeps the keyboard inside a dialog and gives the focus back when it closes. */
export function useDialogFocus<T extends HTMLElement>(busy: boolean, onCancel: () => void): RefObject<T | null> {
  const dialog = useRef<T>(null);
  const latest = useLatest({ busy, onCancel });

  useEffect(() => {
    const before = document.activeElement;
    (focusableIn(dialog.current)[0] ?? dialog.current)?.focus({ preventScroll: true });

    const press = (event: KeyboardEvent) => {
      if (event.isComposing) return;
      if (event.key === 'Escape') {
        event.preventDefault();
        event.stopPropagation();
        if (!latest.current.busy) latest.current.onCancel();
      }
      if (event.key !== 'Tab') return;
      const items = focusableIn(dialog.current);
      const target = items.length === 0 ? dialog.current : turnedBack(items, event.shiftKey);
      if (!target) return;
      event.preventDefault();
      target.focus();
    };
    document.addEventListener('keydown', press, true);
    return () => {
      document.removeEventListener('keydown', press, true);
      if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true });
    };
  }, [latest]);

  // Buttons that go dead would leave the focus nowhere.
  useEffect(() => {
    if (busy) dialog.current?.focus({ preventScroll: true });
  }, [busy]);
  return dialog;
}
