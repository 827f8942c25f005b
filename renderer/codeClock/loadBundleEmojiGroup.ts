import { localLogger } from '../app/log/localLogger';
import { toBytes } from './bundle/blobAddresses';
import type { LoadedBundle } from './bundle/unpackBundle';

export { revokeUrls } from './bundle/blobAddresses';
export type { LoadedBundle };

/** Where a world's bundle can be downloaded. */
function bundleAddress(bundlePath: string): string {
  if (/^https?:\/\//i.test(bundlePath)) return bundlePath;
  const files = globalThis.desktopBridge?.env.FILES_PUBLIC_URL;
  const path = bundlePath.replace(/^\/+/, '');
  if (!files || !path) throw new Error('bundle下载链接不存在');
  return `${files.replace(/\/+$/, '')}/${path}`;
}

async function readCached(bundlePath: string): Promise<Uint8Array | null> {
  const cached = await globalThis.desktopBridge?.ipc.invoke('bundle-cache-read', bundlePath);
  return cached ? toBytes(cached.bundleBytes) : null;
}

async function download(address: string): Promise<Uint8Array> {
  const answer = await globalThis.desktopBridge?.ipc.invoke('bundle-download', address);
  // Callers tell a server that wants them to wait by this record.
  if (answer && 'status' in answer) throw answer;
  if (answer) return toBytes(answer.bundleBytes);
  const response = await fetch(address);
  const { ok, status } = response;
  if (!ok) throw Object.assign(new Error(`bundle文件下载失败 (${status})`), { status });
  return toBytes(await response.arrayBuffer());
}

/** The archive reader sets up tables of its own; it can do that once a window shows something. */
async function unpack(archive: Uint8Array): Promise<LoadedBundle> {
  const { unpackBundle } = await import('./bundle/unpackBundle');
  return unpackBundle(archive);
}

/** The bundle plays without its copy on disk. */
async function save(bundlePath: string, bundleBytes: Uint8Array): Promise<void> {
  try {
    await globalThis.desktopBridge?.ipc.invoke('bundle-cache-save', { bundlePath, bundleBytes });
  } catch (error) {
    localLogger.warn('clock', 'bundle not cached', { bundlePath, error });
  }
}

/** The items of a world, from the cache of the main process or from the server. The caller owns the addresses. */
export async function loadBundleEmojiGroup(productId: number | string, bundlePath: string): Promise<LoadedBundle> {
  let stage: 'cache-read' | 'download' | 'unpack' = 'cache-read';
  let fromCache = false;
  try {
    const cached = await readCached(bundlePath);
    if (cached) {
      fromCache = true;
      try {
        return await unpack(cached);
      } catch (error) {
        localLogger.warn('clock', 'cached bundle is broken', { productId, error });
      }
    }
    stage = 'download';
    const bytes = await download(bundleAddress(bundlePath));
    stage = 'unpack';
    const bundle = await unpack(bytes);
    await save(bundlePath, bytes);
    return bundle;
  } catch (error) {
    const isError = error instanceof Error;
    localLogger.warn('clock', 'bundle load failed', {
      productId,
      stage,
      fromCache,
      name: isError ? error.name : typeof error,
      message: isError ? error.message : JSON.stringify(error),
    });
    throw error;
  }
}
