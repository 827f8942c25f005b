/** What a signature covers, each member in its canonical form; an empty text where the request has none. */
export interface CanonicalRequest {
  readonly method: string;
  /** As the URL parser gives it, without the query. */
  readonly path: string;
  /** Whole seconds since the epoch. */
  readonly timestamp: string;
  readonly nonce: string;
  readonly requestId: string;
  readonly idempotencyKey: string;
  /** SHA-256 of the whole `Authorization` value, in hexadecimal. */
  readonly authorizationHash: string;
  readonly query: string;
  readonly body: string;
}

export type RequestSignatureHeaders = {
  'x-signature': string;
  'x-timestamp': string;
  'x-nonce': string;
  'x-request-id': string;
  'x-idempotency-key'?: string;
};

/** The nine lines that are signed. An empty member keeps its line. */
export function canonicalText(request: CanonicalRequest): string {
  return [
    request.method.toUpperCase(),
    request.path,
    request.timestamp,
    request.nonce,
    request.requestId,
    request.idempotencyKey,
    request.authorizationHash,
    request.query,
    request.body,
  ].join('\n');
}

/** Canonical text of a body: JSON without white space, members sorted, null written as nothing. */
export function stableStringify(value: unknown): string {
  if (value === null || value === undefined) return '';
  if (typeof value !== 'object') return JSON.stringify(value);
  if (Array.isArray(value)) return `[${value.map(stableStringify).join(',')}]`;
  const members = Object.entries(value)
    .filter(([, member]) => member !== undefined)
    // Always by the rules of English: a signature must not hang on the machine's language.
    .sort(([one], [other]) => one.localeCompare(other, 'en'))
    .map(([name, member]) => `${JSON.stringify(name)}:${stableStringify(member)}`);
  return `{${members.join(',')}}`;
}

/** Canonical text of a query without its leading "?": decoded pairs, sorted by name, then by value. */
export function normalizeQuery(query: string | undefined): string {
  // The parser drops one leading "?": this one, and none that belongs to the first name.
  const pairs = new URLSearchParams(`?${query ?? ''}`);
  return [...new Set(pairs.keys())]
    .sort()
    .flatMap((name) =>
      pairs
        .getAll(name)
        .sort()
        .map((value) => `${name}=${value}`),
    )
    .join('&');
}
