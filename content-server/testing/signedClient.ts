/*
 * Sends signed requests to a content server and hands back status, headers, raw bytes and parsed
 * body. `call` settles path, query, token and body first, signs exactly those, and lets `send`
 * carry them over connections that are kept open. An answer with an error status resolves like any
 * other; what rejects is a failed connection. The token is read from the client at each call, so
 * setting it affects the calls that follow, and `close` is needed at the end to drop idle
 * connections.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { Agent, type IncomingHttpHeaders, request as sendRequest } from 'node:http';
import { signRequest } from '../protocol/signature';

export interface SignedClientOptions {
  readonly apiUrl: string;
  readonly secret: string;
  readonly language?: string;
  readonly country?: string;
  /** Milliseconds; the time that the signatures carry. */
  readonly now?: () => number;
}

export interface CallOptions {
  /**
   * Text is sent exactly as given, without the question mark; a record is encoded by `writeQuery`.
   */
  readonly query?: string | Readonly<Record<string, string | number | readonly string[]>>;
  /** Sent as JSON; a `FormData` as a multipart form; undefined sends nothing. */
  readonly body?: unknown;
  /**
   * Left out, the client's own token is sent; null sends no authorization even when the client has
   * a token.
   */
  readonly token?: string | null;
  /** Laid over the client's own headers; undefined takes one away. */
  readonly headers?: Readonly<Record<string, string | undefined>>;
}

export interface ClientAnswer<Data = unknown> {
  readonly status: number;
  readonly headers: IncomingHttpHeaders;
  readonly bytes: Buffer;
  /** The parsed JSON body, an empty record when the answer isn't JSON. */
  readonly body: AnswerBody;
  /** The envelope's `data`, taken at the caller's word. */
  readonly data: Data;
}

/**
 * Parsed but not checked, so any field can be absent, and all of them are when the answer isn't
 * JSON.
 */
export interface AnswerBody {
  readonly code?: number;
  readonly status?: number;
  readonly message?: string;
  readonly errors?: Readonly<Record<string, string>>;
  readonly reason?: string;
  readonly retryAfter?: number;
  readonly data?: unknown;
}

/** Talks to the content server the way the application does: signed, with language, country and token. */
export interface SignedClient {
  /** Sent as bearer with every call that names none of its own. */
  token: string | null;
  readonly call: <Data>(method: string, path: string, options?: CallOptions) => Promise<ClientAnswer<Data>>;
  readonly get: <Data>(path: string, options?: CallOptions) => Promise<ClientAnswer<Data>>;
  readonly post: <Data>(path: string, body?: unknown, options?: CallOptions) => Promise<ClientAnswer<Data>>;
  readonly close: () => void;
}

