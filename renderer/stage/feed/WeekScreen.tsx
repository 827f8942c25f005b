/*
 * Renders the second stop of the home: the top five, then the new worlds and the shelves in a box
 * of their own. Each part is left out when its list is empty, but the header stays. Worlds open
 * through a handler made for their list, shelves through the one built here.
 */
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { contentKey } from '../../app/http/contentContext';
import { PATHS } from '../../app/navigation/paths';
import type { FeedGroup, TodayFeed } from '../../catalogue/todayFeed';
import { useOpenWorld } from '../../catalogue/useOpenWorld';
import { CategoryShelves } from './CategoryShelves';
import { FeedScreen } from './FeedScreen';
import { NewThisWeekSection } from './NewThisWeekSection';
import { TodaySectionHeader } from './TodaySectionHeader';
import { TopFivePanel } from './TopFivePanel';
import './WeekScreen.css';

/** The week: what desks like, what is new, and where to look further. */
export function WeekScreen({ feed: { top5, newThisWeek, shelves } }: { readonly feed: TodayFeed }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The name is what the analytics report as the module, so each list needs its own handler.
  const openTop = useOpenWorld('top5');
  const openNew = useOpenWorld('new_this_week');
  const openShelf = (group: FeedGroup, position: number) => {
    trackHomeModule('category', position);
    // The whole group goes along, with the content key read at the click and not at the render.
    void navigate(PATHS.category(group.id), { state: { group, context: contentKey() } });
  };
  return (
    <FeedScreen label={t('本周热门标题')}>
      <TodaySectionHeader label={t('再往下 · 本周')} title={t('本周热门标题')} />
      <div className="bq-feed-week">
        {top5.length > 0 && <TopFivePanel worlds={top5} onOpen={openTop} />}
        <div className="bq-feed-week__more">
          {newThisWeek.length > 0 && <NewThisWeekSection worlds={newThisWeek} onOpen={openNew} />}
          {shelves.length > 0 && <CategoryShelves shelves={shelves} onOpen={openShelf} />}
        </div>
      </div>
    </FeedScreen>
  );
}
