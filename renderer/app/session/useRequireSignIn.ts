/*
 * Hands out a function that runs an action now or passes it to the sign-in overlay as onSignedIn.
 * The signed-in state is read through a ref at the moment of the call, so the function keeps its
 * identity when that state changes. An action whose source is no longer current is dropped, both
 * before the overlay opens and after the sign-in.
 */
import { useCallback } from 'react';
import { useActionSource } from '../contexts/ActionSource';
import { useOverlayActions } from '../contexts/OverlayActionsContext';
import type { SignInRequest } from '../contexts/SignInRequest';
import { useLatest } from '../motion/useLatest';
import { useAppSelector } from '../store/hooks';

export type RequireSignIn = (action: () => void, request?: Omit<SignInRequest, 'onSignedIn'>) => void;

/** Runs an action that needs an account: at once, or after the sign-in that it asks for. */
export function useRequireSignIn(): RequireSignIn {
  const isCurrent = useActionSource();
  const { openSignIn } = useOverlayActions();
  const isSignedIn = useLatest(useAppSelector((state) => state.auth.isAuthenticated));
  return useCallback(
    (action, request) => {
      if (!isCurrent()) return;
      if (isSignedIn.current) {
        action();
        return;
      }
      // Used up by the first onSignedIn, even when the source has gone by then, so the action runs
      // at most once for each request.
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
