import { accountIdOf } from '../../../shared/accountId';
import type { AuthState } from './sessionBridge';

type Session = Pick<AuthState, 'isAuthenticated' | 'token'>;

/** Whose session it is, also while the server is out of reach; null for a guest and when the token can't be read. */
export const signedInUserId = ({ isAuthenticated, token }: Session): string | null =>
  isAuthenticated && token ? accountIdOf(token) : null;

/** Keeps the local state of several people on one computer apart; null when the token can't be read. */
export function stageOwner(session: Session): string | null {
  if (!session.isAuthenticated) return 'guest';
  const id = signedInUserId(session);
  return id && `user:${id}`;
}
