/*
 * Takes the address and asks for a code, while the typed text itself lives in `actions`.
 * Submitting calls `handleSendEmailCode`, whose progress comes back as loading and verification
 * flags that lock the field and move the security line to running. Once `emailCodeSent` is true
 * the form stays on screen as a finished step, locked until that flag falls again.
 */
import { Check, ShieldCheck } from 'lucide-react';
import { type FormEvent, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Button, MonoLabel } from '../../app/kit';
import type { TextKey } from '../../app/languages/resources';
import { Spinner } from '../Spinner';
import type { LoginActions } from '../useLoginActions';
import { isEmailLike } from './emailAddress';

/**
 * 'run' covers both the loading and the open verification page. 'ok' follows from `emailCodeSent`
 * and wins over the other two.
 */
type CheckState = 'idle' | 'run' | 'ok';

const CHECK_TITLES: Readonly<Record<CheckState, TextKey>> = {
  idle: '安全验证',
  run: '正在确认你是真人…',
  ok: '安全验证已通过',
};

function SecurityCheck({ state }: { readonly state: CheckState }) {
  const { t } = useTranslation();
  return (
    <div className="bq-check" data-state={state}>
      {state === 'run' ? <Spinner /> : <ShieldCheck size={26} />}
      <p role="status">
        <strong>{t(CHECK_TITLES[state])}</strong>
        <span>{t('Cloudflare Turnstile · 多数情况无感完成')}</span>
      </p>
    </div>
  );
}

export function EmailStepForm({ actions }: { readonly actions: LoginActions }) {
  const { t } = useTranslation();
  const { email, emailCodeSent: isSent, isLoading, isVerificationLoading, isVerificationOpen } = actions;
  const isBusy = isLoading || isVerificationLoading;
  const field = useRef<HTMLInputElement>(null);
  const isOff = isBusy || isSent;
  // Runs again each time the field is unlocked, since a disabled input can't keep the focus. The
  // cleanup drops a pending frame if the form locks or unmounts first.
  useEffect(() => {
    if (isOff) return;
    // After the dialog has given the focus to its first button.
    const frame = requestAnimationFrame(() => field.current?.focus({ preventScroll: true }));
    return () => cancelAnimationFrame(frame);
  }, [isOff]);

  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form itself and reload the page.
    event.preventDefault();
    if (!isSent) void actions.handleSendEmailCode();
  };
  // `noValidate` turns off the browser's own email check; `isEmailLike` guards the button instead,
  // so "ann@example" leaves it disabled.
  return (
    <form onSubmit={submit} noValidate>
      <MonoLabel className="bq-email-step">
        {isSent && <Check size={14} strokeWidth={3} />}
        {t(isSent ? '第 1 步 · 已完成' : '第 1 步 · 填邮箱')}
      </MonoLabel>
      <h2 className="bq-title">{t('登录邮箱标题')}</h2>
      <input
        ref={field}
        className="bq-email-field"
        type="email"
        autoComplete="username"
        spellCheck={false}
        aria-label={t('邮箱')}
        placeholder="ada@example.com"
        value={email}
        disabled={isOff}
        onChange={({ target }) => actions.handleEmailChange(target.value)}
      />
      <p>
        {t('不用密码。我们发一个 6 位验证码到这个邮箱，')}
        <strong>{t('第一次登录自动建账号。')}</strong>
      </p>
      <SecurityCheck state={isSent ? 'ok' : isVerificationLoading || isVerificationOpen ? 'run' : 'idle'} />
      <Button type="submit" disabled={isSent || isBusy || !isEmailLike(email)}>
        {t(isVerificationLoading ? '正在打开安全验证…' : '发送验证码')}
      </Button>
      {actions.showVerificationTestButton && !isSent && (
        <button
          type="button"
          className="bq-email-link bq-email-link--test"
          disabled={isBusy}
          onClick={() => void actions.handleOpenVerificationPreview()}
        >
          {t('测试验证页')}
        </button>
      )}
    </form>
  );
}
