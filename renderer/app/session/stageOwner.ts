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

/** Keeps the local state of several people on one computer apart; null when the token can't be read. */
export function stageOwner({ isAuthenticated, token }: Pick<AuthState, 'isAuthenticated' | 'token'>): string | null {
  if (!isAuthenticated) return 'guest';
  try {
    const id = readTokenId(token);
    return (typeof id === 'string' && id !== '') || Number.isFinite(id) ? `user:${id}` : null;
  } catch {
    return null;
  }
}
