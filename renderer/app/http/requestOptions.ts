import type { AxiosRequestConfig } from 'axios';
import type { LogLevel } from './LogManager';

export interface RequestMetadata {
  readonly requestId: string;
  /** The session in which the request was first sent. */
  readonly sessionEpoch: number;
  readonly startTime: number;
  /** The body before serialisation, from which a repeated request is signed. */
  readonly body: unknown;
}

declare module 'axios' {
  interface AxiosRequestConfig {
    /** False: no toast when the request fails. */
    showError?: boolean;
    /** False: no lines in the developer's console. */
    showLog?: boolean;
    logLevel?: LogLevel;
    /** A 401 ends the session at once. */
    skipAuthRefresh?: boolean;
    skipSignature?: boolean;
    idempotencyKey?: string;
    /** Refuses the request when the session has become another one before it leaves. */
    sessionEpoch?: number;
    metadata?: RequestMetadata;
    /** Set once the request has been through the token refresh. */
    _retry?: boolean;
    /** Set once the server has refused the request's signature. */
    _isSignedAgain?: boolean;
  }
}

export type RequestOptions = AxiosRequestConfig;
