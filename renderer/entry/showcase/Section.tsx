import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AntonNumber } from '../../app/kit';

interface Props {
  readonly no: number;
  /** A key of the texts. */
  readonly title: string;
  readonly children: ReactNode;
}

export function Section({ no, title, children }: Props) {
  const { t } = useTranslation();
  return (
    <section id={`part-${no}`} tabIndex={-1} className="bq-showcase-section">
      <header>
        <AntonNumber value={no} digits={2} outline />
        <h2 className="bq-title">{t(title)}</h2>
      </header>
      {children}
    </section>
  );
}
