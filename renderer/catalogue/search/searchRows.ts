import type { WorldItem } from '../../app/api/worldCard';
import type { SeriesEntry } from '../lists/useSeries';
import type { WorldPages } from '../lists/useWorldPages';
import { allCategories, categoryGroups, type TodayFeed } from '../todayFeed';
import { splitMatch } from './splitMatch';

export type SearchAction = 'place' | 'wallpaper' | 'reminder';

export interface SearchWorldRow {
  readonly kind: 'world';
  readonly world: WorldItem;
}

export interface SearchCategoryRow {
  readonly kind: 'category';
  readonly group: SeriesEntry;
}

export interface SearchActionRow {
  readonly kind: 'action';
  readonly action: SearchAction;
}

/** What can be selected and run. */
export type SearchRow = SearchWorldRow | SearchCategoryRow | SearchActionRow;

const PICKS = 4;
const MATCHING_CATEGORIES = 2;

const ACTION_ROWS: readonly SearchActionRow[] = [
  { kind: 'action', action: 'place' },
  { kind: 'action', action: 'wallpaper' },
  { kind: 'action', action: 'reminder' },
];

export const firstActionIndex = (rows: readonly SearchRow[]): number => rows.length - ACTION_ROWS.length;

/** For the query field, which keeps the focus while a row is selected. */
export const SEARCH_LIST_ID = 'bq-search-list';
export const searchRowId = (index: number): string => `bq-search-row-${index}`;

/** A search has begun and there is no world to show yet, not even an earlier one. */
export const isFirstAwaited = ({ status }: Pick<WorldPages, 'status'>, rows: readonly SearchRow[]): boolean =>
  status === 'loading' && rows[0]?.kind !== 'world';

interface SearchContent {
  readonly query: string;
  readonly found: readonly WorldItem[];
  readonly today: TodayFeed | null;
  readonly series: readonly SeriesEntry[];
}

function categoriesOf({ query, today, series }: SearchContent): readonly SeriesEntry[] {
  const all = allCategories(categoryGroups(today), series);
  if (query === '') return all;
  return all.filter(({ name }) => splitMatch(name, query)[1] !== '').slice(0, MATCHING_CATEGORIES);
}

/** Worlds, categories, and the three actions, which are always the last. */
export function searchRows(content: SearchContent): readonly SearchRow[] {
  const { query, found, today } = content;
  const worlds = query === '' ? (today?.picks ?? []).slice(0, PICKS) : found;
  return [
    ...worlds.map((world) => ({ kind: 'world', world }) as const),
    ...categoriesOf(content).map((group) => ({ kind: 'category', group }) as const),
    ...ACTION_ROWS,
  ];
}
