import { type RefObject, useEffect, useRef } from 'react';
import { useDeafMoment } from './useDeafMoment';

/** Keeps every key from what lies behind, and the focus on what there is to press: it moves there with each `step`. */
export function useBlockingFocus(step: string): RefObject<HTMLDivElement | null> {
  const dialog = useRef<HTMLDivElement>(null);
  useDeafMoment(dialog, step);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another step, another button
  useEffect(() => focusButton(dialog.current), [step]);

  useEffect(() => {
    const press = (event: KeyboardEvent) => {
      event.stopImmediatePropagation();
      if (event.key !== 'Escape' && event.key !== 'Tab') return;
      event.preventDefault();
      if (event.key === 'Tab') focusButton(dialog.current);
    };
    window.addEventListener('keydown', press, true);
    return () => window.removeEventListener('keydown', press, true);
  }, []);
  return dialog;
}

function focusButton(dialog: HTMLElement | null): void {
  const button = dialog?.querySelector<HTMLElement>('button:not(:disabled)');
  (button ?? dialog)?.focus({ preventScroll: true });
}
