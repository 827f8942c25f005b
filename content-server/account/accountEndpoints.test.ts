/*
 * Drives the account endpoints of one running test server through e-mail codes, sessions, the
 * profile and browser sign-in. The server reads its time from `now`, so a test crosses a time
 * limit by moving that variable instead of waiting. Values from one answer, such as a flow, a code
 * or a token, feed the next call, so the order of calls inside a test matters. Server, client and
 * clock are shared: after each test the server is reset and the client loses its token, while the
 * clock keeps running, so expectations count from the current `now`.
 */
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import type { SignedClient } from '../testing/signedClient';
import { signIn, startTestServer, type TestServer } from '../testing/testServer';

interface Tokens {
  readonly token: string;
  readonly refreshToken: string;
}

/**
 * Moves only through passTime, so two calls without a passTime between them happen at the same
 * instant.
 */
let now = Date.parse('2026-03-02T08:00:00Z');
let server: TestServer;
let client: SignedClient;

beforeAll(async () => {
  // The clock goes in as a function; a plain number would freeze the server at the starting time.
  server = await startTestServer({ now: () => now, linkScheme: 'brisquel-trial' });
  client = server.client;
});

// Several tests expect the first new account to get id 1001 and Ann to have id 7, which needs
// fresh accounts for each test.
afterEach(() => {
  server.control.reset();
  client.token = null;
});

afterAll(() => server.close());

const passTime = (milliseconds: number) => {
  now += milliseconds;
};

/**
 * Runs both steps before a login and returns the code that was sent. The fixed token has 16
 * characters and no `let-it-end-` prefix, so it passes the length check and plays no ending. Some
 * tests call this twice for one address at the same instant, which works only while the server
 * doesn't pace codes; otherwise the second challenge would get 429.
 */
async function sendCode(email: string): Promise<string> {
  const { data: flow } = await client.post<object>('/auth/email/code/challenge', { email });
  const sent = await client.post('/auth/email/code', { email, ...flow, turnstileToken: 'passed-the-check' });
  expect(sent.status).toBe(200);
  return server.control.lastCode(email) ?? '';
}

const login = (email: string, code: string) => client.post<Tokens>('/auth/email/code/login', { email, code });
/**
 * The refresh token travels as the bearer token, where the endpoint reads it; the body stays
 * empty.
 */
const refresh = (token: string) => client.post<Tokens>('/auth/refresh', {}, { token });
/**
 * Without an argument the call relies on the client's own token, which the signIn helper provides.
 */
const me = (token?: string) => client.get<{ id: number; email: string }>('/auth/me', { token });

