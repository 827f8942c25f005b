import { type RefObject, useLayoutEffect, useRef } from 'react';
import { isFocusFree } from '../../app/navigation/isFocusFree';

/** A control that is locked loses the keyboard's focus: it gets it back, or what stands in its place does. */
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
    (held.control.isConnected ? held.control : held.place?.querySelector<HTMLElement>('button'))?.focus();
  }, [isLocked, page]);
}
