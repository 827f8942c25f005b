/*
 * Tests what belongs to one account (shelf, clock settings, feedback) and the drawing of
 * experiment variants, through real calls to a test server. One server serves the whole file;
 * before each test it is reset and the shared client signs in again. Tests therefore start with an
 * empty shelf, no settings and no feedback, and may count ids from 1.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { worlds } from '../data/worlds/index';
import { signIn, startTestServer, type TestServer } from '../testing/testServer';

let server: TestServer;

beforeAll(async () => {
  server = await startTestServer();
});

beforeEach(async () => {
  server.control.reset();
  // Drops the token of the test before, so that signing in starts without one.
  server.client.token = null;
  await signIn(server, server.client);
});

afterAll(() => server.close());

test('the shelf keeps each clock once, the latest first', async () => {
  const { client } = server;
  // The second 502 changes nothing, not even the order: [502], [565, 502], [565, 502], [501, 565,
  // 502].
  for (const id of [502, 565, 502, 501]) expect((await client.call('PUT', `/clock-favorites/${id}`)).status).toBe(200);
  expect((await client.get('/clock-favorites/ids')).data).toEqual([501, 565, 502]);
  // Deleting twice shows that taking away a clock that is already gone leaves the shelf as it is.
  for (let time = 0; time < 2; time++) await client.call('DELETE', '/clock-favorites/565');
  // Two clocks remain, so with one per page the first page has a next one and the second has none.
  const page = { page: 1, limit: 1 };
  expect((await client.get('/clock-favorites', { query: page })).data).toEqual({
    data: [{ id: 501, productId: 101 }],
    hasNextPage: true,
  });
  expect((await client.get('/clock-favorites', { query: { ...page, page: 2 } })).data).toEqual({
    data: [{ id: 502, productId: 102 }],
    hasNextPage: false,
  });
  expect((await client.call('PUT', '/clock-favorites/none')).status).toBe(422);
});

test('the shelf knows the world of every clock, also where the lists keep the clock back', async () => {
  const { client } = server;
  // This world's seed names no clock id, so the test reads the id from the world's detail.
  const quiet = worlds.find(({ clockId }) => clockId === undefined);
  const detail = await client.get<{ emojiGroup: { id: number }[] }>(`/emoji-packs/${quiet?.id}/detail`);
  const id = detail.data.emojiGroup[0]?.id;
  await client.call('PUT', `/clock-favorites/${id}`);
  expect((await client.get('/clock-favorites')).data).toEqual({
    data: [{ id, productId: quiet?.id }],
    hasNextPage: false,
  });
});

test('a clock’s bedside size stays until it is taken away', async () => {
  const { client } = server;
  const change = (scale: unknown) => client.call('PATCH', '/clock-settings/501', { body: { bedside: { scale } } });
  expect((await client.get('/clock-settings')).data).toEqual({ items: [] });
  expect((await change(1.25)).status).toBe(200);
  // The refused 9 must not replace the 1.25 stored before, which the next request checks.
  expect((await change(9)).status).toBe(422);
  expect((await client.get('/clock-settings')).data).toEqual({
    items: [{ clockId: 501, settings: { bedside: { scale: 1.25 } } }],
  });
  // Null removes the only setting, and the clock's whole entry goes with it.
  await change(null);
  expect((await client.get('/clock-settings')).data).toEqual({ items: [] });
});

test.each(['/clock-favorites', '/clock-favorites/ids', '/clock-settings'])('%s belongs to somebody', async (path) => {
  expect((await server.client.get(path, { token: null })).status).toBe(401);
});

describe('feedback', () => {
  // Without a token argument the client's own sign-in applies; null sends the form as nobody.
  const send = (message: string, token?: null) => {
    const form = new FormData();
    form.set('message', message);
    form.set('source', 'pc-my-page');
    return server.client.post('/notifier/feedback', form, token === null ? { token } : undefined);
  };

  test('is answered flat, and kept for its readers', async () => {
    expect((await send('The snail is fast.')).body).toEqual({ success: true, feedbackId: 1, feedbackLogId: null });
    expect((await send('Very fast.')).body).toMatchObject({ success: true, feedbackId: 2 });
    expect(server.control.feedback().map(({ message }) => message)).toEqual(['The snail is fast.', 'Very fast.']);
  });

  // Two spaces are blank once trimmed, and 1001 is one character over the limit.
  test.each([
    ['nothing written', '  ', 422],
    ['too much written', 'x'.repeat(1001), 422],
  ])('with %s is refused in words', async (_name, message, status) => {
    const answer = await send(message);
    expect([answer.status, answer.body.message]).toEqual([status, 'Write between 1 and 1000 characters.']);
  });

  test('needs a person', async () => {
    expect((await send('Hello', null)).status).toBe(401);
  });
});

test('an installation always draws the same variants', async () => {
  const ask = async (id: string) =>
    (
      await server.client.get<{ experiments: unknown[] }>('/app/experiments', {
        query: { distinct_id: id },
        token: null,
      })
    ).data;
  const draws = await Promise.all(Array.from({ length: 40 }, (_, index) => ask(`pc-anon-${index}`)));
  expect(await ask('pc-anon-3')).toEqual(draws[3]);
  // One experiment has three variants and the other just one, so three different answers mean that
  // each variant was drawn. The draw is a hash of fixed ids, so the result can't vary between
  // runs.
  expect(new Set(draws.map((draw) => JSON.stringify(draw))).size).toBe(3);
});
