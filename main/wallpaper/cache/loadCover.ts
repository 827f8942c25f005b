import { type DownloadedResource, downloadResource } from '../../core/download';
import { log } from '../../core/log';
import { downloadDynamicBackgroundApiResource } from './downloadApiResource';

const MAX_BYTES = 10 * 1024 * 1024;

const pending = new Map<string, Promise<DownloadedResource>>();

async function download(id: unknown, url: string): Promise<DownloadedResource> {
  try {
    return await downloadDynamicBackgroundApiResource(id, 'cover', MAX_BYTES);
  } catch (error) {
    log.warn('[dynamic-background] cover proxy failed, using source URL', { id, error: (error as Error).message });
    return downloadResource(url, { maxBytes: MAX_BYTES });
  }
}

/** A background's picture. Pages that ask for it together get the same. */
export function loadCover(id: unknown, url: string): Promise<DownloadedResource> {
  const key = JSON.stringify([id, url]);
  const load = pending.get(key) ?? download(id, url).finally(() => pending.delete(key));
  pending.set(key, load);
  return load;
}
