import type { WebRequest, WebResponse } from '../platform/platform';
import { platform } from '../platform/platform';
import { joinBytes } from './bytes';
import { RefusedDownload } from './refusedDownload';
import { assertRemoteUrlAllowed } from './remoteAddress';
import { untilAborted } from './untilAborted';

export interface TransferOptions {
  readonly headers?: Readonly<Record<string, string>>;
  readonly maxBytes: number;
  readonly signal: AbortSignal;
  /** Called whenever a request starts and whenever bytes arrive. */
  readonly onProgress: () => void;
  /** How long nothing may arrive, for a transport that watches that itself. */
  readonly idleMs: number;
}

export interface RemoteResponse {
  /** Status 200 to 299. */
  readonly ok: boolean;
  readonly status: number;
  /** The address that answered in the end. */
  readonly url: string;
  readonly headers: { get(name: string): string | null };
  arrayBuffer(): Promise<ArrayBuffer>;
}

const REDIRECTS: readonly number[] = [301, 302, 303, 307, 308];
const MAX_REDIRECTS = 5;

export const assertDownloadAllowed = (address: string): URL =>
  assertRemoteUrlAllowed(address, platform().identity.isPackaged);

export const remoteResponse = (
  { url, response: { status, headers } }: Followed,
  arrayBuffer: () => Promise<ArrayBuffer>,
): RemoteResponse => ({
  ok: status >= 200 && status < 300,
  status,
  url: url.href,
  headers: { get: (name) => headers[name.toLowerCase()] ?? null },
  arrayBuffer,
});

interface Followed {
  readonly url: URL;
  readonly response: WebResponse;
}

/**
 * Asks for the address and follows redirects by hand: every address is checked before anything is sent to it, and the
 * caller's headers stay with the host they were made for.
 */
export async function requestFollowing(
  address: string,
  { headers = {}, signal, onProgress }: TransferOptions,
  request: (request: WebRequest) => Promise<WebResponse>,
): Promise<Followed> {
  let url = assertDownloadAllowed(address);
  let ownHeaders = headers;
  for (let followed = 0; ; followed += 1) {
    onProgress();
    const response = await untilAborted(request({ address: url.href, headers: ownHeaders, signal }), signal);
    const location = REDIRECTS.includes(response.status) ? response.headers.location : undefined;
    if (!location) return { url, response };
    void drain(response.body);
    if (followed === MAX_REDIRECTS) throw new Error('资源下载重定向次数过多');
    const next = assertDownloadAllowed(URL.canParse(location, url.href) ? new URL(location, url).href : '');
    if (next.host !== url.host) ownHeaders = {};
    url = next;
  }
}

/** Reads to the end, which frees the connection; nobody waits for that, and a body that breaks off is as good. */
async function drain(body: AsyncIterable<Uint8Array>): Promise<void> {
  try {
    for await (const _chunk of body);
  } catch {
    // Gone already.
  }
}

/** The whole body; stops within a chunk of passing the cap, and before the first byte when the length is announced. */
export async function readBody(
  { headers, body }: WebResponse,
  { maxBytes, signal, onProgress }: TransferOptions,
): Promise<Uint8Array<ArrayBuffer>> {
  const tooLarge = () => new RefusedDownload('资源文件过大');
  if (Number(headers['content-length']) > maxBytes) throw tooLarge();
  const chunks: Uint8Array[] = [];
  let length = 0;
  try {
    for await (const chunk of readUntilAborted(body, signal)) {
      onProgress();
      length += chunk.byteLength;
      if (length > maxBytes) throw tooLarge();
      chunks.push(chunk);
    }
  } catch (error) {
    if (signal.aborted || error instanceof RefusedDownload) throw error;
    throw new Error('资源下载响应中断', { cause: error });
  }
  return joinBytes(chunks);
}

async function* readUntilAborted(body: AsyncIterable<Uint8Array>, signal: AbortSignal): AsyncGenerator<Uint8Array> {
  const chunks = body[Symbol.asyncIterator]();
  try {
    for (;;) {
      const next = await untilAborted(chunks.next(), signal);
      if (next.done) return;
      yield next.value;
    }
  } finally {
    // Not awaited: a source that stands still would never answer.
    chunks.return?.().catch(() => {});
  }
}
