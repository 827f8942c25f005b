import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import type { ReminderCatalog } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { writeAtomic } from '../../core/atomicFile';
import { getApiBaseUrl, getClientVersion } from '../../core/buildSettings';
import { isSuccess } from '../../core/contentServer';
import { exchange } from '../../core/exchange';
import { log } from '../../core/log';
import { readIfThere } from '../../core/readIfThere';
import { buildMainProcessSignatureHeaders } from '../../core/requestSigning';
import { shareLoads } from '../../core/shareLoads';
import { catalogDirectory } from './catalogDirectory';
import { parseCatalog } from './parseCatalog';

const PATIENCE_MS = 8000;

export interface CatalogStore {
  /** Null until one is known. */
  get(): ReminderCatalog | null;
  /** Never fails: without a good answer, what is known stays. */
  refresh(): Promise<void>;
}

/** What the content server offers for breaks. `onChange` hears of each catalogue that comes, the kept one first. */
export function createCatalogStore(onChange: (catalog: ReminderCatalog) => void): CatalogStore {
  const file = join(catalogDirectory(), 'catalog.json');
  const share = shareLoads<void>();
  let catalog: ReminderCatalog | null = null;
  let etag = '';
  let isFileRead = false;

  function adopt(response: unknown, tag: string): void {
    catalog = parseCatalog(response);
    etag = tag;
    onChange(catalog);
  }

  /** Another build, or another server, starts without it. */
  function adoptKept(asked: { readonly url: string; readonly version: string }): void {
    let text: string;
    try {
      text = readIfThere(file);
    } catch {
      // Another program holds it: the next refresh may have more luck.
      return;
    }
    isFileRead = true;
    try {
      const kept = membersOf(JSON.parse(text));
      if (kept.url === asked.url && kept.version === asked.version) adopt(kept.response, String(kept.etag ?? ''));
    } catch {
      // There is none, or it is spoilt: the server has a new one.
    }
  }

  async function refresh(): Promise<void> {
    const url = `${getApiBaseUrl()}/api/v1/reminder-assets?platform=pc&apiVersion=1`;
    const version = getClientVersion();
    if (!isFileRead && !catalog) adoptKept({ url, version });
    try {
      const headers = {
        'x-client-version': version,
        ...buildMainProcessSignatureHeaders({ method: 'GET', url }),
        ...(etag && { 'If-None-Match': etag }),
      };
      const answer = await exchange({ address: url, headers }, PATIENCE_MS);
      if (answer.status === 304 && catalog) return;
      if (!isSuccess(answer.status)) throw new Error(`Reminder catalog HTTP ${answer.status}`);
      const response = JSON.parse(answer.content);
      adopt(response, answer.headers.etag ?? '');
      await mkdir(catalogDirectory(), { recursive: true });
      await writeAtomic(file, JSON.stringify({ url, version, etag, response }));
    } catch (error) {
      log.warn('[reminder-assets] catalog unavailable', (error as Error).message);
    }
  }

  return { get: () => catalog, refresh: () => share('catalog', refresh) };
}
