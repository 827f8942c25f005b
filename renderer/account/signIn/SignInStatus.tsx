/*
 * Shows what a running sign-in waits for: with a provider, the browser's answer and a way to
 * cancel; with null, just that the sign-in is being finished.
 */
import { useTranslation } from 'react-i18next';
import { Button } from '../../app/kit';
import type { BrowserProvider } from '../browser/openLogin';
import { Spinner } from '../Spinner';
import './SignInStatus.css';

interface Props {
  /** Whose answer the browser is to bring; null once it is there. */
  readonly provider: BrowserProvider | null;
  /**
   * Without it no cancel button is drawn, even while a provider is named.
   */
  readonly onCancel?: () => void;
}

export function SignInStatus({ provider, onCancel }: Props) {
  const { t } = useTranslation();
  // `autoFocus` brings the keyboard to the cancel button as it appears.
  return (
    <div className="bq-sign-in-status" role="status">
      <Spinner />
      <p>
        <strong>
          {provider
            ? t('正在系统浏览器里授权 {{provider}}…', { provider: provider === 'apple' ? 'Apple' : 'Google' })
            : t('正在登录…')}
        </strong>
        {provider && <span className="bq-muted">{t('授权完成会自动回到 Brisquel')}</span>}
      </p>
      {provider && onCancel && (
        <Button size="md" variant="outline" autoFocus onClick={onCancel}>
          {t('取消')}
        </Button>
      )}
    </div>
  );
}
