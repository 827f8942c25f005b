import { useEffect, useState } from 'react';

/** Whether the user has turned to the clock while this was enabled, say from the shelf, and to nothing else since. */
export function useIsCalled(enabled: boolean): boolean {
  const [isCalled, setIsCalled] = useState(false);
  useEffect(() => {
    if (!enabled) return;
    const turn = ({ type }: FocusEvent) => setIsCalled(type === 'focus');
    window.addEventListener('focus', turn);
    window.addEventListener('blur', turn);
    return () => {
      window.removeEventListener('focus', turn);
      window.removeEventListener('blur', turn);
      setIsCalled(false);
    };
  }, [enabled]);
  return isCalled;
}
