import type { WebResponse } from '../platform/platform';
import { getApiBaseUrl, getClientVersion } from './buildSettings';
import { encodeForm } from './encodeForm';
import { exchange } from './exchange';
import { getNativeLanguage } from './nativeLanguage';
import { buildMainProcessSignatureHeaders, type RequestToSign } from './requestSigning';

export interface ContentPost {
  readonly path: string;
  /** A form is sent as one, anything else as JSON. */
  readonly body: object;
  readonly authorization?: string;
  /** For the whole answer. */
  readonly patienceMs: number;
  readonly signal?: AbortSignal;
}

export interface ContentAnswer {
  readonly status: number;
  readonly headers: WebResponse['headers'];
  readonly isEmpty: boolean;
  /** Undefined for anything but JSON: a firewall or a hotel's network answers with a page of its own. */
  readonly json: unknown;
}

export const isSuccess = (status: number): boolean => status >= 200 && status <= 299;

function parseJson(content: string): unknown {
  try {
    return JSON.parse(content);
  } catch {
    return undefined;
  }
}

/** What every request to the content server carries, its signature among it. */
export function contentHeaders(request: RequestToSign): Readonly<Record<string, string>> {
  const language = getNativeLanguage();
  return {
    ...(request.authorization && { Authorization: request.authorization }),
    'x-client-version': getClientVersion(),
    'Accept-Language': language,
    'x-custom-lang': language,
    ...buildMainProcessSignatureHeaders(request),
  };
}

/** A signed POST. Any status is an answer; it rejects when there is none in time or once `signal` aborts. */
export async function postToContentServer(post: ContentPost): Promise<ContentAnswer> {
  const { path, body, authorization, patienceMs, signal } = post;
  const address = getApiBaseUrl() + path;
  const multipart = body instanceof FormData;
  const { type, bytes } = multipart
    ? await encodeForm(body)
    : { type: 'application/json', bytes: JSON.stringify(body) };
  const { status, headers, content } = await exchange(
    {
      address,
      method: 'POST',
      headers: {
        'Content-Type': type,
        ...contentHeaders({ method: 'POST', url: address, authorization, body, multipart }),
      },
      body: bytes,
      signal,
    },
    patienceMs,
  );
  return { status, headers, isEmpty: content === '', json: parseJson(content) };
}
