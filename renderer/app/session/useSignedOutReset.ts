/*
 * Closes the overlay and replaces the route with '/' when a signed-in session ends or gives way to
 * another. An effect compares the auth state with that of its previous run, which a ref keeps.
 */
import { useEffect, useRef } from 'react';
import { useNavigate } from 'react-router';
import { useOverlayActions } from '../contexts/OverlayActionsContext';
import { useAppSelector } from '../store/hooks';

/** Takes the window home when the session that was signed in ends. */
export function useSignedOutReset(): void {
  const navigate = useNavigate();
  const { close } = useOverlayActions();
  const isSignedIn = useAppSelector((state) => state.auth.isAuthenticated);
  const epoch = useAppSelector((state) => state.auth.sessionEpoch);
  const last = useRef({ isSignedIn, epoch });
  useEffect(() => {
    const before = last.current;
    last.current = { isSignedIn, epoch };
    // Signed in at epoch 1 and then at epoch 2 is a change of session and goes home too. A sign-in
    // from the signed-out state stays on its page.
    if (!before.isSignedIn || (isSignedIn && epoch === before.epoch)) return;
    close();
    void navigate('/', { replace: true });
  }, [isSignedIn, epoch, close, navigate]);
}
