import { randomBytes } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';

const LENGTH = 32;

/** Key of the simulated secure storage. It stays the same from start to start, where the file can be written. */
export function storageKey(file: string): Uint8Array {
  try {
    const kept = readFileSync(file);
    if (kept.length === LENGTH) return kept;
  } catch {
    // The first start.
  }
  const key = randomBytes(LENGTH);
  try {
    writeFileSync(file, key, { mode: 0o600 });
  } catch (error) {
    console.warn(`Sign-ins will be forgotten: ${error}`);
  }
  return key;
}
