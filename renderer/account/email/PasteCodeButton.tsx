/*
 * Reads the clipboard on a click and hands a six-digit code found there to `onCode`; when there is
 * none, it shows a warning and calls `onMiss`.
 */
import { Mail } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Button } from '../../app/kit';
import { ToastManager } from '../../app/toast/ToastManager';
import { extractCode } from './emailCode';

interface Props {
  readonly disabled: boolean;
  readonly onCode: (code: string) => void;
  /** The clipboard holds no code. */
  readonly onMiss: () => void;
}

export function PasteCodeButton({ disabled, onCode, onMiss }: Props) {
  const { t } = useTranslation();
  const paste = async () => {
    // A refused read is caught here, because the click handler drops the promise and nobody else
    // would handle the rejection.
    const code = extractCode(await navigator.clipboard.readText().catch(() => ''));
    if (code) return onCode(code);
    ToastManager.warning('剪贴板里没有 6 位验证码，复制邮件里的验证码后再试');
    onMiss();
  };
  return (
    <>
      <Mail size={24} />
      <p>
        <strong>{t('Brisquel 验证码邮件')}</strong>
        <span>{t('复制邮件里的 6 位验证码，点粘贴自动填入')}</span>
      </p>
      <Button size="sm" variant="ink" disabled={disabled} onClick={() => void paste()}>
        {t('粘贴')}
      </Button>
    </>
  );
}
