/*
 * Sets a muted label above a second-level heading and puts the optional aside after both, outside
 * their box; without one nothing is added.
 */
import type { ReactNode } from 'react';
import { MonoLabel } from '../../app/kit';
import './TodaySectionHeader.css';

interface Props {
  readonly label: string;
  readonly title: string;
  readonly aside?: ReactNode;
}

export const TodaySectionHeader = ({ label, title, aside }: Props) => (
  <header className="bq-feed-header">
    <div>
      <MonoLabel className="bq-muted">{label}</MonoLabel>
      <h2 className="bq-title">{title}</h2>
    </div>
    {aside}
  </header>
);
