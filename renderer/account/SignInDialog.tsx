/*
 * Shows one of two panes, a sheet of sign-in methods or the email screen, and closes only after
 * the visible pane has left. The state in mode picks the pane, and isClosing hides both. Every way
 * out goes through beginClose, which sets off the exit, and the pane that mode names then calls
 * finishClose. A completed sign-in takes the same path through useSignedInHandoff, which is given
 * beginClose and so can hand over work to run after the close.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { SignInRequest } from '../app/contexts/SignInRequest';
import { useDialogFocus } from '../app/motion/useDialogFocus';
import { useLatest } from '../app/motion/useLatest';
import { usePresence } from '../app/motion/usePresence';
import { EmailSignInScreen } from './email/EmailSignInScreen';
import { getSignInCopy } from './signIn/getSignInCopy';
import { type SignInMethod, SignInSheet } from './signIn/SignInSheet';
import { type BeginClose, useSignedInHandoff } from './signIn/useSignedInHandoff';
import { useLoginActions } from './useLoginActions';
import './SignInDialog.css';

const PANE_MS = 240;

interface Props {
  readonly request: SignInRequest;
  readonly onClose: () => void;
}

/** Closes once, after the pane on screen has left, and then runs what waits for that. */
function useClose(onClose: () => void, onDismissed: () => void) {
  const [isClosing, setIsClosing] = useState(false);
  // A ref changes at once, while isClosing changes only with the next render, so a second call
  // within the same render is stopped too. The first caller's follow-up therefore stands.
  const hasBegun = useRef(false);
  const afterClose = useRef<(() => void) | undefined>(undefined);
  const latest = useLatest({ onClose, onDismissed });

  const beginClose = useCallback<BeginClose>(
    (then) => {
      if (hasBegun.current) return;
      hasBegun.current = true;
      afterClose.current = then;
      // No follow-up means that the user walked away, so a browser sign-in still under way is
      // cancelled. With a follow-up, onDismissed is not called.
      if (!then) latest.current.onDismissed();
      setIsClosing(true);
    },
    [latest],
  );
  const finishClose = () => {
    if (!hasBegun.current) return;
    hasBegun.current = false;
    // The owner hears of the close first, and the follow-up runs after it.
    latest.current.onClose();
    afterClose.current?.();
    afterClose.current = undefined;
  };
  return { isClosing, beginClose, finishClose };
}

/** Asks a guest to sign in for what they were about to do, and lets that happen afterwards. */
export function SignInDialog({ request, onClose }: Props) {
  const { t } = useTranslation();
  const actions = useLoginActions();
  const { isClosing, beginClose, finishClose } = useClose(onClose, actions.handleCancelOAuth);
  const isSignedIn = useSignedInHandoff(request, beginClose);
  const finishing = isSignedIn || actions.isLoading;

  const [mode, setMode] = useState<'sheet' | 'email'>(request.method === 'email' ? 'email' : 'sheet');
  // The other pane may still be leaving from a switch before.
  const sheet = usePresence(!isClosing && mode === 'sheet', PANE_MS, () => mode === 'sheet' && finishClose());
  // A pane that leaves because of a switch no longer matches mode, so its exit doesn't finish the
  // close. Going from email to sheet, the email pane ends its exit while mode is 'sheet', and
  // nothing more happens.
  const email = usePresence(!isClosing && mode === 'email', PANE_MS, () => mode === 'email' && finishClose());

  const select = (method: SignInMethod) => {
    if (isClosing) return;
    if (method === 'email') return setMode('email');
    if (method === 'apple') actions.handleAppleLogin();
    else actions.handleGoogleLogin();
  };
  const back = () => {
    if (isClosing || mode !== 'email') return;
    if (actions.isVerificationLoading || actions.isVerificationOpen) void actions.handleCancelVerification();
    setMode('sheet');
    // Once the sheet is there.
    requestAnimationFrame(() => {
      // The ref layer is declared further down, which works because this callback runs in a later
      // frame, when the render has long assigned it.
      layer.current?.querySelector<HTMLElement>('[data-method="email"]')?.focus({ preventScroll: true });
    });
  };
  const onEscape = () => {
    if (finishing || isClosing) return;
    // Escape undoes one step at a time: first the wait for the browser, then the email pane, and
    // only then the dialog itself.
    if (actions.waiting) actions.handleCancelOAuth();
    else if (mode === 'email') back();
    else beginClose();
  };

  const latest = useLatest(select);
  const firstMethod = useRef(request.method);
  useEffect(() => {
    const method = firstMethod.current;
    // Emptied before use, so the effect starts the requested provider at most once, even if it
    // runs again. A request for email needs nothing here, as mode already begins with it.
    firstMethod.current = undefined;
    if (method === 'google' || method === 'apple') latest.current(method);
  }, [latest]);
  const layer = useDialogFocus<HTMLDivElement>(finishing || isClosing, onEscape);

  return (
    <div
      ref={layer}
      className="bq-sign-in"
      tabIndex={-1}
      {...(mode === 'email' && { role: 'dialog', 'aria-modal': true, 'aria-label': t('登录') })}
    >
      {sheet.mounted && (
        <SignInSheet
          copy={getSignInCopy(request.reason, t)}
          waiting={actions.waiting}
          finishing={finishing}
          closing={sheet.phase === 'exiting'}
          onSelect={select}
          onCancelWaiting={actions.handleCancelOAuth}
          onClose={() => beginClose()}
          onExitEnd={sheet.onAnimationEnd}
        />
      )}
      {email.mounted && (
        <EmailSignInScreen
          // A code that was right stays as it is until the dialog goes.
          actions={{ ...actions, isLoading: finishing }}
          onBack={back}
          exiting={email.phase === 'exiting'}
          closing={isClosing}
          onExitEnd={email.onAnimationEnd}
        />
      )}
    </div>
  );
}
