/*
 * Drives `loadDynamicBackground` against a real loopback server and a temporary desktop folder, so
 * that downloading, checking, keeping and falling back are tested together. Each test fills
 * `answers` with the paths the server knows, and `asked` records every request in order. Both
 * start empty for each test, as does the desktop, while the server is shared by them all.
 */
import { mkdirSync, readdirSync, readFileSync, utimesSync, writeFileSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { DynamicBackgroundLoadRequest } from '../../../shared/channels';
import { checksum } from '../../core/verifiedBytes';
import { type LoopbackServer, startLoopbackServer } from '../../testing/loopbackServer';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { loadDynamicBackground } from './loadDynamicBackground';

/**
 * Vitest moves the `vi.mock` call above the imports, so the object its factory uses has to be
 * hoisted too.
 */
const settings = vi.hoisted(() => ({ API_BASE_URL: '', APP_HTTP_SIGNATURE_SECRET: 'key' }));
vi.mock('../../core/buildSettings', () => ({
  buildSettings: settings,
  // Read at each call, because the address is filled in only once the server has started.
  getApiBaseUrl: () => settings.API_BASE_URL,
  getClientVersion: () => 'PC_BRISQUEL_1.0.0',
}));

let desktop: TestDesktop;
let server: LoopbackServer;
/** By path; anything else is refused. */
let answers: Record<string, (response: ServerResponse) => void>;
let asked: string[];
beforeAll(async () => {
  server = await startLoopbackServer(({ url = '', headers }, response) => {
    asked.push(url);
    // A request below `/api` without a signature is refused like an unknown path, so every test
    // that loads from there also proves that the request was signed.
    const isSigned = Boolean(headers['x-signature']) || !url.startsWith('/api');
    const answer = isSigned ? answers[url] : undefined;
    if (answer) answer(response);
    else response.writeHead(500).end();
  });
  settings.API_BASE_URL = server.address;
});
afterAll(() => server.close());
beforeEach(() => {
  desktop = createTestDesktop();
  [answers, asked] = [{}, []];
});
afterEach(() => desktop.remove());

const bytes = (text: string) => new TextEncoder().encode(text);
const digest = (text: string) => checksum(bytes(text));
const API = '/api/v1/dynamic-backgrounds/rain/resource';
const send = (text: string) => (response: ServerResponse) => response.end(text);

const rain = (revision: number, text: string, more: Partial<DynamicBackgroundLoadRequest> = {}) => ({
  id: 'rain',
  revision,
  sha256: digest(text),
  url: `${server.address}/files/rain.js`,
  resourceType: 'script' as const,
  ...more,
});

/**
 * Gives the text and the fallback flag as one pair, so a single comparison covers both.
 */
async function load(request: DynamicBackgroundLoadRequest) {
  const { buffer, fallback } = await loadDynamicBackground(request);
  return [new TextDecoder().decode(buffer), fallback];
}

const folder = () => join(desktop.folders.userData, 'dynamic-backgrounds');
const kept = () => readdirSync(folder()).sort();

it('asks the content server once, however many ask, and never again', async () => {
  answers = { [API]: send('one') };
  // The digest is asked for in upper case, yet the bytes have to pass the check and the file's
  // name has to carry it in lower case.
  const request = rain(1, 'one', { sha256: digest('one').toUpperCase() });
  expect(await Promise.all([load(request), load(request)])).toEqual([
    ['one', false],
    ['one', false],
  ]);
  // The elements are evaluated from left to right, so `asked` and the folder are looked at after
  // the third load. That one is served from the disk, which leaves a single request.
  expect([await load(request), asked, kept()]).toEqual([['one', false], [API], [`rain-1-${digest('one')}.js`]]);
});

it('calls a download off once nobody waits for it any more', async () => {
  let isBrokenOff = false;
  let arrive = () => {};
  answers = {
    [API]: (response) => {
      // One byte goes out and the rest is held back, so the download is still under way while its
      // waiters leave.
      response.write('o');
      response.on('close', () => {
        // The connection also closes after a complete answer; only one that closes before the
        // answer was finished counts as broken off.
        isBrokenOff = !response.writableFinished;
      });
      arrive = () => response.end('ne');
    },
  };
  const askWith = ({ signal }: AbortController) => loadDynamicBackground(rain(1, 'one'), signal);
  const [first, second, third] = [new AbortController(), new AbortController(), new AbortController()];
  const [one, other] = [askWith(first), askWith(second)];
  await vi.waitFor(() => expect(asked).toEqual([API]));
  // The first waiter leaves while the second stays, so the transfer goes on, and `o` with `ne`
  // makes up the expected `one`.
  first.abort(new Error('called off'));
  await expect(one).rejects.toThrow('called off');
  arrive();
  expect([(await other).fallback, isBrokenOff]).toEqual([false, false]);

  // Another revision has another file path, hence a load of its own and a second request.
  const last = loadDynamicBackground(rain(2, 'two'), third.signal);
  await vi.waitFor(() => expect(asked).toEqual([API, API]));
  third.abort(new Error('called off'));
  await expect(last).rejects.toThrow('called off');
  // The list stays at two requests: after the abort, the file's own address isn't tried.
  await vi.waitFor(() => expect([isBrokenOff, asked]).toEqual([true, [API, API]]));
});

it('finds the file at its own address when the content server has none', async () => {
  // The content server's path has no answer here and gives 500. The file from its own address is
  // the very one asked for, so it doesn't count as a fallback.
  answers = { '/files/rain.js': send('one') };
  expect(await load(rain(1, 'one'))).toEqual(['one', false]);
});

it('replaces a spoilt file, and keeps one revision beside the newest', async () => {
  mkdirSync(folder());
  for (const [index, text] of ['one', 'two'].entries()) {
    const path = join(folder(), `rain-${index + 1}-${digest(text)}.js`);
    writeFileSync(path, text);
    // The times are seconds since 1970. Revision 1 gets 1000 and revision 2 gets 1001, so their
    // order doesn't depend on how fast the test writes.
    utimesSync(path, 1000 + index, 1000 + index);
  }
  const third = join(folder(), `rain-3-${digest('three')}.js`);
  // The name promises the digest of `three` but the content is cut short, so the file must be
  // fetched again.
  writeFileSync(third, 'thr');
  // Shares the beginning `rain-` but belongs to the id `rain-heavy`, so pruning `rain` has to
  // leave it alone.
  writeFileSync(join(folder(), `rain-heavy-1-${digest('one')}.js`), 'of another background');
  answers = { [API]: send('three') };
  expect(await load(rain(3, 'three'))).toEqual(['three', false]);
  expect(readFileSync(third, 'utf8')).toBe('three');
  expect(kept()).toEqual([
    `rain-2-${digest('two')}.js`,
    `rain-3-${digest('three')}.js`,
    expect.stringMatching(/heavy/),
  ]);
});

it.each([
  ['offline', {}, '资源下载失败 (500)'],
  [
    'behind a page that stands for everything',
    { [API]: send('<html>') },
    `动态背景文件校验失败 (actual=${digest('<html>')})`,
  ],
])('%s, an older file stands in, and without one it fails', async (_where, given, message) => {
  answers = given;
  // Nothing is kept yet, so the download's own error comes through. Once revision 1 is on the
  // disk, the same request for revision 2 gets `one`, marked as a fallback.
  await expect(load(rain(2, 'two'))).rejects.toThrow(message);
  answers = { [API]: send('one') };
  await load(rain(1, 'one'));
  answers = given;
  expect(await load(rain(2, 'two'))).toEqual(['one', true]);
});

it('shows what has arrived, also when it can’t be kept', async () => {
  answers = { [API]: send('one') };
  // A directory takes the place of the file, so it can be neither read nor replaced.
  mkdirSync(join(folder(), `rain-1-${digest('one')}.js`), { recursive: true });
  expect(await load(rain(1, 'one'))).toEqual(['one', false]);
});

it('takes no page of a hotel’s network for a background', async () => {
  answers = {
    // The status is 200, so only the content type gives the page away. The charset behind it must
    // not hide it.
    [API]: (response) => response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' }).end('<html>'),
    '/files/rain.js': send('one'),
  };
  expect(await load(rain(1, 'one'))).toEqual(['one', false]);
});

it.each<[Partial<Record<keyof DynamicBackgroundLoadRequest, unknown>>, string]>([
  [{ id: '../rain' }, '动态背景 ID 无效'],
  [{ id: '-rain' }, '动态背景 ID 无效'],
  [{ revision: 0 }, '动态背景版本无效'],
  [{ revision: 1.5 }, '动态背景版本无效'],
  [{ sha256: 'abc' }, '动态背景校验值无效'],
  [{ resourceType: 'page' }, '动态背景资源类型无效'],
  [{ url: 'file:///etc/passwd' }, '动态背景下载地址无效'],
  [{ url: 'nowhere' }, '动态背景下载地址无效'],
])('asks nobody for %o', async (wrong, message) => {
  const request = { ...rain(1, 'one'), ...wrong } as DynamicBackgroundLoadRequest;
  await expect(loadDynamicBackground(request)).rejects.toThrow(message);
  // The request has to be refused before anything goes out to the network.
  expect(asked).toEqual([]);
});

it('takes no unsafe address once it is installed', async () => {
  // `afterEach` removes only the desktop the variable holds by then, so the first one is removed
  // here.
  desktop.remove();
  desktop = createTestDesktop({ identity: { isPackaged: true } });
  await expect(load(rain(1, 'one'))).rejects.toThrow('正式环境仅允许 HTTPS 动态背景');
  await expect(load(rain(1, 'one', { url: 'https://127.0.0.1/rain.js' }))).rejects.toThrow('不允许访问本地或内网地址');
});
