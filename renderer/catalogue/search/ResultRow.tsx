import type { ReactNode } from 'react';
import { type SearchRow, searchRowId } from './searchRows';

interface Props {
  readonly kind: SearchRow['kind'];
  readonly index: number;
  readonly selected: boolean;
  readonly onHover: (index: number) => void;
  readonly children: ReactNode;
}

/** Selects itself under the pointer once that moves: rows that a key brings under a resting one leave the selection. */
export const ResultRow = ({ kind, index, selected, onHover, children }: Props) => (
  <div
    id={searchRowId(index)}
    className={`bq-search-row bq-search-row--${kind}`}
    data-selected={selected}
    onPointerMove={() => {
      if (!selected) onHover(index);
    }}
  >
    {children}
  </div>
);
