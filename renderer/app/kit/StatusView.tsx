import { RotateCw, TriangleAlert, WifiOff } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { retryMissing } from '../http/retryMissing';
import { Button } from './Button';
import { cn } from './cn';
import { useIsCjk } from './interfaceLanguage';
import { MonoLabel } from './MonoLabel';
import { Pegboard } from './Pegboard';
import './StatusView.css';

export type StatusKind = 'empty' | 'offline' | 'error';

interface Props {
  readonly kind: StatusKind;
  readonly title?: string;
  readonly message?: string;
  readonly onRetry?: () => void;
  readonly onShelf?: () => void;
  readonly actions?: ReactNode;
  readonly detail?: ReactNode;
  readonly className?: string;
}

const KINDS = {
  empty: { title: '这里还空着', message: '拧一下，收进来的小世界会出现在这里。', word: null, mark: <Pegboard /> },
  offline: {
    title: '连不上网络',
    message: '连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。',
    word: 'OFFLINE',
    mark: <WifiOff />,
  },
  error: { title: '出了点问题', message: '稍后再试一次。', word: 'ERROR', mark: <TriangleAlert /> },
} as const;

/** What a page shows in place of content that isn't there. */
export function StatusView({ kind, title, message, onRetry, onShelf, actions, detail, className }: Props) {
  const { t } = useTranslation();
  const isCjk = useIsCjk();
  const { word, mark, ...texts } = KINDS[kind];
  const heading = title ?? t(texts.title);
  const retry = () => {
    onRetry?.();
    // What else is missing most likely failed for the same reason.
    retryMissing();
  };
  return (
    <section className={cn('bq-status', className)} role={word ? 'alert' : undefined}>
      {word && (
        <span className="bq-status-word" aria-hidden="true">
          {word}
        </span>
      )}
      {word ? <span className="bq-status-disc">{mark}</span> : mark}
      {heading && <h2 className={cn('bq-title', 'bq-status-title', isCjk && 'bq-status-title--cjk')}>{heading}</h2>}
      <p className="bq-status-message">{message ?? t(texts.message)}</p>
      {(onRetry || onShelf || actions) && (
        <div className="bq-status-actions">
          {onRetry && (
            <Button size="md" icon={<RotateCw />} onClick={retry}>
              {t('重试')}
            </Button>
          )}
          {onShelf && (
            <Button size="md" variant="outline" onClick={onShelf}>
              {t('看看架子上的')}
            </Button>
          )}
          {actions}
        </div>
      )}
      {detail && <MonoLabel className="bq-muted">{detail}</MonoLabel>}
    </section>
  );
}
