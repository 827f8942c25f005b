/*
 * Lays out a page of worlds: header, bar, grid, and with them the signs of what the list is doing.
 * The caller owns the list and the narrowing: list.items is what has been read, worlds what is
 * wanted of it, and several states are told apart by looking at both. A sentinel below the grid is
 * tied to list.loadMore, and the words for an empty list appear only once it is ready with no page
 * left.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldCardRecord } from '../../../shared/channels';
import { LoadingCrown, MonoLabel, StatusView } from '../../app/kit';
import { useLoadMoreSentinel } from '../../app/motion/useLoadMoreSentinel';
import { usePlaceWorld } from '../usePlaceWorld';
import { LoadFailure } from './LoadFailure';
import { useListStart } from './useListStart';
import type { WorldPages } from './useWorldPages';
import { WorldResultsGrid } from './WorldResultsGrid';
import './ListPage.css';

interface Props {
  readonly header: ReactNode;
  /** Stays at the top. */
  readonly bar: ReactNode;
  readonly list: WorldPages;
  /** Those of the list that are wanted. */
  readonly worlds: readonly WorldCardRecord[];
  /** By what they were chosen. */
  readonly filter?: string;
  readonly isKept: (world: WorldCardRecord) => boolean;
  readonly onOpen: (world: WorldCardRecord) => void;
  readonly empty: { readonly title: string; readonly message: string };
}

/** A page that lists worlds, and reads more of them while somebody scrolls. */
export function ListPage({ header, bar, list, worlds, filter = '', isKept, onOpen, empty }: Props) {
  const { t } = useTranslation();
  const placeWorld = usePlaceWorld();
  const sentinel = useLoadMoreSentinel(list.loadMore);
  // The key changes with the list's revision or with the filter, so either counts as another list
  // here. The start marker sits between the header and the bar.
  const { page, start } = useListStart(`${list.revision} ${filter}`);
  const { status, refreshing, hasNextPage } = list;
  // Judged by list.items and not by worlds: with 36 read and none wanted, the next page must not
  // look like a first load.
  const isUnread = list.items.length === 0;
  const isLoading = status === 'loading';
  // Only a further page counts: a first read has the grid's loading layer, and a refresh is told
  // by the grid's aria-busy.
  const isGrowing = isLoading && !refreshing && !isUnread;
  // Those that are wanted may all stand further down.
  const isSearching = worlds.length === 0 && status === 'ready' && hasNextPage;
  // False unless the status is an error. While set, it also keeps the count label from inviting a
  // further scroll.
  const failure = status === 'error' && <LoadFailure onRetry={list.retry} />;
  return (
    <div ref={page} className="bq-list-page">
      <div className="bq-list-page-content">
        {header}
        <div ref={start} />
        {bar}
        <div className="bq-list-body">
          {/* Below the worlds of the last query nobody would see that the new one has failed. */}
          {list.stale && failure}
          <WorldResultsGrid
            worlds={worlds}
            isKept={isKept}
            onOpen={onOpen}
            onPlace={placeWorld}
            loading={isLoading && isUnread}
            stale={list.stale}
            refreshing={refreshing}
            revision={list.revision}
          />
          {worlds.length === 0 && status === 'ready' && !hasNextPage && <StatusView kind="empty" {...empty} />}
          {(isGrowing || isSearching) && <LoadingCrown cards={0} />}
          {!list.stale && failure}
          <div ref={sentinel} className="bq-list-end" />
          {worlds.length > 0 && (
            <MonoLabel className="bq-list-count bq-muted">
              {t(hasNextPage && !failure ? '已显示 {{count}} · 往下滚加载' : '已显示 {{count}}', {
                count: worlds.length,
              })}
            </MonoLabel>
          )}
        </div>
      </div>
    </div>
  );
}
