import { useEffect } from 'react';
import { useLatest } from '../../app/motion/useLatest';

/** What a menu that the keyboard asks for reports in place of a mouse button. */
const NO_BUTTON = -1;

/** Opens the clock's menu for the keyboard, wherever in the window that is: the toolbar has no menu of its own. */
export function useMenuKey(enabled: boolean, openMenu: () => void): void {
  const latest = useLatest(openMenu);
  useEffect(() => {
    if (!enabled) return;
    const open = (event: MouseEvent) => {
      if (event.button !== NO_BUTTON) return;
      event.preventDefault();
      event.stopPropagation();
      latest.current();
    };
    window.addEventListener('contextmenu', open, true);
    return () => window.removeEventListener('contextmenu', open, true);
  }, [enabled, latest]);
}
