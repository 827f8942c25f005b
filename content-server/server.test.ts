/*
 * Drives real content servers over HTTP and HTTPS and checks what clients get back. One server is
 * started for the whole file, and its state and the client's token are put back after each test,
 * so tests don't depend on each other's sign-ins, faults or clock. Tests that need other start
 * options, or a second server, start their own and close it themselves. The signed client carries
 * ordinary calls; plain `fetch` stands for callers that don't sign, and Node's own `request` is
 * used where a test sets the Host header or names a certificate to trust.
 */
import { request } from 'node:http';
import { request as secureRequest } from 'node:https';
import { gzipSync } from 'node:zlib';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { signIn, startTestServer, type TestServer } from './testing/testServer';

let server: TestServer;

beforeAll(async () => {
  server = await startTestServer();
});

// The token lives on the client, out of reach of the server's reset. Left in place, it would go
// out as bearer with the next test's calls, though its session is gone.
afterEach(() => {
  server.control.reset();
  server.client.token = null;
});

afterAll(() => server.close());

const account = { email: 'ann@example.com' };

describe('pages from another origin', () => {
  test('may ask beforehand, on every path and without a signature', async () => {
    // The path names no endpoint and the request is unsigned: preflights are answered before
    // either is looked at.
    const preflight = await fetch(`${server.apiUrl}/api/v1/anything?_t=1`, { method: 'OPTIONS' });
    expect(preflight.status).toBe(204);
    expect(preflight.headers.get('access-control-allow-origin')).toBe('*');
    expect(preflight.headers.get('access-control-allow-methods')).toContain('PATCH');
    // A browser holds back the real request if its preflight doesn't allow one of the custom
    // headers.
    for (const name of ['authorization', 'x-custom-lang', 'x-storefront-country', 'x-signature']) {
      expect(preflight.headers.get('access-control-allow-headers')).toContain(name);
    }
  });

  test('can read refusals and their wait', async () => {
    const refused = await fetch(`${server.apiUrl}/api/v1/auth/me`);
    expect(refused.status).toBe(403);
    expect(refused.headers.get('access-control-allow-origin')).toBe('*');
    // A script from another origin can't read `Retry-After` unless the answer exposes it, even
    // when the origin itself is allowed.
    expect(refused.headers.get('access-control-expose-headers')).toBe('Retry-After');
  });
});

describe('signatures', () => {
  const challenge = (options: Parameters<typeof server.client.post>[2]) =>
    server.client.post('/auth/email/code/challenge', account, options);

  // These headers are laid over the client's own after signing. Undefined removes the signature;
  // the replaced nonce has the right length, 32 digits, but is no longer the one that was signed.
  test.each([
    ['a missing one', { 'x-signature': undefined }],
    ['a wrong one', { 'x-signature': '0'.repeat(64) }],
    ['another nonce', { 'x-nonce': '0'.repeat(32) }],
  ])('refuses %s in the reader’s language', async (_name, headers) => {
    const { status, body } = await challenge({ headers: { ...headers, 'x-custom-lang': 'fr' } });
    expect(status).toBe(403);
    expect(body.reason).toBe('invalidSignature');
    expect(body.message).toContain('Mets l’ordinateur à l’heure');
  });

  test('come before the token, so that a wrong clock signs nobody out', async () => {
    // This client signs with a time one hour behind. While the time is checked that alone gives
    // 403; once the check is off, the same call gets as far as the bad token and gives 401.
    const late = server.newClient({ now: () => Date.now() - 3600_000 });
    expect((await late.get('/auth/me', { token: 'expired' })).status).toBe(403);
    server.control.changeClock({ isTimeChecked: false });
    expect((await late.get('/auth/me', { token: 'expired' })).status).toBe(401);
  });

  test('are missed by nobody when unsigned requests are allowed, but wrong ones stay wrong', async () => {
    // Unsigned requests are a start option that the control can't change, so this needs a server
    // of its own.
    const open = await startTestServer({ allowUnsigned: true });
    const post = (headers: Record<string, string>) =>
      fetch(`${open.apiUrl}/api/v1/auth/email/code/challenge`, {
        method: 'POST',
        headers: { 'content-type': 'application/json', ...headers },
        body: JSON.stringify(account),
      });
    expect((await post({})).status).toBe(200);
    // Signature headers that are present are still checked; the option excuses just their absence.
    const wrong = { 'x-signature': 'f', 'x-timestamp': '1', 'x-nonce': 'f', 'x-request-id': 'f' };
    expect((await post(wrong)).status).toBe(403);
    await open.close();
  });
});

