/*
 * Shows the second step of the email sign-in: entering the code, correcting the address and asking
 * for a new code. The code, the address and the loading flags live in the shared actions, while
 * useCodeAutoSubmit watches them and supplies the error and the retry. Typed and pasted codes go
 * through the same setter, so either one clears the last error first.
 */
import { Check } from 'lucide-react';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import type { LoginActions } from '../useLoginActions';
import { CodeCellsInput } from './CodeCellsInput';
import { maskEmail } from './emailAddress';
import { CODE_LENGTH, formatCountdown } from './emailCode';
import { PasteCodeButton } from './PasteCodeButton';
import { useCodeAutoSubmit } from './useCodeAutoSubmit';

/**
 * Shows the countdown while retryAfter is above zero and the resend button after that. The button
 * is also blocked while a sign-in or a verification is loading, so a new code can't be requested
 * in the middle of either.
 */
function Footer({ actions, onResend }: { readonly actions: LoginActions; readonly onResend: () => void }) {
  const { t } = useTranslation();
  const { retryAfter, isLoading, isVerificationLoading } = actions;
  return (
    <footer className="bq-code-footer">
      {retryAfter > 0 ? (
        <span>
          {t('没收到？')} <strong>{formatCountdown(retryAfter)}</strong> {t('后可重发')}
        </span>
      ) : (
        <button
          type="button"
          className="bq-email-link"
          disabled={isLoading || isVerificationLoading}
          onClick={onResend}
        >
          {t('没收到？重新发送')}
        </button>
      )}
      <span>{t('10 分钟内有效')}</span>
    </footer>
  );
}

/**
 * Stays on screen before a code is sent, with the cells empty and disabled. Both texts under the
 * title remain mounted, and isSent decides which one is hidden from assistive technology. The
 * cells look done only when loading coincides with a full code, so loading with fewer digits
 * doesn't show it.
 */
export function EmailCodeStep({ actions }: { readonly actions: LoginActions }) {
  const { t } = useTranslation();
  const { emailCode, emailCodeSent: isSent, sentEmail, isLoading, isVerificationLoading } = actions;
  const { bad, error, clearError, retry, canRetry } = useCodeAutoSubmit(actions);
  // Shared with the cells, so that a press of the paste button that yields no code can put the
  // focus back in the field for typing.
  const field = useRef<HTMLInputElement>(null);
  const setCode = (code: string) => {
    clearError();
    actions.setEmailCode(code);
  };
  /** What was said of the last code is no word on the next. */
  const startOver = (act: () => unknown) => () => {
    clearError();
    // The action may return a promise, which isn't awaited here.
    void act();
  };
  return (
    <div className="bq-code-step">
      <MonoLabel className="bq-email-step">
        {isSent && <i className="bq-email-dot" />}
        {t('第 2 步 · 输入验证码')}
      </MonoLabel>
      <h2 className="bq-title">{t('查收验证码标题')}</h2>
      <div className="bq-code-told" data-sent={isSent || undefined}>
        <p aria-hidden={isSent}>{t('先在左边填邮箱，验证码会发到那里。')}</p>
        <p aria-hidden={!isSent} inert={!isSent}>
          {t('6 位验证码已发到')} <strong>{maskEmail(sentEmail)}</strong>
          {'\u00a0· '}
          <button
            type="button"
            className="bq-email-link"
            disabled={isLoading || isVerificationLoading || !isSent}
            onClick={startOver(actions.handleModifyEmail)}
          >
            {t('改邮箱')}
          </button>
        </p>
      </div>
      <CodeCellsInput
        value={isSent ? emailCode : ''}
        onChange={setCode}
        disabled={!isSent || isLoading}
        bad={bad}
        done={isLoading && emailCode.length === CODE_LENGTH}
        inputRef={field}
      />
      {error ? (
        <p className="bq-code-note" role="alert">
          {error}
          {canRetry && (
            <button type="button" className="bq-email-link" disabled={isLoading} onClick={retry}>
              {t('再试一次')}
            </button>
          )}
        </p>
      ) : (
        <p className="bq-code-note">
          <Check size={14} />
          {t('填满 6 位自动登录 · 也可以直接粘贴')}
        </p>
      )}
      <div className="bq-code-paste" data-sent={isSent || undefined} inert={!isSent} aria-hidden={!isSent}>
        <PasteCodeButton disabled={isLoading || !isSent} onCode={setCode} onMiss={() => field.current?.focus()} />
      </div>
      {isSent && <Footer actions={actions} onResend={startOver(actions.handleSendEmailCode)} />}
    </div>
  );
}
