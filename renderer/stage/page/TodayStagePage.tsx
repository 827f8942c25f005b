import { type RefObject, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';
import { useOverlayState } from '../../app/contexts/OverlayStateContext';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { isDocumentVisible, onVisibilityChange } from '../../app/motion/useDocumentVisible';
import { stageOwner } from '../../app/session/stageOwner';
import { useAppSelector } from '../../app/store/hooks';
import { onDayCheck } from '../onDayCheck';
import { DailyRitual } from '../ritual/DailyRitual';
import { dayKey, markRitualSeen, ritualDue } from '../todayResult';
import { CrownStage } from './CrownStage';
import './TodayStagePage.css';

interface StageDay {
  readonly day: string;
  readonly isRitual: boolean;
  readonly endRitual: () => void;
}

/**
 * Follows the calendar: a day that began while nobody looked is greeted, one that begins before their eyes just begins.
 * A twist begun before midnight still ends in its world.
 */
function useStageDay(isTwisting: RefObject<boolean>): StageDay {
  const [day, setDay] = useState(() => dayKey());
  const [isRitual, setRitual] = useState(false);
  useEffect(() => {
    // Who opens the window on a new day has come to twist.
    markRitualSeen();
    const stopGreeting = onVisibilityChange(() => {
      if (isDocumentVisible() && !isTwisting.current && ritualDue()) setRitual(true);
    });
    const stopChecking = onDayCheck(() => isTwisting.current || setDay(dayKey()));
    return () => {
      stopGreeting();
      stopChecking();
    };
  }, [isTwisting]);
  const endRitual = useCallback(() => {
    markRitualSeen();
    setRitual(false);
  }, []);
  return { day, isRitual, endRitual };
}

/** Whether the stage was opened to twist at once. The entry forgets it: whoever comes back finds a crown at rest. */
function useAutoTwist(): boolean {
  const { pathname, state } = useLocation();
  const navigate = useNavigate();
  const [isAsked] = useState(() => state?.autoTwist === true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, for the entry that brought us here
  useEffect(() => {
    if (isAsked) void navigate(pathname, { replace: true, state: { stage: true } });
  }, []);
  return isAsked;
}

function OwnersStage({ owner }: { readonly owner: string | null }) {
  const signedIn = useAppSelector((state) => state.auth.isAuthenticated);
  const page = useRef<HTMLElement>(null);
  const isTwisting = useRef(false);
  const { day, isRitual, endRitual } = useStageDay(isTwisting);
  const [firstDay] = useState(day);
  const isAutomatic = useAutoTwist();
  const isCovered = useOverlayState() !== null;

  // The greeting gives way to the crown, however far down the page was left.
  useLayoutEffect(() => {
    const scroller = page.current?.closest('[data-today-scroll]');
    if (!isRitual || !scroller) return;
    scroller.scrollTo({ top: 0, behavior: 'instant' });
    const heading = scroller.querySelector('h1');
    if (!heading || !scroller.contains(document.activeElement)) return;
    // The keyboard goes along, or it would press what nobody sees any more.
    heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  }, [isRitual]);

  const scrollDown = useCallback(() => {
    const { current } = page;
    const scroller = current?.closest('[data-today-scroll]');
    if (!current || !scroller) return;
    // The keyboard goes along: its next stop is in the feed.
    scroller.querySelector<HTMLElement>('.bq-feed-screen')?.focus({ preventScroll: true });
    scroller.scrollTo({
      top: current.offsetHeight - TITLE_BAR_HEIGHT,
      behavior: prefersReducedMotion() ? 'instant' : 'smooth',
    });
  }, []);

  return (
    <section ref={page} className="bq-st-page" style={{ paddingTop: TITLE_BAR_HEIGHT }}>
      <CrownStage
        key={day}
        owner={owner}
        signedIn={signedIn}
        active={!isRitual && !isCovered}
        autoTwist={isAutomatic && day === firstDay}
        isTwisting={isTwisting}
        onScrollDown={scrollDown}
      />
      {isRitual && <DailyRitual onDone={endRitual} />}
    </section>
  );
}

/** Who comes back while the page is still giving way gets this very page again: its stage is spent by then. */
function useVisit(): number {
  const isActive = useRouteActive();
  const [visit, setVisit] = useState({ isActive, count: 0 });
  if (visit.isActive !== isActive) setVisit({ isActive, count: visit.count + (isActive ? 1 : 0) });
  return visit.count;
}

/** The home's first screen. Its stage starts afresh for every visit, every owner and every day. */
export function TodayStagePage() {
  const owner = useAppSelector((state) => stageOwner(state.auth));
  return <OwnersStage key={`${useVisit()} ${owner}`} owner={owner} />;
}
