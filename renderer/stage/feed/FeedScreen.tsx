import type { CSSProperties, ReactNode } from 'react';
import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';
import './FeedScreen.css';

const STYLE: CSSProperties & { '--bar': string } = { '--bar': `${TITLE_BAR_HEIGHT}px` };

interface Props {
  /** For a screen reader, which begins here after the way down. */
  readonly label?: string;
  readonly children: ReactNode;
}

/** One stop of the home's scroller; its top comes to rest under the title bar. */
export const FeedScreen = ({ label, children }: Props) => (
  <section className="bq-feed-screen" style={STYLE} tabIndex={-1} aria-label={label}>
    {children}
  </section>
);
