/*
 * Decides what stands in for the flow when it has no chapter: a failed load offers a retry, an
 * empty flow only points to today's page.
 */
import { useTranslation } from 'react-i18next';
import { StatusView } from '../../app/kit';
import { LoadFailure } from '../lists/LoadFailure';

interface Props {
  readonly failed: boolean;
  readonly onRetry: () => void;
}

/** The page without a single chapter. */
export function MissingFlow({ failed, onRetry }: Props) {
  const { t } = useTranslation();
  if (failed) return <LoadFailure onRetry={onRetry} />;
  return <StatusView kind="empty" title={t('世界流还在排')} message={t('运营还没排好这周的章节，先去今日看看。')} />;
}