describe('requests', () => {
  // The client has no token here, so the 404 for `PUT /auth/me` also shows that the endpoint is
  // looked up before the token is checked. A lone `%` is a broken escape, which must end as an
  // unknown path and not as a failure of the server.
  test.each([
    ['unknown path', 'GET', '/nowhere', undefined, 404],
    ['known path, other method', 'PUT', '/auth/me', undefined, 404],
    ['escape that means nothing', 'GET', '/%', undefined, 404],
  ])('%s: refused with a message', async (_name, method, path, body, status) => {
    const answer = await server.client.call(method, path, { body });
    expect([answer.status, answer.body.message]).toEqual([status, 'Couldn’t find this.']);
  });

  test('a body that is no JSON is refused', async () => {
    // This request is unsigned too, yet the answer is 400 and not 403: the unreadable body is
    // noticed before the signature.
    const answer = await fetch(`${server.apiUrl}/api/v1/auth/logout`, { method: 'POST', body: '{"a":' });
    expect(answer.status).toBe(400);
  });

  test('limits are off until they are switched on', async () => {
    const limited = await startTestServer({ hasLimits: true });
    await limited.client.post('/auth/email/code/challenge', account);
    // Signs in and asks for another code straight away. The server with limits refuses that and
    // gives the wait twice, as text in the header and as a number in the body; the shared server,
    // started without limits, lets it through.
    const second = async (to: TestServer) => {
      await signIn(to, to.client);
      return to.client.post('/auth/email/code/challenge', account);
    };
    const refused = await second(limited);
    expect([refused.status, refused.headers['retry-after'], refused.body.retryAfter]).toEqual([429, '60', 60]);
    expect((await second(server)).status).toBe(200);

    // The bound of 600 calls makes a limit that never takes hold fail the check below instead of
    // looping forever.
    let status = 0;
    for (let count = 0; count < 600 && status !== 429; count += 1)
      status = (await limited.client.get('/auth/me')).status;
    expect(status).toBe(429);
    // Preflights still pass once the limit is used up, because they are answered before requests
    // are counted.
    expect((await fetch(limited.apiUrl, { method: 'OPTIONS' })).status).toBe(204);
    await limited.close();
  });
});

describe('the control', () => {
  // The method follows from the body: any object, even an empty one as for `reset`, makes a POST,
  // and no body makes a GET.
  const control = (path: string, body?: unknown) =>
    server.client.call<never>(body ? 'POST' : 'GET', `/__control/${path}`, { body });

  test('makes the next answers fail, in order and as often as told', async () => {
    // The fault's path is a beginning: `/api/v1/auth` also catches `/api/v1/auth/me`. Its HTTP
    // status and the `code` in its body are independent, so a 200 can carry a 429.
    await control('fault', {
      method: 'GET',
      path: '/api/v1/auth',
      times: 2,
      status: 200,
      headers: { 'Retry-After': '2' },
      body: { code: 429, data: null },
    });
    // Without `times` a fault is played once. Calls 1 and 2 therefore meet the first fault, call 3
    // is dropped, and call 4 reaches the endpoint, which gives 401 for want of a token.
    await control('fault', { path: '/api/v1/auth/me', drop: true });
    for (let time = 0; time < 2; time += 1) {
      const limited = await server.client.get('/auth/me');
      expect([limited.status, limited.headers['retry-after'], limited.body.code]).toEqual([200, '2', 429]);
    }
    await expect(server.client.get('/auth/me')).rejects.toThrow('socket hang up');
    expect((await server.client.get('/auth/me')).status).toBe(401);
  });

  // In turn: no path, a method that is no text, a status beyond the three digits Node can send,
  // and a header value that is no text.
  test.each([
    { status: 200 },
    { path: '/api/v1/auth/me', method: 5 },
    { path: '/api/v1/auth/me', status: 1000 },
    { path: '/api/v1/auth/me', headers: { 'Retry-After': {} } },
  ])('takes no fault that can’t be played: %j', async (fault) => {
    expect((await control('fault', fault)).status).toBe(422);
    // The ordinary 401 shows that the refused fault wasn't queued all the same.
    expect((await server.client.get('/auth/me')).status).toBe(401);
  });

  test('a fault can only delay', async () => {
    // With no status, body or drop, the request goes on to its endpoint after the wait, hence the
    // 401.
    server.control.addFault({ path: '/api/v1/auth/me', delayMs: 30 });
    const started = performance.now();
    expect((await server.client.get('/auth/me')).status).toBe(401);
    expect(performance.now() - started).toBeGreaterThan(25);
  });

  test('tells what arrived, without whole tokens', async () => {
    await signIn(server, server.client);
    await server.client.get('/auth/me', { query: '_t=1' });
    await server.client.get('/auth/me', { headers: { 'x-signature': '0' } });
    const { data } = await control('requests');
    // `toMatchObject` wants arrays of equal length, so there are exactly five entries: three from
    // signing in and two from the calls above. The control's own requests aren't logged, and of
    // the token just the first 8 characters are kept.
    expect(data).toMatchObject([
      { path: '/api/v1/auth/email/code/challenge' },
      { path: '/api/v1/auth/email/code' },
      { path: '/api/v1/auth/email/code/login' },
      { method: 'GET', path: '/api/v1/auth/me', query: '_t=1', signature: 'valid', status: 200 },
      { signature: 'wrong', status: 403, headers: { authorization: `Bearer ${server.client.token?.slice(0, 8)}` } },
    ]);
    expect(JSON.stringify(data)).not.toContain(server.client.token);
  });

  test('moves the clock, ends sessions, tells codes and puts everything back', async () => {
    await signIn(server, server.client);
    expect((await control('code?email=ann@example.com')).data).toBe(server.control.lastCode('ann@example.com'));
    // The client goes on signing with the unmoved time, so the time check has to be off; otherwise
    // the next call would give 403 for its signature and not 401 for its expired token.
    const moved = await control('clock', { advanceMs: 3600_000, isTimeChecked: false });
    expect((moved.data as { now: number }).now).toBeGreaterThan(Date.now() + 3500_000);
    expect((await server.client.get('/auth/me')).status).toBe(401);
    // Setting the clock back makes the same token valid again, since its expiry is measured
    // against the server's clock.
    await control('clock', { now: Date.now() });
    expect((await server.client.get('/auth/me')).status).toBe(200);
    await control('session', { userId: 7, action: 'revoke' });
    expect((await server.client.get('/auth/me')).status).toBe(401);
    await control('reset', {});
    expect((await control('requests')).data).toEqual([]);
    expect((await control('code?email=ann@example.com')).data).toBeNull();
  });

  test('is closed to web pages, also under a name that was made to point here', async () => {
    // Resolves with the status alone; `resume` discards the body, which would otherwise sit unread
    // and keep the response from ending.
    const statusFor = (headers: Record<string, string>) =>
      new Promise((resolve) => {
        request(`${server.apiUrl}/__control/requests`, { headers }, (response) => {
          response.resume();
          resolve(response.statusCode);
        }).end();
      });
    expect(await statusFor({ origin: 'https://a.example' })).toBe(403);
    // A page's own name can be made to resolve to this machine, and its requests then count as
    // same-origin. The Host header still bears the foreign name.
    expect(await statusFor({ host: 'a.example:4010' })).toBe(403);
    expect(await statusFor({ host: 'localhost:4010' })).toBe(200);
    const preflight = await fetch(`${server.apiUrl}/__control/reset`, { method: 'OPTIONS' });
    expect(preflight.status).not.toBe(204);
  });
});

