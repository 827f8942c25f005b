import { randomUUID } from 'node:crypto';
import { existsSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { rename, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { log } from './log';

const temporaryFor = (path: string): string => `${path}.${randomUUID()}.tmp`;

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
  const temporary = temporaryFor(path);
  try {
    // Flushed before the rename: after a power cut some file systems would show the new name with nothing in it.
    await writeFile(temporary, data, { mode: 0o600, flush: true });
    await rename(temporary, path);
  } catch (error) {
    await rm(temporary, { force: true }).catch(() => {});
    throw error;
  }
}

/** Replaces the file before it returns: a program that ends would break off a write under way. */
export function writeAtomicNow(path: string, data: string): void {
  const temporary = temporaryFor(path);
  try {
    writeFileSync(temporary, data, { mode: 0o600, flush: true });
    renameSync(temporary, path);
  } catch (error) {
    rmSync(temporary, { force: true });
    throw error;
  }
}

/** "state.json.<UUID>.tmp". Not "tokens.enc.tmp": that one may hold the newest tokens. */
const UNFINISHED = /.\.[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}\.tmp$/;

/**
 * Removes what a killed process was writing, from the folder and the folders in it. To be called before the first
 * write, and only by the one instance that runs.
 */
export function removeUnfinishedFiles(folder: string, depth = 1): void {
  if (!existsSync(folder)) return;
  try {
    for (const entry of readdirSync(folder, { withFileTypes: true })) {
      const path = join(folder, entry.name);
      if (entry.isDirectory() && depth > 0) removeUnfinishedFiles(path, depth - 1);
      else if (UNFINISHED.test(entry.name)) rmSync(path, { force: true });
    }
  } catch (error) {
    log.warn('[app] unfinished files stay', error);
  }
}
