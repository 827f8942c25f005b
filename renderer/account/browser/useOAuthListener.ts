import i18next from 'i18next';
import { type RefObject, useEffect } from 'react';
import type { OAuthPayload } from '../../../shared/channels';
import { trackEvent } from '../../app/analytics/usageEvents';
import { exchangeDesktopAuthAsync } from '../../app/api/storeActions';
import { errorMessageOf } from '../../app/http/clientErrors';
import { translateAny } from '../../app/languages/translateAny';
import { useLatest } from '../../app/motion/useLatest';
import { loginSuccess } from '../../app/session/authSlice';
import { clearOAuthState } from '../../app/session/oauthState';
import type { AppDispatch } from '../../app/store/store';
import { ToastManager } from '../../app/toast/ToastManager';
import { getTokens } from '../getTokens';
import { getOAuthErrorMessage, getOAuthFailureTitle, parseOAuthPayload } from './oauthPayload';
import { consumeOAuthState, isPendingOAuthState, isStrayReturn, type OAuthStateRef } from './oauthState';
import type { BrowserProvider } from './openLogin';

interface Attempt {
  readonly dispatch: AppDispatch;
  readonly oauthStateRef: OAuthStateRef;
  /** The provider that texts and events name. */
  readonly providerRef?: RefObject<BrowserProvider>;
  /** Told as soon as the browser is back, whatever it brings. */
  readonly setIsLoading: (isLoading: boolean) => void;
}

const tellMismatch = (provider?: BrowserProvider) =>
  ToastManager.error(getOAuthFailureTitle(provider), i18next.t('登录状态不匹配，请重试'));

/** Says so itself when the browser comes back too late. */
export function ensureStateMatches(
  { state }: Readonly<Partial<OAuthPayload>>,
  pending: OAuthStateRef,
  provider?: BrowserProvider,
): boolean {
  if (consumeOAuthState(state, pending.current)) {
    pending.current = null;
    return true;
  }
  tellMismatch(provider);
  return false;
}

/** Trades what the browser brought for a session; every failure is told once. */
async function signIn({ dispatch }: Attempt, code: string, state: string, provider?: BrowserProvider): Promise<void> {
  try {
    const tokens = getTokens(await dispatch(exchangeDesktopAuthAsync({ code, state })).unwrap());
    if (tokens) {
      dispatch(loginSuccess(tokens));
      trackEvent('pc_login_succeeded', { method: provider });
      return;
    }
    ToastManager.error(getOAuthFailureTitle(provider));
  } catch (error) {
    const text = typeof error === 'string' && error ? error : errorMessageOf(error);
    ToastManager.error(text ?? getOAuthFailureTitle(provider));
  }
  trackEvent('pc_login_failed', { method: provider });
}

async function receive(attempt: Attempt, received: OAuthPayload | undefined): Promise<void> {
  const { oauthStateRef, setIsLoading } = attempt;
  const provider = attempt.providerRef?.current ?? 'google';
  const payload = parseOAuthPayload(received);
  const isAwaited = isPendingOAuthState(payload.state, oauthStateRef.current);
  const isStray = !isAwaited && oauthStateRef.current !== null && isStrayReturn(payload);
  // Any web page can open such a link, and people click twice on the right one.
  if (!isAwaited && !isStray) return;

  const fail = () => {
    trackEvent('pc_login_failed', { method: provider });
    setIsLoading(false);
  };
  const message = getOAuthErrorMessage(payload, provider);
  if (isStray) {
    // The dialog waits no longer. What is stored still takes the right answer, should it come.
    fail();
    oauthStateRef.current = null;
    if (message) ToastManager.error(message);
    else tellMismatch(provider);
    return;
  }
  if (message) {
    fail();
    oauthStateRef.current = null;
    clearOAuthState();
    ToastManager.error(message);
    return;
  }
  if (!payload.code) {
    // The attempt stays open: the browser may still come back with one.
    fail();
    ToastManager.error(getOAuthFailureTitle(provider), i18next.t('未获取到登录凭证'));
    return;
  }
  if (!ensureStateMatches(payload, oauthStateRef, provider)) {
    fail();
    oauthStateRef.current = null;
    return;
  }
  setIsLoading(true);
  await signIn(attempt, payload.code, payload.state ?? '', provider);
  setIsLoading(false);
}

/** Takes what the browser brings back from the sign-in that began here. */
export function useOAuthListener(attempt: Attempt): void {
  const latest = useLatest(attempt);
  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    const unsubscribe = [
      ipc?.on('oauth-success', (payload) => void receive(latest.current, payload)),
      ipc?.on('oauth-error', (failure) => {
        const { oauthStateRef, providerRef, setIsLoading } = latest.current;
        const provider = providerRef?.current ?? 'google';
        trackEvent('pc_login_failed', { method: provider });
        ToastManager.error(failure?.message ? translateAny(failure.message) : getOAuthFailureTitle(provider));
        oauthStateRef.current = null;
        clearOAuthState();
        setIsLoading(false);
      }),
    ];
    return () => {
      for (const stop of unsubscribe) stop?.();
    };
  }, [latest]);
}
