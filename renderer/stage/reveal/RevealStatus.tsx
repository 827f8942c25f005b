/*
 * Fills the reveal page while there is no world to show: a loading crown, or a message for a world
 * that is missing, failed or out of reach. Every message has the way back; only error and offline
 * can be retried, and offline also opens the shelf.
 */
import { useTranslation } from 'react-i18next';
import { Button, LoadingCrown, StatusView } from '../../app/kit';
import { useOpenShelf } from '../../catalogue/useOpenShelf';
import type { RevealWorld } from '../../catalogue/useRevealWorld';
import { useRevealKeys } from './useRevealKeys';
import './RevealStatus.css';

interface Props {
  readonly status: Exclude<RevealWorld['status'], 'ready'>;
  readonly onRetry: () => void;
  readonly onBack: () => void;
  readonly onAgain: () => void;
}

/** Stands where the world would be. */
export function RevealStatus({ status, onRetry, onBack, onAgain }: Props) {
  const { t } = useTranslation();
  const openShelf = useOpenShelf();
  // Keys work here too, so that someone can leave or twist again before a world has arrived.
  useRevealKeys({ onBack, onAgain });
  const back = (
    <Button size="md" variant="outline" onClick={onBack}>
      {t('回到舞台')}
    </Button>
  );
  return (
    <div className="bq-reveal-status">
      {status === 'loading' && <LoadingCrown cards={0} label={t('正在揭晓')} />}
      {status === 'missing' && <StatusView kind="error" title={t('没找到这个小世界')} actions={back} />}
      {status === 'error' && <StatusView kind="error" onRetry={onRetry} actions={back} />}
      {status === 'offline' && <StatusView kind="offline" onRetry={onRetry} onShelf={openShelf} actions={back} />}
    </div>
  );
}
