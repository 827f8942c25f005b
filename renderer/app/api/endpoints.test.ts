/*
 * Drives the endpoint calls end to end against a local test server, then checks both the answers
 * and the requests which that server recorded. One server and one window serve all the tests, and
 * `control.reset` runs after each of them. The store isn't rebuilt in between, so the check of
 * what a guest is refused has to run before the first `beginSession`. Faults added to the server
 * stand in for proxies and refusals that it wouldn't produce by itself.
 */
import * as v from 'valibot';
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest';
import { signIn, startTestServer, type TestServer, testSecret } from '../../../content-server/testing/testServer';
import { speakInKeys, startDesktop, type TestWindow } from '../testing/desktop';
import { toWorldCard, WorldItem } from './worldCard';

let server: TestServer;
let window: TestWindow;
let api: typeof import('./endpoints');
let facade: typeof import('./API').API;

beforeAll(async () => {
  await speakInKeys();
  server = await startTestServer();
  window = await startDesktop(server.apiUrl, testSecret).openWindow();
  // Loaded only once the window is open: `storeActions`, which the facade imports, takes its HTTP
  // client while the module loads.
  api = await import('./endpoints');
  ({ API: facade } = await import('./API'));
});
afterEach(() => server.control.reset());
afterAll(async () => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  await server.close();
});

/**
 * Signs in at the server first and then hands both tokens to the window's store, because
 * `feedSend` refuses to send without a token.
 */
async function beginSession(): Promise<void> {
  const refreshToken = await signIn(server, server.client);
  window.store.dispatch(window.auth.loginSuccess({ token: server.client.token ?? '', refreshToken }));
}

/**
 * The newest request's query, decoded and without the `_t` number at its end, so that the rest can
 * be compared as exact text.
 */
const lastQuery = () => decodeURIComponent(server.control.requests().at(-1)?.query ?? '').replace(/&?_t=\d+$/, '');

it('lists worlds as cards', async () => {
  const { data, total, hasNextPage } = await api.getWorlds({ limit: 3, styles: ['paper', 'clay'] });
  expect([data.length, typeof total, hasNextPage]).toEqual([3, 'number', true]);
  // The client writes a list as a repeated `styles[]`, whereas `getWorlds` joins the product ids
  // with commas itself.
  expect(lastQuery()).toBe('limit=3&styles[]=paper&styles[]=clay');

  const [first, second] = data.map(({ id }) => id);
  const chosen = await api.getWorlds({ productIds: [first, second].map(Number), limit: 2 });
  expect(lastQuery()).toBe(`limit=2&productIds=${first},${second}`);
  // Both sides are sorted because the server's order isn't part of the promise, only which worlds
  // come back.
  expect(chosen.data.map(({ id }) => id).sort()).toEqual([first, second].sort());
});

it('fills what a world item leaves out', () => {
  const item = { id: '7', title: '夜雨', clockId: null, worldNo: 'seven', media: { posterUrl: '', frame: 1 } };
  // The text "7" becomes the number 7, the missing English name falls back to the title, and the
  // unreadable `worldNo` and the empty poster address both become null.
  expect(toWorldCard(v.parse(WorldItem, item))).toEqual({
    id: 7,
    title: '夜雨',
    nameEn: '夜雨',
    subtitle: null,
    styles: [],
    clockId: null,
    clockType: null,
    worldNo: null,
    primarySeriesId: null,
    isTransparent: true,
    isPixel: false,
    ownDigits: null,
    primaryColor: null,
    media: { posterUrl: null, frame: 1, trial: {} },
  });
});

it('lists no world without a name, and lets no picture leave its box', () => {
  // Null means that the whole item was refused; undefined means that the item was kept and only
  // its `fit` was dropped.
  const fitOf = (fit: object, title = 'Owl') => {
    const read = v.safeParse(WorldItem, { id: 7, title, media: { fit } });
    return read.success ? read.output.media?.fit : null;
  };
  const usual = { scale: 1.2, aspect: 1.25, offsetY: 0.05 };
  expect(fitOf(usual, ' ')).toBeNull();
  expect(fitOf(usual)).toEqual(usual);
  // Aspect and offset are replaced one by one while the scale stays, but a scale of 9000 costs the
  // item its whole `fit`.
  expect(fitOf({ ...usual, aspect: -1, offsetY: 50 })).toEqual({ scale: 1.2, aspect: 1, offsetY: 0 });
  expect(fitOf({ ...usual, scale: 9000 })).toBeUndefined();
});

