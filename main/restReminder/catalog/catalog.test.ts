/*
 * Tests the catalogue of reminder animations and fish, from the store to the files and the
 * handlers for pages, against a test server that runs for the whole file. The simulated network
 * sends requests for the API there, and faults set on the server spoil single answers. Each test
 * gets a new desktop and an empty `heard`, where the stores put the catalogues they announce. What
 * a store keeps on the disk outlasts it, so a second store within a test plays the next start of
 * the application.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { startTestServer, type TestServer } from '../../../content-server/testing/testServer';
import type { ReminderCatalog } from '../../../shared/channels';
import { resolveHtmlPath } from '../../core/appPages';
import { buildSettings } from '../../core/buildSettings';
import { requestPlainly } from '../../platform/plainRequest';
import type { PageSide } from '../../platform/simulated/model/pageSide';
import { failureOf } from '../../testing/failureOf';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { windowState } from '../../windows/windowState';
import { catalogDirectory } from './catalogDirectory';
import { createCatalogStore } from './createCatalogStore';
import { loadAsset } from './loadAsset';
import { registerCatalogIpc } from './registerCatalogIpc';

const PATH = '/api/v1/reminder-assets';

let server: TestServer;
let desktop: TestDesktop;
let heard: ReminderCatalog[];
beforeAll(async () => {
  server = await startTestServer();
});
// The server is shared, so its faults and its list of requests must be cleared, or the counts
// below would include earlier tests.
beforeEach(() => {
  server.control.reset();
  heard = [];
  desktop = createTestDesktop();
  desktop.network.answer(({ address, ...request }) =>
    requestPlainly({ ...request, address: address.replace(buildSettings.API_BASE_URL, server.apiUrl) }),
  );
});
afterEach(() => {
  vi.useRealTimers();
  desktop.remove();
});
afterAll(() => server.close());

const newStore = () => createCatalogStore((catalog) => heard.push(catalog));
/**
 * Compares the beginning of the path, so "/reminder/" finds the downloads of all files.
 */
const asked = (path = PATH) => server.control.requests().filter((request) => request.path.startsWith(path));

async function filledStore() {
  const store = newStore();
  await store.refresh();
  return store;
}

it('offers what the server has, and asks for news only from then on', async () => {
  const first = newStore();
  expect(first.get()).toBeNull();
  // Two refreshes at once share one request, as the single entry in `asked()` shows.
  await Promise.all([first.refresh(), first.refresh()]);
  expect(first.get()?.animations.map(({ key }) => key)).toContain('scene-tide');
  expect(first.get()?.fish).toHaveLength(18);
  expect(asked()).toMatchObject([{ signature: 'valid', status: 200 }]);

  const nextStart = newStore();
  await nextStart.refresh();
  await nextStart.refresh();
  expect(nextStart.get()).toEqual(first.get());
  // Each store announced the catalogue once, although the second asked twice and got 304 both
  // times.
  expect([heard.length, asked().map(({ status }) => status)]).toEqual([2, [200, 304, 304]]);
});

it('takes no catalogue that another build has kept', async () => {
  await filledStore();
  const file = join(catalogDirectory(), 'catalog.json');
  // Changes nothing but the version in the kept file. The second store then gets 200 and not 304:
  // it asked as if nothing were kept.
  writeFileSync(file, JSON.stringify({ ...JSON.parse(readFileSync(file, 'utf8')), version: 'PC_BRISQUEL_0.0.1' }));
  await filledStore();
  expect(asked().map(({ status }) => status)).toEqual([200, 200]);
});

// A 304 is of use only to someone who has kept a catalogue; with an empty directory it counts as a
// failure.
it('has nothing when the server says that nothing is new', async () => {
  server.control.addFault({ path: PATH, status: 304 });
  expect((await filledStore()).get()).toBeNull();
  expect(vi.mocked(console.warn).mock.calls.join()).toContain('Reminder catalog HTTP 304');
});

it.each<[string, object]>([
  ['it is down', { status: 503 }],
  ['the line breaks', { drop: true }],
  ['it sends elsewhere', { status: 302, headers: { Location: PATH } }],
  ['a hotel answers', { body: '<html>' }],
  ['one item is bad', { body: { animations: [{ key: 'fish' }], fish: [] } }],
])('keeps what it has when %s', async (_case, fault) => {
  // A fault spoils one request and is then used up, so the next refresh succeeds and the same
  // fault can be set again for a store that has something to lose.
  server.control.addFault({ path: PATH, ...fault });
  const store = await filledStore();
  expect(store.get()).toBeNull();
  await store.refresh();
  const catalog = store.get();
  expect(catalog).not.toBeNull();
  server.control.addFault({ path: PATH, ...fault });
  await store.refresh();
  // The failed refreshes announced nothing: the one entry comes from the success between them.
  expect([store.get(), heard.length]).toEqual([catalog, 1]);
  expect(vi.mocked(console.warn).mock.calls.join()).toContain('[reminder-assets] catalog unavailable');
});

it('waits eight seconds for a silent server', async () => {
  // Fills the directory before the timers are faked, so that the next store has something to offer
  // while it waits.
  await filledStore();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const store = newStore();
  const ended = vi.fn();
  let refreshed: Promise<void> | undefined;
  // Goes on as soon as the request has reached the network, so the clock isn't moved before there
  // is something to wait for. The answer never comes, and only the time limit can end the refresh.
  await new Promise<void>((resolve) => {
    desktop.network.answer(() => {
      resolve();
      return new Promise(() => {});
    });
    refreshed = store.refresh().then(ended);
  });
  // One millisecond short of the limit; `settled` gives a refresh that ended too early the chance
  // to show it.
  vi.advanceTimersByTime(7999);
  await desktop.settled();
  // The one of the last start serves meanwhile.
  expect([ended.mock.calls.length, store.get()?.fish.length]).toEqual([0, 18]);
  vi.advanceTimersByTime(1);
  await refreshed;
});

