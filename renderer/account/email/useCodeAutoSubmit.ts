/*
 * Watches the code field and signs in when it is full, keeping the outcome beside the field
 * instead of in a toast. The effect on `emailCode` calls `submit`, which notes the code in
 * `attemptedCode` so that a later render doesn't send it again. A wrong code is marked and cleared
 * after `BAD_CODE_MS`; one that failed otherwise stays in `failedCode` and can go out again
 * through `retry` or once the browser is back online.
 */
import i18next from 'i18next';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useLatest } from '../../app/motion/useLatest';
import { getSessionBridge } from '../../app/session/sessionBridge';
import type { LoginActions } from '../useLoginActions';
import { CODE_LENGTH } from './emailCode';

/** How long a wrong code stands there shaking. */
export const BAD_CODE_MS = 700;

export interface CodeAutoSubmit {
  readonly bad: boolean;
  readonly error: string | null;
  readonly clearError: () => void;
  readonly retry: () => void;
  readonly canRetry: boolean;
}

/** Signs in by itself as soon as the code is complete, once for each code. */
export function useCodeAutoSubmit(actions: LoginActions): CodeAutoSubmit {
  const { emailCode, emailCodeSent, isLoading } = actions;
  const latest = useLatest(actions);
  /** The code that was rejected as wrong, while it still stands there. */
  const [badCode, setBadCode] = useState<string | null>(null);
  const [error, setError] = useState<string | null>(null);
  /** The code that failed for another reason and may be sent once more. */
  const [failedCode, setFailedCode] = useState<string | null>(null);
  const attemptedCode = useRef<string | null>(null);
  const isInFlight = useRef(false);
  const isMounted = useRef(true);
  useEffect(() => {
    // Set again on each mount, because React's StrictMode runs the cleanup and the effect once
    // more in development and the ref would stay false.
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  const submit = useCallback(async () => {
    const { emailCode: code, emailCodeSent, isLoading, sentEmail, handleEmailLogin } = latest.current;
    if (isInFlight.current || isLoading || !emailCodeSent || code.length !== CODE_LENGTH) return;
    attemptedCode.current = code;
    isInFlight.current = true;
    setFailedCode(null);
    setError(null);
    const failure = await handleEmailLogin({ toast: false }).catch(() => undefined);
    // Lowered before the result is judged, so that a dropped result can't block the next code.
    isInFlight.current = false;
    const { emailCode: shownCode, sentEmail: shownEmail } = latest.current;
    // If the field shows 222222 by the time 111111 is refused, the refusal is dropped. The same
    // goes for a changed address.
    const isCurrent = isMounted.current && shownCode === code && shownEmail === sentEmail;
    if (!failure || !isCurrent || getSessionBridge().getAuth().isAuthenticated) return;
    setBadCode(failure.badCode ? code : null);
    setFailedCode(failure.badCode ? null : code);
    setError(failure.badCode ? i18next.t('验证码不对，再看一眼邮件') : failure.message);
  }, [latest]);

  useEffect(() => {
    // A shortened code wipes the memory, so 482913 cut to 48291 and completed again is sent a
    // second time.
    if (emailCode.length < CODE_LENGTH || !emailCodeSent) {
      attemptedCode.current = null;
      setFailedCode(null);
    } else if (!isLoading && emailCode !== attemptedCode.current) {
      void submit();
    }
  }, [emailCode, emailCodeSent, isLoading, submit]);

  const latestFailed = useLatest(failedCode);
  useEffect(() => {
    const tryAgain = () => {
      // Only the code that failed, and only while it still stands in the field.
      if (latestFailed.current !== null && latestFailed.current === latest.current.emailCode) void submit();
    };
    window.addEventListener('online', tryAgain);
    return () => window.removeEventListener('online', tryAgain);
  }, [latest, latestFailed, submit]);

  useEffect(() => {
    if (badCode === null) return;
    const timer = setTimeout(() => {
      setBadCode(null);
      // Another one may stand there by now.
      if (latest.current.emailCode === badCode) latest.current.setEmailCode('');
    }, BAD_CODE_MS);
    return () => clearTimeout(timer);
  }, [badCode, latest]);

  // Leaves `badCode` alone, so its timer still empties the field.
  const clearError = useCallback(() => {
    setFailedCode(null);
    setError(null);
  }, []);

  return {
    bad: badCode !== null && badCode === emailCode,
    error,
    clearError,
    retry: () => void submit(),
    canRetry: error !== null && emailCodeSent && emailCode.length === CODE_LENGTH && emailCode === failedCode,
  };
}
