import { mkdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Bytes, ReminderAnimation } from '../../../shared/channels';
import { isFishId } from '../../../shared/restReminder/flySettings';
import { writeAtomic } from '../../core/atomicFile';
import { downloadResource } from '../../core/download';
import { log } from '../../core/log';
import { shareLoads } from '../../core/shareLoads';
import { verifyBytes } from '../../core/verifiedBytes';
import { catalogDirectory } from './catalogDirectory';
import { DIGEST } from './parseCatalog';

export type AssetFile = Pick<ReminderAnimation, 'revision' | 'fileUrl' | 'sha256'>;

type AssetKind = 'js' | 'png';

const MAX_SIZES: Readonly<Record<AssetKind, number>> = { js: 256 * 1024, png: 1024 * 1024 };

const share = shareLoads<Bytes>();

/** A scene's script or a fish's picture, from the disk or the content server, and always just what its hash says. */
export async function loadAsset(id: string, file: AssetFile, kind: AssetKind): Promise<Bytes> {
  const { revision, fileUrl, sha256 } = file;
  if (!isFishId(id) || !Number.isSafeInteger(revision) || revision < 1 || !sha256 || !DIGEST.test(sha256)) {
    throw new Error('Invalid reminder file');
  }
  const path = join(catalogDirectory(), `${id}-${revision}-${sha256.toLowerCase()}.${kind}`);
  const maxBytes = MAX_SIZES[kind];
  const verified = (bytes: Bytes) => verifyBytes(bytes, maxBytes, sha256).buffer;
  return share(path, async () => {
    try {
      return verified(await readFile(path));
    } catch {
      const bytes = verified((await downloadResource(fileUrl ?? '', { maxBytes })).buffer);
      // A full disk keeps nobody from seeing what has arrived.
      await keep(path, bytes).catch((error) => log.warn('[reminder-assets] file not kept', { id, error }));
      return bytes;
    }
  });
}

async function keep(path: string, bytes: Bytes): Promise<void> {
  await mkdir(catalogDirectory(), { recursive: true });
  await writeAtomic(path, bytes);
}
