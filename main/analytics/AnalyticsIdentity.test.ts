import { cpSync, lstatSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { writeAtomicNow } from '../core/atomicFile';
import { createTestDesktop } from '../testing/testDesktop';
import { AnalyticsIdentity } from './AnalyticsIdentity';
import { loadInstallChannel } from './installChannel';

vi.mock('../core/atomicFile', async (original) => {
  const actual = await original<typeof import('../core/atomicFile')>();
  return { ...actual, writeAtomicNow: vi.fn(actual.writeAtomicNow) };
});
vi.mock('../core/log', () => ({ log: { warn() {} } }));

const write = vi.mocked(writeAtomicNow);
const writeAsUsual = write.getMockImplementation() as typeof writeAtomicNow;

let folder: string;
/** What the next start finds. */
let left: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'brisquel-identity-'));
  left = folder;
});
afterEach(() => {
  write.mockImplementation(writeAsUsual);
  for (const each of new Set([folder, left])) rmSync(each, { recursive: true });
});

it.each<[string, typeof writeAtomicNow]>([
  [
    'on a full disk',
    (path, data) => {
      if (data !== '') throw new Error('ENOSPC');
      writeAsUsual(path, data);
    },
  ],
  [
    'that a kill breaks off',
    (path, data) => {
      left = mkdtempSync(join(tmpdir(), 'brisquel-identity-'));
      cpSync(folder, left, { recursive: true });
      writeAsUsual(path, data);
    },
  ],
])('takes the next guest for nobody known, after a sign-out %s', (_case, writeNow) => {
  const identity = new AnalyticsIdentity(folder);
  const guest = identity.identify('7');
  write.mockImplementation(writeNow);
  identity.reset();
  write.mockImplementation(writeAsUsual);

  const next = new AnalyticsIdentity(left);
  // The pages find that nobody is signed in.
  if (next.userId) next.reset();
  expect([next.isFirstLaunch, next.distinctId === guest]).toEqual([false, false]);
});

it('leaves alone what another program holds', () => {
  const desktop = createTestDesktop();
  const files = ['analytics-anonymous-id', 'analytics-install-channel.json'].map((name) => join(folder, name));
  // A link to itself is there, and nobody can read it.
  for (const file of files) symlinkSync(file, file);
  const identity = new AnalyticsIdentity(folder);
  expect([identity.isFirstLaunch, loadInstallChannel(folder)]).toEqual([false, { channel: 'website' }]);
  expect(files.map((file) => lstatSync(file).isSymbolicLink())).toEqual([true, true]);
  desktop.remove();
});
