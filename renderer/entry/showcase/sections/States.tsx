/*
 * Stacks the kit's status view in its empty, offline and error kinds, using fixed content.
 */
import { useTranslation } from 'react-i18next';
import { Button, StatusView } from '../../../app/kit';

/**
 * The retry and shelf handlers need a function; this one leaves the page as it is.
 */
const ignore = () => {};

export function States() {
  const { t } = useTranslation();
  return (
    <div className="bq-showcase-stack">
      <StatusView
        kind="empty"
        actions={
          <Button size="md" variant="ink">
            {t('再拧一次')}
          </Button>
        }
      />
      <StatusView kind="offline" onRetry={ignore} onShelf={ignore} />
      <StatusView kind="error" onRetry={ignore} detail="HTTP 503 · 12:30" />
    </div>
  );
}
