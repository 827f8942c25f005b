import { useEffect, useRef, useState } from 'react';
import type { SignInRequest } from '../../app/contexts/SignInRequest';
import { useLatest } from '../../app/motion/useLatest';
import { getSessionBridge } from '../../app/session/sessionBridge';
import { useAppSelector } from '../../app/store/hooks';
import type { ShelfState } from '../../app/store/shelfSlice';

/** The action that waits for the sign-in waits no longer than this for the shelf. */
export const HANDOFF_TIMEOUT_MS = 5000;

export const isSessionSettled = (status: ShelfState['status']): boolean => status === 'ready' || status === 'error';

export type BeginClose = (afterClose?: () => void) => void;

/** Closes the dialog once the new session has its shelf, then runs what the user had wanted. True while signed in. */
export function useSignedInHandoff(request: SignInRequest, beginClose: BeginClose): boolean {
  const { isAuthenticated, sessionEpoch } = useAppSelector((state) => state.auth);
  const status = useAppSelector((state) => state.shelf.status);
  const latestRequest = useLatest(request);
  /** The session that this dialog has brought about. */
  const epoch = useRef<number | null>(null);
  const isHandedOff = useRef(false);
  const [isTimedOut, setIsTimedOut] = useState(false);

  useEffect(() => {
    if (!isAuthenticated) return;
    const timer = setTimeout(() => setIsTimedOut(true), HANDOFF_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isAuthenticated]);

  useEffect(() => {
    if (!isAuthenticated) return;
    epoch.current ??= sessionEpoch;
    if (isHandedOff.current || !(isTimedOut || isSessionSettled(status))) return;
    isHandedOff.current = true;
    beginClose(() => {
      const auth = getSessionBridge().getAuth();
      if (auth.token && auth.sessionEpoch === epoch.current) latestRequest.current.onSignedIn?.();
    });
  }, [isAuthenticated, sessionEpoch, status, isTimedOut, beginClose, latestRequest]);

  return isAuthenticated;
}
