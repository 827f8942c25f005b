import { useCallback, useEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { getFlow } from '../../app/api/endpoints';
import type { FlowChapter, FlowPage } from '../../app/api/todayFeed';
import { whileMissing } from '../../app/http/retryMissing';
import { localLogger } from '../../app/log/localLogger';
import { mayGoOn } from '../lists/mayGoOn';

/** The flow is brought up to date from its top; what lies further down stays as it was. */
const REFRESHED_PAGES = 5;

/** "empty" also when there was nothing more to load. */
export type FlowLoadResult = 'added' | 'empty' | 'error';

interface Flow {
  /** The chapters of all pages, in the server's order. */
  readonly chapters: readonly FlowChapter[];
  /** "error" only while there is nothing to show. */
  readonly status: 'loading' | 'ready' | 'error';
  readonly hasMore: boolean;
  readonly loadedAt: number | null;
}

export interface FlowChapters extends Flow {
  /** Reads the next page. Whoever asks while that is on its way gets the same answer. */
  readonly loadMore: () => Promise<FlowLoadResult>;
  readonly retry: () => void;
  readonly refresh: () => void;
}

interface ReadFlow extends Flow {
  readonly pages: readonly (readonly FlowChapter[])[];
}

const NOTHING_YET: ReadFlow = { pages: [], chapters: [], status: 'loading', hasMore: true, loadedAt: null };

/** `last` is the answer to the last one of the pages. */
const isMoreAfter = (pages: ReadFlow['pages'], last: FlowPage): boolean =>
  last.hasNextPage && mayGoOn(pages.map((page) => page.map(({ group }) => group.id)));

function withPage(flow: ReadFlow, page: FlowPage, now: number): ReadFlow {
  const pages = [...flow.pages, page.chapters];
  return {
    pages,
    chapters: page.chapters.length > 0 ? [...flow.chapters, ...page.chapters] : flow.chapters,
    status: 'ready',
    hasMore: isMoreAfter(pages, page),
    loadedAt: now,
  };
}

function firstOfEachGroup(chapters: readonly FlowChapter[]): readonly FlowChapter[] {
  const seen = new Set<number>();
  return chapters.filter(({ group }) => !seen.has(group.id) && seen.add(group.id));
}

function withRefreshed(flow: ReadFlow, fresh: readonly FlowPage[], now: number): ReadFlow {
  const later = flow.pages.slice(fresh.length);
  const pages = [...fresh.map(({ chapters }) => chapters), ...later];
  const last = fresh.at(-1);
  const isOpenEnded = last && later.length === 0;
  const hasMore = isOpenEnded ? isMoreAfter(pages, last) : flow.hasMore;
  return { ...flow, pages, chapters: firstOfEachGroup(pages.flat()), hasMore, loadedAt: now };
}

/** The flow, as far as somebody has read it. */
export function useFlowChapters(): FlowChapters {
  const [flow, setFlow] = useState(NOTHING_YET);
  // What the next request goes by, also before React has drawn the last answer.
  const held = useRef(flow);
  const isMounted = useRef(false);
  const load = useRef<Promise<FlowLoadResult> | null>(null);
  const refreshing = useRef<Promise<void> | null>(null);

  const show = useCallback((next: ReadFlow) => {
    held.current = next;
    setFlow(next);
  }, []);

  const readNext = useCallback(async (): Promise<FlowLoadResult> => {
    await refreshing.current;
    const { pages, hasMore } = held.current;
    const failed = (error: unknown) => {
      localLogger.warn('content', 'flow failed', error);
      return null;
    };
    const answer = isMounted.current && hasMore ? getFlow(pages.length + 1).catch(failed) : undefined;
    const page = await answer;
    load.current = null;
    if (page === undefined || !isMounted.current) return 'empty';
    if (page === null) {
      if (held.current.status !== 'ready') show({ ...held.current, status: 'error' });
      return 'error';
    }
    const before = held.current.chapters;
    // Drawn before anybody hears of it: who turns the page counts in the list that they see.
    flushSync(() => show(withPage(held.current, page, Date.now())));
    return held.current.chapters === before ? 'empty' : 'added';
  }, [show]);

  const loadMore = useCallback(() => {
    load.current ??= readNext();
    return load.current;
  }, [readNext]);

  const retry = useCallback(() => {
    show({ ...held.current, status: 'loading' });
    void loadMore();
  }, [loadMore, show]);

  const refresh = useCallback(() => {
    const count = Math.min(held.current.pages.length, REFRESHED_PAGES);
    if (load.current || refreshing.current || count === 0) return;
    const pages = Array.from({ length: count }, (_, index) => getFlow(index + 1));
    refreshing.current = Promise.all(pages)
      .then((fresh) => {
        if (isMounted.current) show(withRefreshed(held.current, fresh, Date.now()));
      })
      // Chapters that can't be brought up to date stay as they are.
      .catch((error) => localLogger.warn('content', 'flow not brought up to date', error))
      .finally(() => {
        refreshing.current = null;
      });
  }, [show]);

  useEffect(() => {
    isMounted.current = true;
    void loadMore();
    return () => {
      isMounted.current = false;
    };
  }, [loadMore]);

  const { chapters, status, hasMore, loadedAt } = flow;
  useEffect(() => (status === 'error' ? whileMissing(() => void loadMore()) : undefined), [status, loadMore]);
  return { chapters, status, hasMore, loadedAt, loadMore, retry, refresh };
}
