import { type RefCallback, useCallback, useState } from 'react';

/** Whether what follows the marker sticks to the top of its scroller: the marker has then gone out above. */
export function useStuck(): { readonly marker: RefCallback<HTMLElement>; readonly isStuck: boolean } {
  const [isStuck, setStuck] = useState(false);
  const marker = useCallback((element: HTMLElement | null) => {
    if (!element || typeof IntersectionObserver === 'undefined') return;
    const watch = new IntersectionObserver(
      (entries) => {
        const last = entries.at(-1);
        if (last) setStuck(!last.isIntersecting && last.boundingClientRect.top < (last.rootBounds?.top ?? 0));
      },
      { root: element.parentElement },
    );
    watch.observe(element);
    return () => watch.disconnect();
  }, []);
  return { marker, isStuck };
}
