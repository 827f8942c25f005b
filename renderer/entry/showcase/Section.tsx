/*
 * Frames one part of the showcase with its number, its translated title and whatever content it is
 * given.
 */
import type { ReactNode } from 'react';
import { AntonNumber } from '../../app/kit';
import type { TextKey } from '../../app/languages/resources';
import type { ShowcaseKey } from './texts';
import { useShowcaseText } from './useShowcaseText';

interface Props {
  readonly no: number;
  readonly title: ShowcaseKey | TextKey;
  readonly children: ReactNode;
}

/**
 * The id is what goTo in ShowcasePage looks for, so both must build it alike. A tabIndex of -1
 * lets a script focus the section without adding a stop for the Tab key.
 */
export function Section({ no, title, children }: Props) {
  const t = useShowcaseText();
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
