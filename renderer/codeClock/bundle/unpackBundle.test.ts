/*
 * Runs `unpackBundle` on archives built in memory and reads the files back through the blob
 * addresses it hands out. Spies on `URL` keep `open` equal to the addresses created and not yet
 * revoked. Tests compare that set with what a bundle reports, or demand that it is empty after a
 * refusal.
 */
import { strToU8, zipSync } from 'fflate';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { bundleArchive, clockItem } from '../testing/bundleArchive';
import { unpackBundle } from './unpackBundle';

const open = new Set<string>();

beforeEach(() => {
  // Taken before the spies replace them: calling `URL.createObjectURL` inside its own mock would
  // recurse without end.
  const { createObjectURL, revokeObjectURL } = URL;
  vi.spyOn(URL, 'createObjectURL').mockImplementation((blob) => {
    const address = createObjectURL(blob);
    open.add(address);
    return address;
  });
  vi.spyOn(URL, 'revokeObjectURL').mockImplementation((address) => {
    open.delete(address);
    revokeObjectURL(address);
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  open.clear();
});

const read = async (address: string | null | undefined) => (await fetch(address ?? '')).text();

it('points the items at their files', async () => {
  const calendar = { ...clockItem, id: 8, clockType: 'calendar', coverUrl: 'https://a.example/b.png', mood: 'calm' };
  // No file bears the bare name, and two end in '/clock.js': the first in the archive's order
  // wins.
  const files = { 'world/other/clock.js': 'first', 'world/clock.js': 'second', 'world/cover.webp': 'picture' };
  const archive = bundleArchive([{ ...clockItem, coverUrl: 'cover.webp', layers: [1] }, calendar], files);
  const { group, urls } = unpackBundle(archive);
  const [clock, second] = group;
  expect(await read(clock?.codeClock.fileUrl)).toBe('first');
  expect((await fetch(clock?.coverUrl ?? '')).headers.get('content-type')).toBe('image/webp');
  expect(clock).toMatchObject({ id: 7, layers: [], codeClock: { params: { tempo: 2 } } });
  expect(second).toMatchObject({ coverUrl: 'https://a.example/b.png', mood: 'calm' });
  // Every file but the group file gets an address, also the second clock.js that no item points
  // at, which makes three.
  expect(new Set(urls)).toEqual(open);
  expect(urls.length).toBe(3);
});

it('prefers the file of exactly that name', async () => {
  const { group } = unpackBundle(bundleArchive([clockItem], { 'a/clock.js': 'folder', 'clock.js': 'exact' }));
  expect(await read(group[0]?.codeClock.fileUrl)).toBe('exact');
});

it.each([
  ['a group file in a folder', { 'world/emojiGroup.json': '{"emojiGroup":[]}' }],
  ['a group file with more before its name', { 'my-emojiGroup.json': '[]' }],
  ['a record without a group', { 'emojiGroup.json': '{"name":"none"}' }],
])('reads %s', (_, files) => {
  const archive = zipSync(Object.fromEntries(Object.entries(files).map(([name, text]) => [name, strToU8(text)])));
  expect(unpackBundle(archive).group).toEqual([]);
});

// The refusals come from different stages. A bad archive, a lacking group file and 101 items fail
// before any address exists; a wrong item or a missing plugin file fails afterwards, so only these
// rows show that addresses already made are revoked.
it.each([
  ['a page in place of the archive', strToU8('<!doctype html>'), /zip/],
  ['nothing', new Uint8Array(), /zip/],
  ['a cut archive', bundleArchive().subarray(0, 200), /zip/],
  ['no group file', zipSync({ 'clock.js': strToU8('') }), /^bundle中缺少emojiGroup.json$/],
  ['another kind of item', bundleArchive([clockItem, { ...clockItem, clockType: 'image' }]), /^仅支持代码时钟$/],
  ['an item without a plugin', bundleArchive([{ id: 1, clockType: 'code' }]), /^仅支持代码时钟$/],
  ['a crowd', bundleArchive(Array(101).fill(clockItem)), /^时钟文件过大$/],
  ['a missing plugin file', bundleArchive([clockItem], { 'clock.json': '' }), /^时钟插件资源缺失$/],
])('refuses %s and keeps no address', (_, archive, message) => {
  expect(() => unpackBundle(archive)).toThrow(message);
  expect(open).toEqual(new Set());
});
