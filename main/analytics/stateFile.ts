import { mkdirSync, rmSync } from 'node:fs';
import { dirname } from 'node:path';
import { writeAtomicNow } from '../core/atomicFile';
import { log } from '../core/log';

/** Null takes the file away. When that fails, this run goes on all the same: the answer is false. */
export function saveQuietly(file: string, content: string | null): boolean {
  try {
    mkdirSync(dirname(file), { recursive: true });
    if (content === null) rmSync(file, { force: true });
    else writeAtomicNow(file, content);
    return true;
  } catch (error) {
    log.warn('[analytics] state not saved', error);
    return false;
  }
}
