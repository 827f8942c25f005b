/*
 * Calls onPress for the platform's full screen shortcut, heard on the whole window. The callback
 * is read at each press, so a new one needs no new listener.
 */
import { useEffect } from 'react';
import { useLatest } from '../../app/motion/useLatest';

function isShortcut({ key, metaKey, ctrlKey, altKey, shiftKey, repeat, defaultPrevented }: KeyboardEvent): boolean {
  const isMac = globalThis.desktopBridge?.platform === 'darwin';
  const isHeld = isMac ? metaKey && !ctrlKey : ctrlKey && !metaKey;
  // Caps Lock gives a capital F, hence both cases. Repeats are left out, or a held key would
  // toggle again and again.
  return isHeld && /^f$/i.test(key) && !altKey && !shiftKey && !repeat && !defaultPrevented;
}

/** Command and F, elsewhere Control and F. */
export function useFullscreenShortcut(disabled: boolean, onPress: () => void): void {
  const latest = useLatest(onPress);
  useEffect(() => {
    if (disabled) return;
    const press = (event: KeyboardEvent) => {
      if (!isShortcut(event)) return;
      event.preventDefault();
      latest.current();
    };
    window.addEventListener('keydown', press);
    return () => window.removeEventListener('keydown', press);
  }, [disabled, latest]);
}
