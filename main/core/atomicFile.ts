import { randomUUID } from 'node:crypto';
import { rename, rm, writeFile } from 'node:fs/promises';

/** The last write asked for each path, while it runs. */
const writes = new Map<string, Promise<void>>();

/**
 * Replaces the file as a whole: whenever the process dies, the old content or the new one is there. Writes to one path
 * follow each other, so that the data of the latest call stays.
 */
export async function writeAtomic(path: string, data: string | Uint8Array): Promise<void> {
  const write = replaceAfter(writes.get(path), path, data);
  writes.set(path, write);
  try {
    await write;
  } finally {
    if (writes.get(path) === write) writes.delete(path);
  }
}

async function replaceAfter(earlier: Promise<void> | undefined, path: string, data: string | Uint8Array) {
  // Its own caller hears of its failure.
  await earlier?.catch(() => {});
  const temporary = `${path}.${randomUUID()}.tmp`;
  try {
    // Flushed before the rename: after a power cut some file systems would show the new name with nothing in it.
    await writeFile(temporary, data, { mode: 0o600, flush: true });
    await rename(temporary, path);
  } catch (error) {
    await rm(temporary, { force: true }).catch(() => {});
    throw error;
  }
}
