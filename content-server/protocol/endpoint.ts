import type { Language } from './language';
import type { Account } from './sessions';

/** What an endpoint learns of a request: everything is checked and parsed before it is called. */
export interface ApiRequest {
  readonly method: string;
  /** Path below `/api/v1`, for example `/emoji-packs/101/detail`. */
  readonly path: string;
  readonly params: Readonly<Record<string, string>>;
  readonly query: URLSearchParams;
  /** Parsed JSON, a `FormData` for a multipart form, undefined when nothing was sent. */
  readonly body: unknown;
  readonly headers: Readonly<Record<string, string | undefined>>;
  /** One of the thirteen interface languages; "en" when the client names another or none. */
  readonly language: Language;
  /** Two capital letters, or null. */
  readonly country: string | null;
  readonly account: Account | null;
  /** The server's clock in milliseconds; tests may have moved it. */
  readonly now: number;
  readonly server: ServerAddresses;
}

export interface ServerAddresses {
  readonly api: string;
  readonly files: string;
}

export type Answer =
  | { readonly data: unknown; readonly headers?: Readonly<Record<string, string>> }
  /** A body of its own form, without the envelope. */
  | {
      readonly raw: Uint8Array | string;
      readonly type: string;
      readonly status?: number;
      readonly headers?: Readonly<Record<string, string>>;
    }
  | {
      readonly refuse: number;
      readonly message?: string;
      readonly errors?: Readonly<Record<string, string>>;
      readonly reason?: string;
      readonly retryAfter?: number;
      readonly headers?: Readonly<Record<string, string>>;
    };

export interface Endpoint {
  readonly method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** Path below `/api/v1`; `{name}` matches one segment and arrives in `params`. */
  readonly path: string;
  /**
   * feed: anybody; a token that doesn't hold is ignored. account: 401 without a living session.
   * session: the endpoint decides; `account` is set for a genuine token of a living session, expired or not.
   * service: signed by the main process, no token. browser: opened by people, so neither signed nor counted.
   */
  readonly access: 'feed' | 'account' | 'session' | 'service' | 'browser';
  /** A file: after a broken-off download it is asked again with the same nonce, and no request limit counts it. */
  readonly isDownload?: boolean;
  readonly answer: (request: ApiRequest) => Answer | Promise<Answer>;
}
