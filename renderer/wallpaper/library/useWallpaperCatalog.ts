import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useRetries } from '../../app/http/useRetries';
import { localLogger } from '../../app/log/localLogger';
import { useLatest } from '../../app/motion/useLatest';
import {
  cachedCatalog,
  type DynamicBackgroundCatalog,
  fetchPcDynamicBackgrounds,
  withoutRepeats,
} from '../dynamicBackgroundCatalog';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';

const ITEMS_PER_PAGE = 24;
/** A long list is brought up to date from its top; what lies further down stays as it was. */
const REFRESHED_PAGES = 5;

export interface WallpaperCatalogState {
  readonly items: readonly DynamicBackgroundItem[];
  readonly isLoading: boolean;
  readonly isLoadingMore: boolean;
  readonly hasNextPage: boolean;
  /** Why there is no list at all. */
  readonly error: string | null;
  /** Why the list isn't whole. */
  readonly loadMoreError: string | null;
  readonly retryLoadMore: () => void;
  readonly retry: () => void;
  readonly refresh: () => void;
  /** 0 for a list that only the stored copy could give; null before any. */
  readonly loadedAt: number | null;
}

type Pages = readonly (readonly DynamicBackgroundItem[])[];

interface Catalog {
  /** The one to load next, or that failed. */
  readonly page: number;
  readonly attempt: number;
  readonly pages: Pages;
  readonly status: 'loading' | 'ready' | 'failed';
  readonly hasNextPage: boolean;
  readonly loadedAt: number | null;
}

const START: Catalog = { page: 1, attempt: 0, pages: [], status: 'loading', hasNextPage: false, loadedAt: null };

const readPage = (page: number): Promise<DynamicBackgroundCatalog> =>
  fetchPcDynamicBackgrounds({ page, limit: ITEMS_PER_PAGE });

/** A page that brings nothing new ends the list, whatever the server says: the next one is asked for unasked. */
function isMoreAfter({ hasNextPage, items }: DynamicBackgroundCatalog, before: Pages): boolean {
  const known = new Set(before.flat().map(({ animationId }) => animationId));
  return hasNextPage && items.some(({ animationId }) => !known.has(animationId));
}

function withPage(catalog: Catalog, read: DynamicBackgroundCatalog): Catalog {
  const before = catalog.pages.slice(0, catalog.page - 1);
  const hasNextPage = isMoreAfter(read, before);
  return {
    ...catalog,
    page: hasNextPage ? catalog.page + 1 : catalog.page,
    pages: [...before, read.items],
    status: hasNextPage ? 'loading' : 'ready',
    hasNextPage,
    loadedAt: Date.now(),
  };
}

/** Without the first page the stored copy stands in, if there is one. */
function withFailure(catalog: Catalog): Catalog {
  const stored = catalog.page === 1 && cachedCatalog();
  return stored
    ? { ...catalog, pages: [stored.items], status: 'ready', hasNextPage: false, loadedAt: 0 }
    : { ...catalog, status: 'failed' };
}

/** The first pages anew; when they were all, also what has come after them since. */
async function readAnew(pages: Pages, isWanted: () => boolean): Promise<Pages> {
  const kept = pages.slice(REFRESHED_PAGES);
  const fresh = await Promise.all(pages.slice(0, REFRESHED_PAGES).map((_, index) => readPage(index + 1)));
  const itemsOf = () => fresh.map(({ items }) => items);
  let last = fresh.at(-1);
  while (kept.length === 0 && last && isWanted() && isMoreAfter(last, itemsOf().slice(0, -1))) {
    last = await readPage(fresh.length + 1);
    fresh.push(last);
  }
  return [...itemsOf(), ...kept];
}

/** Every background there is, read page after page, and brought up to date without a word. */
export function useWallpaperCatalog(enabled: boolean): WallpaperCatalogState {
  const { t } = useTranslation();
  const [catalog, setCatalog] = useState(START);
  const latest = useLatest(catalog);
  /** One at a time. */
  const job = useRef<'page' | 'refresh' | null>(null);
  /** One for as long as the list is wanted. */
  const life = useRef<object | null>(null);
  const { page, attempt, pages, status, hasNextPage, loadedAt } = catalog;
  const hasFailed = status === 'failed';
  const returns = useRetries(hasFailed);

  useEffect(() => {
    if (!enabled) return;
    life.current = {};
    return () => {
      life.current = null;
    };
  }, [enabled]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every attempt reads again, and so does whatever returns
  useEffect(() => {
    if (!enabled) return;
    let isWanted = true;
    job.current = 'page';
    const settle = (change: (catalog: Catalog) => Catalog) => {
      if (!isWanted) return;
      job.current = null;
      setCatalog(change);
    };
    readPage(page).then(
      (read) => settle((catalog) => withPage(catalog, read)),
      (error) => {
        localLogger.warn('wallpaper', 'catalog failed', error);
        settle(withFailure);
      },
    );
    return () => {
      isWanted = false;
      job.current = null;
    };
  }, [enabled, page, attempt, returns]);

  const retry = useCallback(() => {
    if (!life.current || job.current === 'refresh' || latest.current.status !== 'failed') return;
    // The page may be on its way already: it was asked for without a word.
    const attempts = job.current === 'page' ? 0 : 1;
    job.current = 'page';
    setCatalog((catalog) => ({ ...catalog, attempt: catalog.attempt + attempts, status: 'loading' }));
  }, [latest]);

  const refresh = useCallback(async () => {
    const own = life.current;
    const { pages } = latest.current;
    if (!own || job.current || pages.length === 0) return;
    job.current = 'refresh';
    const isWanted = () => life.current === own;
    // A list that can't be brought up to date stays as it is.
    const fresh = await readAnew(pages, isWanted).catch(() => null);
    if (!isWanted()) return;
    job.current = null;
    if (!fresh) return;
    setCatalog((catalog) => ({
      ...catalog,
      pages: fresh,
      hasNextPage: pages.length > REFRESHED_PAGES && catalog.hasNextPage,
      loadedAt: Date.now(),
    }));
  }, [latest]);

  // The stored copy does until the server can be reached.
  const calls = useRetries(loadedAt === 0);
  useEffect(() => {
    if (calls > 0) refresh();
  }, [calls, refresh]);

  const items = useMemo(() => withoutRepeats(pages.flat()), [pages]);
  const isThere = pages.length > 0;
  return {
    items,
    isLoading: enabled && !isThere && !hasFailed,
    isLoadingMore: enabled && isThere && status === 'loading',
    hasNextPage,
    error: hasFailed && !isThere ? t('壁纸列表加载失败，请稍后重试') : null,
    loadMoreError: hasFailed && isThere ? t('更多壁纸加载失败') : null,
    retryLoadMore: retry,
    retry,
    refresh,
    loadedAt,
  };
}
