import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { getWorlds, type WorldListPage, type WorldListQuery } from '../../app/api/endpoints';
import { worldPosterOf } from '../../app/api/worldCard';
import { errorMessageOf } from '../../app/http/clientErrors';
import { useRetries } from '../../app/http/useRetries';
import { localLogger } from '../../app/log/localLogger';
import { resolvePoster } from '../../app/media/posterCache';
import { useLatest } from '../../app/motion/useLatest';
import { mayGoOn } from './mayGoOn';

/** Where a query has no limit of its own. */
const WORLDS_PER_PAGE = 36;
/** A long list is brought up to date from its top; what lies further down stays as it was. */
const REFRESHED_PAGES = 5;

type PagedQuery = Omit<WorldListQuery, 'page'>;

interface ListAnswer {
  /** The worlds of all pages read so far, in the server's order. */
  readonly items: readonly WorldCardRecord[];
  /** "idle" only without a query. */
  readonly status: 'idle' | 'loading' | 'ready' | 'error';
  readonly hasNextPage: boolean;
  readonly error: string | null;
  /** The server's count of matching worlds. */
  readonly total: number | null;
  /** The query that `items` answer. */
  readonly resultKey: string | null;
  /** Another one with each new list, which then comes in afresh. */
  readonly revision: number;
  readonly loadedAt: number | null;
}

export interface WorldPages extends ListAnswer {
  /** These are still the worlds of the query before. */
  readonly stale: boolean;
  readonly refreshing: boolean;
  /** Another function after each answer, so that an end of the list that is still in view asks again. */
  readonly loadMore: () => void;
  readonly retry: () => void;
  readonly refresh: () => void;
}

interface ListState {
  readonly key: string | null;
  readonly page: number;
  readonly attempt: number;
  readonly pages: readonly (readonly WorldCardRecord[])[];
  readonly answer: ListAnswer;
}

const NOTHING: ListAnswer = {
  items: [],
  status: 'idle',
  hasNextPage: false,
  error: null,
  total: null,
  resultKey: null,
  revision: 0,
  loadedAt: null,
};

const readPage = (query: PagedQuery, page: number): Promise<WorldListPage> =>
  getWorlds({ limit: WORLDS_PER_PAGE, ...query, page });

/** The list as it is when its query changes: the old worlds stay until the new ones are there. */
function begin(key: string | null, { items, resultKey, revision }: ListAnswer): ListState {
  const kept: ListAnswer = { ...NOTHING, items, resultKey, revision, status: 'loading' };
  return { key, page: 1, attempt: 0, pages: [], answer: key === null ? NOTHING : kept };
}

/** A world keeps its first place and takes its latest record. */
function mergeById(items: readonly WorldCardRecord[], page: readonly WorldCardRecord[]): readonly WorldCardRecord[] {
  return [...new Map([...items, ...page].map((world) => [world.id, world])).values()];
}

/** The first record of each world holds. */
function firstById(worlds: readonly WorldCardRecord[]): readonly WorldCardRecord[] {
  const byId = new Map<number, WorldCardRecord>();
  for (const world of worlds) if (!byId.has(world.id)) byId.set(world.id, world);
  return [...byId.values()];
}

/** `last` is the answer to the last one of the pages. */
const isMoreAfter = (pages: ListState['pages'], last: WorldListPage): boolean =>
  last.hasNextPage && mayGoOn(pages.map((page) => page.map(({ id }) => id)));

function withPage(state: ListState, read: WorldListPage, now: number): ListState {
  const { key, page, answer } = state;
  const isFirst = page === 1;
  const pages = [...state.pages.slice(0, page - 1), read.data];
  return {
    ...state,
    pages,
    answer: {
      items: mergeById(isFirst ? [] : answer.items, read.data),
      status: 'ready',
      hasNextPage: isMoreAfter(pages, read),
      error: null,
      total: read.total,
      resultKey: key,
      revision: answer.revision + (isFirst ? 1 : 0),
      loadedAt: now,
    },
  };
}

