export type ApiErrors = Readonly<Record<string, unknown>> | readonly unknown[];

/** Any failed request to the content server. */
export class ApiRequestError extends Error {
  override readonly name = 'ApiRequestError';
  readonly code: number;
  /** The Retry-After header of a 429. */
  retryAfter?: string;
  /** The network failed, or a proxy or a firewall answered: the content server has said nothing. */
  isForeign = false;

  constructor(
    message: string,
    readonly status: number,
    readonly errors?: ApiErrors,
    readonly reason?: string,
  ) {
    super(message);
    this.code = status;
  }
}
