/*
 * Shows the worlds to browse under a heading and a bar of categories, with a list header once a
 * group is chosen. `useDiscoverBrowse` holds the selection, the sort order and the pages, and the
 * components below only show them or set them. The marker above the bar belongs to `useStuck`, the
 * sentinel after the grid to the browsing hook.
 */
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../app/kit';
import { cn } from '../app/kit/cn';
import { ZhWrapText } from '../app/kit/ZhWrapText';
import { CategoryChips } from './homes/CategoryChips';
import { DiscoverGrid } from './homes/DiscoverGrid';
import { type DiscoverCount, DiscoverListHeader } from './homes/DiscoverListHeader';
import { ListStatus } from './homes/ListStatus';
import { type DiscoverBrowse, useDiscoverBrowse } from './homes/useDiscoverBrowse';
import { useStuck } from './homes/useStuck';
import './DiscoverPage.css';

function countOf({ group, pages, worlds }: DiscoverBrowse): DiscoverCount {
  // Until the first worlds are there, the day's feed knows how many there will be.
  const total = pages.total ?? (worlds.length === 0 ? group?.total : null);
  // A total of 0 counts as known and is shown. Without a total, 24 loaded worlds give "24+" while
  // another page follows, and 24 after the last one.
  return total ?? (pages.hasNextPage ? `${worlds.length}+` : worlds.length);
}

function Heading({ browse }: { readonly browse: DiscoverBrowse }) {
  const { t } = useTranslation();
  const { selection, pages, group } = browse;
  // This is either a finished text or false, and false leaves the label with its first word alone.
  const total = selection === 'all' && pages.total !== null && t('{{count}} 个世界', { count: pages.total });
  return (
    <header className="bq-discover-heading">
      <MonoLabel className="bq-muted">{[t('发现'), ...(total ? [total] : [])].join(' · ')}</MonoLabel>
      <h1 className="bq-title">
        <ZhWrapText title>{group?.name ?? t('让时间，成为风景。')}</ZhWrapText>
      </h1>
      <p>{group ? t('筛选结果 · {{count}} 款', { count: countOf(browse) }) : t('精选时钟与桌面小世界')}</p>
    </header>
  );
}

/** The home of cards: every world, the popular ones, the newest, or one series. */
export function DiscoverPage() {
  // Heading and list header count from this same object, so they can't show different numbers.
  const browse = useDiscoverBrowse();
  const { selection, setSelection, sort, setSort, feed, groups, series, group, pages, sentinel, worlds } = browse;
  const { marker, isStuck } = useStuck();
  return (
    <div className="bq-discover">
      <Heading browse={browse} />
      <i ref={marker} className="bq-discover-marker" />
      <div className={cn('bq-discover-bar', isStuck && 'is-stuck')}>
        <CategoryChips groups={series} selection={selection} onSelect={setSelection} />
      </div>
      {group && <DiscoverListHeader name={group.name} count={countOf(browse)} sort={sort} onSort={setSort} />}
      <DiscoverGrid worlds={worlds} today={feed.today} groups={groups} selection={selection} />
      <ListStatus pages={pages} isAlone={worlds.length === 0} />
      <i ref={sentinel} className="bq-discover-marker" />
    </div>
  );
}