describe('the e-mail code', () => {
  test('goes from the bot check to a session', async () => {
    const challenge = await client.post<{ flowId: string; flowSecret: string; expiresAt: number }>(
      '/auth/email/code/challenge',
      { email: ' Ann@Example.com ' },
    );
    const { flowId, flowSecret, expiresAt } = challenge.data;
    // The id is `flow_` plus 32 hex digits, 37 characters in all.
    expect(flowId).toMatch(/^[A-Za-z0-9_-]{16,128}$/);
    expect(expiresAt).toBe(now + 300_000);

    // Ten characters is the shortest bot check token that send accepts.
    const sent = await client.post('/auth/email/code', {
      email: 'ann@example.com',
      flowId,
      flowSecret,
      turnstileToken: 'x'.repeat(10),
    });
    // The clock hasn't moved since the code went out, so the full 60 seconds are left. The header
    // comes even when the server doesn't enforce the wait.
    expect(sent.headers['x-email-code-retry-after']).toBe('60');
    const code = server.control.lastCode('ann@example.com') ?? '';
    expect(code).toMatch(/^\d{6}$/);

    const { status, data } = await login('ann@example.com', code);
    expect(status).toBe(200);
    // The middle part of the token holds its claims; they carry the account id and nothing else.
    const [, claims = ''] = data.token.split('.');
    expect(JSON.parse(Buffer.from(claims, 'base64url').toString())).toEqual({ id: 7 });
    expect((await me(data.token)).data).toEqual({
      id: 7,
      email: 'ann@example.com',
      firstName: 'Ann',
      lastName: 'Example',
      provider: 'email',
      role: { id: 2, name: 'User' },
      status: { id: 1, name: 'Active' },
    });
  });

  test('opens the door again for a minute, in case its answer got lost', async () => {
    const code = await sendCode('ann@example.com');
    await login('ann@example.com', code);
    // The first login cut the code's life to 60,000 ms from then. At 59,999 it still works, and
    // this repeat can't extend the limit, because redeem keeps the earlier of the two ends.
    passTime(59_999);
    const { data } = await login('ann@example.com', code);
    expect((await me(data.token)).status).toBe(200);
    // Now exactly 60,000 ms have passed since the first login, and an end equal to the current
    // time counts as over.
    passTime(1);
    expect((await login('ann@example.com', code)).body.errors).toEqual({ code: 'invalidOrExpired' });
  });

  // Each row overrides one member of an otherwise good request and names the field and code of the
  // refusal. Bob's address is well formed, so it passes the e-mail check and fails against the
  // flow, which was opened for Ann.
  test.each([
    ['another secret', { flowSecret: 'guessed' }, 'flow', 'invalidOrExpired'],
    ['another address', { email: 'bob@example.com' }, 'flow', 'invalidOrExpired'],
    ['a token too short for a bot check', { turnstileToken: 'short' }, 'turnstile', 'invalid'],
    ['no address', { email: 'nobody' }, 'email', 'invalid'],
  ])('is refused for %s', async (_name, change, field, code) => {
    const { data: flow } = await client.post<object>('/auth/email/code/challenge', { email: 'ann@example.com' });
    const request = { email: 'ann@example.com', ...flow, turnstileToken: 'passed-the-check', ...change };
    const { status, body } = await client.post('/auth/email/code', request);
    // `message` is compared although none is expected: toEqual accepts undefined for the missing
    // key, but a refusal that carried a text would fail here.
    expect({ status, errors: body.errors, message: body.message }).toEqual({ status: 422, errors: { [field]: code } });
  });

  // These tokens make playEnding answer before emailCodes.send is reached, so no code goes out and
  // the flow stays unused.
  test.each([
    ['expired', { status: 422, errors: { flow: 'invalidOrExpired' } }],
    ['tooOften', { status: 429, retryAfter: 30 }],
    ['lost', { status: 500 }],
  ])('ends as its check wishes: %s', async (ending, refusal) => {
    const { data: flow } = await client.post<object>('/auth/email/code/challenge', { email: 'ann@example.com' });
    const request = { email: 'ann@example.com', ...flow, turnstileToken: `let-it-end-${ending}` };
    expect((await client.post('/auth/email/code', request)).body).toMatchObject(refusal);
  });

  test('its flow ends after five minutes and sends one code only', async () => {
    const email = 'ann@example.com';
    const { data: flow } = await client.post<object>('/auth/email/code/challenge', { email });
    const request = { email, ...flow, turnstileToken: 'passed-the-check' };
    await client.post('/auth/email/code', request);
    // The first request removed the flow when it sent the code, so the same request now finds
    // none.
    expect((await client.post('/auth/email/code', request)).body.errors?.flow).toBe('invalidOrExpired');
    const { data: late } = await client.post<object>('/auth/email/code/challenge', { email });
    passTime(300_000);
    // Spreading `late` last replaces the used flow with the second one, which is refused for its
    // age alone: exactly 300,000 ms.
    expect((await client.post('/auth/email/code', { ...request, ...late })).body.errors?.flow).toBe('invalidOrExpired');
  });

  test('lives ten minutes and five wrong guesses', async () => {
    const email = 'new@example.com';
    const old = await sendCode(email);
    // Ten minutes to the millisecond; the code is already over at its end time.
    passTime(600_000);
    expect((await login(email, old)).body.errors?.code).toBe('invalidOrExpired');

    const code = await sendCode(email);
    // The code is random and might be 111111, so the guess switches to a value that is certain to
    // be wrong.
    const wrong = code === '111111' ? '222222' : '111111';
    // Each guess is checked against the count before it raises it. The five guesses see 0 to 4 and
    // get the ordinary refusal, leaving the count at 5.
    for (let guess = 0; guess < 5; guess += 1) {
      expect((await login(email, wrong)).body.errors?.code).toBe('invalidOrExpired');
    }
    // The sixth try is refused although the code is right, since the limit is checked before the
    // code is compared.
    expect((await login(email, code)).body.errors?.code).toBe('tooManyAttempts');
    // A new code replaces the old entry and its count, so the address isn't locked for good. This
    // login also creates the account.
    expect((await login(email, await sendCode(email))).status).toBe(200);
  });

  // The code itself is right; the refusal comes afterwards from accounts.enter, because this
  // address belongs to a resident whose provider is `google`.
  test('does not open an account that belongs to Google', async () => {
    const email = 'mila@example.com';
    expect((await login(email, await sendCode(email))).body.errors).toEqual({ email: 'needLoginViaProvider:google' });
  });
});

