/*
 * Shows the pixel worlds as grouped levels, or a notice in their place. The loaded worlds and the
 * day's feed make the groups, the selection is made from those, and without a selection the state
 * of loading decides what appears.
 */
import { useTranslation } from 'react-i18next';
import { LoadingCrown, StatusView } from '../app/kit';
import { ArcadeView } from './arcade/ArcadeView';
import { groupArcade } from './arcade/groupArcade';
import { useArcadeSelection } from './arcade/useArcadeSelection';
import { usePixelWorlds } from './arcade/usePixelWorlds';
import { LoadFailure } from './lists/LoadFailure';
import { useTodayFeed } from './useTodayFeed';
import './ArcadePage.css';

/** All pixel worlds, as the levels of an old game. */
export function ArcadePage() {
  const { t } = useTranslation();
  const { pixel, failed, retry } = usePixelWorlds();
  const { today } = useTodayFeed();
  const groups = groupArcade(pixel ?? [], today, t('卡片关'));
  const selection = useArcadeSelection(groups);
  if (selection) return <ArcadeView groups={groups} selection={selection} />;
  // Failure is asked first. An empty list is still truthy, so it shows the empty notice, while a
  // missing one means loading.
  return (
    <div className="bq-arcade-absent">
      {failed ? (
        <LoadFailure onRetry={retry} />
      ) : pixel ? (
        <StatusView kind="empty" title={t('游戏厅还没开张')} message={t('像素款上架后会出现在这里。')} />
      ) : (
        <LoadingCrown cards={0} label={t('正在投币')} />
      )}
    </div>
  );
}
