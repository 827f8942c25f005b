import type { ReactNode } from 'react';
import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';
import './FeedScreen.css';

/** One stop of the home's scroller; its top comes to rest under the title bar. */
export const FeedScreen = ({ children }: { readonly children: ReactNode }) => (
  <section
    className="bq-feed-screen"
    style={{ minHeight: `calc(100vh - ${TITLE_BAR_HEIGHT}px)`, scrollMarginTop: TITLE_BAR_HEIGHT }}
  >
    {children}
  </section>
);
