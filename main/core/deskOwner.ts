import { createHash } from 'node:crypto';
import { accountIdOf } from '../../shared/accountId';

interface Session {
  /** Missing when the token doesn't tell whose session it is. */
  readonly owner?: string;
}

let session: Session | null = null;

/** For files: it tells accounts apart, and names nobody. */
const markOf = (accountId: string): string =>
  createHash('sha256').update(`brisquel desktop ${accountId}`).digest('hex');

/** A mark of the account whose session puts things on the desktop now; undefined when there is none. */
export const deskOwner = (): string | undefined => session?.owner;

export const hasSession = (): boolean => session !== null;

/** False for a new token of the session that runs. */
export function beginSession(accessToken: string): boolean {
  const id = accountIdOf(accessToken);
  const next: Session = id === null ? {} : { owner: markOf(id) };
  if (session && session.owner === next.owner) return false;
  session = next;
  return true;
}

/** To be called when all that the session had on the desktop has been dealt with. */
export function closeSession(): void {
  session = null;
}
