/*
 * Tests the bundle loader against a faked desktop bridge: cache first, then download, unpacking
 * and saving. The fake handlers share `cache`, `calls` and `log`, which are renewed before each
 * test, so a test only changes what it is about and reads the outcome from these records.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { DesktopBridge } from '../../shared/bridge';
import { loadBundleEmojiGroup } from './loadBundleEmojiGroup';
import { bundleArchive } from './testing/bundleArchive';

const PATH = '/bundles/7-r1.zip';

let cache: Map<string, Uint8Array>;
let calls: string[];
let log: unknown[];
let answerDownload: () => unknown;
let canSave: boolean;

/** As the main process answers. */
const answers: Record<string, (argument: never) => unknown> = {
  'bundle-cache-read': (path: string) => {
    const bundleBytes = cache.get(path);
    return bundleBytes ? { bundleBytes } : null;
  },
  'bundle-cache-save': ({ bundlePath, bundleBytes }: { bundlePath: string; bundleBytes: Uint8Array }) => {
    // Stands for a failed write: the invocation rejects and the cache stays as it was.
    if (!canSave) throw new Error('disk full');
    cache.set(bundlePath, bundleBytes);
  },
  'bundle-download': () => answerDownload(),
};

function offerBridge(env = { FILES_PUBLIC_URL: 'https://files.example/' }): void {
  const invoke = async (channel: string, argument: never) => {
    // A download is recorded by its address, other calls by their channel, so the order of steps
    // and the address show in one list.
    calls.push(channel === 'bundle-download' ? argument : channel);
    return answers[channel]?.(argument);
  };
  const sendMessage = (_: string, line: { message: string; data: unknown }) => log.push([line.message, line.data]);
  vi.stubGlobal('desktopBridge', { env, ipc: { invoke, sendMessage } } as unknown as DesktopBridge);
}

beforeEach(() => {
  cache = new Map();
  calls = [];
  log = [];
  canSave = true;
  answerDownload = () => ({ bundleBytes: bundleArchive() });
  vi.spyOn(console, 'warn').mockReturnValue();
  offerBridge();
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('downloads a bundle once', async () => {
  expect((await loadBundleEmojiGroup(7, PATH)).group).toMatchObject([{ id: 7 }]);
  // The slash that ends the base and the one that starts the path are trimmed, which leaves a
  // single one between them.
  expect(calls).toEqual(['bundle-cache-read', 'https://files.example/bundles/7-r1.zip', 'bundle-cache-save']);
  calls = [];
  expect((await loadBundleEmojiGroup(7, PATH)).group).toMatchObject([{ id: 7 }]);
  expect(calls).toEqual(['bundle-cache-read']);
});

it('replaces a cached bundle that does not unpack', async () => {
  // These bytes are found in the cache but fail to unpack, so the loader goes on to download and
  // the save overwrites them.
  cache.set(PATH, new TextEncoder().encode('<!doctype html>'));
  expect((await loadBundleEmojiGroup(7, PATH)).group.length).toBe(1);
  expect(cache.get(PATH)).toEqual(bundleArchive());
});

it('caches nothing that does not unpack', async () => {
  // The download succeeds with zero bytes and unpacking throws. Saving comes after unpacking, so
  // nothing reaches the cache, and the log names the stage `unpack`.
  answerDownload = () => ({ bundleBytes: new Uint8Array() });
  await expect(loadBundleEmojiGroup(7, PATH)).rejects.toThrow();
  expect(cache.size).toBe(0);
  expect(log).toMatchObject([['bundle load failed', { productId: 7, stage: 'unpack', fromCache: false }]]);
});

it('plays a bundle that the disk has no room for', async () => {
  canSave = false;
  expect((await loadBundleEmojiGroup(7, PATH)).group.length).toBe(1);
  // The failed save is caught where it happens; the single log entry shows that it did not count
  // as a failed load.
  expect(log).toMatchObject([['bundle not cached', { bundlePath: PATH }]]);
});

it('tells a server that wants it to wait from other failures', async () => {
  answerDownload = () => ({ status: 429 });
  // The record is thrown as it came, not wrapped in an `Error`, which is why the log gives its
  // `typeof` as the name.
  await expect(loadBundleEmojiGroup(7, PATH)).rejects.toEqual({ status: 429 });
  expect(log).toMatchObject([['bundle load failed', { stage: 'download', name: 'object' }]]);
});

it('downloads from the address that a path may be', async () => {
  await loadBundleEmojiGroup(7, 'https://elsewhere.example/7.zip');
  // Index 0 is the cache read, which is tried for a full address too.
  expect(calls[1]).toBe('https://elsewhere.example/7.zip');
  offerBridge({ FILES_PUBLIC_URL: '' });
  // A relative path without a base yields no address, so this fails before any download.
  await expect(loadBundleEmojiGroup(7, PATH)).rejects.toThrow('bundle下载链接不存在');
});

it('fetches by itself in a page without a bridge', async () => {
  // With no bridge the cache read yields nothing, the save does nothing and the download falls
  // back to `fetch`.
  vi.stubGlobal('desktopBridge', undefined);
  const address = 'https://files.example/7.zip';
  const answerWith = (status: number) =>
    vi.stubGlobal('fetch', async () => new Response(bundleArchive() as Uint8Array<ArrayBuffer>, { status }));
  answerWith(200);
  expect((await loadBundleEmojiGroup(7, address)).group.length).toBe(1);
  answerWith(503);
  const failure = { message: 'bundle文件下载失败 (503)', status: 503 };
  // The status is also a property of the error, so callers need not parse the message.
  await expect(loadBundleEmojiGroup(7, address)).rejects.toMatchObject(failure);
});
