/*
 * Builds the column of up to three cards beside the day's world: one chapter from the carousel,
 * the mood, and a button that scrolls down to the new worlds. usePageFeed decides first whether
 * there is a feed at all; while it loads nothing is drawn, and a failure puts a status with a
 * retry in the same frame. A click on any card is reported with its place in the column before it
 * acts, so the places shift up when a card is absent.
 */
import { ChevronDown } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { contentKey } from '../../app/http/contentContext';
import { AntonNumber, StatusView } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { keepDots } from '../../app/kit/keepDots';
import { toneClass } from '../../app/kit/tone';
import { PATHS } from '../../app/navigation/paths';
import type { FeedGroup } from '../../catalogue/todayFeed';
import { usePageFeed } from '../feed/usePageFeed';
import { ChapterCard } from './ChapterCard';
import { MoodCard } from './MoodCard';
import { todaysEntry } from './todaysChapter';
import './StageRail.css';

const MissingRail = ({ kind, onRetry }: { readonly kind: 'error' | 'offline'; readonly onRetry: () => void }) => (
  <aside className="bq-st-rail bq-no-drag">
    <StatusView kind={kind} onRetry={onRetry} />
  </aside>
);

/**
 * A plain function instead of a component, for a caller that has a retry callback and wants the
 * element back.
 */
export const failedRail = (retry: () => void) => <MissingRail kind="error" onRetry={retry} />;

/** What the day has to offer beside its world. */
export function StageRail({ onScrollDown }: { readonly onScrollDown: () => void }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { feed, status, retry } = usePageFeed();
  if (status === 'loading') return null;
  if (status !== 'ready') return <MissingRail kind={status} onRetry={retry} />;

  const { carousel = [], mood, market, newThisWeek } = feed;
  // An empty carousel gives NaN here, as a remainder by zero does, and carousel[NaN] is undefined,
  // so the chapter card is left out.
  const index = todaysEntry(carousel.length);
  const chapter = carousel[index];
  // Places count the cards that are really there: with a chapter and a mood the scroll button is
  // 2, with one of them 1, with neither 0.
  const moodPosition = chapter ? 1 : 0;
  const open = (position: number, group: FeedGroup) => {
    trackHomeModule('today', position);
    void navigate(PATHS.category(group.id), { state: { group, context: contentKey() } });
  };
  return (
    <aside className="bq-st-rail bq-no-drag">
      {chapter && (
        <ChapterCard
          group={chapter.group}
          index={index}
          dim={chapter.dim}
          market={market}
          onOpen={() => open(0, chapter.group)}
        />
      )}
      {mood && <MoodCard mood={mood} onOpen={() => open(moodPosition, mood)} />}
      <button
        type="button"
        className={cn('bq-st-card bq-st-card--new', toneClass('ink'))}
        onClick={() => {
          trackHomeModule('today', moodPosition + (mood ? 1 : 0));
          onScrollDown();
        }}
      >
        <AntonNumber value={newThisWeek.length} digits={2} />
        <span>
          <b>{t('本周上新')}</b>
          <small>{keepDots(t('往下滚 · 避开精选'))}</small>
        </span>
        <ChevronDown size={18} />
      </button>
    </aside>
  );
}
