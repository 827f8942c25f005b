import { createHash } from 'node:crypto';
import { readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { resolveHtmlPath } from './core/appPages';
import { log, logFile } from './core/log';
import { registerCoreIpc } from './coreMessages';
import type { PageSide } from './platform/simulated/model/pageSide';
import { failureOf } from './testing/failureOf';
import { createTestDesktop, type TestDesktop } from './testing/testDesktop';
import { windowState } from './windows/windowState';

const resetAnalyticsUser = vi.hoisted(() => vi.fn());
vi.mock('./analytics/analytics', async (original) => ({ ...(await original<object>()), resetAnalyticsUser }));
const channel = vi.hoisted(() => ({ isForTests: true }));
vi.mock('./core/buildSettings', async (original) => ({
  ...(await original<object>()),
  isTestReleaseChannel: () => channel.isForTests,
}));

let desktop: TestDesktop;
let main: PageSide;
let clock: PageSide;

async function openPage(route: string) {
  const window = desktop.windows.create({ width: 400, height: 300 });
  await window.page.load(`${resolveHtmlPath('index.html')}${route}`);
  return window;
}

beforeAll(async () => {
  desktop = createTestDesktop();
  registerCoreIpc();
  windowState.mainWindow = await openPage('');
  main = desktop.pageOf(windowState.mainWindow);
  clock = desktop.pageOf(await openPage('#/image-viewer'));
});
beforeEach(() => {
  desktop.system.refusal = null;
  rmSync(logFile(), { force: true });
});
afterAll(() => {
  windowState.mainWindow = null;
  desktop.remove();
});

it('shows the stage hints in the main window alone, until they are dismissed there', async () => {
  const used = async () => [await main.invoke('stage-hints-used'), await clock.invoke('stage-hints-used')];
  clock.sendMessage('stage-hints-dismiss');
  expect(await used()).toEqual([false, true]);
  main.sendMessage('stage-hints-dismiss');
  clock.sendMessage('stage-hints-dismiss');
  expect(await used()).toEqual([true, true]);
});

it.each([
  [
    { level: 'warn', scope: 'auth', message: 'refused', data: { password: 'x' } },
    'warn [auth] refused {"password":"[REDACTED]"}',
  ],
  [{ level: 'fatal', message: 'lost' }, 'info [renderer] lost'],
  ['plain text', 'info [renderer] plain text'],
  [7, 'info [renderer] 7'],
  [null, 'info [renderer] '],
  [{ scope: { toString: 1 }, message: { toString: 1, valueOf: 1 } }, 'info [[object Object]] [object Object]'],
])('logs %j from a page', (line, entry) => {
  main.sendMessage('app-log', line);
  expect(readFileSync(logFile(), 'utf8').replace(/^\S+ /, '')).toBe(`${entry}\n`);
});

it('hands out the log file, and opens it in builds for testers', async () => {
  log.info('[app] started');
  expect(await main.invoke('app-log-path')).toBe(logFile());
  const { fileName, content } = (await main.invoke('app-log-export')) as { fileName: string; content: Uint8Array };
  expect(fileName).toBe('brisquel.log');
  expect(Buffer.from(content)).toEqual(readFileSync(logFile()));
  expect(content.buffer.byteLength).toBe(content.byteLength);

  expect(await main.invoke('app-log-open')).toEqual({ success: true });
  expect(desktop.system.openedFiles).toEqual([logFile()]);
  desktop.system.refusal = 'No application knows this file';
  expect(await failureOf(main.invoke('app-log-open'))).toBe('No application knows this file');
  channel.isForTests = false;
  expect(await failureOf(main.invoke('app-log-open'))).toBe('仅测试包可查看本地日志');
});

it('tells pages of one environment variable', async () => {
  vi.stubEnv('API_BASE_URL', 'https://content.example');
  vi.stubEnv('APP_HTTP_SIGNATURE_SECRET', 'cafe');
  expect(await main.invoke('get-app-env', 'APP_HTTP_SIGNATURE_SECRET')).toBe('cafe');
  expect(await main.invoke('get-app-env', 'API_BASE_URL')).toBeNull();
  vi.stubEnv('APP_HTTP_SIGNATURE_SECRET', undefined);
  expect(await main.invoke('get-app-env', 'APP_HTTP_SIGNATURE_SECRET')).toBeNull();
  vi.unstubAllEnvs();
});

it('keeps the tokens that one window stores for all windows', async () => {
  expect(await main.invoke('secure-set-token', { token: 'a1', type: 'access' })).toBe(true);
  expect(await clock.invoke('secure-get-token', 'access')).toBe('a1');
  expect(await main.invoke('secure-set-token', { token: 5, type: 'id' })).toBe(false);
  expect(await failureOf(main.invoke('secure-set-token', { token: 'x', type: 'id' }))).toBe('令牌类型无效');
  expect(await failureOf(main.invoke('secure-get-token', 'constructor'))).toBe('令牌类型无效');
  expect(await main.invoke('secure-clear-tokens')).toBe(true);
  expect(await main.invoke('secure-clear-tokens')).toBe(true);
  expect(resetAnalyticsUser).toHaveBeenCalledTimes(2);
  expect(await clock.invoke('secure-get-token', 'access')).toBeNull();
});

it('keeps the bundles of worlds, the latest bytes under each path', async () => {
  const bundlePath = 'worlds/12/../bundle v2.zip';
  const read = () => clock.invoke('bundle-cache-read', bundlePath);
  expect(await read()).toBeNull();
  await main.invoke('bundle-cache-save', { bundlePath, bundleBytes: new Uint8Array([1]) });
  const saved = await main.invoke('bundle-cache-save', { bundlePath, bundleBytes: new Uint8Array([2, 3]) });
  const name = `${createHash('sha256').update(bundlePath).digest('hex')}.bundle`;
  expect(saved).toEqual({ cachePath: join(desktop.folders.userData, 'bundle-cache', name) });
  expect(await read()).toEqual({ bundleBytes: new Uint8Array([2, 3]) });
  expect(await main.invoke('bundle-cache-save', { bundlePath })).toBeNull();
  expect(await main.invoke('bundle-cache-save', { bundleBytes: new Uint8Array(1) })).toBeNull();
});

it('downloads for pages, and tells a bundle loader to wait after status 429', async () => {
  const statuses: Record<string, number> = { '/busy': 429, '/gone': 404 };
  desktop.network.answer(({ address }) => ({ status: statuses[new URL(address).pathname], body: 'world' }));
  const bytes = new TextEncoder().encode('world');
  const address = (path: string) => `https://files.example${path}`;
  expect(await main.invoke('bundle-download', address('/world'))).toEqual({ bundleBytes: bytes });
  expect(await main.invoke('bundle-download', address('/busy'))).toEqual({ status: 429 });
  expect(await failureOf(main.invoke('bundle-download', address('/gone')))).toBe('资源下载失败 (404)');
  expect(await main.invoke('resource-download', address('/world'))).toEqual({ bytes, contentType: null });
  expect(await failureOf(main.invoke('resource-download', address('/busy')))).toBe('资源下载失败 (429)');
});

it('opens web addresses in the system browser, and nothing else', async () => {
  expect(await main.invoke('open-external-url', 'HTTPS://example.com/a b')).toEqual({ success: true });
  expect(await failureOf(main.invoke('open-external-url', 'file:///etc/passwd'))).toBe('外部链接无效');
  expect(await failureOf(main.invoke('open-external-url', 'example'))).toBe('Invalid URL');
  expect(desktop.system.openedAddresses).toEqual(['https://example.com/a%20b']);
});
