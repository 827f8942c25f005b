import { useLayoutEffect, useState } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { PATHS } from '../../app/navigation/paths';
import { ToastManager } from '../../app/toast/ToastManager';
import type { FlowChapters } from './useFlowChapters';

function wantedChapter(state: unknown): number | null {
  const { chapterId } = (state ?? {}) as { readonly chapterId?: unknown };
  return typeof chapterId === 'number' ? chapterId : null;
}

/** Opens the chapter that another page has asked for. True while pages are read in search of it. */
export function useLocateChapter(
  { chapters, hasMore, loadMore }: Pick<FlowChapters, 'chapters' | 'hasMore' | 'loadMore'>,
  select: (index: number) => void,
): boolean {
  const { key, state } = useLocation();
  const navigate = useNavigate();
  const isActive = useRouteActive();
  const [handled, setHandled] = useState<string | null>(null);
  const wanted = handled === key ? null : wantedChapter(state);
  const found = wanted === null ? -1 : chapters.findIndex(({ group }) => group.id === wanted);

  // Before the page is painted: a chapter that is here already opens without another one in between.
  // biome-ignore lint/correctness/useExhaustiveDependencies: looks again in every new list
  useLayoutEffect(() => {
    if (wanted === null || !isActive) return;
    const open = (index: number) => {
      select(index);
      setHandled(key);
      // Whoever comes back finds the chapter that they left.
      void navigate(PATHS.flow, { replace: true, state: {} });
    };
    if (found >= 0 || !hasMore) return open(Math.max(0, found));
    let isWanted = true;
    void loadMore().then((result) => {
      if (!isWanted || result !== 'error') return;
      ToastManager.error('下一章没加载出来，再试一次');
      open(0);
    });
    return () => {
      isWanted = false;
    };
  }, [wanted, isActive, key, chapters, found, hasMore, loadMore, select, navigate]);

  return wanted !== null && isActive && found < 0;
}
