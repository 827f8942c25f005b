import type { ReactNode } from 'react';
import { type SearchRow, searchRowId } from './searchRows';

interface Props {
  readonly kind: SearchRow['kind'];
  readonly index: number;
  readonly selected: boolean;
  /** What a screen reader calls it. */
  readonly label: string;
  readonly disabled?: boolean;
  readonly onHover: (index: number) => void;
  readonly onRun: () => void;
  readonly children: ReactNode;
}

/** Selects itself under the pointer once that moves: rows that a key brings under a resting one leave the selection. */
export const ResultRow = ({ kind, index, selected, label, disabled, onHover, onRun, children }: Props) => (
  // biome-ignore lint/a11y/useKeyWithClickEvents: the field has the keys
  // biome-ignore lint/a11y/useFocusableInteractive: the field keeps the focus
  <div
    id={searchRowId(index)}
    role="option"
    aria-label={label}
    aria-selected={selected}
    aria-disabled={disabled}
    className={`bq-search-row bq-search-row--${kind}`}
    data-selected={selected}
    onPointerMove={() => {
      if (!selected) onHover(index);
    }}
    onClick={onRun}
  >
    {children}
  </div>
);
