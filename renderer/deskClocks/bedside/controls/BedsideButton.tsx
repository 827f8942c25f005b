import type { ButtonHTMLAttributes } from 'react';
import './BedsideButton.css';

interface Props extends ButtonHTMLAttributes<HTMLButtonElement> {
  readonly label: string;
  /** What it is set to. */
  readonly detail: string;
  readonly tipLabel?: string;
}

/** Says what it is, and what it is set to, when a pointer or the keyboard comes near. */
export const BedsideButton = ({ label, detail, tipLabel = label, children, ...button }: Props) => (
  <button type="button" aria-label={label} aria-description={detail} {...button}>
    {children}
    <span className="bq-bedside-tip" aria-hidden="true">
      {tipLabel}
      <span>{detail}</span>
    </span>
  </button>
);