/** `path` is the part below `/api/v1`, or a whole path when it begins with `/api/` or `/__control/`. */
export function createSignedClient(options: SignedClientOptions): SignedClient {
  const { apiUrl, secret, language = 'en', country, now = Date.now } = options;
  const agent = new Agent({ keepAlive: true });

  async function call<Data>(
    method: string,
    path: string,
    { query, body, token, headers }: CallOptions = {},
  ): Promise<ClientAnswer<Data>> {
    // `/auth/me` becomes `/api/v1/auth/me`, while `/__control/reset` stays as it is. The full path
    // is needed here because it is part of what is signed.
    const fullPath = /^\/(api|__control)\//.test(path) ? path : `/api/v1${path}`;
    const queryText = typeof query === 'string' ? query : writeQuery(query ?? {});
    const bearer = token === undefined ? client.token : token;
    const authorization = bearer === null ? undefined : `Bearer ${bearer}`;
    const payload = await writeBody(body);
    // New for each call. The time is cut to whole seconds, so 1,999 ms gives "1"; the nonce's 16
    // bytes make 32 hex digits.
    const stamp = {
      timestamp: String(Math.floor(now() / 1000)),
      nonce: randomBytes(16).toString('hex'),
      requestId: randomUUID(),
    };
    // Covers the same path, query text and authorization that are sent below; a difference in any
    // of them would spoil the signature. A form is signed as an empty record, since its content
    // isn't JSON.
    const signature = signRequest(
      secret,
      {
        method,
        path: fullPath,
        query: queryText,
        authorization,
        idempotencyKey: undefined,
        body: body instanceof FormData ? {} : body,
      },
      stamp,
    );
    // Later entries win, so the caller's headers replace the signed ones without a new signature.
    // That is how a test sends a wrong or missing signature.
    const allHeaders: Record<string, string | undefined> = {
      'accept-language': language,
      'x-custom-lang': language,
      'x-storefront-country': country,
      'x-client-version': 'PC_BRISQUEL_1.3.1',
      'x-signature': signature,
      'x-timestamp': stamp.timestamp,
      'x-nonce': stamp.nonce,
      'x-request-id': stamp.requestId,
      authorization,
      ...payload?.headers,
      ...headers,
    };
    // Node refuses a header whose value is undefined, so those are taken out, which also lets a
    // caller remove a header.
    const sent = Object.fromEntries(Object.entries(allHeaders).filter(([, value]) => value !== undefined));
    // An empty query adds nothing, not even a bare question mark.
    return send(method, `${fullPath}${queryText && `?${queryText}`}`, sent as Record<string, string>, payload?.bytes);
  }

  function send<Data>(method: string, path: string, headers: Record<string, string>, payload: Buffer | undefined) {
    return new Promise<ClientAnswer<Data>>((resolve, reject) => {
      const { hostname, port } = new URL(apiUrl);
      const request = sendRequest({ hostname, port, path, method, headers, agent }, (response) => {
        const chunks: Buffer[] = [];
        response.on('data', (chunk: Buffer) => chunks.push(chunk));
        response.on('error', reject);
        response.on('end', () => {
          const bytes = Buffer.concat(chunks);
          // An empty or non-JSON answer, such as a file or a page, gives an empty record and
          // undefined `data`; its content is still in `bytes`.
          const isJson = bytes.length > 0 && response.headers['content-type']?.startsWith('application/json');
          const body: AnswerBody = isJson ? JSON.parse(bytes.toString()) : {};
          resolve({
            status: response.statusCode ?? 0,
            headers: response.headers,
            bytes,
            body,
            data: body.data as Data,
          });
        });
      });
      request.on('error', reject);
      request.end(payload);
    });
  }

  const client: SignedClient = {
    token: null,
    call,
    get: (path, callOptions) => call('GET', path, callOptions),
    // The body comes last, so it wins over one in the options.
    post: (path, body, callOptions) => call('POST', path, { ...callOptions, body }),
    close: () => agent.destroy(),
  };
  return client;
}

/**
 * Lists repeat their name with brackets: `{ page: 2, tags: ['a', 'b'] }` becomes
 * `page=2&tags%5B%5D=a&tags%5B%5D=b`. An empty list leaves no trace.
 */
function writeQuery(query: Readonly<Record<string, string | number | readonly string[]>>): string {
  const pairs = new URLSearchParams();
  for (const [name, value] of Object.entries(query)) {
    if (typeof value === 'object') for (const item of value) pairs.append(`${name}[]`, item);
    else pairs.append(name, String(value));
  }
  return pairs.toString();
}

async function writeBody(body: unknown): Promise<{ bytes: Buffer; headers: Record<string, string> } | undefined> {
  if (body === undefined) return undefined;
  if (body instanceof FormData) {
    // `Response` encodes the form and picks the boundary between its parts. The content type names
    // that boundary, so both must come from the same object.
    const form = new Response(body);
    const bytes = Buffer.from(await form.arrayBuffer());
    return {
      bytes,
      headers: { 'content-type': form.headers.get('content-type') ?? '', 'content-length': `${bytes.length}` },
    };
  }
  // The length is counted on the bytes and not the text, as "é" is one character but two bytes.
  // Null is a body too and is sent as `null`.
  const bytes = Buffer.from(JSON.stringify(body));
  return { bytes, headers: { 'content-type': 'application/json', 'content-length': `${bytes.length}` } };
}
