/*
 * Shows the worlds of one clock type as a single list, with the texts for its header and its empty
 * state handed in as keys. The chosen sort lives here: SortButton changes it, useWorldPages takes
 * it as part of its query, and the resulting list goes both to the header, for its counts and
 * first worlds, and to ListPage. Nothing is narrowed on this side, so the worlds shown are all
 * those read.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldCardRecord } from '../../../shared/channels';
import type { TextKey } from '../../app/languages/resources';
import { useActivationRefresh } from '../../app/navigation/useActivationRefresh';
import { useWorldShelf } from '../useWorldShelf';
import { CategoryHeader } from './CategoryHeader';
import type { ListSort } from './filterWorlds';
import { ListPage } from './ListPage';
import { keptCount, loadedCount } from './loadedCount';
import { SortButton } from './SortButton';
import { useWorldPages } from './useWorldPages';

interface Props {
  readonly clockType: 'decor' | 'calendar';
  readonly title: TextKey;
  readonly subtitle: TextKey;
  readonly emptyTitle: TextKey;
  readonly emptyMessage: TextKey;
  readonly onOpen: (world: WorldCardRecord) => void;
}

/** All worlds that do one thing on the desktop. */
export function ClockTypePage({ clockType, title, subtitle, emptyTitle, emptyMessage, onOpen }: Props) {
  const { t } = useTranslation();
  // Signed out, the header gets null in place of a kept count and draws no chip for it.
  const { isKept, signedIn } = useWorldShelf();
  const [sort, setSort] = useState<ListSort>('recommended');
  const list = useWorldPages({ clockType, sort });
  const { items, status, retry, refresh, loadedAt } = list;
  useActivationRefresh({ failed: status === 'error', retry, refresh, loadedAt });
  // A string, such as "36+" while the list has a next page; it serves as the big number and inside
  // the chip's text alike.
  const count = loadedCount(list);
  return (
    <ListPage
      header={
        <CategoryHeader
          tone="ink"
          title={t(title)}
          subtitle={t(subtitle)}
          crumb={t(title)}
          bigNumber={count}
          countLabel={t('已加载 {{count}} 个世界', { count })}
          keptCount={signedIn ? keptCount(list, isKept) : null}
          hero={items.slice(0, 3)}
          plateKey={clockType}
          isWaiting={items.length === 0 && status !== 'ready'}
        />
      }
      bar={
        <div className="bq-list-bar">
          <div className="bq-list-bar-row">
            <div className="bq-list-bar-end">
              <SortButton sort={sort} onSort={setSort} />
            </div>
          </div>
        </div>
      }
      list={list}
      worlds={items}
      isKept={isKept}
      onOpen={onOpen}
      empty={{ title: t(emptyTitle), message: t(emptyMessage) }}
    />
  );
}
