import { useEffect, useState } from 'react';

/** A window that isn't shown yet may get no frames. */
const LONGEST_WAIT_MS = 400;

/** False for the first drawing: the frame of the window shows before the work of its page begins. */
export function useIsDrawn(): boolean {
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => {
    const draw = () => setDrawn(true);
    const timers = [setTimeout(draw, LONGEST_WAIT_MS)];
    const frame = requestAnimationFrame(() => timers.push(setTimeout(draw)));
    return () => {
      cancelAnimationFrame(frame);
      timers.forEach(clearTimeout);
    };
  }, []);
  return isDrawn;
}
