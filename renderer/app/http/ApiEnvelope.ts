import type { AxiosResponse } from 'axios';

/** The body of every answer, whatever the server sent. */
export interface ApiEnvelope<Data = unknown> {
  /** 200 to 299 is success. */
  readonly code: number;
  readonly message: string;
  readonly data: Data;
  /** The Retry-After header of a 429. */
  readonly retryAfter?: string;
  /** The server sent no envelope: a proxy or a hotel's network may have answered in its place. */
  readonly isBare?: true;
}

export const APIErrorCode = {
  SUCCESS: 200,
  NO_CONTENT: 204,
  ERROR: 1,
  UNAUTHORIZED: 401,
  FORBIDDEN: 403,
  NOT_FOUND: 404,
  METHOD_NOT_ALLOWED: 405,
  INTERNAL_SERVER_ERROR: 500,
} as const;

export const isSuccess = ({ code }: ApiEnvelope): boolean => code >= 200 && code < 300;

/** A refusal may come without `data`, and must not pass for an answer. */
function isEnvelope(body: unknown): body is ApiEnvelope {
  if (typeof body !== 'object' || body === null || !('code' in body)) return false;
  return 'data' in body || (typeof body.code === 'number' && 'message' in body && typeof body.message === 'string');
}

export function retryAfterOf(headers: AxiosResponse['headers'] | undefined): string | undefined {
  const value: unknown = headers?.['retry-after'];
  return typeof value === 'string' && value !== '' ? value : undefined;
}

export function normalizeResponse(response: AxiosResponse): AxiosResponse<ApiEnvelope> {
  const { data: body, status, headers } = response;
  if (!isEnvelope(body)) {
    const message = status === APIErrorCode.SUCCESS ? 'success' : 'error';
    const envelope = { code: status, message, data: body };
    // An answer without content has no room for one.
    return { ...response, data: status === APIErrorCode.NO_CONTENT ? envelope : { ...envelope, isBare: true } };
  }
  const retryAfter = body.code === 429 ? retryAfterOf(headers) : undefined;
  return retryAfter ? { ...response, data: { ...body, retryAfter } } : response;
}
