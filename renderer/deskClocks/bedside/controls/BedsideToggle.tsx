/*
 * Renders a button with a switch whose state belongs to the parent: a click only calls onChange,
 * and the look changes with the next value of on. A disabledHint both disables the button and
 * replaces its tooltip.
 */
import { type ReactNode, useId } from 'react';
import { useTranslation } from 'react-i18next';
import { Switch } from './Switch';
import './BedsideToggle.css';

interface Props {
  readonly label: string;
  readonly on: boolean;
  readonly onChange: () => void;
  /** Why it can't be changed. */
  readonly disabledHint?: string;
  readonly children: ReactNode;
}

/** A row that is on or off. */
export function BedsideToggle({ label, on, onChange, disabledHint, children }: Props) {
  const { t } = useTranslation();
  // Ties the button to its visually hidden hint, with an id that stays unique when several toggles
  // are shown.
  const hint = useId();
  return (
    <div title={disabledHint ?? `${label} · ${t(on ? '开' : '关')}`}>
      <button
        type="button"
        className="bq-bedside-toggle"
        aria-label={label}
        aria-pressed={on}
        aria-describedby={disabledHint && hint}
        disabled={disabledHint !== undefined}
        onClick={onChange}
      >
        {children}
        <Switch on={on} />
      </button>
      {disabledHint && (
        <span id={hint} className="bq-sr-only">
          {disabledHint}
        </span>
      )}
    </div>
  );
}