test('two servers know nothing of each other', async () => {
  const other = await startTestServer();
  await signIn(server, server.client);
  // The token is good on the server that issued it and unknown to the other, so sessions aren't
  // shared within the process.
  expect((await other.client.get('/auth/me', { token: server.client.token })).status).toBe(401);
  expect(other.control.lastCode(account.email)).toBeNull();
  await other.close();
});

describe('over HTTPS', () => {
  function ask(address: string, method = 'GET', body?: Buffer, headers = {}) {
    return new Promise<{ status: number; text: string }>((resolve, reject) => {
      // The server's certificate is its own, so it's named as the authority for this request;
      // without that the TLS handshake would fail.
      const request = secureRequest(address, { method, headers, ca: server.certificate }, (response) => {
        let text = '';
        response.on('data', (chunk) => {
          text += chunk;
        });
        response.on('end', () => resolve({ status: response.statusCode ?? 0, text }));
      });
      request.on('error', reject);
      request.end(body);
    });
  }

  test('the verification page stands at its exact address', async () => {
    const page = await ask(server.verificationUrl);
    expect(page.status).toBe(200);
    expect(page.text).toContain('postMessage');
    // Dropping the final slash is enough to miss the page.
    expect((await ask(server.verificationUrl.slice(0, -1))).status).toBe(404);
  });

  test('usage events and crash reports are taken in, packed or not', async () => {
    const events = Buffer.from(JSON.stringify({ batch: [{ event: 'clock_opened' }] }));
    const packed = { 'content-encoding': 'gzip' };
    expect(await ask(`${server.collectorUrl}/batch/`, 'POST', gzipSync(events), packed)).toEqual({
      status: 200,
      text: '{}',
    });
    await ask(`${server.collectorUrl}/7`, 'POST', Buffer.from('crashed'));
    // The packed body is recorded unpacked and parsed, while a body that is no JSON is kept as
    // text.
    expect(server.control.deliveries()).toMatchObject([
      { path: '/batch/', body: { batch: [{ event: 'clock_opened' }] } },
      { path: '/7', body: 'crashed' },
    ]);
  });
});

// On `/` the header picks the language; a path that names its language wins over the header.
test.each([
  ['/', 'en', 'Tiny worlds'],
  ['/', 'zh-CN,zh;q=0.9', '小世界'],
  ['/zh/terms', 'en', '服务条款'],
  ['/zh/privacy', 'en', '隐私政策'],
  ['/en/terms', 'zh', 'Terms of Service'],
  ['/en/privacy', 'zh', 'Privacy Policy'],
])('the website’s %s for %s says %s', async (path, language, text) => {
  const page = await fetch(server.websiteUrl + path, { headers: { 'accept-language': language } });
  expect(page.status).toBe(200);
  expect(await page.text()).toContain(text);
});
