/*
 * Finds shipped files in the assets folder: under the resources folder in a packaged build,
 * otherwise two levels above the main process's code.
 */
import { join, resolve } from 'node:path';
import { platform } from '../platform/platform';

/** A file shipped beside the program. */
export function assetPath(...parts: string[]): string {
  const { identity, folders } = platform();
  const folder = identity.isPackaged
    ? join(folders.resources, 'assets')
    : resolve(folders.mainCode, '..', '..', 'assets');
  return join(folder, ...parts);
}

export type AssetPath = typeof assetPath;
