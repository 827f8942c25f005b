/*
 * Puts the title band, the stage and the feed one below the other in a single scrolling element.
 * The fault boundary wraps the stage page alone, so band and feed lie outside it.
 */
import { FaultBoundary } from '../app/kit/FaultBoundary';
import { TodayFeedPage } from './feed/TodayFeedPage';
import { TodayStagePage } from './page/TodayStagePage';
import { TitleBand } from './scroll/TitleBand';
import { useReturningPlace } from './scroll/useReturningPlace';
import { useScreenSteps } from './scroll/useScreenSteps';
import './TodayHome.css';

/** The classic home: the stage, and below it what the day brings. */
export function TodayHome() {
  const scroller = useScreenSteps();
  // Works on the ref that the hook above returns, so it must come second.
  useReturningPlace(scroller);
  return (
    <div ref={scroller} className="bq-today" data-today-scroll="">
      <TitleBand />
      <div className="bq-today__stage">
        <FaultBoundary>
          <TodayStagePage />
        </FaultBoundary>
      </div>
      <TodayFeedPage />
    </div>
  );
}
