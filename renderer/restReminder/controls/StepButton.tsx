import type { ReactNode } from 'react';
import './StepButton.css';

interface Props {
  readonly label: string;
  /** There is no further step. */
  readonly isAtEnd: boolean;
  readonly onStep: () => void;
  readonly children: ReactNode;
}

/** A plus or a minus. At the end it only does nothing: a button that is disabled loses the keyboard's focus. */
export const StepButton = ({ label, isAtEnd, onStep, children }: Props) => (
  <button
    type="button"
    className="bq-step"
    aria-label={label}
    aria-disabled={isAtEnd}
    onClick={() => isAtEnd || onStep()}
  >
    {children}
  </button>
);
