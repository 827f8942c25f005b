/*
 * Renders the controls of a category page in two rows: which category is shown, then style, order
 * and ownership within it. Nothing chosen is stored here. Categories go out through `onCategory`,
 * and the other controls send a whole new filter through `onFilter`. As the bar is mounted anew
 * for another category, it also has to bring the current chip into view and carry the keyboard
 * focus over.
 */
import { SlidersHorizontal } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useHorizontalStrip } from '../../app/motion/useHorizontalStrip';
import type { CategoryFilter } from './filterWorlds';
import { SortButton } from './SortButton';
import { STYLE_FILTERS, type StyleFilter } from './styleFilters';
import type { CategoryId } from './useCategoryWorlds';
import './listBar.css';
import './CategoryFilterBar.css';

interface CategoryName {
  readonly id: number;
  readonly name: string;
}

interface CategoriesProps {
  readonly current: CategoryId;
  readonly categories: readonly CategoryName[];
  /** How many worlds there are in all, once that is known. */
  readonly total: number | null;
  /**
   * Also called with the category that is already current, when the left half of the switch is
   * pressed there.
   */
  readonly onCategory: (id: CategoryId) => void;
}

/**
 * The bar uses these four itself; the rest of the props go on to `Categories` untouched.
 */
interface Props extends CategoriesProps {
  readonly showMine: boolean;
  /** In an order of its own. */
  readonly curated: boolean;
  readonly filter: CategoryFilter;
  /**
   * Expects a complete filter. Each control copies the current one and changes a single field, so
   * choosing a style keeps sort and `mine`.
   */
  readonly onFilter: (filter: CategoryFilter) => void;
}

/**
 * `Object.keys` returns plain strings, hence the assertion. The order of the keys is the order of
 * the buttons.
 */
const styles = Object.keys(STYLE_FILTERS) as readonly StyleFilter[];

/**
 * True for the strip's chips and for the two switch buttons, since the class is on the row around
 * both.
 */
const isInStrip = (): boolean => Boolean(document.activeElement?.closest('.bq-category-names'));

/** Every category is a page of its own: its bar takes the focus over from the bar in which it was chosen. */
function useCurrentChip(current: CategoryId, isThere: boolean) {
  // Goes to one button at a time: the "all" button, or the chip whose id is current.
  const chip = useRef<HTMLButtonElement>(null);
  // Passed as an initialiser, so it runs in the first render, while the button pressed in the
  // former bar can still have the focus. In an effect it would be too late, as that bar may have
  // left the document. Later renders keep the first answer.
  const [takesFocus] = useState(isInStrip);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another category, another chip
  useEffect(() => {
    // Categories may arrive after the first render. Until then no chip holds the ref, and
    // `isThere` turning true runs the effect again.
    if (!isThere) return;
    chip.current?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    // The line before has already scrolled as little as needed; the browser's own scrolling on
    // focus would move things again.
    if (takesFocus) chip.current?.focus({ preventScroll: true });
  }, [current, isThere, takesFocus]);
  return chip;
}

/**
 * The left switch button goes from "all" to the first category, the right one back to "all". A
 * total of 0 is still shown as a number, because only null counts as unknown.
 */
function Categories({ current, categories, total, onCategory }: CategoriesProps) {
  const { t } = useTranslation();
  const { strip, edges } = useHorizontalStrip();
  const isAll = current === 'all';
  // False for "all" and for an id that the list doesn't hold, or doesn't hold yet.
  const isListed = categories.some(({ id }) => id === current);
  const chip = useCurrentChip(current, isAll || isListed);
  // Undefined for an empty list, which disables the left switch button: there is no category to go
  // to.
  const [first] = categories;
  // Exactly one half of the switch is filled, as the two halves pass opposite values.
  const part = (isSelected: boolean) => cn('bq-list-chip', 'bq-no-drag', isSelected && 'bq-list-chip--filled');
  return (
    <div className="bq-list-bar-row bq-category-names">
      <div className="bq-category-switch">
        <button
          type="button"
          className={part(!isAll)}
          aria-pressed={!isAll}
          disabled={!first}
          onClick={() => first && onCategory(isAll ? first.id : current)}
        >
          {t('类别 {{count}}', { count: categories.length })}
        </button>
        <button
          ref={isAll ? chip : undefined}
          type="button"
          className={part(isAll)}
          aria-pressed={isAll}
          onClick={() => onCategory('all')}
        >
          {total === null ? t('全部') : t('全部 {{count}}', { count: total })}
        </button>
      </div>
      <div ref={strip} className={cn('bq-category-strip', edges.left && 'is-cut-left', edges.right && 'is-cut-right')}>
        {categories.map(({ id, name }) => (
          <button
            key={id}
            ref={id === current ? chip : undefined}
            type="button"
            className={cn(
              'bq-list-chip',
              'bq-no-drag',
              id === current ? 'bq-list-chip--filled' : 'bq-list-chip--outlined',
            )}
            aria-pressed={id === current}
            onClick={() => onCategory(id)}
          >
            {name}
          </button>
        ))}
      </div>
    </div>
  );
}

/** What the category page shows, and of that which worlds, in which order. */
export function CategoryFilterBar({ showMine, curated, filter, onFilter, ...categories }: Props) {
  const { t } = useTranslation();
  return (
    <div className="bq-list-bar">
      <Categories {...categories} />
      <div className="bq-list-bar-row">
        <MonoLabel className="bq-category-styles-label">
          <SlidersHorizontal size={14} />
          {t('风格')}
        </MonoLabel>
        <div className="bq-category-styles">
          {styles.map((style) => (
            <button
              key={style}
              type="button"
              className={cn('bq-list-chip', 'bq-no-drag', style === filter.style && 'bq-list-chip--tinted')}
              aria-pressed={style === filter.style}
              onClick={() => onFilter({ ...filter, style })}
            >
              {t(STYLE_FILTERS[style].label)}
            </button>
          ))}
        </div>
        <div className="bq-list-bar-end">
          {!curated && <SortButton sort={filter.sort} onSort={(sort) => onFilter({ ...filter, sort })} />}
          {showMine && (
            <button
              type="button"
              className={cn(
                'bq-list-chip',
                'bq-no-drag',
                filter.mine ? 'bq-list-chip--tinted' : 'bq-list-chip--outlined',
              )}
              aria-pressed={filter.mine}
              onClick={() => onFilter({ ...filter, mine: !filter.mine })}
            >
              {t('只看架子上')}
            </button>
          )}
        </div>
      </div>
    </div>
  );
}
