import { type RefObject, useEffect, useRef } from 'react';
import { justRect } from '../../../shared/rectangles';

/**
 * Until there is a clock, the window takes clicks on what its page draws, the children of the returned element; those
 * beside them are for whatever lies below.
 */
export function useDrawnRects(enabled = true): RefObject<HTMLDivElement | null> {
  const area = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!enabled) return;
    const ipc = globalThis.desktopBridge?.ipc;
    const measure = () => {
      const rects = [...(area.current?.children ?? [])].map((drawn) => justRect(drawn.getBoundingClientRect()));
      ipc?.sendMessage('emoji-pack-update-interactive-rects', rects);
    };
    measure();
    window.addEventListener('resize', measure);
    // A picture that comes moves the rest.
    document.addEventListener('load', measure, true);
    return () => {
      window.removeEventListener('resize', measure);
      document.removeEventListener('load', measure, true);
      ipc?.sendMessage('emoji-pack-update-interactive-rects', null);
    };
  }, [enabled]);
  return area;
}
