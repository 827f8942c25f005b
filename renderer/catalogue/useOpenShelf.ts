import { useCallback } from 'react';
import { useNavigate } from 'react-router';
import { PATHS } from '../app/navigation/paths';
import { useRequireSignIn } from '../app/session/useRequireSignIn';

/** Goes to the shelf; a guest signs in on the way. */
export function useOpenShelf(): () => void {
  const navigate = useNavigate();
  const requireSignIn = useRequireSignIn();
  return useCallback(
    () => requireSignIn(() => void navigate(PATHS.shelf), { reason: 'shelf' }),
    [navigate, requireSignIn],
  );
}
