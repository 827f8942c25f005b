/** Both tokens of a sign-in or a refresh. */
export interface TokenPair {
  readonly token: string;
  /** Missing: the one in use stays. */
  readonly refreshToken?: string | null;
}

export interface AuthState {
  readonly token: string | null;
  readonly refreshToken: string | null;
  readonly isAuthenticated: boolean;
  /** True until the stored session has been read. */
  readonly isLoading: boolean;
  readonly isInitialized: boolean;
  /** The stored session is out of reach for now: whose window this is, nobody knows yet. */
  readonly isUnread: boolean;
  readonly error: string | null;
  /** Rises whenever the page's session becomes another one: results of an older epoch are void. */
  readonly sessionEpoch: number;
}

/** The session as the HTTP client sees it: the client stands below the store and never imports it. */
export interface SessionBridge {
  readonly getAuth: () => AuthState;
  readonly logout: () => void;
  /** Resolves once the new tokens are stored, where other windows find them. */
  readonly refreshSucceeded: (tokens: TokenPair) => Promise<void>;
  readonly adoptStoredTokens: (tokens: TokenPair) => void;
  /** Resolves once the old tokens are gone from where other windows look. */
  readonly refreshFailed: (message: string) => Promise<void>;
}

let registered: SessionBridge | null = null;

export function setSessionBridge(bridge: SessionBridge): void {
  registered = bridge;
}

export function getSessionBridge(): SessionBridge {
  if (!registered) throw new Error('Session bridge is not registered');
  return registered;
}
