import type { AuthState } from './sessionBridge';

function readTokenId(token: string | null): unknown {
  const claims = token?.split('.')[1];
  if (!claims) return null;
  const base64 = claims.replaceAll('-', '+').replaceAll('_', '/');
  const bytes = Uint8Array.from(atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '=')), (char) =>
    char.charCodeAt(0),
  );
  return JSON.parse(new TextDecoder().decode(bytes))?.id;
}

type Session = Pick<AuthState, 'isAuthenticated' | 'token'>;

/** Whose session it is, also while the server is out of reach; null for a guest and when the token can't be read. */
export function signedInUserId({ isAuthenticated, token }: Session): string | null {
  if (!isAuthenticated) return null;
  try {
    const id = readTokenId(token);
    return (typeof id === 'string' && id !== '') || Number.isFinite(id) ? String(id) : null;
  } catch {
    return null;
  }
}

/** Keeps the local state of several people on one computer apart; null when the token can't be read. */
export function stageOwner(session: Session): string | null {
  if (!session.isAuthenticated) return 'guest';
  const id = signedInUserId(session);
  return id && `user:${id}`;
}
