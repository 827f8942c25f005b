import type { CSSProperties, ReactNode } from 'react';
import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';
import './FeedScreen.css';

const STYLE: CSSProperties & { '--bar': string } = { '--bar': `${TITLE_BAR_HEIGHT}px` };

/** One stop of the home's scroller; its top comes to rest under the title bar. */
export const FeedScreen = ({ children }: { readonly children: ReactNode }) => (
  <section className="bq-feed-screen" style={STYLE} tabIndex={-1}>
    {children}
  </section>
);
