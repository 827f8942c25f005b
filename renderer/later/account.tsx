/*
 * Holds the account page, the sign-in dialog and the hooks that tie actions to the session.
 * useRequireSignIn runs an action at once or passes it on as the callback of a sign-in request;
 * useSignedOutReset compares the store's session with the one before and leaves the page when it
 * has ended.
 */
import { useCallback, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { useActionSource } from '../app/contexts/ActionSource';
import { useOverlayActions } from '../app/contexts/OverlayActionsContext';
import type { SignInRequest } from '../app/contexts/SignInRequest';
import { ScreenPlaceholder } from '../app/kit';
import { localLogger } from '../app/log/localLogger';
import { useLatest } from '../app/motion/useLatest';
import { useAppSelector } from '../app/store/hooks';
import { LaterDialog } from './LaterDialog';
import { tellLater } from './tellLater';

export function AccountPage() {
  const { t } = useTranslation();
  return <ScreenPlaceholder title={t('账户与设置')} task="Brisquel" />;
}

interface SignInDialogProps {
  readonly request: SignInRequest;
  readonly onClose: () => void;
}

export const SignInDialog = ({ onClose }: SignInDialogProps) => <LaterDialog title="登录" onClose={onClose} />;

export function openAccountWindow(): void {
  try {
    globalThis.desktopBridge?.ipc.sendMessage('create-my-page-window');
    tellLater();
  } catch (error) {
    localLogger.error('interaction', 'open settings failed', error);
  }
}

export type RequireSignIn = (action: () => void, request?: Omit<SignInRequest, 'onSignedIn'>) => void;

/** Runs an action that needs an account: at once, or after the sign-in that it asks for. */
export function useRequireSignIn(): RequireSignIn {
  const isCurrent = useActionSource();
  const { openSignIn } = useOverlayActions();
  // Read through a ref, so the returned callback needn't change on signing in and still sees the
  // state at the time of the call.
  const isSignedIn = useLatest(useAppSelector((state) => state.auth.isAuthenticated));
  return useCallback(
    (action, request) => {
      // A source that is no longer current gets neither its action nor a dialog.
      if (!isCurrent()) return;
      if (isSignedIn.current) {
        action();
        return;
      }
      // A request runs its action at most once. The first call of onSignedIn uses it up, even if
      // the source is no longer current and the action is dropped.
      let isDue = true;
      const onSignedIn = () => {
        if (isDue && isCurrent()) action();
        isDue = false;
      };
      openSignIn({ ...request, onSignedIn });
    },
    [isCurrent, isSignedIn, openSignIn],
  );
}

/** Takes the window home when the session that was signed in ends. */
export function useSignedOutReset(): void {
  const navigate = useNavigate();
  const { close } = useOverlayActions();
  const isSignedIn = useAppSelector((state) => state.auth.isAuthenticated);
  const epoch = useAppSelector((state) => state.auth.sessionEpoch);
  const last = useRef({ isSignedIn, epoch });
  useEffect(() => {
    const before = last.current;
    // Saved before the early return, so that the next run compares with this one.
    last.current = { isSignedIn, epoch };
    // Signing in resets nothing, as nobody was signed in before. Staying signed in counts as the
    // same session only while the epoch stays: from 3 to 4 resets too.
    if (!before.isSignedIn || (isSignedIn && epoch === before.epoch)) return;
    close();
    void navigate('/', { replace: true });
  }, [isSignedIn, epoch, close, navigate]);
}
