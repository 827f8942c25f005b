import { createHash } from 'node:crypto';
import { EventEmitter } from 'node:events';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { PassThrough } from 'node:stream';
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { UpdateClient } from '../platform';

const INSTALLER = Buffer.alloc(1000, 'x');
const sha512 = createHash('sha512').update(INSTALLER).digest('base64');
const files = ['exe', 'zip', 'AppImage'].map((type) => `  - url: new.${type}\n    sha512: ${sha512}\n    size: 1000\n`);
const DESCRIPTION = `version: 9.9.9\nfiles:\n${files.join('')}`;

const folder = mkdtempSync(join(tmpdir(), 'brisquel-update-client-'));
/** What the server sends of each file before it falls silent; a whole file ends. */
const sent = { description: DESCRIPTION.length, installer: INSTALLER.length };
let requests = 0;

/** As the runtime's own requests: without a "socket" event. */
class Request extends EventEmitter {
  constructor(private readonly options: { readonly path: string }) {
    super();
  }
  abort() {
    this.emit('abort');
  }
  end() {
    requests += 1;
    const isDescription = this.options.path.includes('.yml');
    const content = isDescription ? Buffer.from(DESCRIPTION) : INSTALLER;
    const length = isDescription ? sent.description : sent.installer;
    if (length === 0) return;
    const headers = { 'content-length': String(content.length) };
    const response = Object.assign(new PassThrough(), { statusCode: 200, headers });
    this.emit('response', response);
    response.write(content.subarray(0, length));
    if (length === content.length) response.end();
  }
}

let updates: UpdateClient;
const events: string[] = [];
beforeAll(async () => {
  writeFileSync(
    join(folder, 'app-update.yml'),
    'provider: generic\nurl: https://updates.invalid\nupdaterCacheDirName: c\n',
  );
  vi.stubEnv('APPIMAGE', join(folder, 'old.AppImage'));
  for (const name of ['HOME', 'XDG_CACHE_HOME', 'LOCALAPPDATA']) vi.stubEnv(name, folder);
  Object.assign(process, { resourcesPath: folder });
  const app = Object.assign(new EventEmitter(), {
    isPackaged: true,
    getVersion: () => '1.3.1',
    getName: () => 'Brisquel',
    getPath: () => folder,
    getAppPath: () => folder,
    whenReady: async () => {},
  });
  const runtime = {
    app,
    autoUpdater: new EventEmitter(),
    net: { request: (options: { readonly path: string }) => new Request(options) },
    session: { fromPartition: () => ({}) },
  };
  // The client loads the runtime by itself, past the test's own modules.
  const require = createRequire(import.meta.url);
  const path = require.resolve('electron');
  require.cache[path] = Object.assign(new (require('node:module'))(path), { loaded: true, exports: runtime });

  ({ updates } = await import('./updates'));
  updates.logTo({ info() {}, warn() {}, error() {} });
  for (const name of ['available', 'downloaded', 'error'] as const) updates.on(name, () => void events.push(name));
});
beforeEach(() => {
  events.length = 0;
  requests = 0;
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
  Reflect.deleteProperty(process, 'resourcesPath');
  rmSync(folder, { recursive: true });
});

it.each([
  // First, since the client keeps what it has loaded.
  ['a download that breaks off', { installer: 400 }, ['available', 'error']],
  ['a description that never comes', { description: 0 }, ['error']],
  ['a description that breaks off', { description: 20 }, ['error']],
])('gives up %s, and begins anew at the next check', async (_case, silence, told) => {
  Object.assign(sent, silence);
  const check = updates.check().catch(() => 'failed');
  await vi.waitFor(() => expect(requests).toBe(told.length));
  await vi.advanceTimersByTimeAsync(60_000);
  await check;
  await vi.waitFor(() => expect(events).toEqual(told));

  Object.assign(sent, { description: DESCRIPTION.length, installer: INSTALLER.length });
  expect(await updates.check()).toMatchObject({ version: '9.9.9' });
  await vi.waitFor(() => expect(events).toEqual([...told, 'available', 'downloaded']));
});
