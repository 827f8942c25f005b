import { createHash, createHmac, timingSafeEqual } from 'node:crypto';

/** What a signature covers. */
export interface SignedRequest {
  readonly method: string;
  /** As sent: percent-encoded, without the query. */
  readonly path: string;
  /** As sent, without the leading "?". */
  readonly query: string;
  readonly authorization: string | undefined;
  readonly idempotencyKey: string | undefined;
  /** The parsed value; undefined when nothing was sent. */
  readonly body: unknown;
}

/** Drawn anew for each request and repeated in its headers. */
export interface SignatureStamp {
  /** Whole Unix seconds. */
  readonly timestamp: string;
  readonly nonce: string;
  readonly requestId: string;
}

export type SignatureResult = 'valid' | 'missing' | 'wrong' | 'stale' | 'repeated';

const clockToleranceMs = 300_000;
const nonceMemoryMs = 600_000;

/** A collator with a fixed locale: the order must not depend on the machine that runs the server. */
const memberOrder = new Intl.Collator('en');

export function canonicalQuery(query: string): string {
  if (query === '') return '';
  const pairs = [...new URLSearchParams(`?${query}`)];
  return pairs
    .sort(([nameA, valueA], [nameB, valueB]) => compareCodeUnits(nameA, nameB) || compareCodeUnits(valueA, valueB))
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
}

export function canonicalBody(value: unknown): string {
  if (value === null || value === undefined) return '';
  if (typeof value !== 'object') return JSON.stringify(value);
  if (Array.isArray(value)) return `[${value.map(canonicalBody).join(',')}]`;
  const members = Object.entries(value)
    .sort(([a], [b]) => memberOrder.compare(a, b))
    .map(([name, member]) => `${JSON.stringify(name)}:${canonicalBody(member)}`);
  return `{${members.join(',')}}`;
}

export function signRequest(secret: string, request: SignedRequest, stamp: SignatureStamp): string {
  const { method, path, query, authorization, idempotencyKey, body } = request;
  const text = [
    method,
    path,
    stamp.timestamp,
    stamp.nonce,
    stamp.requestId,
    idempotencyKey ?? '',
    authorization ? createHash('sha256').update(authorization).digest('hex') : '',
    canonicalQuery(query),
    method === 'GET' || method === 'HEAD' ? '' : canonicalBody(body),
  ].join('\n');
  return createHmac('sha256', secret).update(text).digest('hex');
}

export interface SignatureCheck {
  /** `mayRepeat`: the nonce of a broken-off download counts again. */
  readonly check: (
    request: SignedRequest,
    headers: Readonly<Record<string, string | undefined>>,
    mayRepeat: boolean,
  ) => SignatureResult;
  readonly forgetNonces: () => void;
}

export function createSignatureCheck(secret: string, now: () => number, isTimeChecked: () => boolean): SignatureCheck {
  /** Nonce → when it may count again, oldest first. */
  const nonces = new Map<string, number>();

  function isRepeated(nonce: string): boolean {
    const time = now();
    for (const [known, until] of nonces) {
      if (until > time) break;
      nonces.delete(known);
    }
    if ((nonces.get(nonce) ?? 0) > time) return true;
    nonces.set(nonce, time + nonceMemoryMs);
    return false;
  }

  return {
    check(request, headers, mayRepeat) {
      const signature = headers['x-signature'];
      const timestamp = headers['x-timestamp'];
      const nonce = headers['x-nonce'];
      const requestId = headers['x-request-id'];
      if (!signature || !timestamp || !nonce || !requestId) return 'missing';
      if (!/^\d{1,12}$/.test(timestamp) || !/^[0-9a-f]{32}$/.test(nonce)) return 'wrong';
      if (!isSameText(signature, signRequest(secret, request, { timestamp, nonce, requestId }))) return 'wrong';
      // The newest second is still running, so half a second of rounding is the client's right.
      if (isTimeChecked() && Math.abs(now() - Number(timestamp) * 1000) > clockToleranceMs + 1000) return 'stale';
      return !mayRepeat && isRepeated(nonce) ? 'repeated' : 'valid';
    },
    forgetNonces: () => nonces.clear(),
  };
}

function compareCodeUnits(a: string, b: string): number {
  return a < b ? -1 : a > b ? 1 : 0;
}

function isSameText(a: string, b: string): boolean {
  const left = Buffer.from(a);
  const right = Buffer.from(b);
  return left.length === right.length && timingSafeEqual(left, right);
}
