/*
 * Lays out one flat list of search rows as worlds, categories and actions, with the search's
 * status between the first two. The rows keep their numbering across the groups, and selection,
 * hovering and highlight all use those indexes. Nothing is selected or loaded here: pointer moves,
 * clicks, retries and requests for more go out through the callbacks, and the new state comes back
 * as props.
 */
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { Button } from '../../app/kit';
import type { WorldPages } from '../lists/useWorldPages';
import { findGroup } from '../todayFeed';
import { useTodayFeed } from '../useTodayFeed';
import { MatchedText } from './MatchedText';
import { ACTION_TEXTS, QuickAction } from './QuickAction';
import { ResultGroup } from './ResultGroup';
import { ResultRow } from './ResultRow';
import { SearchStatus } from './SearchStatus';
import { isFirstAwaited, SEARCH_LIST_ID, type SearchRow } from './searchRows';
import { useSearchHighlight } from './useSearchHighlight';
import { WorldResult } from './WorldResult';
import './SearchResults.css';

interface Props extends Pick<WorldPages, 'status' | 'stale' | 'revision' | 'hasNextPage'> {
  readonly rows: readonly SearchRow[];
  readonly selected: number;
  readonly query: string;
  readonly isKept: (world: WorldItem) => boolean;
  readonly onHover: (index: number) => void;
  /**
   * `place` is passed only by a world's own placing control; a click on the row leaves it out.
   */
  readonly onRun: (row: SearchRow, place?: boolean) => void;
  readonly onMore: () => void;
  readonly onRetry: () => void;
}

/**
 * The listbox owns the groups through these ids. All three groups are rendered even when empty, so
 * each id has its element.
 */
const GROUP_IDS: Readonly<Record<SearchRow['kind'], string>> = {
  world: 'bq-search-worlds',
  category: 'bq-search-categories',
  action: 'bq-search-actions',
};

/** The rows of one kind, each with its place among all of them. */
function ofKind<Kind extends SearchRow['kind']>(rows: readonly SearchRow[], kind: Kind) {
  type Row = Extract<SearchRow, { readonly kind: Kind }>;
  // The index is taken before other kinds are dropped: in world, world, category the category
  // keeps 2, though it comes first in its group. The cast is needed because the comparison doesn't
  // narrow a generic kind.
  return rows.flatMap((row, index) => (row.kind === kind ? [{ row: row as Row, index }] : []));
}

export function SearchResults(props: Props) {
  const { rows, selected, query, status, stale, revision, hasNextPage } = props;
  const { isKept, onHover, onRun, onMore, onRetry } = props;
  const { t } = useTranslation();
  const { today } = useTodayFeed();
  const isAwaited = isFirstAwaited(props, rows);
  // Until the first answer the selection rests where the first world will stand.
  const isFirstSelected = isAwaited && selected === 0;
  // No row has index -1, so no row is marked and the status is told to show the selection instead.
  const shown = isFirstSelected ? -1 : selected;
  const { list, rect } = useSearchHighlight<HTMLDivElement>(shown, rows);
  const worlds = ofKind(rows, 'world');
  const categories = ofKind(rows, 'category');
  // Says whether the heading can stand as it is. The heading for an empty query holds no number;
  // otherwise a count of 0 is held back until the search is ready, while worlds already listed can
  // be counted at once.
  const isCounted = query === '' || status === 'ready' || worlds.length > 0;

  // Gives every kind of row the same link to the shared numbering, so a row can't report a place
  // within its own group by mistake.
  const placeOf = (row: SearchRow, index: number) => ({
    kind: row.kind,
    index,
    selected: index === shown,
    onHover,
    onRun: () => onRun(row),
  });
  // An empty query without worlds leaves this undefined, and the group then has neither heading
  // nor label.
  const worldsHeading =
    query !== ''
      ? t('小世界 · {{count}}', { count: worlds.length })
      : worlds.length > 0
        ? t('全球精选 · 先看看这些')
        : undefined;

  // The button for more appears only in the ready state, so it is gone while a search is under
  // way. A category's initial is taken through `Array.from`, which splits by code point and so
  // doesn't cut an emoji in half.
  return (
    <div ref={list} className="bq-search-results">
      <div className="bq-search-content">
        {rect && (
          <div
            className="bq-search-highlight"
            style={{ translate: `${rect.x}px ${rect.y}px`, width: rect.width, height: rect.height }}
          />
        )}
        {/* Its groups stand apart, since what the search has to say lies between them. */}
        <div role="listbox" id={SEARCH_LIST_ID} aria-label={t('搜索')} aria-owns={Object.values(GROUP_IDS).join(' ')} />
        <ResultGroup id={GROUP_IDS.world} heading={worldsHeading} isAwaited={!isCounted}>
          <div className="bq-search-worlds" data-stale={stale}>
            {worlds.map(({ row, index }) => {
              const { world } = row;
              // Asked once for each world, since the spoken label and the card must say the same.
              const kept = isKept(world);
              // The revision in the key mounts the rows anew when it changes, even for a world
              // that stays in the list. The row goes by `shown` and the card inside by `selected`;
              // the two differ only while the first answer is awaited with the selection at 0.
              return (
                <ResultRow
                  key={`${revision}:${world.id}`}
                  {...placeOf(row, index)}
                  label={kept ? `${world.title} · ${t('在架子上')}` : world.title}
                  disabled={stale}
                >
                  <WorldResult
                    world={world}
                    index={index}
                    query={query}
                    seriesName={world.primarySeriesId ? findGroup(today, world.primarySeriesId)?.name : undefined}
                    selected={index === selected}
                    kept={kept}
                    disabled={stale}
                    onPlace={() => onRun(row, true)}
                  />
                </ResultRow>
              );
            })}
          </div>
        </ResultGroup>
        <SearchStatus
          status={status}
          query={query}
          isEmpty={worlds.length === 0}
          isAwaited={isAwaited}
          isFirstSelected={isFirstSelected}
          onRetry={onRetry}
        />
        <ResultGroup
          id={GROUP_IDS.category}
          heading={categories.length > 0 ? t('类别 · {{count}}', { count: categories.length }) : undefined}
        >
          {categories.map(({ row, index }) => (
            <ResultRow key={row.group.id} {...placeOf(row, index)} label={row.group.name}>
              <div className="bq-search-run">
                <span className="bq-search-initial bq-title" aria-hidden="true">
                  {Array.from(row.group.name)[0]}
                </span>
                <span className="bq-search-name">
                  <span>
                    <MatchedText text={row.group.name} query={query} />
                  </span>
                </span>
                <span className="bq-search-hint">{t('进入 →')}</span>
              </div>
            </ResultRow>
          ))}
        </ResultGroup>
        <ResultGroup id={GROUP_IDS.action} heading={t('快捷动作')}>
          <div className="bq-search-actions">
            {ofKind(rows, 'action').map(({ row, index }) => (
              <ResultRow key={row.action} {...placeOf(row, index)} label={t(ACTION_TEXTS[row.action])}>
                <QuickAction action={row.action} />
              </ResultRow>
            ))}
          </div>
        </ResultGroup>
        {hasNextPage && status === 'ready' && (
          <Button size="md" variant="outline" className="bq-search-more" onClick={onMore}>
            {t('加载更多 · 已显示 {{count}}', { count: worlds.length })}
          </Button>
        )}
      </div>
    </div>
  );
}