function withRefreshed(state: ListState, fresh: readonly WorldListPage[], now: number): ListState {
  const later = state.pages.slice(fresh.length);
  const pages = [...fresh.map(({ data }) => data), ...later];
  const last = fresh.at(-1);
  const isOpenEnded = last && later.length === 0;
  const answer = {
    ...state.answer,
    items: firstById(pages.flat()),
    total: fresh[0]?.total ?? null,
    hasNextPage: isOpenEnded ? isMoreAfter(pages, last) : state.answer.hasNextPage,
    loadedAt: now,
  };
  return { ...state, pages, answer };
}

/** A server query read page by page, as far as somebody has scrolled. Equal queries are the same list. */
export function useWorldPages(query?: PagedQuery | null): WorldPages {
  const key = query ? JSON.stringify(query) : null;
  const [state, setState] = useState(() => begin(key, NOTHING));
  // While it draws: nothing is shown or asked for the query before.
  if (state.key !== key) setState(begin(key, state.answer));

  const latest = useLatest({ query, state });
  const isBusy = useRef(false);
  const { page, attempt, answer } = state;
  const returns = useRetries(answer.status === 'error');

  // Asked for before the page is painted, which takes longer than the server.
  // biome-ignore lint/correctness/useExhaustiveDependencies: every attempt reads again, and so does whatever returns
  useLayoutEffect(() => {
    const { query } = latest.current;
    if (key === null || !query) return;
    let isWanted = true;
    isBusy.current = true;
    const settle = (change: (state: ListState) => ListState) => {
      if (!isWanted) return;
      isBusy.current = false;
      setState(change);
    };
    readPage(query, page).then(
      (read) => {
        // On their way while the tiles are drawn.
        if (isWanted) for (const world of read.data) void resolvePoster(worldPosterOf(world));
        settle((state) => withPage(state, read, Date.now()));
      },
      (failure) => {
        localLogger.warn('content', 'world list failed', failure);
        settle((state) => ({
          ...state,
          answer: { ...state.answer, status: 'error', error: errorMessageOf(failure) ?? 'error' },
        }));
      },
    );
    return () => {
      isWanted = false;
      isBusy.current = false;
    };
  }, [key, page, attempt, returns, latest]);

  // One list, from its first page to the next query.
  const life = useRef({});
  // biome-ignore lint/correctness/useExhaustiveDependencies: another query is another list
  useLayoutEffect(
    () => () => {
      life.current = {};
    },
    [key],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: another function after each answer
  const loadMore = useCallback(() => {
    const { status, hasNextPage } = latest.current.state.answer;
    if (status !== 'ready' || !hasNextPage || isBusy.current) return;
    isBusy.current = true;
    setState((state) => ({
      ...state,
      page: state.page + 1,
      answer: { ...state.answer, status: 'loading', error: null },
    }));
  }, [latest, answer]);

  const retry = useCallback(() => {
    if (latest.current.state.answer.status !== 'error') return;
    setState((state) => ({
      ...state,
      attempt: state.attempt + 1,
      answer: { ...state.answer, status: 'loading', error: null },
    }));
  }, [latest]);

  const refresh = useCallback(async () => {
    const { query, state } = latest.current;
    if (!query || state.answer.status !== 'ready' || isBusy.current || state.pages.length === 0) return;
    const list = life.current;
    isBusy.current = true;
    const pages = state.pages.slice(0, REFRESHED_PAGES).map((_, index) => readPage(query, index + 1));
    const fresh = await Promise.all(pages).catch((error) => {
      localLogger.warn('content', 'world list not brought up to date', error);
      return null;
    });
    if (life.current !== list) return;
    isBusy.current = false;
    // A list that can't be brought up to date stays as it is. Its end may have come into view meanwhile.
    setState((state) => (fresh ? withRefreshed(state, fresh, Date.now()) : { ...state, answer: { ...state.answer } }));
  }, [latest]);

  const stale = key !== null && answer.resultKey !== null && answer.resultKey !== key;
  return { ...answer, stale, refreshing: stale && answer.status === 'loading', loadMore, retry, refresh };
}