describe('a session', () => {
  test('is renewed, and its old refresh token lasts a minute past the first use of the new pair', async () => {
    const first = await signIn(server, client);
    // The answer to this call plays the lost one: its tokens are never used, so the old refresh
    // token has to work again.
    const lost = await refresh(first);
    const second = await refresh(first);
    expect([lost.status, second.status]).toEqual([200, 200]);
    passTime(10 * 60_000);
    // Ten minutes on, no new pair has been used yet, so the minute hasn't begun.
    expect((await refresh(first)).status).toBe(200);

    // This is the first use of a new pair and starts the minute: the old token passes at 59,000 ms
    // and fails at 60,000 ms.
    expect((await me(second.data.token)).status).toBe(200);
    passTime(59_000);
    expect((await refresh(first)).status).toBe(200);
    passTime(1000);
    expect((await refresh(first)).status).toBe(401);
    expect((await refresh(second.data.refreshToken)).status).toBe(200);
  });

  test('its access token lives a quarter of an hour', async () => {
    await signIn(server, client);
    // One millisecond short of 900,000, the full life of the token.
    passTime(15 * 60_000 - 1);
    expect((await me()).status).toBe(200);
    passTime(1);
    // A second client asks in German, which shows that the refusal is worded in the caller's
    // language. It has to be handed the expired token.
    const refused = await server.newClient({ language: 'de' }).get('/auth/me', { token: client.token });
    expect(refused.status).toBe(401);
    expect(refused.body).toEqual({ status: 401, message: 'Du bist abgemeldet. Melde dich wieder an.' });
  });

  test('ends when the account signs in elsewhere', async () => {
    const refreshToken = await signIn(server, client);
    // Kept before the second sign-in, which gives the client another token.
    const earlier = client.token ?? '';
    await signIn(server, client);
    expect((await me(earlier)).status).toBe(401);
    const refused = await refresh(refreshToken);
    expect([refused.status, refused.body.reason]).toEqual([401, 'sessionReplaced']);
    expect((await me()).status).toBe(200);
    // The dead session's goodbye must not end the living one.
    expect((await client.post('/auth/logout', {}, { token: earlier })).status).toBe(401);
    expect((await me()).status).toBe(200);
  });

  test('ends by signing out, with an expired token too', async () => {
    const refreshToken = await signIn(server, client);
    // After an hour the access token is long past its 15 minutes. Signing out still has to work,
    // or an idle user couldn't end the session.
    passTime(60 * 60_000);
    expect((await client.post('/auth/logout', {})).status).toBe(200);
    const refused = await refresh(refreshToken);
    // A session ended by signing out gives no reason, unlike one that another sign-in replaced.
    expect([refused.status, refused.body.reason]).toEqual([401, undefined]);
  });

  // All three make the access token useless at once; they differ in whether the refresh token
  // still helps and whether the refusal says why.
  test.each([
    ['expireAccess', 200, undefined],
    ['revoke', 401, undefined],
    ['replace', 401, 'sessionReplaced'],
  ] as const)('can be told to %s', async (action, status, reason) => {
    const refreshToken = await signIn(server, client);
    // 7 is Ann's id, the account that signIn opens by default.
    server.control.changeSession(7, action);
    expect((await me()).status).toBe(401);
    const refreshed = await refresh(refreshToken);
    expect([refreshed.status, refreshed.body.reason]).toEqual([status, reason]);
  });

  test('a refresh token is no access token, nor the other way round', async () => {
    const refreshToken = await signIn(server, client);
    expect((await me(refreshToken)).status).toBe(401);
    expect((await refresh(client.token ?? '')).status).toBe(401);
  });
});

describe('the account', () => {
  test('takes new names and nothing else', async () => {
    await signIn(server, client);
    // null clears a name, while leaving a name out would keep it.
    const changed = await client.call<object>('PATCH', '/auth/me', { body: { firstName: 'Anna', lastName: null } });
    expect(changed.data).toMatchObject({ id: 7, firstName: 'Anna', lastName: null });
    expect((await me()).data).toEqual(changed.data);
    // In turn: a field that can't be changed, an empty name, a name one character too long, no
    // change, and no body at all. They share one worded message and have no field codes.
    for (const body of [{ id: 1 }, { firstName: '' }, { lastName: 'x'.repeat(101) }, {}, undefined]) {
      const { status, body: refusal } = await client.call('PATCH', '/auth/me', { body });
      expect([status, refusal.message, refusal.errors]).toEqual([
        422,
        'Couldn’t save this. A name has 1 to 100 characters.',
        undefined,
      ]);
    }
  });

  test('is deleted with its session; the address starts anew', async () => {
    const refreshToken = await signIn(server, client);
    const deleted = await client.call('DELETE', '/auth/me');
    expect(deleted.body).toEqual({ code: 200, message: 'success', data: null });
    expect((await refresh(refreshToken)).status).toBe(401);
    await signIn(server, client);
    // Ann's resident account 7 is gone, so her address is unknown and gets the first new id.
    expect((await me()).data).toMatchObject({ id: 1001, email: 'ann@example.com' });
  });
});

