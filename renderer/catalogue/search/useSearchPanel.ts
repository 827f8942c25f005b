import { type KeyboardEvent, useCallback, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { toast } from 'sonner';
import { useSeries } from '../lists/useSeries';
import { useWorldPages, type WorldPages } from '../lists/useWorldPages';
import { useTodayFeed } from '../useTodayFeed';
import { readRecent, rememberRecent } from './recentSearches';
import { firstActionIndex, isFirstAwaited, type SearchRow, type SearchWorldRow, searchRows } from './searchRows';
import { useSearchActions } from './useSearchActions';

const PAUSE_MS = 320;
const PAGE = 12;

/** What an input method's key events carry where they aren't marked as composing. */
const COMPOSING_KEY_CODE = 229;

export interface SearchPanel {
  readonly text: string;
  readonly setText: (text: string) => void;
  /** What is searched for: the text after a pause. Empty for no search. */
  readonly query: string;
  readonly recent: readonly string[];
  readonly rows: readonly SearchRow[];
  /** -1 while nobody has chosen and there is nothing but the actions. */
  readonly selected: number;
  readonly setSelected: (index: number) => void;
  readonly pages: WorldPages;
  /** An input method still holds the text. */
  readonly composing: boolean;
  readonly setComposing: (composing: boolean) => void;
  /** For the query field. */
  readonly onKeyDown: (event: KeyboardEvent) => void;
  readonly run: (row: SearchRow, place?: boolean) => void;
  /** Searches for the term at once. */
  readonly pick: (term: string) => void;
  readonly step: (delta: number) => void;
  readonly enter: (place?: boolean) => void;
  readonly toActions: () => void;
}

interface Selection {
  /** Null until somebody chooses. What stands below the worlds counts from the end: it stays selected when more come. */
  readonly index: number | null;
  /** The world that was selected when the keyboard jumped to the actions: they are about it. */
  readonly world?: SearchWorldRow;
}

const isWorld = (row: SearchRow | undefined): row is SearchWorldRow => row?.kind === 'world';

const placeOf = (index: number, rows: number): number =>
  index < 0 ? Math.max(0, rows + index) : Math.min(index, rows - 1);

/** The search as one opening of it goes; `close` begins its end. */
export function useSearchPanel(close: () => void): SearchPanel {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const [query, setQuery] = useState('');
  const [composing, setComposing] = useState(false);
  const [recent, setRecent] = useState(readRecent);
  const [selection, setSelection] = useState<Selection>({ index: null });

  const pages = useWorldPages(query === '' ? null : { search: query, limit: PAGE });
  const { today } = useTodayFeed();
  const series = useSeries();
  const { items: found, stale } = pages;
  const rows = useMemo(() => searchRows({ query, found, today, series }), [query, found, today, series]);
  const isAwaited = isFirstAwaited(pages, rows);
  const hasResults = firstActionIndex(rows) > 0 || isAwaited;
  const selected = selection.index === null ? (hasResults ? 0 : -1) : placeOf(selection.index, rows.length);
  const actions = useSearchActions();

  const commit = useCallback((term: string) => {
    setSelection({ index: null });
    setQuery(term.trim());
  }, []);
  useEffect(() => {
    if (composing || text.trim() === query) return;
    const timer = setTimeout(() => commit(text), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [text, query, composing, commit]);

  const leave = (go: () => void) => {
    if (query !== '') setRecent(rememberRecent(query));
    close();
    go();
  };
  const place = () => {
    const row = [rows[selected], selection.world, ...rows].find(isWorld);
    if (row) run(row, true);
    else toast(t('先选一个小世界'));
  };
  function run(row: SearchRow, isPlaced = false): void {
    // The worlds on screen answer an earlier query.
    if (stale && (row.kind === 'world' || (row.kind === 'action' && row.action === 'place'))) return;
    if (row.kind === 'world') leave(() => actions.openWorld(row.world, isPlaced));
    else if (row.kind === 'category') leave(() => actions.openCategory(row.group.id));
    else if (row.action === 'wallpaper') leave(actions.openWallpapers);
    else if (row.action === 'reminder') leave(actions.startReminder);
    else place();
  }

  const select = (index: number) => {
    const isAmongWorlds = isWorld(rows[index]) || (isAwaited && index === 0);
    setSelection({ index: isAmongWorlds ? index : index - rows.length });
  };
  const step = (delta: number) => {
    const from = selected < 0 && delta < 0 ? 0 : selected;
    select((from + delta + rows.length) % rows.length);
  };
  const toActions = () =>
    setSelection(({ world }) => {
      const row = rows[selected];
      return { index: firstActionIndex(rows) - rows.length, world: isWorld(row) ? row : world };
    });
  const enter = (isPlaced = false) => {
    const row = rows[selected];
    if (composing) return;
    if (text.trim() !== query) commit(text);
    // Meant for the first world, which isn't there yet.
    else if (selected === 0 && isAwaited) return;
    else if (isPlaced && row?.kind !== 'world') run({ kind: 'action', action: 'place' });
    else if (row) run(row, isPlaced);
  };

  const onKeyDown = (event: KeyboardEvent) => {
    if (composing || event.nativeEvent.isComposing || event.keyCode === COMPOSING_KEY_CODE) return;
    const keys: Readonly<Record<string, () => void>> = {
      ArrowDown: () => step(1),
      ArrowUp: () => step(-1),
      // Backwards it leaves the field, for the searches offered beside the results.
      ...(!event.shiftKey && { Tab: toActions }),
      Escape: close,
      Enter: () => enter(event.metaKey || event.ctrlKey),
    };
    const press = Object.hasOwn(keys, event.key) && keys[event.key];
    if (!press) return;
    event.preventDefault();
    press();
  };

  return {
    text,
    setText,
    query,
    recent,
    rows,
    selected,
    setSelected: select,
    pages,
    composing,
    setComposing,
    onKeyDown,
    run,
    pick: (term) => {
      setText(term);
      commit(term);
    },
    step,
    enter,
    toActions,
  };
}
