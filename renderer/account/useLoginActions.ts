/*
 * Holds the state of the open sign-in dialog and runs its ways in. For email, the desktop side
 * verifies an address and answers with a result that `resultOf` turns into state; the code is then
 * exchanged for tokens, which are dispatched as `loginSuccess`. For a browser provider, a page is
 * opened and `useOAuthListener` deals with the answer, linked to the attempt by shared refs. The
 * handlers read the newest state through `latest`, and `isBusy` keeps sending and code sign-in
 * from overlapping.
 */
import i18next from 'i18next';
import { useEffect, useMemo, useRef, useState } from 'react';
import type { EmailVerificationResult } from '../../shared/channels';
import { trackEvent } from '../app/analytics/usageEvents';
import { localLogger } from '../app/log/localLogger';
import { useLatest } from '../app/motion/useLatest';
import { loginSuccess } from '../app/session/authSlice';
import { useAuth } from '../app/store/hooks';
import { ToastManager } from '../app/toast/ToastManager';
import { cancelOAuthState } from './browser/oauthState';
import { type BrowserProvider, getDesktopAuthUrl, openAppleLogin, openGoogleLogin } from './browser/openLogin';
import { useOAuthListener } from './browser/useOAuthListener';
import { isEmailLike, normalizeEmail } from './email/emailAddress';
import { CODE_LENGTH, toCodeDigits } from './email/emailCode';
import {
  type EmailCodeLoginFailure,
  getEmailCodeLoginFailure,
  getVerificationFailureMessage,
  loginWithEmailCode,
} from './email/emailLogin';

interface LoginState {
  /** As typed. */
  readonly email: string;
  /** Where the last code went; empty when none did. */
  readonly sentEmail: string;
  readonly emailCode: string;
  /**
   * True as well after a limited or unconfirmed send, since a code may be at hand even then.
   */
  readonly emailCodeSent: boolean;
  /** A verification, a sign-in by code or the browser's answer is under way. */
  readonly isLoading: boolean;
  /** Whose answer the browser is to bring. */
  readonly waiting: BrowserProvider | null;
  /**
   * 'loading' from the request on, 'open' once the page reports that it is ready, 'idle' again
   * when the request has ended.
   */
  readonly verification: 'idle' | 'loading' | 'open';
  /** Seconds until another code may be asked for. */
  readonly retryAfter: number;
}

const INITIAL: LoginState = {
  email: '',
  sentEmail: '',
  emailCode: '',
  emailCodeSent: false,
  isLoading: false,
  waiting: null,
  verification: 'idle',
  retryAfter: 0,
};

interface LoginOperations {
  readonly handleEmailChange: (text: string) => void;
  readonly setEmailCode: (code: string) => void;
  readonly handleSendEmailCode: () => Promise<void>;
  /** Resolves with what went wrong; `toast: false` leaves it to the caller to say so. */
  readonly handleEmailLogin: (options?: { readonly toast?: boolean }) => Promise<EmailCodeLoginFailure | undefined>;
  readonly handleModifyEmail: () => void;
  readonly handleCancelVerification: () => Promise<void>;
  readonly handleOpenVerificationPreview: () => Promise<void>;
  readonly handleGoogleLogin: () => void;
  readonly handleAppleLogin: () => void;
  readonly handleCancelOAuth: () => void;
}

/** Everything that the open sign-in dialog knows and can do. */
export interface LoginActions extends Omit<LoginState, 'verification'>, LoginOperations {
  readonly isVerificationLoading: boolean;
  readonly isVerificationOpen: boolean;
  /** In development builds only. */
  readonly showVerificationTestButton: boolean;
}

/** What a finished verification changes. */
function resultOf(result: EmailVerificationResult, email: string, before: LoginState): Partial<LoginState> {
  // Both lead to the code step. Limited with `retryAfter` 30, the countdown starts at 30, and
  // digits already typed stay if the last code went to this address too.
  if (result.status === 'sent' || result.status === 'rate-limited') {
    // Limited, the server has sent nothing new: a code typed for the same address still counts.
    const isCodeKept = result.status === 'rate-limited' && before.sentEmail === email;
    return {
      sentEmail: email,
      emailCodeSent: true,
      retryAfter: result.retryAfter,
      ...(!isCodeKept && { emailCode: '' }),
    };
  }
  // The code may be in the inbox, so the code step opens. `retryAfter` is untouched, and a send
  // starts only when it is 0, so another code can be asked for at once. Other failures and a
  // cancel change nothing.
  const mayHaveArrived = result.status === 'failed' && result.reason === 'send-unconfirmed';
  return mayHaveArrived ? { sentEmail: email, emailCodeSent: true } : {};
}

