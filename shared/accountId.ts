function readId(token: string): unknown {
  const claims = token.split('.')[1];
  if (!claims) return null;
  const base64 = claims.replaceAll('-', '+').replaceAll('_', '/');
  const bytes = Uint8Array.from(atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '=')), (char) =>
    char.charCodeAt(0),
  );
  return JSON.parse(new TextDecoder().decode(bytes))?.id;
}

/** Whose access token it is, also while the server is out of reach; null when it can't be read. */
export function accountIdOf(token: string): string | null {
  try {
    const id = readId(token);
    return (typeof id === 'string' && id !== '') || Number.isFinite(id) ? String(id) : null;
  } catch {
    return null;
  }
}
