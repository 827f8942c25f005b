import { useTranslation } from 'react-i18next';
import { LoadingCrown, StatusView } from '../../app/kit';
import type { WorldPages } from '../lists/useWorldPages';
import './ListStatus.css';

interface Props {
  readonly pages: Pick<WorldPages, 'status' | 'retry'>;
  /** Nothing stands above it: it fills the page. */
  readonly isAlone: boolean;
}

/** What stands below the worlds of a home, or in their place. */
export function ListStatus({ pages: { status, retry }, isAlone }: Props) {
  const { t } = useTranslation();
  const view = () => {
    if (status === 'loading') return <LoadingCrown cards={0} />;
    if (status === 'error') return <StatusView kind={navigator.onLine ? 'error' : 'offline'} onRetry={retry} />;
    return isAlone && <StatusView kind="empty" title={t('这个筛选下没有世界')} />;
  };
  const shown = view();
  return shown && <div className={isAlone ? 'bq-list-status is-alone' : 'bq-list-status'}>{shown}</div>;
}
