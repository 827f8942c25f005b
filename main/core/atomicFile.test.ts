/*
 * Exercises the atomic writes and the cleanup after a killed process on real files, in a temporary
 * folder made anew for each test. Besides the content, the tests list the folder, since a
 * temporary file left behind would show only there.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { removeUnfinishedFiles, writeAtomic } from './atomicFile';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'brisquel-atomic-'));
});
afterEach(() => rmSync(folder, { recursive: true, force: true }));

it('keeps the data of the latest call, for the user alone', async () => {
  const file = join(folder, 'state.json');
  // The first write is by far the longest.
  await Promise.all([
    writeAtomic(file, new Uint8Array(20_000_000)),
    writeAtomic(file, 'old'),
    writeAtomic(file, 'new'),
  ]);
  // Without the queue for each path, the 20 MB write could be renamed last and replace "new".
  expect(readFileSync(file, 'utf8')).toBe('new');
  // Windows has no such permission bits for group and others.
  if (process.platform !== 'win32') expect(statSync(file).mode & 0o777).toBe(0o600);
  expect(readdirSync(folder)).toEqual(['state.json']);
});

it('tells of a failure, leaves nothing behind and writes again', async () => {
  const file = join(folder, 'state.json');
  // A folder with something in it can't be replaced by renaming a file onto it.
  mkdirSync(join(file, 'in the way'), { recursive: true });
  const failed = writeAtomic(file, 'state');
  // Queued behind a write that fails: it still runs, and rejects with an error of its own.
  const next = writeAtomic(file, 'state');
  await expect(failed).rejects.toThrow();
  await expect(next).rejects.toThrow();
  expect(readdirSync(folder)).toEqual(['state.json']);
  rmSync(file, { recursive: true });
  await writeAtomic(file, 'state');
  expect(readFileSync(file, 'utf8')).toBe('state');
});

it('removes what a killed process was writing, and nothing of the web engine', () => {
  const id = '0b5f1c8e-3a52-4f0e-9d4e-2f6f1f0f9a11';
  // These stay because they lack a UUID, lack a name before it, or, like the one in Cache/data,
  // lie deeper than the one level that is searched.
  const kept = ['state.json', 'tokens.enc.tmp', `${id}.tmp`, 'Local State.tmp', join('Cache', 'data', `x.${id}.tmp`)];
  const unfinished = [`state.json.${id}.tmp`, join('bundle-cache', `a.bundle.${id}.tmp`)];
  for (const name of ['bundle-cache', join('Cache', 'data')]) mkdirSync(join(folder, name), { recursive: true });
  for (const name of [...kept, ...unfinished]) writeFileSync(join(folder, name), '');
  removeUnfinishedFiles(folder);
  const left = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  expect(left.sort()).toEqual([...kept, 'Cache', join('Cache', 'data'), 'bundle-cache'].sort());
});