describe('signing in with the browser', () => {
  // Reads differently backwards, which the link with the wrong state depends on.
  const state = '0123456789abcdef0123456789abcdef';

  // Returns the page's links by their element id. The pattern needs `id` directly before `href`,
  // as the page writes them.
  async function openStartPage(provider: string): Promise<Record<string, URL>> {
    const page = await fetch(`${server.apiUrl}/api/v1/auth/${provider}/desktop/start?state=${state}`);
    expect(page.status).toBe(200);
    const links = (await page.text()).matchAll(/id="(\w+)" href="([^"]+)"/g);
    // The page escapes `&` as `&#38;`. Without undoing that, the `#` would begin the URL's
    // fragment and cut off every parameter after the first.
    return Object.fromEntries(
      [...links].map(([, id, address]) => [id, new URL(address?.replaceAll('&#38;', '&') ?? '')]),
    );
  }

  const exchange = (link: URL | undefined, returned = state) =>
    client.post<Tokens>('/auth/desktop/exchange', { code: link?.searchParams.get('code'), state: returned });

  // Google's identity matches resident 8, while Apple's address is unknown at first and opens
  // account 1001 without names.
  test.each([
    ['google', { id: 8, email: 'mila@example.com', firstName: 'Mila', provider: 'google' }],
    ['apple', { id: 1001, firstName: null, provider: 'apple' }],
  ])('%s comes back with a code that opens a session once', async (provider, profile) => {
    const { signedIn } = await openStartPage(provider);
    expect(signedIn?.protocol).toBe('brisquel-trial:');
    expect(signedIn?.searchParams.get('state')).toBe(state);
    const { data } = await exchange(signedIn);
    expect((await me(data.token)).data).toMatchObject(profile);
    // The first exchange already removed the code, so the right state doesn't help any more.
    expect((await exchange(signedIn)).body.errors).toEqual({ code: 'desktopLoginCodeInvalid' });
  });

  test('a code is bound to its state and dies after two minutes', async () => {
    const first = await openStartPage('google');
    expect((await exchange(first.signedIn, 'another')).body.errors).toEqual({ code: 'desktopLoginStateMismatch' });
    // A second page is needed because the mismatch above used up the first code.
    const second = await openStartPage('google');
    passTime(120_000);
    expect((await exchange(second.signedIn)).body.errors).toEqual({ code: 'desktopLoginCodeInvalid' });
  });

  test('can end in every other way', async () => {
    const { cancelled, otherMethod, wrongState } = await openStartPage('apple');
    expect(Object.fromEntries(cancelled?.searchParams ?? [])).toEqual({ error: 'appleLoginCanceled', state });
    expect(Object.fromEntries(otherMethod?.searchParams ?? [])).toEqual({
      error: 'needLoginViaProvider',
      provider: 'email',
      state,
    });
    // The altered state keeps the form of a real one, so it is the comparison in the exchange that
    // has to refuse it.
    expect(wrongState?.searchParams.get('state')).toMatch(/^[0-9a-f]{32}$/);
    expect(wrongState?.searchParams.get('state')).not.toBe(state);
  });

  test('an address that has a code sign-in keeps it', async () => {
    // This is the address of the Apple identity. Signing in by code first makes it an `email`
    // account, so Apple's sign-in is turned away.
    await signIn(server, client, 'k7w2x@relay.example.com');
    const { signedIn } = await openStartPage('apple');
    expect((await exchange(signedIn)).body.errors).toEqual({ email: 'needLoginViaProvider:email' });
  });

  test('a broken state never reaches the page', async () => {
    // Quotes and angle brackets don't fit the allowed characters of a state, so the page for a bad
    // state is shown, which doesn't repeat the value.
    const page = await fetch(`${server.apiUrl}/api/v1/auth/google/desktop/start?state="><script>alert(1)</script>`);
    expect(page.status).toBe(400);
    expect(await page.text()).not.toContain('alert');
  });
});