/**
 * A cancel goes unmentioned after unmounting, because closing the dialog cancels the verification
 * by itself. Limits and failures are told even then.
 */
function tellResult(result: EmailVerificationResult, isMounted: boolean): void {
  if (result.status === 'rate-limited') {
    const text = '请求过于频繁，可输入已收到的验证码；{{count}} 秒后可重新发送';
    ToastManager.warning(i18next.t(text, { count: result.retryAfter }));
  }
  if (result.status === 'failed') ToastManager.error(getVerificationFailureMessage(result.reason));
  if (result.status === 'cancelled' && isMounted) ToastManager.warning('已取消安全验证，可重新获取验证码');
}

/** One for each opened dialog: it outlives the dialog's panes, and ends what it began. */
export function useLoginActions(): LoginActions {
  const { dispatch } = useAuth();
  const [state, setState] = useState(INITIAL);
  const latest = useLatest(state);
  // A ref beside `isLoading`, because new state is seen only after a render: two clicks in quick
  // succession could both pass a check on state alone.
  const isBusy = useRef(false);
  const isMounted = useRef(true);
  const oauthStateRef = useRef<string | null>(null);
  const providerRef = useRef<BrowserProvider>('google');

  // Built once for a given `dispatch`, so the handlers must take state from `latest.current`; a
  // value captured here would go stale.
  const operations = useMemo((): LoginOperations & { readonly setIsLoading: (isLoading: boolean) => void } => {
    // Merges into the newest state, so several changes in a row don't undo each other.
    const change = (changes: Partial<LoginState>) => setState((before) => ({ ...before, ...changes }));

    // Turns a failed call into a toast instead of rejecting, which the caller relies on: it
    // releases `isBusy` without a `finally`.
    async function verify(email: string): Promise<void> {
      try {
        const result = await globalThis.desktopBridge?.ipc.invoke('email-verification-start', email);
        // Without the desktop bridge there is no result, and the state stays as it was.
        if (!result) return;
        setState((before) => ({ ...before, ...resultOf(result, email, before) }));
        tellResult(result, isMounted.current);
      } catch (error) {
        localLogger.warn('auth', 'email verification not started', error);
        ToastManager.error('安全验证启动失败，请检查网络后重试');
      }
    }

    function openBrowser(provider: BrowserProvider): void {
      // Set before the browser opens, so that the listener finds the right provider when the
      // answer comes.
      providerRef.current = provider;
      const open = provider === 'google' ? openGoogleLogin : openAppleLogin;
      open(getDesktopAuthUrl(provider), oauthStateRef);
      change({ waiting: provider });
      trackEvent('pc_login_started', { method: provider });
    }

    return {
      // For the OAuth listener alone. Either value also ends the waiting for the browser.
      setIsLoading: (isLoading) => change({ isLoading, waiting: null }),
      handleEmailChange: (email) => change({ email }),
      setEmailCode: (emailCode) => change({ emailCode }),

      async handleSendEmailCode() {
        const { isLoading, retryAfter, email: typed } = latest.current;
        if (isBusy.current || isLoading || retryAfter > 0) return;
        const email = normalizeEmail(typed);
        if (!email) return ToastManager.warning('请输入邮箱');
        if (!isEmailLike(email)) return ToastManager.warning('请输入正确的邮箱');
        isBusy.current = true;
        change({ isLoading: true, verification: 'loading' });
        trackEvent('pc_login_started', { method: 'email_code' });
        // Lasts until the verification has ended; meanwhile `isBusy` turns away a second send as
        // well as a sign-in.
        await verify(email);
        isBusy.current = false;
        change({ isLoading: false, verification: 'idle' });
      },

      async handleEmailLogin({ toast = true } = {}) {
        const { isLoading, emailCodeSent, sentEmail, emailCode } = latest.current;
        // Gives undefined just as a success does, so that value alone doesn't prove that the user
        // is signed in.
        if (isBusy.current || isLoading) return;
        const warn = toast ? ToastManager.warning : () => {};
        // The code is sent with `sentEmail`, not with the text in the field, because it belongs to
        // the address it went to.
        if (!emailCodeSent || !sentEmail) return void warn('请先获取邮箱验证码');
        // Length alone isn't enough: "48a913" has six characters, but `toCodeDigits` makes "48913"
        // of it, and the difference turns it down.
        if (emailCode.length !== CODE_LENGTH || toCodeDigits(emailCode) !== emailCode) {
          return void warn('请输入 6 位邮箱验证码');
        }
        isBusy.current = true;
        change({ isLoading: true });
        try {
          dispatch(loginSuccess(await loginWithEmailCode({ email: sentEmail, code: emailCode })));
          trackEvent('pc_login_succeeded', { method: 'email_code' });
        } catch (error) {
          trackEvent('pc_login_failed', { method: 'email_code' });
          const failure = getEmailCodeLoginFailure(error);
          if (toast) ToastManager.error(failure.message);
          return failure;
        } finally {
          // Done before the caller receives the failure, so `isBusy` doesn't hold back an
          // immediate retry.
          isBusy.current = false;
          change({ isLoading: false });
        }
      },

      // Keeps the typed address for editing and ends the countdown, so a corrected address needn't
      // wait.
      handleModifyEmail: () => change({ emailCode: '', emailCodeSent: false, sentEmail: '', retryAfter: 0 }),

      // Leaves the state alone: `handleSendEmailCode` resets it once its pending call has
      // answered.
      async handleCancelVerification() {
        try {
          await globalThis.desktopBridge?.ipc.invoke('email-verification-cancel');
        } catch (error) {
          localLogger.warn('auth', 'email verification not cancelled', error);
          ToastManager.error('关闭验证页失败');
        }
      },

      async handleOpenVerificationPreview() {
        change({ verification: 'loading' });
        try {
          const result = await globalThis.desktopBridge?.ipc.invoke('email-verification-preview');
          if (result?.status === 'preview-complete') ToastManager.success('测试验证完成');
        } catch (error) {
          localLogger.warn('auth', 'verification preview failed', error);
          ToastManager.error('验证页打开失败');
        }
        change({ verification: 'idle' });
      },

      handleGoogleLogin: () => openBrowser('google'),
      handleAppleLogin: () => openBrowser('apple'),
      handleCancelOAuth() {
        cancelOAuthState(oauthStateRef);
        change({ waiting: null });
      },
    };
  }, [dispatch, latest]);

  useOAuthListener({ dispatch, oauthStateRef, providerRef, setIsLoading: operations.setIsLoading });

  useEffect(() => {
    isMounted.current = true;
    const ipc = globalThis.desktopBridge?.ipc;
    // Moves 'loading' on to 'open', for a real verification and for the preview alike if the
    // desktop side reports it.
    const unsubscribe = ipc?.on('email-verification-ready', () =>
      setState((before) => ({ ...before, verification: 'open' })),
    );
    return () => {
      isMounted.current = false;
      unsubscribe?.();
      // Sent on each unmount, whether or not a verification runs, so that none outlives the
      // dialog.
      ipc?.invoke('email-verification-cancel').catch(() => {});
    };
  }, []);

  const { retryAfter } = state;
  // Each tick changes `retryAfter` and thereby starts the next timer: 3 goes to 2, 1 and 0, where
  // it stops. A new value from the server replaces the running timer through the cleanup.
  useEffect(() => {
    if (retryAfter <= 0) return;
    const timer = setTimeout(
      () => setState((before) => ({ ...before, retryAfter: Math.max(0, before.retryAfter - 1) })),
      1000,
    );
    return () => clearTimeout(timer);
  }, [retryAfter]);

  // The dialog gets two flags in place of `verification`, and `setIsLoading` is held back from it.
  const { verification, ...shown } = state;
  const { setIsLoading: _, ...handlers } = operations;
  return {
    ...shown,
    ...handlers,
    isVerificationLoading: verification === 'loading',
    isVerificationOpen: verification === 'open',
    showVerificationTestButton: globalThis.desktopBridge?.env.BUILD_MODE === 'development',
  };
}
