import { type RefObject, useLayoutEffect, useRef } from 'react';
import { isFocusFree } from './isFocusFree';

/** A control that is locked loses the keyboard's focus: it gets it back, or what stands in its place does, or its title. */
export function useKeptFocus(page: Readonly<RefObject<HTMLElement | null>>, isLocked: boolean): void {
  const lost = useRef<{ readonly control: HTMLElement; readonly place: HTMLElement | null }>(null);
  useLayoutEffect(() => {
    const { activeElement: control } = document;
    if (isLocked) {
      if (control instanceof HTMLElement && page.current?.contains(control)) {
        lost.current = { control, place: control.parentElement };
      }
      return;
    }
    const held = lost.current;
    lost.current = null;
    if (!held || !isFocusFree()) return;
    const { control: old, place } = held;
    const next = old.isConnected ? old : (place?.querySelector('button') ?? place?.querySelector('h1'));
    next?.focus({ preventScroll: true });
  }, [isLocked, page]);
}
