/*
 * Keeps sign-in sessions in memory, one current session per account, with the token pairs that
 * lead to them. The two tokens of a pair share one grant, which holds their expiry times and
 * points at the session. Ending a session marks that shared object, so its tokens fail at once
 * without being searched for. A renewal adds a new grant to the same session, and the first use of
 * the new pair limits what is left of the older refresh token.
 */
import { randomBytes } from 'node:crypto';

/** A person known to the server. Records are replaced on change, never written to. */
export interface Account {
  readonly id: number;
  readonly email: string | null;
  readonly firstName: string | null;
  readonly lastName: string | null;
  readonly provider: 'email' | 'google' | 'apple';
}

export interface TokenPair {
  readonly token: string;
  readonly refreshToken: string;
}

export interface TokenLives {
  readonly accessMs: number;
  readonly refreshMs: number;
}

/** signedOut: by its user, or with the account. revoked: by the server. replaced: by a sign-in elsewhere. */
export type SessionEnd = 'signedOut' | 'revoked' | 'replaced';

export type TokenLook =
  | { readonly status: 'living' | 'expired'; readonly accountId: number }
  | { readonly status: 'ended'; readonly end: SessionEnd }
  | { readonly status: 'unknown' };

/**
 * A refusal with a null `end` means that the token is unknown or ran out; otherwise it says how
 * the session ended.
 */
export type Renewal =
  | { readonly status: 'renewed'; readonly tokens: TokenPair }
  | { readonly status: 'refused'; readonly end: SessionEnd | null };

/** Keeps one desktop session per account and the tokens that stand for it. */
export interface Sessions {
  readonly begin: (accountId: number) => TokenPair;
  readonly look: (accessToken: string) => TokenLook;
  readonly renew: (refreshToken: string) => Renewal;
  readonly end: (accountId: number, end: SessionEnd) => void;
  readonly expireAccess: (accountId: number) => void;
  readonly clear: () => void;
}

/** How long a refresh token outlives the first use of its successors: their answer may have been lost. */
const refreshOverlapMs = 60_000;

interface Session {
  readonly accountId: number;
  /**
   * Null while the session lives. Grants refer to this same object, so it must be changed in
   * place, not replaced.
   */
  end: SessionEnd | null;
}

interface Grant {
  readonly session: Session;
  accessUntil: number;
  refreshUntil: number;
  /** The grant that this one was drawn from; null once it is known to have arrived. */
  origin: Grant | null;
}

export function createSessions(now: () => number, lives: TokenLives): Sessions {
  const current = new Map<number, Session>();
  const byAccessToken = new Map<string, Grant>();
  const byRefreshToken = new Map<string, Grant>();

  function issue(session: Session, origin: Grant | null): TokenPair {
    const grant: Grant = {
      session,
      accessUntil: now() + lives.accessMs,
      refreshUntil: now() + lives.refreshMs,
      origin,
    };
    const claims = Buffer.from(JSON.stringify({ id: session.accountId })).toString('base64url');
    // Nothing here reads the claims back: a token counts only if its whole text is in the map, and
    // the random bytes keep two tokens of one account apart.
    const token = `bq1.${claims}.${randomBytes(24).toString('base64url')}`;
    const refreshToken = randomBytes(32).toString('base64url');
    byAccessToken.set(token, grant);
    byRefreshToken.set(refreshToken, grant);
    return { token, refreshToken };
  }

  // Using either token of a pair proves that the pair arrived. If that first happens at second
  // 100, the refresh token before it works until second 160 at most, or less if its own time ends
  // sooner. Clearing `origin` makes this happen once per grant.
  function noteArrival(grant: Grant): void {
    if (!grant.origin) return;
    grant.origin.refreshUntil = Math.min(grant.origin.refreshUntil, now() + refreshOverlapMs);
    grant.origin = null;
  }

  function end(accountId: number, reason: SessionEnd): void {
    const session = current.get(accountId);
    // Marked as well as removed: the old tokens still find this session through their grants and
    // can report the reason.
    if (session) session.end = reason;
    current.delete(accountId);
  }

  return {
    begin(accountId) {
      end(accountId, 'replaced');
      const session: Session = { accountId, end: null };
      current.set(accountId, session);
      return issue(session, null);
    },
    look(accessToken) {
      const grant = byAccessToken.get(accessToken);
      if (!grant) return { status: 'unknown' };
      const { session } = grant;
      // An ended session is reported before any expiry, so the client learns why it was signed
      // out.
      if (session.end) return { status: 'ended', end: session.end };
      noteArrival(grant);
      // A token whose time equals the present moment has already expired; `expireAccess` relies on
      // that.
      return { status: grant.accessUntil > now() ? 'living' : 'expired', accountId: session.accountId };
    },
    renew(refreshToken) {
      const grant = byRefreshToken.get(refreshToken);
      if (!grant) return { status: 'refused', end: null };
      if (grant.session.end || grant.refreshUntil <= now()) return { status: 'refused', end: grant.session.end };
      noteArrival(grant);
      // The refresh token just used isn't deleted. A client that never got this answer can send it
      // again and receives another pair from the same origin.
      return { status: 'renewed', tokens: issue(grant.session, grant) };
    },
    end,
    expireAccess(accountId) {
      for (const grant of byAccessToken.values()) {
        // The minimum keeps a token that ran out earlier from gaining time. Refresh tokens are
        // left alone, so the client can still renew.
        if (grant.session.accountId === accountId) grant.accessUntil = Math.min(grant.accessUntil, now());
      }
    },
    // Sessions are dropped without a mark, so older tokens are unknown afterwards, not ended.
    clear() {
      current.clear();
      byAccessToken.clear();
      byRefreshToken.clear();
    },
  };
}
