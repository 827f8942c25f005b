import { type RefObject, useEffect, useState } from 'react';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';

/** A picture that far from the screen is fetched before somebody scrolls to it. */
const MARGIN = '240px';

const watched = new Map<Element, (isNear: boolean) => void>();
let watch: IntersectionObserver | null = null;

function report(entries: readonly IntersectionObserverEntry[]): void {
  for (const { target, isIntersecting } of entries) watched.get(target)?.(isIntersecting);
}

/** Whether the element is on screen or about to be. What it was stays true while its page waits behind another. */
export function useIsNear(element: RefObject<Element | null>): boolean {
  const isActive = useRouteActive();
  const [isNear, setIsNear] = useState(false);
  useEffect(() => {
    const target = element.current;
    if (!target || !isActive) return;
    watch ??= new IntersectionObserver(report, { scrollMargin: MARGIN });
    watched.set(target, setIsNear);
    watch.observe(target);
    return () => {
      watched.delete(target);
      watch?.unobserve(target);
      if (watched.size > 0) return;
      watch?.disconnect();
      watch = null;
    };
  }, [element, isActive]);
  return isNear;
}
