import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { writeAtomic } from './atomicFile';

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
  expect(readFileSync(file, 'utf8')).toBe('new');
  if (process.platform !== 'win32') expect(statSync(file).mode & 0o777).toBe(0o600);
  expect(readdirSync(folder)).toEqual(['state.json']);
});

it('tells of a failure, leaves nothing behind and writes again', async () => {
  const file = join(folder, 'state.json');
  mkdirSync(join(file, 'in the way'), { recursive: true });
  const failed = writeAtomic(file, 'state');
  const next = writeAtomic(file, 'state');
  await expect(failed).rejects.toThrow();
  await expect(next).rejects.toThrow();
  expect(readdirSync(folder)).toEqual(['state.json']);
  rmSync(file, { recursive: true });
  await writeAtomic(file, 'state');
  expect(readFileSync(file, 'utf8')).toBe('state');
});
