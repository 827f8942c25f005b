/*
 * Keeps background files on the disk, one for each revision and digest, and finds them again by
 * name alone. The name carries the digest, so a file can be checked without a separate index.
 * After a write, older revisions are pruned; when a download fails, the same listing is walked
 * from the newest until a file passes its check.
 */
import { readdir, readFile, rm, stat } from 'node:fs/promises';
import { join } from 'node:path';
import type { DynamicBackgroundLoadRequest } from '../../../shared/channels';
import { writeAtomic } from '../../core/atomicFile';
import { log } from '../../core/log';
import { type VerifiedBytes, verifyBytes } from '../../core/verifiedBytes';
import { platform } from '../../platform/platform';

type ResourceType = DynamicBackgroundLoadRequest['resourceType'];

const MEBIBYTE = 1024 * 1024;
export const MAX_SIZES: Readonly<Record<ResourceType, number>> = { script: 10 * MEBIBYTE, video: 50 * MEBIBYTE };
const EXTENSIONS: Readonly<Record<ResourceType, string>> = { script: 'js', video: 'mp4' };

export const cacheDirectory = (): string => join(platform().folders.userData, 'dynamic-backgrounds');

/**
 * The digest is put in lower case, so requests that differ only in its case lead to the same file.
 */
export const currentCachePath = ({ id, revision, sha256, resourceType }: DynamicBackgroundLoadRequest): string =>
  join(cacheDirectory(), `${id}-${revision}-${sha256.toLowerCase()}.${EXTENSIONS[resourceType]}`);

/**
 * Rejects for a missing file as well as for a failed check, so callers treat both alike with one
 * `catch`.
 */
export const readVerified = async (path: string, type: ResourceType, digest: string): Promise<VerifiedBytes> =>
  verifyBytes(await readFile(path), MAX_SIZES[type], digest);

interface CachedFile {
  readonly path: string;
  /** By its name. */
  readonly sha256: string;
}

/** All revisions of a background, the one written last first. */
async function cachedFiles(id: string, type: ResourceType): Promise<readonly CachedFile[]> {
  // The id goes in unescaped, which relies on ids made of letters, digits, `_` and `-` only.
  // Digits must follow it directly, so `rain` doesn't match `rain-heavy-1-…`.
  const name = new RegExp(`^${id}-\\d+-([\\da-f]{64})\\.${EXTENSIONS[type]}$`, 'i');
  const files = await Promise.all(
    (await readdir(cacheDirectory())).map(async (entry) => {
      const sha256 = name.exec(entry)?.[1];
      const path = join(cacheDirectory(), entry);
      // A file that vanished since the listing has no time; it becomes an empty array, which
      // `flat` drops.
      const time = sha256 && (await stat(path).catch(() => null))?.mtimeMs;
      return sha256 && time ? { path, sha256, time } : [];
    }),
  );
  return files.flat().sort((one, other) => other.time - one.time);
}

/** Of whichever revision: better than none. */
export async function readPreviousVersion(id: string, type: ResourceType): Promise<VerifiedBytes | null> {
  for (const { path, sha256 } of await cachedFiles(id, type)) {
    // A spoilt or vanished file is passed over, and the next older one gets its turn.
    const verified = await readVerified(path, type, sha256).catch(() => null);
    if (verified) return verified;
  }
  return null;
}

/** Beside the new file, the last one before it stays: the new one may turn out to be spoilt. */
async function pruneRevisions({ id, resourceType }: DynamicBackgroundLoadRequest, newest: string): Promise<void> {
  // The empty slot skips the most recent of the others: with 3 just written and 1 and 2 beside it,
  // only 1 is removed.
  const [, ...old] = (await cachedFiles(id, resourceType)).filter(({ path }) => path !== newest);
  await Promise.all(old.map(({ path }) => rm(path, { force: true })));
}

export async function writeCacheFile(
  request: DynamicBackgroundLoadRequest,
  path: string,
  bytes: Uint8Array,
): Promise<void> {
  await writeAtomic(path, bytes);
  // The new file is in place by now, so a failed pruning is only logged, whereas a failed write
  // rejects.
  await pruneRevisions(request, path).catch((error) =>
    log.warn('[dynamic-background] prune old revisions failed', { id: request.id, error }),
  );
}
