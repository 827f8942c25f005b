import { useEffect, useRef } from 'react';
import { trackEvent } from '../app/analytics/usageEvents';

/** Records each page that the user comes to; without a page, coming back to the last one counts again. */
export function usePageView(page: string | null, categoryId?: number): void {
  const last = useRef<string | null>(null);
  useEffect(() => {
    const view = page && JSON.stringify([page, categoryId]);
    if (page && view !== last.current) {
      trackEvent('$pageview', { page, ...(categoryId !== undefined && { category_id: categoryId }) });
    }
    last.current = view;
  }, [page, categoryId]);
}
