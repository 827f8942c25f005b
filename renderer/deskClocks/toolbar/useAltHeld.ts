import { useEffect, useState } from 'react';

/** Moves tell of the key, too: a window that lets clicks through may not have the keyboard. */
export function useAltHeld(enabled: boolean): boolean {
  const [altHeld, setAltHeld] = useState(false);
  useEffect(() => {
    if (!enabled) return;
    const move = ({ altKey }: MouseEvent) => setAltHeld(altKey);
    const press = ({ key, type }: KeyboardEvent) => {
      if (key === 'Alt') setAltHeld(type === 'keydown');
    };
    window.addEventListener('mousemove', move);
    window.addEventListener('keydown', press);
    window.addEventListener('keyup', press);
    return () => {
      window.removeEventListener('mousemove', move);
      window.removeEventListener('keydown', press);
      window.removeEventListener('keyup', press);
      setAltHeld(false);
    };
  }, [enabled]);
  return altHeld;
}
