import { useEffect } from 'react';
import { clearOAuthState } from './oauthState';

/** Somebody who is signed in waits for no browser: a late callback must find nothing to match. */
export function useDiscardAuthenticatedOAuth(isInitialized: boolean, isAuthenticated: boolean): void {
  const isSignedIn = isInitialized && isAuthenticated;
  useEffect(() => {
    if (!isSignedIn) return;
    clearOAuthState();
    const ipc = globalThis.desktopBridge?.ipc;
    const unsubscribe = [ipc?.on('oauth-success', clearOAuthState), ipc?.on('oauth-error', clearOAuthState)];
    return () => {
      for (const stop of unsubscribe) stop?.();
    };
  }, [isSignedIn]);
}
