/*
 * Packs archives with fflate and checks that their files come back unchanged and in order, and
 * that archives beyond the limits are refused.
 */
import { zipSync } from 'fflate';
import { expect, it } from 'vitest';
import { readArchive } from './readArchive';

const noise = Uint8Array.from({ length: 20_000 }, (_, index) => (index * index) >> 7);

it.each([0, 9] as const)('gives back what was packed at level %i, in its order', (level) => {
  // The key '7' looks like an integer and moves to the front of the object, ahead of the order
  // written here.
  const files = { 'welt/Übung.js': noise, '7': new Uint8Array(), 'a.txt': new Uint8Array(5000) };
  // A window on a larger buffer, as files come from the main process.
  const archive = new Uint8Array([0, ...zipSync(files, { level, comment: 'PK' })]).subarray(1);
  expect([...readArchive(archive)]).toEqual(Object.entries(files));
});

/** Has the directory claim another size for the only file. */
function withSize(archive: Uint8Array, size: number): Uint8Array {
  const view = new DataView(archive.buffer);
  // Without a comment the directory's offset lies 6 bytes before the end; an entry keeps its
  // unpacked size at byte 24.
  view.setUint32(view.getUint32(archive.length - 6, true) + 24, size, true);
  return archive;
}

const zeros = zipSync({ a: new Uint8Array(40_000_000) });

it.each([
  ['many files', zipSync(Object.fromEntries(Array.from({ length: 1001 }, (_, name) => [name, new Uint8Array()])))],
  ['much', zeros],
  ['more than it says', withSize(zeros.slice(), 1000)],
])('refuses an archive that holds %s', (_, archive) => {
  expect(() => readArchive(archive)).toThrow();
});
