import { createHash, createHmac, randomBytes, randomUUID } from 'node:crypto';
import { canonicalText, normalizeQuery, type RequestSignatureHeaders, stableStringify } from '../../shared/signing';
import { buildSettings } from './buildSettings';

export interface RequestToSign {
  readonly method: string;
  /** The absolute address. */
  readonly url: string;
  /** The exact `Authorization` value that is sent. */
  readonly authorization?: string;
  /** The value before serialisation. */
  readonly body?: unknown;
  /** The body is form data. */
  readonly multipart?: boolean;
}

/** Headers for one request to the content server: each call draws them anew. None when the build has no key. */
export function buildMainProcessSignatureHeaders(request: RequestToSign): Partial<RequestSignatureHeaders> {
  const key = buildSettings.APP_HTTP_SIGNATURE_SECRET;
  if (!key) return {};

  const { method, url, authorization, body, multipart = false } = request;
  const address = new URL(url);
  const timestamp = String(Math.floor(Date.now() / 1000));
  const nonce = randomBytes(16).toString('hex');
  const requestId = randomUUID();
  const text = canonicalText({
    method,
    path: address.pathname,
    timestamp,
    nonce,
    requestId,
    idempotencyKey: '',
    authorizationHash: authorization ? createHash('sha256').update(authorization).digest('hex') : '',
    query: normalizeQuery(address.search.slice(1)),
    body: stableStringify(multipart ? {} : body),
  });
  return {
    'x-signature': createHmac('sha256', key).update(text).digest('hex'),
    'x-timestamp': timestamp,
    'x-nonce': nonce,
    'x-request-id': requestId,
  };
}
