/*
 * Picks the view that stands in for the worlds: loading, an error with a retry, an empty desktop
 * filter or an empty shelf. The checks run in that order and the first that applies wins; if none
 * does, nothing is drawn.
 */
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { useUIVariant } from '../../app/appearance/uiVariant';
import { Button, LoadingCrown, StatusView } from '../../app/kit';
import { PATHS } from '../../app/navigation/paths';
import type { ShelfWorlds } from './useShelfWorlds';

interface Props extends Pick<ShelfWorlds, 'status'> {
  readonly onRetry: () => void;
  readonly isBare: boolean;
  /** None of the worlds stands on the desktop, and no other is asked for. */
  readonly isDeskBare: boolean;
}

/** What the wall shows in place of worlds that aren't there. */
export function ShelfState({ status, onRetry, isBare, isDeskBare }: Props) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Changes only the words of the empty shelf; its button leads to the same page either way.
  const hasCrown = useUIVariant()[0] === 'control';
  if (status === 'loading') return <LoadingCrown cards={0} />;
  if (status === 'error') return <StatusView kind={navigator.onLine ? 'error' : 'offline'} onRetry={onRetry} />;
  // Comes before `isBare`, so the hint about the desktop wins when both are true.
  if (isDeskBare) {
    const message = t('悬停一格点「放到桌面」，它就会出现在桌面上。');
    return <StatusView kind="empty" title={t('桌面上还没有钟')} message={message} />;
  }
  if (!isBare) return null;
  return (
    <StatusView
      kind="empty"
      title={t('架子还空着')}
      message={t(hasCrown ? '拧一拧表冠，揭晓过、放到过桌面的小世界都会住在这里。' : '收藏的小世界都在这里')}
      actions={
        <Button size="md" onClick={() => void navigate(PATHS.today)}>
          {t(hasCrown ? '去拧一拧' : '发现')}
        </Button>
      }
    />
  );
}
