/*
 * Shows the name and size of a list above two sort buttons. The chosen sort belongs to the parent:
 * a click only reports it, and `sort` decides which button is pressed.
 */
import { useTranslation } from 'react-i18next';
import type { DiscoverSort } from './useDiscoverBrowse';
import './DiscoverListHeader.css';

/** "36+" as long as nobody knows how many there are. */
export type DiscoverCount = number | `${number}+`;

interface Props {
  readonly name: string;
  readonly count: DiscoverCount;
  readonly sort: DiscoverSort;
  readonly onSort: (sort: DiscoverSort) => void;
}

/**
 * `as const` keeps the literal types, so that `onSort` accepts each `sort`. The labels are
 * translation keys and go through `t` on render.
 */
const SORTS = [
  { sort: 'popularity', label: '最热' },
  { sort: 'newest', label: '最新' },
] as const;

export function DiscoverListHeader({ name, count, sort, onSort }: Props) {
  const { t } = useTranslation();
  return (
    <div className="bq-discover-list">
      <h2>{t('{{name}} · {{count}} 款', { name, count })}</h2>
      <fieldset className="bq-discover-sorts">
        <legend>{t('排序')}</legend>
        {SORTS.map((option) => (
          <button
            key={option.sort}
            type="button"
            className="bq-no-drag"
            aria-pressed={option.sort === sort}
            onClick={() => onSort(option.sort)}
          >
            {t(option.label)}
          </button>
        ))}
      </fieldset>
    </div>
  );
}
