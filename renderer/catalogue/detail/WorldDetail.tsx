/*
 * Chooses what the detail route shows: the full view once there is a card, otherwise a back button
 * with a loading, missing or failed state. Button and Escape share one goBack, bound before that
 * choice, so leaving works in either case.
 */
import { useTranslation } from 'react-i18next';
import { LoadingCrown } from '../../app/kit';
import { useScreenKeys } from '../../app/motion/useScreenKeys';
import { LoadFailure } from '../lists/LoadFailure';
import { BackButton } from './BackButton';
import { DetailView } from './DetailView';
import { useGoBack } from './useGoBack';
import { useWorldDetail, type WorldDetailState } from './useWorldDetail';
import './WorldDetail.css';

interface Props {
  readonly worldId: number;
}

/**
 * A missing world gets no retry, unlike a failed load.
 */
function AbsentWorld({ status, retry }: Pick<WorldDetailState, 'status' | 'retry'>) {
  const { t } = useTranslation();
  if (status === 'loading') return <LoadingCrown cards={0} />;
  return status === 'missing' ? <LoadFailure title={t('没找到这个小世界')} /> : <LoadFailure onRetry={retry} />;
}

export function WorldDetail({ worldId }: Props) {
  const { card, detail, similar, status, retry } = useWorldDetail(worldId);
  const goBack = useGoBack();
  useScreenKeys({ Escape: goBack });
  // The card outranks the status, so a world already known stays on screen while status says
  // otherwise.
  if (card) return <DetailView card={card} detail={detail} similar={similar} onBack={goBack} />;
  return (
    <div className="bq-detail bq-detail--absent">
      <BackButton onClick={goBack} />
      <AbsentWorld status={status} retry={retry} />
    </div>
  );
}
