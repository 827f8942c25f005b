/*
 * Answers web requests from scripts and passes those that no script answers to `requestPlainly`.
 * Each request is recorded first, then the scripts are asked one after another until one gives a
 * response. That response is brought into the common form, with its body as a stream of bytes.
 * Proxy reloads and host cache clears are merely counted.
 */
import { requestPlainly } from '../../plainRequest';
import type { WebNetwork, WebRequest, WebResponse } from '../../platform';

export interface ScriptedResponse {
  readonly status?: number;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string | Uint8Array | AsyncIterable<Uint8Array>;
}

/** Answers a request; undefined leaves it to the next script, and in the end to the real network. */
export type NetworkScript = (
  request: WebRequest,
) => ScriptedResponse | undefined | Promise<ScriptedResponse | undefined>;

export class SimulatedNetwork implements WebNetwork {
  readonly #scripts: NetworkScript[] = [];
  readonly requests: WebRequest[] = [];
  proxyReloads = 0;
  hostCacheClears = 0;

  /** The newest script is asked first. Throw in it to fail the request. */
  answer(script: NetworkScript): () => void {
    this.#scripts.unshift(script);
    return () => {
      const index = this.#scripts.indexOf(script);
      // Calling this twice is harmless. Without the check, -1 would remove the oldest script.
      if (index >= 0) this.#scripts.splice(index, 1);
    };
  }

  async request(request: WebRequest): Promise<WebResponse> {
    this.requests.push(request);
    // Goes through a copy, because scripts may be added or removed while one of them is awaited.
    for (const script of [...this.#scripts]) {
      const response = await orAborted(script(request), request.signal);
      if (response) return scripted(response);
    }
    return requestPlainly(request);
  }

  async reloadProxySettings(): Promise<void> {
    this.proxyReloads += 1;
  }

  async clearHostCache(): Promise<void> {
    this.hostCacheClears += 1;
  }
}

function orAborted<Result>(result: Result | Promise<Result>, signal: AbortSignal | undefined): Promise<Result> {
  if (!signal) return Promise.resolve(result);
  // The script has already been called by now, so an earlier abort fails the request but doesn't
  // prevent that call.
  signal.throwIfAborted();
  return new Promise((resolve, reject) => {
    // Whichever comes first settles the promise. An abort doesn't stop the script; its later
    // result is ignored.
    const abort = () => reject(signal.reason);
    signal.addEventListener('abort', abort, { once: true });
    Promise.resolve(result)
      .then(resolve, reject)
      .finally(() => signal.removeEventListener('abort', abort));
  });
}

function scripted({ status = 200, headers = {}, body = '' }: ScriptedResponse): WebResponse {
  // `Content-Type` becomes `content-type`. Of two names that differ only in case, the later one
  // wins.
  const lowerCase = Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]);
  return { status, headers: Object.fromEntries(lowerCase), body: chunks(body) };
}

async function* chunks(body: string | Uint8Array | AsyncIterable<Uint8Array>): AsyncIterable<Uint8Array> {
  // Text becomes a single chunk of UTF-8, and a byte array is passed on whole.
  if (typeof body === 'string') yield new TextEncoder().encode(body);
  else if (body instanceof Uint8Array) yield body;
  else yield* body;
}
