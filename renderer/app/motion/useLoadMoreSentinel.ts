import { type RefCallback, useCallback } from 'react';
import { useRouteActive } from '../contexts/RouteActiveContext';
import { useLatest } from './useLatest';

/** Asks for the next page of a list shortly before its end is reached. */
export function useLoadMoreSentinel(loadMore: () => void, aheadPx = 240): RefCallback<HTMLElement> {
  const routeActive = useLatest(useRouteActive());
  return useCallback(
    (sentinel) => {
      if (!sentinel || typeof IntersectionObserver === 'undefined') return;
      const watch = new IntersectionObserver(
        (entries) => {
          if (routeActive.current && entries.some((entry) => entry.isIntersecting)) loadMore();
        },
        // Most lists scroll inside their page, where the margin of the viewport does not reach. And a frame around the page
        // would cut it, but for a root of its own.
        { root: document, rootMargin: `${aheadPx}px`, scrollMargin: `${aheadPx}px` },
      );
      watch.observe(sentinel);
      return () => watch.disconnect();
    },
    [loadMore, aheadPx, routeActive],
  );
}
