/*
 * Lays out one setting, with its name and description in one block and the control, given as
 * children, after it.
 */
import type { ReactNode } from 'react';
import { cn } from './cn';
import './SettingRow.css';

interface Props {
  readonly label: ReactNode;
  readonly description?: ReactNode;
  /** The id of the control, when it can take a form label. */
  readonly htmlFor?: string;
  readonly className?: string;
  readonly children?: ReactNode;
}

/**
 * With `htmlFor`, which must equal the control's id, a click on the name reaches the control.
 * Otherwise the name is only strong text.
 */
export function SettingRow({ label, description, htmlFor, className, children }: Props) {
  return (
    <div className={cn('bq-setting', className)}>
      <div className="bq-setting-text">
        {htmlFor ? <label htmlFor={htmlFor}>{label}</label> : <strong>{label}</strong>}
        {description && <p>{description}</p>}
      </div>
      {children}
    </div>
  );
}
