/*
 * Follows an element with an IntersectionObserver; without an element or that API the answer stays
 * false.
 */
import { type RefObject, useEffect, useState } from 'react';

/** Whether at least half of the element is on screen. */
export function useInView(element: RefObject<Element | null>): boolean {
  const [inView, setInView] = useState(false);
  useEffect(() => {
    if (!element.current || typeof IntersectionObserver === 'undefined') return;
    // A batch can hold several crossings, oldest first, so the last one counts.
    const watch = new IntersectionObserver((entries) => setInView(entries.at(-1)?.isIntersecting ?? false), {
      threshold: 0.5,
    });
    watch.observe(element.current);
    return () => watch.disconnect();
  }, [element]);
  return inView;
}
