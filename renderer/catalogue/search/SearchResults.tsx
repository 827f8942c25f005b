import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { Button, MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import type { WorldPages } from '../lists/useWorldPages';
import { findGroup } from '../todayFeed';
import { useTodayFeed } from '../useTodayFeed';
import { MatchedText } from './MatchedText';
import { QuickAction } from './QuickAction';
import { ResultRow } from './ResultRow';
import { SearchStatus } from './SearchStatus';
import { isFirstAwaited, type SearchRow } from './searchRows';
import { useSearchHighlight } from './useSearchHighlight';
import { WorldResult } from './WorldResult';
import './SearchResults.css';

interface Props extends Pick<WorldPages, 'status' | 'stale' | 'revision' | 'hasNextPage'> {
  readonly rows: readonly SearchRow[];
  readonly selected: number;
  readonly query: string;
  readonly isKept: (world: WorldItem) => boolean;
  readonly onHover: (index: number) => void;
  readonly onRun: (row: SearchRow, place?: boolean) => void;
  readonly onMore: () => void;
  readonly onRetry: () => void;
}

/** The rows of one kind, each with its place among all of them. */
function ofKind<Kind extends SearchRow['kind']>(rows: readonly SearchRow[], kind: Kind) {
  type Row = Extract<SearchRow, { readonly kind: Kind }>;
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
  const shown = isFirstSelected ? -1 : selected;
  const { list, rect } = useSearchHighlight<HTMLDivElement>(shown, rows);
  const worlds = ofKind(rows, 'world');
  const categories = ofKind(rows, 'category');
  const isCounted = query === '' || status === 'ready' || worlds.length > 0;

  const placeOf = (index: number) => ({ index, selected: index === shown, onHover });

  return (
    <div ref={list} className="bq-search-results">
      <div className="bq-search-content">
        {rect && (
          <div
            className="bq-search-highlight"
            style={{ translate: `${rect.x}px ${rect.y}px`, width: rect.width, height: rect.height }}
          />
        )}
        {(query !== '' || worlds.length > 0) && (
          <MonoLabel className={cn('bq-search-heading', !isCounted && 'is-awaited')}>
            {query === '' ? t('全球精选 · 先看看这些') : t('小世界 · {{count}}', { count: worlds.length })}
          </MonoLabel>
        )}
        <div className="bq-search-worlds" data-stale={stale}>
          {worlds.map(({ row, index }) => (
            <ResultRow key={`${revision}:${row.world.id}`} kind="world" {...placeOf(index)}>
              <WorldResult
                world={row.world}
                index={index}
                query={query}
                seriesName={row.world.primarySeriesId ? findGroup(today, row.world.primarySeriesId)?.name : undefined}
                selected={index === selected}
                kept={isKept(row.world)}
                disabled={stale}
                onOpen={() => onRun(row)}
                onPlace={() => onRun(row, true)}
              />
            </ResultRow>
          ))}
        </div>
        <SearchStatus
          status={status}
          query={query}
          isEmpty={worlds.length === 0}
          isAwaited={isAwaited}
          isFirstSelected={isFirstSelected}
          onRetry={onRetry}
        />
        {categories.length > 0 && (
          <MonoLabel className="bq-search-heading">{t('类别 · {{count}}', { count: categories.length })}</MonoLabel>
        )}
        {categories.map(({ row, index }) => (
          <ResultRow key={row.group.id} kind="category" {...placeOf(index)}>
            <button type="button" tabIndex={-1} className="bq-search-run" onClick={() => onRun(row)}>
              <span className="bq-search-initial bq-title" aria-hidden="true">
                {Array.from(row.group.name)[0]}
              </span>
              <span className="bq-search-name">
                <span>
                  <MatchedText text={row.group.name} query={query} />
                </span>
              </span>
              <span className="bq-search-hint">{t('进入 →')}</span>
            </button>
          </ResultRow>
        ))}
        <MonoLabel className="bq-search-heading">{t('快捷动作')}</MonoLabel>
        <div className="bq-search-actions">
          {ofKind(rows, 'action').map(({ row, index }) => (
            <ResultRow key={row.action} kind="action" {...placeOf(index)}>
              <QuickAction action={row.action} onRun={() => onRun(row)} />
            </ResultRow>
          ))}
        </div>
        {hasNextPage && status === 'ready' && (
          <Button size="md" variant="outline" className="bq-search-more" onClick={onMore}>
            {t('加载更多 · 已显示 {{count}}', { count: worlds.length })}
          </Button>
        )}
      </div>
    </div>
  );
}
