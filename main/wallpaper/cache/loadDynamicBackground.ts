import { mkdir } from 'node:fs/promises';
import type { DynamicBackgroundLoadRequest } from '../../../shared/channels';
import { type DownloadedResource, downloadResource } from '../../core/download';
import { log } from '../../core/log';
import { shareLoads } from '../../core/shareLoads';
import { checksum, type VerifiedBytes } from '../../core/verifiedBytes';
import {
  cacheDirectory,
  currentCachePath,
  MAX_SIZES,
  readPreviousVersion,
  readVerified,
  writeCacheFile,
} from './cachedBackgrounds';
import { downloadDynamicBackgroundApiResource } from './downloadApiResource';
import { assertLoadRequest } from './loadRequest';

export interface DynamicBackgroundLoadResult extends VerifiedBytes {
  /** An older file stands in for the one that was asked for. */
  readonly fallback: boolean;
}

/** By the path of their file. */
const share = shareLoads<DynamicBackgroundLoadResult>();

/**
 * A background's file: kept already, from the content server, from its own address, or an older one. The signal calls off
 * a load that nobody else waits for.
 */
export async function loadDynamicBackground(
  request: DynamicBackgroundLoadRequest,
  signal?: AbortSignal,
): Promise<DynamicBackgroundLoadResult> {
  assertLoadRequest(request);
  await mkdir(cacheDirectory(), { recursive: true });
  const path = currentCachePath(request);
  return share(path, (work) => loadTo(path, request, work), signal);
}

async function loadTo(
  path: string,
  request: DynamicBackgroundLoadRequest,
  signal: AbortSignal,
): Promise<DynamicBackgroundLoadResult> {
  const { id, resourceType, sha256 } = request;
  const cached = await readVerified(path, resourceType, sha256).catch(() => null);
  if (cached) return { ...cached, fallback: false };
  try {
    const buffer = await download(request, signal);
    // A full disk keeps nobody from seeing what has arrived.
    await writeCacheFile(request, path, buffer).catch((error) =>
      log.warn('[dynamic-background] file not kept', { id, error }),
    );
    return { buffer, sha256, fallback: false };
  } catch (error) {
    signal.throwIfAborted();
    const previous = await readPreviousVersion(id, resourceType);
    if (!previous) throw error;
    return { ...previous, fallback: true };
  }
}

/** A hotel's network answers everything with its sign-in page. */
function assertNoPage({ buffer, contentType }: DownloadedResource): Uint8Array {
  if (contentType?.startsWith('text/html')) throw new Error('资源网络请求失败 (text/html)');
  return buffer;
}

async function download(
  { id, url, sha256, resourceType }: DynamicBackgroundLoadRequest,
  signal: AbortSignal,
): Promise<Uint8Array> {
  const maxBytes = MAX_SIZES[resourceType];
  const buffer = await downloadDynamicBackgroundApiResource(id, 'resource', { maxBytes, signal })
    .then(assertNoPage)
    .catch(async (error: Error) => {
      signal.throwIfAborted();
      log.warn('[dynamic-background] backend proxy failed, using source URL', { id, error: error.message });
      return assertNoPage(await downloadResource(url, { maxBytes, signal }));
    });
  if (buffer.byteLength > maxBytes) throw new Error('动态背景文件过大');
  const actual = checksum(buffer);
  if (actual !== sha256.toLowerCase()) throw new Error(`动态背景文件校验失败 (actual=${actual})`);
  return buffer;
}
