/*
 * Turns the state of the day's feed into one of four views: loading, failure, empty, or the
 * chapters followed by the week. useShownFeed stands between usePageFeed and the page and covers a
 * reload with the last feed. The two screens have a boundary each, so a fault in drawing one
 * leaves the other in place.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { useContentKey } from '../../app/http/useContentKey';
import { LoadingCrown, StatusView } from '../../app/kit';
import { FaultBoundary } from '../../app/kit/FaultBoundary';
import { toneClass } from '../../app/kit/tone';
import { isEmptyFeed } from '../../catalogue/todayFeed';
import { useOpenShelf } from '../../catalogue/useOpenShelf';
import { ChaptersScreen } from './ChaptersScreen';
import { FeedScreen } from './FeedScreen';
import { usePageFeed } from './usePageFeed';
import { WeekScreen } from './WeekScreen';

const PLACEHOLDERS = 6;

function MissingFeed({ kind, onRetry }: { readonly kind: 'error' | 'offline'; readonly onRetry: () => void }) {
  const openShelf = useOpenShelf();
  // Handed on only when offline; for an error the view gets no way to the shelf.
  const onShelf = () => {
    trackHomeModule('offline_shelf', 0);
    openShelf();
  };
  return (
    <FeedScreen>
      <StatusView
        kind={kind}
        className={toneClass('ink')}
        onRetry={onRetry}
        onShelf={kind === 'offline' ? onShelf : undefined}
      />
    </FeedScreen>
  );
}

/**
 * A screen that throws looks like a failed request, but its retry comes from the boundary, not
 * from the feed.
 */
const failedScreen = (retry: () => void) => <MissingFeed kind="error" onRetry={retry} />;

/** Until a new day's feed is there the last one stays: whoever reads its second screen must not lose their place. */
function useShownFeed(): ReturnType<typeof usePageFeed> {
  const found = usePageFeed();
  const content = useContentKey();
  // The content key is kept with the feed, to tell later whether that feed still fits.
  const [last, setLast] = useState({ content, feed: found.feed });
  // Set during the render, which React then repeats at once; the comparison ends this as soon as
  // both are the same object.
  if (found.feed && found.feed !== last.feed) setLast({ content, feed: found.feed });
  if (found.feed || !last.feed || last.content !== content) return found;
  return { status: 'ready', feed: last.feed, retry: found.retry };
}

/** The classic home below its stage: what the day brings, and what the week has brought. */
export function TodayFeedPage() {
  const { t } = useTranslation();
  const { feed, status, retry } = useShownFeed();
  if (status === 'loading') {
    return (
      <FeedScreen>
        <LoadingCrown cards={PLACEHOLDERS} label={t('正在加载今天的章节')} />
      </FeedScreen>
    );
  }
  if (status !== 'ready') return <MissingFeed kind={status} onRetry={retry} />;
  if (isEmptyFeed(feed)) {
    return (
      <FeedScreen>
        <StatusView
          kind="empty"
          className={toneClass('sun')}
          title={t('今天的章节还在排')}
          message={t('先拧一下，看看今天是谁。')}
        />
      </FeedScreen>
    );
  }
  return (
    <>
      <FaultBoundary fallback={failedScreen}>
        <ChaptersScreen feed={feed} />
      </FaultBoundary>
      <FaultBoundary fallback={failedScreen}>
        <WeekScreen feed={feed} />
      </FaultBoundary>
    </>
  );
}
