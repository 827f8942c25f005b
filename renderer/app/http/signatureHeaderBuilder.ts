import { canonicalText, normalizeQuery, type RequestSignatureHeaders, stableStringify } from '../../../shared/signing';

/** What of an outgoing request is signed; its headers already hold the client's defaults. */
export interface RequestToSign {
  readonly method?: string;
  readonly baseURL?: string;
  readonly url?: string;
  readonly params?: object;
  /** The body before serialisation. */
  readonly data?: unknown;
  readonly headers?: object;
  readonly idempotencyKey?: string;
  readonly skipSignature?: boolean;
}

type Warn = (scope: string, message: string) => void;

const KEY_NAME = 'APP_HTTP_SIGNATURE_SECRET';
const BODILESS_METHODS = ['GET', 'HEAD'];

const utf8 = new TextEncoder();

const toHex = (bytes: Uint8Array) => Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');

const randomHex = () => toHex(crypto.getRandomValues(new Uint8Array(16)));

async function sha256(text: string): Promise<string> {
  return toHex(new Uint8Array(await crypto.subtle.digest('SHA-256', utf8.encode(text))));
}

async function hmacSha256(secret: string, text: string): Promise<string> {
  const algorithm = { name: 'HMAC', hash: 'SHA-256' };
  const key = await crypto.subtle.importKey('raw', utf8.encode(secret), algorithm, false, ['sign']);
  return toHex(new Uint8Array(await crypto.subtle.sign('HMAC', key, utf8.encode(text))));
}

function headerOf(request: RequestToSign, name: string): string {
  const entry = Object.entries(request.headers ?? {}).find(([header]) => header.toLowerCase() === name);
  return entry?.[1] ? String(entry[1]) : '';
}

/** Signs the requests of one HTTP client. */
export class SignatureHeaderBuilder {
  readonly #warn: Warn;
  #secret: Promise<string | null> | undefined;
  #hasWarned = false;

  constructor(warn: Warn) {
    this.#warn = warn;
  }

  /** Empty when signing is off for the request, or when there is no key: the request then goes out unsigned. */
  async build(request: RequestToSign, baseURL = ''): Promise<Partial<RequestSignatureHeaders>> {
    const secret = await this.getSecret();
    if (!secret || request.skipSignature) {
      this.warnOnce(secret);
      return {};
    }

    const method = (request.method ?? 'GET').toUpperCase();
    const address = this.getFullUrl(request.baseURL ?? baseURL, request.url ?? '');
    const authorization = headerOf(request, 'authorization');
    const idempotencyKey = headerOf(request, 'x-idempotency-key') || request.idempotencyKey || '';
    const timestamp = String(Math.floor(Date.now() / 1000));
    const nonce = randomHex();
    // Only secure contexts have the UUID generator.
    const requestId = crypto.randomUUID ? crypto.randomUUID() : randomHex();
    const text = canonicalText({
      method,
      path: new URL(address).pathname,
      timestamp,
      nonce,
      requestId,
      idempotencyKey,
      authorizationHash: authorization && (await sha256(authorization)),
      query: this.buildQueryString(address, request.params),
      body: BODILESS_METHODS.includes(method) ? '' : stableStringify(request.data),
    });
    return {
      'x-signature': await hmacSha256(secret, text),
      'x-timestamp': timestamp,
      'x-nonce': nonce,
      'x-request-id': requestId,
      ...(idempotencyKey && { 'x-idempotency-key': idempotencyKey }),
    };
  }

  /** Looked up once for the life of the page. */
  getSecret(): Promise<string | null> {
    this.#secret ??= this.#findSecret();
    return this.#secret;
  }

  async #findSecret(): Promise<string | null> {
    const bridge = globalThis.desktopBridge;
    if (bridge?.env[KEY_NAME]) return bridge.env[KEY_NAME];
    try {
      return (await bridge?.ipc.invoke('get-app-env', KEY_NAME)) || null;
    } catch {
      // The missing key is logged with the first request.
      return null;
    }
  }

  warnOnce(secret: string | null): void {
    if (secret || this.#hasWarned) return;
    this.#hasWarned = true;
    this.#warn('signature', 'APP_HTTP_SIGNATURE_SECRET 未配置，已跳过请求签名');
  }

  getFullUrl(baseURL: string, url: string): string {
    if (/^https?:\/\//i.test(url)) return url;
    // One slash between the two, as the HTTP client sends it.
    const joined = baseURL && url ? `${baseURL.replace(/\/+$/, '')}/${url.replace(/^\/+/, '')}` : baseURL || url;
    return new URL(joined, globalThis.location?.href).href;
  }

  /** The canonical query of an address and the parameters that the HTTP client appends to it. */
  buildQueryString(address: string, params: object = {}): string {
    const pairs = new URL(address).searchParams;
    for (const [name, value] of Object.entries(params)) {
      if (Array.isArray(value)) {
        for (const element of value) if (element !== null && element !== undefined) pairs.append(`${name}[]`, element);
      } else if (value !== null && value !== undefined) {
        pairs.append(name, value);
      }
    }
    return normalizeQuery(pairs.toString());
  }
}
