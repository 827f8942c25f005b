import { stageOwner } from '../../app/session/stageOwner';
import { useAppSelector } from '../../app/store/hooks';

/** Tells one sign-in from the next: what belongs to a user is bound to it. */
export const useOwnerKey = (): string =>
  useAppSelector(({ auth }) =>
    auth.isAuthenticated ? `${stageOwner(auth) ?? 'unknown'}:${auth.sessionEpoch}` : 'guest',
  );
