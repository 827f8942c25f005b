/** What a sign-in link carried (code, state, error, provider, data), and the link itself. */
export type OAuthPayload = Record<string, string> & { rawUrl: string };

export type EmailVerificationResult =
  /** `retryAfter` in seconds. */
  | { status: 'sent' | 'rate-limited'; retryAfter: number }
  | {
      status: 'failed';
      reason:
        | 'start-failed'
        | 'page-load-failed'
        | 'expired'
        | 'verification-failed'
        | 'send-failed'
        | 'send-unconfirmed';
    }
  | { status: 'cancelled' }
  | { status: 'preview-complete' };

export type VerificationMessage =
  | { type: 'complete'; flowId: string; token: string }
  | { type: 'cancel'; flowId: string }
  | { type: 'error'; flowId: string; code: string };

export interface AccountCalls {
  /** Answers only when the run has ended. */
  'email-verification-start': (email: string) => EmailVerificationResult;
  'email-verification-preview': () => Extract<EmailVerificationResult, { status: 'preview-complete' | 'cancelled' }>;
  'email-verification-cancel': () => void;
  /** Comes from the verification view, which is no application page: the handler checks its sender itself. */
  'email-verification-web-message': (message: VerificationMessage) => void;
}

export interface AccountMessages {
  'oauth-open': (startAddress: string) => void;
  /** Only the reason "sessionReplaced" has a meaning. */
  'app-logout': (reason?: string) => void;
}

export interface AccountEvents {
  'oauth-error': (failure: { message: string }) => void;
  /** Held by the bridge until the page listens. */
  'oauth-success': (payload: OAuthPayload) => void;
  'email-verification-ready': () => void;
  'app-logout': () => void;
}
