import type { MouseEventHandler, ReactNode } from 'react';
import './Kbd.css';

interface Props {
  readonly children: ReactNode;
  /** With it the key can be clicked too. */
  readonly onClick?: () => void;
  readonly onMouseDown?: MouseEventHandler;
  readonly label?: string;
  /** -1 where the keyboard has the key itself. */
  readonly tabIndex?: number;
}

/** A key of the keyboard, as it looks. */
export function Kbd({ children, onClick, onMouseDown, label, tabIndex }: Props) {
  if (!onClick)
    return (
      <kbd className="bq-kbd" title={label}>
        {children}
      </kbd>
    );
  return (
    <button
      type="button"
      className="bq-kbd bq-kbd--btn bq-no-drag"
      aria-label={label}
      title={label}
      tabIndex={tabIndex}
      onClick={onClick}
      onMouseDown={onMouseDown}
    >
      {children}
    </button>
  );
}
