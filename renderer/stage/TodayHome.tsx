import { useState } from 'react';
import { TITLE_BAR_HEIGHT } from '../../shared/windowChrome';
import { cn } from '../app/kit/cn';
import { FaultBoundary } from '../app/kit/FaultBoundary';
import { TodayFeedPage } from './feed/TodayFeedPage';
import { TodayStagePage } from './page/TodayStagePage';
import './TodayHome.css';

const SCROLLED_PX = 8;

/** The classic home: the stage, and below it what the day brings. */
export function TodayHome() {
  const [isScrolled, setScrolled] = useState(false);
  return (
    <div
      className="bq-today"
      data-today-scroll=""
      onScroll={({ currentTarget }) => setScrolled(currentTarget.scrollTop > SCROLLED_PX)}
    >
      <div
        className={cn('bq-today__band', isScrolled && 'is-shown')}
        style={{ height: TITLE_BAR_HEIGHT, marginBottom: -TITLE_BAR_HEIGHT }}
        aria-hidden="true"
      />
      <div className="bq-today__stage">
        <FaultBoundary>
          <TodayStagePage />
        </FaultBoundary>
      </div>
      <TodayFeedPage />
    </div>
  );
}
