import { existsSync, mkdirSync, readdirSync, readFileSync, rmdirSync, statSync, writeFileSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { logFile } from '../core/log';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { SecureStorage } from './secureStorage';

/** Files that another program keeps to itself, as Windows lets it. */
const held = vi.hoisted(() => new Set<unknown>());
vi.mock('node:fs', async (original) => {
  const fs = await original<typeof import('node:fs')>();
  const unlessHeld =
    <Args extends unknown[], Result>(act: (...args: Args) => Result) =>
    (...args: Args): Result => {
      if (args.some((path) => held.has(path)))
        throw Object.assign(new Error('EBUSY: resource busy'), { code: 'EBUSY' });
      return act(...args);
    };
  const { readFileSync, renameSync, rmSync } = fs;
  return {
    ...fs,
    readFileSync: unlessHeld(readFileSync),
    renameSync: unlessHeld(renameSync),
    rmSync: unlessHeld(rmSync),
  };
});

let desktop: TestDesktop;
let storage: SecureStorage;
beforeEach(() => {
  desktop = createTestDesktop();
  storage = new SecureStorage();
});
afterEach(() => {
  held.clear();
  desktop.remove();
});

const storedRecord = () => desktop.secureStorage.decrypt(readFileSync(storage.storagePath));
const bothTokens = async (from = storage) => [await from.getToken('access'), await from.getToken('refresh')];
const afterRestart = () => bothTokens(new SecureStorage());
const OUT_OF_REACH = 'The stored tokens are out of reach.';

it('keeps both tokens of one sign-in, encrypted, for the next start', async () => {
  expect(await bothTokens()).toEqual([null, null]);
  expect(await Promise.all([storage.setToken('a1', 'access'), storage.setToken('r1', 'refresh')])).toEqual([
    true,
    true,
  ]);
  await storage.setToken('a2', 'access');
  expect(await afterRestart()).toEqual(['a2', 'r1']);
  expect(await storedRecord()).toBe('{"access":"a2","refresh":"r1"}');
  expect(readFileSync(storage.storagePath, 'latin1')).not.toContain('r1');
  expect(readdirSync(desktop.folders.userData).filter((name) => name.startsWith('tokens'))).toEqual(['tokens.enc']);
  if (process.platform !== 'win32') expect(statSync(storage.storagePath).mode & 0o777).toBe(0o600);
  await storage.setToken('', 'access');
  expect(await bothTokens()).toEqual([null, 'r1']);
});

it.each([
  ['garbage', () => Buffer.from('garbage')],
  ['no JSON', () => desktop.secureStorage.encrypt('access-of-ann')],
  ['no record', () => desktop.secureStorage.encrypt('null')],
  ['a list', () => desktop.secureStorage.encrypt('["access-of-ann"]')],
])('starts anew from a file that holds %s', async (_content, content) => {
  writeFileSync(storage.storagePath, await content());
  expect(await storage.getToken('access')).toBeNull();
  expect(existsSync(storage.storagePath)).toBe(false);
  expect(readFileSync(logFile(), 'utf8')).toContain('SecureStorage: Failed to decrypt data, resetting storage');
  expect(readFileSync(logFile(), 'utf8')).not.toContain('of-ann');
  writeFileSync(storage.storagePath, await content());
  await new SecureStorage().setToken('r1', 'refresh');
  expect(await storedRecord()).toBe('{"refresh":"r1"}');
});

it('keeps tokens for the run when the system has no secure storage', async () => {
  desktop.secureStorage.isWorking = false;
  expect(await bothTokens()).toEqual([null, null]);
  expect([await storage.setToken('a1', 'access'), await storage.setToken('r1', 'refresh')]).toEqual([false, false]);
  expect(await bothTokens()).toEqual(['a1', 'r1']);
  expect(await afterRestart()).toEqual([null, null]);

  expect(await storage.clearTokens()).toBe(true);
  expect(await bothTokens()).toEqual([null, null]);
});

describe('a system that keeps its key back for the moment', () => {
  beforeEach(async () => {
    await storage.setToken('r1', 'refresh');
    await storage.setToken('a1', 'access');
  });

  it.each<[string, () => void]>([
    ['has no encryption', () => Object.assign(desktop.secureStorage, { isWorking: false })],
    [
      'decrypts nothing',
      () => vi.spyOn(desktop.secureStorage, 'decrypt').mockRejectedValue(new Error('User interaction is not allowed.')),
    ],
  ])('and %s costs nobody their session', async (_how, refuse) => {
    refuse();
    expect(await bothTokens()).toEqual(['a1', 'r1']);
    const next = new SecureStorage();
    await expect(next.getToken('access')).rejects.toThrow(OUT_OF_REACH);
    vi.restoreAllMocks();
    desktop.secureStorage.isWorking = true;
    expect(await bothTokens(next)).toEqual(['a1', 'r1']);
  });

  it('stops no sign-out', async () => {
    desktop.secureStorage.isWorking = false;
    expect(await new SecureStorage().clearTokens()).toBe(true);
    expect(existsSync(storage.storagePath)).toBe(false);
  });

  it('lets its text be damaged only when its key is there', async () => {
    vi.spyOn(desktop.secureStorage, 'decrypt').mockRejectedValueOnce(new Error('Denied.'));
    expect(await afterRestart()).toEqual(['a1', 'r1']);
    writeFileSync(storage.storagePath, 'garbage');
    desktop.secureStorage.isWorking = false;
    await expect(afterRestart()).rejects.toThrow(OUT_OF_REACH);
    expect(existsSync(storage.storagePath)).toBe(true);
    desktop.secureStorage.isWorking = true;
    expect(await afterRestart()).toEqual([null, null]);
    expect(existsSync(storage.storagePath)).toBe(false);
  });
});

it('answers with the newest token when the disk takes it no more, and saves it later', async () => {
  await storage.setToken('a1', 'access');
  await storage.setToken('r1', 'refresh');
  const inTheWay = `${storage.storagePath}.tmp`;
  mkdirSync(inTheWay);
  expect(await storage.setToken('r2', 'refresh')).toBe(false);
  expect(await bothTokens()).toEqual(['a1', 'r2']);
  expect(await storedRecord()).toBe('{"access":"a1","refresh":"r1"}');
  rmdirSync(inTheWay);
  expect(await storage.setToken('a2', 'access')).toBe(true);
  expect(JSON.parse(await storedRecord())).toEqual({ access: 'a2', refresh: 'r2' });
});

describe('while another program holds the token file', () => {
  beforeEach(async () => {
    await storage.setToken('r1', 'refresh');
    await storage.setToken('a1', 'access');
    held.add(storage.storagePath);
  });

  it('nothing is lost, and a moment is waited for', async () => {
    await storage.setToken('a2', 'access');
    expect(await bothTokens()).toEqual(['a2', 'r1']);
    held.add(`${storage.storagePath}.tmp`);
    await expect(afterRestart()).rejects.toThrow(OUT_OF_REACH);
    setTimeout(() => held.clear(), 20);
    expect(await afterRestart()).toEqual(['a2', 'r1']);
  });

  it('nobody is signed in, until it lets go', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    onTestFinished(() => void vi.useRealTimers());
    const next = new SecureStorage();
    const greet = vi.fn();
    void next.session.then(greet);
    const read = next.getToken('access').catch(() => {});
    await vi.advanceTimersByTimeAsync(250);
    await read;
    expect(greet).not.toHaveBeenCalled();
    held.clear();
    await vi.advanceTimersByTimeAsync(30_000);
    await vi.waitFor(() => expect(greet).toHaveBeenCalled());
  });

  it('a new pair is there for the next start', async () => {
    await storage.setToken('r2', 'refresh');
    expect(await storage.setToken('a2', 'access')).toBe(true);
    expect(await afterRestart()).toEqual(['a2', 'r2']);
    held.clear();
    expect(await afterRestart()).toEqual(['a2', 'r2']);
    expect(readdirSync(desktop.folders.userData).filter((name) => name.startsWith('tokens'))).toEqual(['tokens.enc']);
  });

  it('a sign-out holds for the next start too', async () => {
    expect(await storage.clearTokens()).toBe(true);
    expect(await afterRestart()).toEqual([null, null]);
    // Every window signs out for itself.
    expect(await storage.clearTokens()).toBe(true);
    held.clear();
    expect(await afterRestart()).toEqual([null, null]);
    expect(await storedRecord()).not.toContain('1');
  });

  it('a sign-out that the disk doesn’t take holds for this run, and is tried again at its end', async () => {
    mkdirSync(`${storage.storagePath}.tmp`);
    expect(await storage.clearTokens()).toBe(false);
    expect(await bothTokens()).toEqual([null, null]);
    rmdirSync(`${storage.storagePath}.tmp`);
    held.clear();
    expect(await bothTokens()).toEqual([null, null]);
    storage.saveRest();
    expect(await afterRestart()).toEqual([null, null]);
  });
});

it('takes calls in turn, whoever makes them', async () => {
  await Promise.all([storage.setToken('r1', 'refresh'), storage.getToken('access'), storage.setToken('a1', 'access')]);
  expect(await afterRestart()).toEqual(['a1', 'r1']);
});

it('finds the newest whole record after a program that ended while it saved', async () => {
  await storage.setToken('a1', 'access');
  const newerPath = `${storage.storagePath}.tmp`;
  const record = await desktop.secureStorage.encrypt('{"access":"a2"}');
  writeFileSync(newerPath, record.subarray(0, -1));
  expect(await afterRestart()).toEqual(['a1', null]);
  writeFileSync(newerPath, record);
  expect(await afterRestart()).toEqual(['a2', null]);
  expect([existsSync(newerPath), await storedRecord()]).toEqual([false, '{"access":"a2"}']);
});
