/*
 * Loads a cover from the content server, or from its source address when that fails, and shares
 * one load among callers with the same id and address.
 */
import { type DownloadedResource, downloadResource } from '../../core/download';
import { log } from '../../core/log';
import { shareLoads } from '../../core/shareLoads';
import { downloadDynamicBackgroundApiResource } from './downloadApiResource';

const MAX_BYTES = 10 * 1024 * 1024;

const share = shareLoads<DownloadedResource>();

async function download(id: unknown, url: string): Promise<DownloadedResource> {
  try {
    // The `await` matters: without it a rejection would leave the function past the `catch`, and
    // the source address would never be tried.
    return await downloadDynamicBackgroundApiResource(id, 'cover', { maxBytes: MAX_BYTES });
  } catch (error) {
    log.warn('[dynamic-background] cover proxy failed, using source URL', { id, error: (error as Error).message });
    return downloadResource(url, { maxBytes: MAX_BYTES });
  }
}

/** A background's picture. Pages that ask for it together get the same. */
export const loadCover = (id: unknown, url: string): Promise<DownloadedResource> =>
  share(JSON.stringify([id, url]), () => download(id, url));