const tideOf = (catalog: ReminderCatalog | null) =>
  catalog?.animations.find(({ key }) => key === 'scene-tide') ?? expect.fail('There is no tide.');
const textOf = (bytes: Uint8Array) => new TextDecoder().decode(bytes);

it('downloads a file once, and again when it was changed on the disk', async () => {
  const tide = tideOf((await filledStore()).get());
  // The same hash in capitals must lead to the same file: together with the load below, three
  // calls make one download.
  const shouted = { ...tide, sha256: tide.sha256?.toUpperCase() };
  const [script, same] = await Promise.all([loadAsset(tide.key, tide, 'js'), loadAsset(tide.key, shouted, 'js')]);
  expect([same, textOf(script)]).toEqual([script, expect.stringContaining('bq-rest-scene')]);
  // The name is made of key, revision and hash, so another revision or content gets a file of its
  // own.
  const name = `scene-tide-1-${tide.sha256}.js`;
  expect(readdirSync(catalogDirectory())).toContain(name);
  const downloads = () => asked('/reminder/').length;
  await loadAsset(tide.key, tide, 'js');
  expect(downloads()).toBe(1);
  // The hash no longer fits, so the kept file is dropped in favour of a second download.
  writeFileSync(join(catalogDirectory(), name), 'spoilt');
  expect([await loadAsset(tide.key, tide, 'js'), downloads()]).toEqual([script, 2]);
});

// The long script has the wrong hash as well, but the message is about its size, so that is looked
// at first.
it.each<[string, string, object]>([
  ['another file than announced', '资源文件校验失败', { body: 'another' }],
  ['300 KB of script', '资源文件过大', { body: 'x'.repeat(300_000) }],
])('refuses %s', async (_what, message, fault) => {
  const tide = tideOf((await filledStore()).get());
  server.control.addFault({ path: '/reminder/', ...fault });
  await expect(loadAsset(tide.key, tide, 'js')).rejects.toThrow(message);
});

it.each<[string, object]>([
  ['../tide', {}],
  ['tide', { revision: 0 }],
  ['tide', { sha256: null }],
  ['tide', { sha256: '../..' }],
])('has no file for %s with %o', async (id, wrong) => {
  // Valid but for the one member that `wrong` replaces; in the first case it is the id that would
  // lead out of the directory.
  const file = { revision: 1, fileUrl: server.filesUrl, sha256: 'a'.repeat(64), ...wrong };
  await expect(loadAsset(id, file, 'js')).rejects.toThrow('Invalid reminder file');
});

it('gives pages what is on offer, and asks anew for the main window alone', async () => {
  const pages: PageSide[] = [];
  for (const route of ['', '#/fly-reminder']) {
    const window = desktop.windows.create({ width: 1, height: 1 });
    await window.page.load(resolveHtmlPath('index.html') + route);
    // Only the page without a route becomes the main window; the handlers tell the two pages apart
    // by this.
    if (!route) windowState.mainWindow = window;
    pages.push(desktop.pageOf(window));
  }
  const [main, fish] = pages as [PageSide, PageSide];
  const removeHandlers = registerCatalogIpc(newStore());
  // The `true` asks for a refresh, which this page may not start, so the empty store still has
  // nothing.
  expect(await fish.invoke('fly-catalog-read', true)).toBeNull();
  const catalog = (await main.invoke('fly-catalog-read', true)) as ReminderCatalog;
  expect(await fish.invoke('fly-catalog-read')).toEqual(catalog);
  // What is known comes at once, however long the server takes.
  server.control.addFault({ path: PATH, delayMs: 60_000 });
  // Not awaited, as the server holds its answer back for a minute.
  void main.invoke('fly-catalog-read', true);
  await desktop.settled();
  expect(main.received('fly-catalog-changed')).toEqual([[catalog]]);

  const [cod] = catalog.fish;
  const picture = (await fish.invoke('fly-fish-file', cod?.sourceId, cod?.sha256)) as Uint8Array;
  // A PNG file has these three letters in bytes 1 to 3, after a first byte that is no text.
  expect(textOf(picture.subarray(1, 4))).toBe('PNG');
  expect(await main.invoke('fly-scene-preview-source', 'scene-tide', 1)).toContain('bq-rest-scene');
  // Each call differs from a valid one in a single point: the hash, the revision, a key that is no
  // scene, and the window that asks.
  const refusals = [
    fish.invoke('fly-fish-file', cod?.sourceId, 'a'.repeat(64)),
    main.invoke('fly-scene-preview-source', 'scene-tide', 2),
    main.invoke('fly-scene-preview-source', 'fish', 1),
    fish.invoke('fly-scene-preview-source', 'scene-tide', 1),
  ];
  expect(await Promise.all(refusals.map(failureOf))).toEqual([
    'Unknown reminder fish',
    'Unknown reminder scene',
    'Unknown reminder scene',
    'Invalid reminder preview window',
  ]);
  // `windowState` belongs to the module and not to the desktop, so `desktop.remove()` alone would
  // leave the window in it for the next test.
  removeHandlers();
  windowState.mainWindow = null;
});
