/*
 * Renders the first stop of the home below its stage from one TodayFeed: up to three chapter cards
 * under a header, then the picks as one further chapter. Either part is left out when its list is
 * empty, and the header with its way to all worlds goes together with the cards. A click on a card
 * or on that button is reported first and navigates second.
 */
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { Button } from '../../app/kit';
import { PATHS } from '../../app/navigation/paths';
import { MARKET_NAMES, type TodayFeed } from '../../catalogue/todayFeed';
import { useOpenWorld } from '../../catalogue/useOpenWorld';
import { usePublishedCount } from '../../catalogue/usePublishedCount';
import { ChapterCard } from './ChapterCard';
import { chapterTone } from './chapterTones';
import { FeedScreen } from './FeedScreen';
import { GlobalPicksSection } from './GlobalPicksSection';
import { TodaySectionHeader } from './TodaySectionHeader';
import './ChaptersScreen.css';

const SHOWN = 3;

function AllWorldsButton() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Null means there is no number to show, so the label does without one.
  const count = usePublishedCount();
  const open = () => {
    trackHomeModule('all_worlds', 0);
    void navigate(PATHS.category('all'));
  };
  return (
    <Button variant="outline" size="md" onClick={open}>
      {count === null ? t('全部世界 →') : t('全部 {{n}} 个 →', { n: count })}
    </Button>
  );
}

/** The day: its chapters, and the week's picks as one chapter more. */
export function ChaptersScreen({ feed }: { readonly feed: TodayFeed }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const openPick = useOpenWorld('picks');
  // The picks are numbered after this cut, not after the whole list: with four chapters in the
  // feed three are shown, and the picks become chapter 4.
  const chapters = feed.chapters.slice(0, SHOWN);
  // Without a name for the market the label simply ends one part earlier.
  const market = MARKET_NAMES[feed.market ?? ''];
  const openChapter = (chapterId: number, position: number) => {
    trackHomeModule('chapters', position);
    // The flow page's path carries no id, so the chapter travels in the route state.
    void navigate(PATHS.flow, { state: { chapterId } });
  };
  return (
    <FeedScreen label={t('今天的章节标题')}>
      {chapters.length > 0 && (
        <>
          <TodaySectionHeader
            label={[t('往下 · 今天的章节'), ...(market ? [t(market)] : [])].join(' · ')}
            title={t('今天的章节标题')}
            aside={<AllWorldsButton />}
          />
          <div className="bq-feed-chapters">
            {chapters.map((group, index) => (
              <ChapterCard
                key={group.id}
                group={group}
                index={index}
                tone={chapterTone(index)}
                onOpen={() => openChapter(group.id, index)}
              />
            ))}
          </div>
        </>
      )}
      {feed.picks.length > 0 && (
        <GlobalPicksSection picks={feed.picks} chapterNo={chapters.length + 1} onOpen={openPick} />
      )}
    </FeedScreen>
  );
}