it('asks for the day as the user’s calendar has it', async () => {
  // Month 2 is March, as `Date` counts from 0. One minute to midnight would show a day taken from
  // UTC instead, wherever the user's zone lies behind it.
  expect(api.localDate(new Date(2026, 2, 5, 23, 59))).toBe('2026-03-05');
  await api.getToday({ date: '2026-03-05', market: '' });
  expect(lastQuery()).toBe('date=2026-03-05');
  await api.getFlow(2, { market: 'jp' });
  expect(lastQuery()).toBe('page=2&market=jp');
});

it('reads what the stage draws from', async () => {
  const pool = await api.getTwistPool();
  expect(pool.filter(({ weight }) => weight > 0).length).toBeGreaterThan(1);
  const { floatCandidates, wall } = await api.getStagePicks();
  expect([floatCandidates, wall].every((worlds) => worlds.length > 0)).toBe(true);
});

it('keeps the account’s calls to the account', async () => {
  // No token is in the store yet, so `feedSend` throws before it sends; that is why the server has
  // recorded nothing.
  await expect(api.getShelfIds()).rejects.toMatchObject({ message: 'Unauthorized', status: 401 });
  expect(server.control.requests()).toEqual([]);

  await beginSession();
  const { data } = await api.getWorlds({ limit: 1 });
  const { card, detail } = await api.getWorldDetail(data[0]?.id ?? 0);
  expect([card.id, typeof detail.bundle?.path]).toEqual([data[0]?.id, 'string']);
  const clockId = detail.emojiGroup?.[0]?.id ?? 0;
  await api.putShelfClock(clockId);
  expect(await api.getShelfIds()).toContain(clockId);
  expect((await api.getShelfClocks()).data).toContainEqual({ id: clockId, productId: card.id });
  await api.deleteShelfClock(clockId);
  expect(await api.getShelfIds()).not.toContain(clockId);
  // Comes last, since the account is needed by each call above; afterwards the server answers the
  // same client with 401.
  await api.deleteAccount();
  expect((await server.client.get('/auth/me')).status).toBe(401);
});

it('believes a change only when the server itself confirms it', async () => {
  await beginSession();
  for (const change of [api.deleteAccount, () => api.putShelfClock(1), () => api.deleteShelfClock(1)]) {
    // A web page is no envelope, so `send` rejects the change with 502 although an answer came.
    // The bare 204 below does count as confirmation and resolves with an empty text.
    server.control.addFault({ path: '/api/v1', body: '<h1>Welcome to the hotel</h1>' });
    await expect(change()).rejects.toMatchObject({ status: 502 });
    server.control.addFault({ path: '/api/v1', status: 204 });
    await expect(change()).resolves.toBe('');
  }
});

it('takes a refusal inside an answer for a failure', async () => {
  // The refusal stands only in the body's `code`. Its message is empty, so `send` puts "Request
  // failed" in its place.
  server.control.addFault({ path: '/api/v1/series', body: { code: 409, message: '' } });
  await expect(window.calls.feedGet('/api/v1/series', v.unknown())).rejects.toMatchObject({
    message: 'Request failed',
    status: 409,
  });
});

it('answers with a code for a world that can’t be had', async () => {
  // Without an id the thunk answers 400 by itself, and the next line proves that no request left.
  expect(await facade.getEmojiPackDetail({ id: null })).toEqual({ code: 400, message: '缺少商品ID', data: null });
  expect(server.control.requests()).toEqual([]);
  expect(await facade.getEmojiPackDetail({ id: 999_999 }, false)).toMatchObject({ code: 404, data: null });
});

it('takes no proxy’s word for it that a world is gone', async () => {
  // The status is 404 but the body is a web page, so the thunk reports 502: the world may well
  // exist.
  server.control.addFault({ path: '/api/v1/emoji-packs/101/detail', status: 404, body: '<h1>404 Not Found</h1>' });
  expect(await facade.getEmojiPackDetail({ id: 101 }, false)).toMatchObject({ code: 502, data: null });
});
