import { type RefCallback, useCallback, useState } from 'react';
import { useRouteActive } from '../contexts/RouteActiveContext';
import { sharedWatch } from './sharedWatch';

/** Far enough for a picture to be there before it is seen. */
const MARGIN = '40%';

const watchNearness = sharedWatch(
  // A frame around the page would cut the margin, but for a root of its own.
  { root: document, rootMargin: `${MARGIN} 0px`, scrollMargin: `${MARGIN} 0px` },
  ({ isIntersecting }) => isIntersecting,
);

export interface Nearness {
  readonly place: RefCallback<Element>;
  readonly isNear: boolean;
}

/** Whether the element is on screen or soon will be. While its page waits behind another one, that doesn't change. */
export function useNearView(): Nearness {
  const routeActive = useRouteActive();
  const [isNear, setNear] = useState(typeof IntersectionObserver === 'undefined');
  const place = useCallback(
    (element: Element | null) => (element && routeActive ? watchNearness(element, setNear) : undefined),
    [routeActive],
  );
  return { place, isNear };
}
