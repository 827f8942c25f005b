import { mkdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { platform } from '../platform/platform';
import { writeAtomic } from './atomicFile';
import { ownBytes } from './bytes';
import { checksum } from './verifiedBytes';

export const getBundleCacheDir = (): string => join(platform().folders.userData, 'bundle-cache');

/** The world's bundle path is a server's text: its digest makes the file name. */
export const getBundleCachePath = (bundlePath: string): string =>
  join(getBundleCacheDir(), `${checksum(new TextEncoder().encode(bundlePath))}.bundle`);

/** Null when there is none, or none that can be read. */
export async function readCachedBundle(bundlePath: string): Promise<Uint8Array | null> {
  try {
    return ownBytes(await readFile(getBundleCachePath(bundlePath)));
  } catch {
    return null;
  }
}

export async function cacheBundle(bundlePath: string, bytes: Uint8Array): Promise<string> {
  const path = getBundleCachePath(bundlePath);
  await mkdir(getBundleCacheDir(), { recursive: true });
  await writeAtomic(path, bytes);
  return path;
}
