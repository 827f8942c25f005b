import { useLayoutEffect, useState } from 'react';

const LEAST = 198;
const MOST = 360;
/** What the list keeps free above and below itself. */
const GAP = 24;
const BOTTOM = 70;

/** How high the list of chapters may be under a header of any length; null before there is one. */
export function useChapterListHeight(header: HTMLElement | null): number | null {
  const [height, setHeight] = useState<number | null>(null);
  useLayoutEffect(() => {
    const panel = header?.offsetParent;
    if (!header || !panel) return;
    const measure = () => {
      const room = panel.clientHeight - BOTTOM - (header.offsetTop + header.offsetHeight) - GAP;
      setHeight(Math.round(Math.max(LEAST, Math.min(room, MOST))));
    };
    measure();
    const sizes = new ResizeObserver(measure);
    sizes.observe(header);
    sizes.observe(panel);
    return () => sizes.disconnect();
  }, [header]);
  return header && height;
}
