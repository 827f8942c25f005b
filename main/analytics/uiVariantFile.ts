import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { UIVariant } from '../../shared/channels';
import { isUIVariant } from '../../shared/uiVariant';
import { saveQuietly } from './stateFile';

const fileIn = (folder: string) => join(folder, 'analytics-ui-variant');

function readStored(folder: string): UIVariant | null {
  try {
    const variant = readFileSync(fileIn(folder), 'utf8').trim();
    return isUIVariant(variant) ? variant : null;
  } catch {
    return null;
  }
}

export const readUIVariant = (folder: string): UIVariant => readStored(folder) ?? 'control';

export function writeUIVariant(folder: string, variant: UIVariant): void {
  // The main window tells its variant at every start, and a write would hold that up.
  if (readStored(folder) !== variant) saveQuietly(fileIn(folder), variant);
}
