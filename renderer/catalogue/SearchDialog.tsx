/*
 * Shows the search window over the catalogue: a text field, a side panel, the result rows and a
 * footer, all fed by useSearchPanel. Typed text goes into the panel, which hands back the rows,
 * the selected position and the world pages that the count and the results are drawn from. The
 * focus stays in the field, and the selected row is announced through aria-activedescendant
 * instead of being focused. Closing takes two stages: close only turns isOpen off, and the owner's
 * onClose is left to usePresence. A new reopenToken turns the same mounted dialog back on.
 */
import { Search } from 'lucide-react';
import { type MouseEvent, useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../app/kit';
import { Kbd } from '../app/kit/Kbd';
import { useDialogFocus } from '../app/motion/useDialogFocus';
import { usePresence } from '../app/motion/usePresence';
import { loadedCount } from './lists/loadedCount';
import './SearchDialog.css';
import type { WorldPages } from './lists/useWorldPages';
import { SearchFooter } from './search/SearchFooter';
import { SearchResults } from './search/SearchResults';
import { SearchSidePanel } from './search/SearchSidePanel';
import { isFirstAwaited, SEARCH_LIST_ID, searchRowId } from './search/searchRows';
import { useSearchPanel } from './search/useSearchPanel';
import { useWorldShelf } from './useWorldShelf';

const PRESENCE_MS = 180;

interface Props {
  readonly onClose: () => void;
  /** Another one shows the dialog again while it closes. */
  readonly reopenToken: unknown;
}

/** While another search is on its way, the count stands with the worlds that it counts. */
function useSettledCount(pages: WorldPages): string {
  // With 12 worlds settled, a new search turns stale on and 12 stays on show whatever loadedCount
  // says meanwhile. Once stale is off and 5 are loaded, 5 is stored and returned in the same pass.
  const { stale } = pages;
  const count = loadedCount(pages);
  const [settled, setSettled] = useState(count);
  // State is set while rendering, so React renders again before anything is painted. The
  // comparison is what ends that: without it each fresh render would ask for another one.
  if (!stale && settled !== count) setSettled(count);
  return stale ? settled : count;
}

/** Finds worlds and categories while somebody types, and runs the quick actions. */
export function SearchDialog({ onClose, reopenToken }: Props) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(true);
  // The identity never changes, so the focus hook and the search panel can hold on to it. Calling
  // onClose from here instead would bypass the presence phase that usePresence keeps for the
  // closing animation.
  const close = useCallback(() => setIsOpen(false), []);
  const { phase, onAnimationEnd } = usePresence(isOpen, PRESENCE_MS, onClose);
  const card = useDialogFocus<HTMLDivElement>(false, close);
  const field = useRef<HTMLInputElement>(null);
  const panel = useSearchPanel(close);
  const { isKept } = useWorldShelf();
  const { query, pages } = panel;
  const count = useSettledCount(pages);
  // Its row isn't there yet.
  const awaitsFirst = panel.selected === 0 && isFirstAwaited(pages, panel.rows);
  // Keeps a count from appearing before the first answer, when there are no items and the status
  // isn't ready. Items that are already loaded keep it visible in any other status.
  const isCounted = pages.status === 'ready' || pages.items.length > 0;

  // biome-ignore lint/correctness/useExhaustiveDependencies: every call for the search
  useEffect(() => {
    // Runs on mount too, where isOpen is already true and changes nothing. With a later token it
    // undoes a close that is still under way.
    setIsOpen(true);
    // Selecting the old text lets the next keystroke replace it.
    field.current?.select();
  }, [reopenToken]);

  /** Every key but Tab is the field's: it keeps the focus whatever is clicked. */
  const keepFocus = (event: MouseEvent) => {
    // Cancelling mousedown stops the browser from moving the focus, while the click itself still
    // arrives. The field is exempt, or the mouse could no longer place the caret or select text in
    // it.
    if (event.target !== field.current) event.preventDefault();
  };
  /** For buttons that go away once they are pressed. */
  const andType =
    <Args extends readonly unknown[]>(press: (...args: Args) => void) =>
    (...args: Args) => {
      // A button reached with Tab holds the focus itself, and would take it along when it is
      // removed. Inside a React click handler the updates from press are batched, so the field has
      // the focus before the button goes.
      press(...args);
      field.current?.focus();
    };

  return (
    <div className="bq-search bq-no-drag" data-phase={phase}>
      <button type="button" className="bq-search-backdrop" tabIndex={-1} aria-label={t('关闭')} onClick={close} />
      <div
        ref={card}
        className="bq-search-card"
        role="dialog"
        aria-modal="true"
        aria-label={t('搜索')}
        tabIndex={-1}
        onAnimationEnd={onAnimationEnd}
        onMouseDown={keepFocus}
      >
        <header className="bq-search-header">
          <Search size={24} />
          <input
            ref={field}
            type="text"
            role="combobox"
            aria-label={t('搜一搜小世界')}
            aria-expanded
            aria-autocomplete="list"
            aria-controls={SEARCH_LIST_ID}
            aria-activedescendant={panel.selected < 0 || awaitsFirst ? undefined : searchRowId(panel.selected)}
            placeholder={t('搜名字、类别、心情：圣诞 · 猫 · 发光')}
            autoComplete="off"
            spellCheck={false}
            value={panel.text}
            onChange={({ target }) => panel.setText(target.value)}
            onCompositionStart={() => panel.setComposing(true)}
            onCompositionEnd={() => panel.setComposing(false)}
            onKeyDown={panel.onKeyDown}
          />
          <div role="status" className="bq-search-found">
            {query !== '' && isCounted && (
              <MonoLabel className="bq-search-count">{t('{{count}} 个结果', { count })}</MonoLabel>
            )}
          </div>
          <Kbd label={t('关闭')} onClick={close}>
            Esc
          </Kbd>
        </header>
        <div className="bq-search-body">
          <SearchSidePanel recent={panel.recent} onPick={andType(panel.pick)} />
          <SearchResults
            rows={panel.rows}
            selected={panel.selected}
            query={query}
            status={pages.status}
            stale={pages.stale}
            revision={pages.revision}
            hasNextPage={pages.hasNextPage}
            isKept={isKept}
            onHover={panel.setSelected}
            onRun={panel.run}
            onMore={andType(pages.loadMore)}
            onRetry={andType(pages.retry)}
          />
        </div>
        <SearchFooter
          step={panel.step}
          enter={panel.enter}
          toActions={panel.toActions}
          onFocus={() => field.current?.select()}
        />
      </div>
    </div>
  );
}
