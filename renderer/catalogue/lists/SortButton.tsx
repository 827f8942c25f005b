/*
 * Shows the current order of a list as a chip and, on a click, hands the other of the two orders
 * to the caller, who keeps the state.
 */
import { ArrowUpDown } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { ListSort } from './filterWorlds';
import './listBar.css';

interface Props {
  readonly sort: ListSort;
  readonly onSort: (sort: ListSort) => void;
}

/** Tells the order of a list, and changes it. */
export function SortButton({ sort, onSort }: Props) {
  const { t } = useTranslation();
  const isRecommended = sort === 'recommended';
  return (
    <button
      type="button"
      className="bq-list-chip bq-list-chip--outlined bq-no-drag"
      onClick={() => onSort(isRecommended ? 'newest' : 'recommended')}
    >
      <ArrowUpDown size={14} />
      {t(isRecommended ? '推荐' : '最新')}
    </button>
  );
}
