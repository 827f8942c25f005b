import type { IncomingHttpHeaders, IncomingMessage, ServerResponse } from 'node:http';
import { requestPlainly } from '../../plainRequest';
import type { SimulatedDesktop } from '../desktop';
import { outsideRuntime, withScripts } from './documents';
import { HOST_NAME } from './guard';

/** Whoever shows a page from outside the application: a window, a view in it, or the system browser. */
export interface OutsideViewer {
  /** Number by which the page finds its bridge, or null. */
  readonly bridge: number | null;
  /** The page leads to an address that its own host doesn't serve. */
  readonly follow: (address: string) => void;
  readonly fail: (failure: { readonly code: number; readonly description: string }) => void;
}

interface Place {
  readonly viewer: OutsideViewer;
  /** As the application knows it. */
  readonly publicOrigin: string;
  /** What answers on this machine. */
  readonly localOrigin: string;
}

const LOOPBACK = ['127.0.0.1', 'localhost', '[::1]'];
const FAILURES: Readonly<Record<string, readonly [number, string]>> = {
  ECONNREFUSED: [-102, 'ERR_CONNECTION_REFUSED'],
  ECONNRESET: [-101, 'ERR_CONNECTION_RESET'],
  ENOTFOUND: [-105, 'ERR_NAME_NOT_RESOLVED'],
};
const FORWARDED_HEADERS = ['accept', 'accept-language', 'content-type', 'range', 'user-agent'];
/** Written for the page's real host; here they would keep out the script that reports its links. */
const WITHHELD_HEADERS = ['content-security-policy', 'x-frame-options', 'content-length', 'set-cookie', 'connection'];

/** Pages of servers on this machine, each on a host of its own, so that they share nothing with the desktop. */
export class OutsidePages {
  readonly #port: number;
  readonly #desktop: SimulatedDesktop;
  readonly #standIns: ReadonlyMap<string, string>;
  readonly #places = new Map<string, Place>();
  /** Storage stays with a host: names that never come back give every page an empty one. */
  readonly #run = Date.now().toString(36);

  /** `standIns`: public origins and what answers for them here. */
  constructor(port: number, desktop: SimulatedDesktop, standIns: Readonly<Record<string, string>> = {}) {
    this.#port = port;
    this.#desktop = desktop;
    this.#standIns = new Map(
      Object.entries(standIns).map((pair) => pair.map((one) => new URL(one).origin) as [string, string]),
    );
  }

  /** null: the page lives somewhere on the web. */
  sourceOf(address: string, viewer: OutsideViewer): string | null {
    const url = new URL(address);
    const localOrigin = this.#standIns.get(url.origin) ?? (LOOPBACK.includes(url.hostname) ? url.origin : null);
    if (localOrigin === null) return null;
    const known = [...this.#places].find(([, place]) => place.viewer === viewer && place.publicOrigin === url.origin);
    const label = known?.[0] ?? `outside-${this.#run}-${this.#places.size + 1}`;
    this.#places.set(label, { viewer, publicOrigin: url.origin, localOrigin });
    return `http://${label}.${HOST_NAME}:${this.#port}${url.pathname}${url.search}${url.hash}`;
  }

  /** The address as the application knows it. */
  publicAddress(source: string): string {
    const url = new URL(source);
    const place = this.#places.get(url.hostname.slice(0, -HOST_NAME.length - 1));
    return place ? place.publicOrigin + url.pathname + url.search + url.hash : source;
  }

  has(label: string): boolean {
    return this.#places.has(label);
  }

  /** Number of the page whose bridge belongs there, or null. */
  bridgeOn(label: string): number | null {
    return this.#places.get(label)?.viewer.bridge ?? null;
  }

  forget(viewer: OutsideViewer): void {
    for (const [label, place] of this.#places) if (place.viewer === viewer) this.#places.delete(label);
  }

  async answer(label: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
    const place = this.#places.get(label);
    if (!place) {
      response.writeHead(404).end();
      return;
    }
    const isDocument = ['iframe', 'document'].includes(String(request.headers['sec-fetch-dest']));
    try {
      const { method = 'GET', url = '/' } = request;
      const body = method === 'GET' || method === 'HEAD' ? undefined : await readAll(request);
      const target = new URL(url, place.localOrigin);
      const answer = await requestPlainly(
        { address: target.href, method, headers: forwarded(request.headers), ...(body && { body }) },
        // A server on this machine signs for itself, and nobody stands between.
        { rejectUnauthorized: !LOOPBACK.includes(target.hostname) },
      );
      const next = answer.headers.location && new URL(answer.headers.location, new URL(url, place.publicOrigin));
      if (answer.status >= 300 && answer.status < 400 && next) {
        if (next.origin === place.publicOrigin || next.origin === place.localOrigin) {
          response.writeHead(answer.status, { location: next.pathname + next.search + next.hash }).end();
          return;
        }
        // No content: the frame keeps what it shows until somebody has decided about the target.
        if (isDocument) place.viewer.follow(next.href);
        response.writeHead(204).end();
        return;
      }
      const headers = Object.entries(answer.headers).filter(([name]) => !WITHHELD_HEADERS.includes(name));
      response.writeHead(answer.status, Object.fromEntries(headers));
      if (isDocument && answer.headers['content-type']?.startsWith('text/html')) {
        const text = Buffer.concat(await collect(answer.body)).toString('utf8');
        response.end(withScripts(text, outsideRuntime(this.#desktop, place.viewer.bridge)));
      } else {
        for await (const chunk of answer.body) response.write(chunk);
        response.end();
      }
    } catch (error) {
      const [code, description] = FAILURES[(error as NodeJS.ErrnoException).code ?? ''] ?? [-2, 'ERR_FAILED'];
      if (isDocument) place.viewer.fail({ code, description });
      if (response.headersSent) response.destroy();
      else response.writeHead(isDocument ? 204 : 502).end();
    }
  }
}

const forwarded = (headers: IncomingHttpHeaders): Record<string, string> =>
  Object.fromEntries(FORWARDED_HEADERS.flatMap((name) => (headers[name] ? [[name, String(headers[name])]] : [])));

async function collect(body: AsyncIterable<Uint8Array>): Promise<Uint8Array[]> {
  const chunks: Uint8Array[] = [];
  for await (const chunk of body) chunks.push(chunk);
  return chunks;
}

export const readAll = async (request: IncomingMessage): Promise<Buffer> => Buffer.concat(await collect(request));

/** Whether a page on the web lets itself be shown inside another. */
export async function allowsFrames(address: string): Promise<boolean> {
  const PATIENCE_MS = 3000;
  try {
    const { status, headers } = await requestPlainly({
      address,
      method: 'HEAD',
      signal: AbortSignal.timeout(PATIENCE_MS),
    });
    const policy = headers['content-security-policy'] ?? '';
    return status < 400 && !headers['x-frame-options'] && !policy.includes('frame-ancestors');
  } catch {
    return false;
  }
}
