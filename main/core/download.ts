import { startIdleLimit } from './idleLimit';
import { RefusedDownload } from './refusedDownload';
import { fetchRemoteWithRecovery } from './remoteFetch';

export interface DownloadOptions {
  readonly maxBytes?: number;
  /** For the address's own host; they don't follow a redirect to another. */
  readonly headers?: Readonly<Record<string, string>>;
  /** How long nothing may arrive. */
  readonly idleMs?: number;
  /** Calls it off. */
  readonly signal?: AbortSignal;
}

export interface DownloadedResource {
  readonly buffer: Uint8Array;
  readonly contentType: string | null;
}

const MAX_BYTES = 256 * 1024 * 1024;
const IDLE_MS = 30_000;

/** Downloads a file into memory. Failures carry a text that pages translate. */
export async function downloadResource(
  address: string,
  { maxBytes = MAX_BYTES, headers, idleMs = IDLE_MS, signal: wish }: DownloadOptions = {},
): Promise<DownloadedResource> {
  if (!URL.canParse(address)) throw new RefusedDownload('下载链接无效');
  const idle = startIdleLimit(idleMs, '资源下载超时，请检查网络后重试');
  const transfer = new AbortController();
  const signal = AbortSignal.any([idle.signal, transfer.signal, ...(wish ? [wish] : [])]);
  try {
    const response = await fetchRemoteWithRecovery(address, {
      headers,
      maxBytes,
      signal,
      onProgress: idle.moved,
      idleMs,
    });
    if (!response.ok) throw new Error(`资源下载失败 (${response.status})`);
    return {
      buffer: new Uint8Array(await response.arrayBuffer()),
      contentType: response.headers.get('content-type'),
    };
  } catch (error) {
    throw idle.signal.aborted ? idle.signal.reason : error;
  } finally {
    idle.stop();
    // Whatever is still on its way after a failure isn't wanted any more.
    transfer.abort();
  }
}
