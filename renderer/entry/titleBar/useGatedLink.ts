/*
 * Builds click handlers that leave a link alone for signed-in people and for paths that aren't
 * personal.
 */
import type { MouseEvent } from 'react';
import { useNavigate } from 'react-router';
import { isPersonalPath } from '../../app/navigation/paths';
import { useRequireSignIn } from '../../app/session/useRequireSignIn';
import { useAppSelector } from '../../app/store/hooks';

/** Click handlers of links: a guest signs in first where a page is personal. */
export function useGatedLink(): (path: string) => (event: MouseEvent) => void {
  const navigate = useNavigate();
  const requireSignIn = useRequireSignIn();
  const isSignedIn = useAppSelector((state) => state.auth.isAuthenticated);
  return (path) => (event) => {
    if (isSignedIn || !isPersonalPath(path)) return;
    // The router doesn't follow a link whose click was prevented; the navigate call handed to the
    // sign-in request takes its place.
    event.preventDefault();
    requireSignIn(() => void navigate(path), { reason: 'titlebar' });
  };
}
