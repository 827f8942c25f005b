import { useTranslation } from 'react-i18next';
import { Crown, MonoLabel } from '../../app/kit';
import { Pegboard } from '../../app/kit/Pegboard';
import { Skeleton } from '../../app/kit/Skeleton';
import type { WorldPages } from '../lists/useWorldPages';
import './SearchStatus.css';

interface Props {
  readonly status: WorldPages['status'];
  readonly query: string;
  /** No world is on screen. */
  readonly isEmpty: boolean;
  /** The first answer is on its way. */
  readonly isAwaited: boolean;
  /** The first world is selected already. */
  readonly isFirstSelected: boolean;
  readonly onRetry: () => void;
}

/** As many as there were picks, so that what stands below stays in its place. */
const PLACES = [0, 1, 2, 3];

const ComingWorlds = ({ isFirstSelected }: Pick<Props, 'isFirstSelected'>) => (
  <div className="bq-search-coming" aria-hidden="true">
    {PLACES.map((index) => (
      <div key={index} data-selected={index === 0 && isFirstSelected}>
        <Skeleton shape="tile" index={index} />
        <Skeleton shape="bar" index={index} />
        <Skeleton shape="bar" index={index} />
      </div>
    ))}
  </div>
);

/** How the search for worlds stands, where the worlds alone don't tell. Aloud the count beside the field says it. */
export function SearchStatus({ status, query, isEmpty, isAwaited, isFirstSelected, onRetry }: Props) {
  const { t } = useTranslation();
  return (
    <>
      {isAwaited && <ComingWorlds isFirstSelected={isFirstSelected} />}
      {isEmpty && !isAwaited && status !== 'idle' && (
        // It stays from one search without a result to the next.
        <div className="bq-search-none">
          <Pegboard />
          {status === 'ready' && <p>{t('没有找到「{{query}}」，换个词试试', { query })}</p>}
        </div>
      )}
      {status === 'loading' && (
        <div className="bq-search-busy">
          <p>
            <Crown size={18} />
            <MonoLabel>{t('正在搜索')}</MonoLabel>
          </p>
        </div>
      )}
      {status === 'error' && (
        <p className="bq-search-failed" role="alert">
          <button type="button" onClick={onRetry}>
            {t('搜索没完成，点这里重试')}
          </button>
        </p>
      )}
    </>
  );
}
