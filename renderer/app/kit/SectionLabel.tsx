import type { ReactNode } from 'react';
import { MonoLabel } from './MonoLabel';
import './SettingRow.css';

/** The heading of a group of settings. */
export function SectionLabel({ children }: { readonly children?: ReactNode }) {
  return (
    <h2 className="bq-section-label">
      <MonoLabel>{children}</MonoLabel>
    </h2>
  );
}
