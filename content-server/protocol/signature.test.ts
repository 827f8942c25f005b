/*
 * Holds request signing to fixed results: whole signatures, the canonical text of queries and
 * bodies, and the verdicts of the check. The signatures share one secret and one stamp, so a
 * change in the signed text shows up as a different hash. The check gets its clock as a function,
 * which lets the tests reach stale timestamps and forgotten nonces without waiting.
 */
import { describe, expect, test } from 'vitest';
import { canonicalBody, canonicalQuery, createSignatureCheck, signRequest } from './signature';

const secret = '0123456789abcdef'.repeat(4);
/**
 * Fixed here, though a real stamp is drawn anew for each request; otherwise no expected hash could
 * be written down.
 */
const stamp = {
  timestamp: '1760000000',
  nonce: '00112233445566778899aabbccddeeff',
  requestId: '3f2504e0-4f89-41d3-9a0c-0305e82c3301',
};
const bearer = 'Bearer test-access-token';

describe('signRequest', () => {
  // The hashes are literals, so they can't shift along with the code. If one stops matching,
  // requests signed the former way would be refused as well.
  test.each([
    {
      request: {
        method: 'GET',
        path: '/api/v1/emoji-packs',
        query: 'sort=recommended&limit=36&styles[]=paper&styles[]=clay&page=1&_t=1760000000123',
      },
      signature: 'be80da01224c6d4f8e12ed62895cc142cb23061474b49f487c46291f8e81e738',
    },
    {
      request: { method: 'POST', path: '/api/v1/auth/logout', body: {}, authorization: bearer },
      signature: '7ae8d79a32a8b25ce87f43ced44aad03ad1972b143592d2fa6ca529a4718cd43',
    },
    {
      request: {
        method: 'POST',
        path: '/api/v1/auth/email/code',
        body: {
          turnstileToken: 'tok-0123456789',
          email: 'ann@example.com',
          flowSecret: 's3cret',
          flowId: 'flow_0123456789abcdef',
        },
      },
      signature: '4d2545135e378d0cd0a0d4bac359f5a7726ff0e7bb38de1823960c117421d465',
    },
    {
      request: { method: 'PUT', path: '/api/v1/clock-favorites/501', authorization: bearer },
      signature: '5e4012e4bf9eb2d4b0f575480c92fa33c3452819ac5c987dd8c00f9a7d9ec3ad',
    },
    {
      request: {
        method: 'PATCH',
        path: '/api/v1/clock-settings/501',
        body: { bedside: { scale: null } },
        authorization: bearer,
      },
      signature: '66cd9d7e8ae64d1a588a5f6a604ee509a96fc038ab76d94a530ffee99fb9660c',
    },
  ])('signs $request.method $request.path', ({ request, signature }) => {
    // The defaults come first, so that each case overrides just the fields it names.
    const whole = { query: '', authorization: undefined, idempotencyKey: undefined, body: undefined, ...request };
    expect(signRequest(secret, whole, stamp)).toBe(signature);
  });
});

// Pairs are sorted by name and then by value in code units, which puts `Paper` before `clay`. Both
// `+` and `%20` turn into a space, and a leading "?" becomes part of the first name.
test.each([
  ['', ''],
  ['b=2&a=1&a=0', 'a=0&a=1&b=2'],
  ['q=a+b', 'q=a b'],
  ['q=a%20b&flag', 'flag=&q=a b'],
  ['styles%5B%5D=clay&styles[]=Paper', 'styles[]=Paper&styles[]=clay'],
  ['?a=1', '?a=1'],
])('the canonical query of %j is %j', (query, canonical) => {
  expect(canonicalQuery(query)).toBe(canonical);
});

// Null is written as nothing but keeps its place, so `[null, 1]` gives `[,1]`. Member names follow
// English collation, not code units: `a`, `A`, `B`, `c`.
test.each([
  [undefined, ''],
  [null, ''],
  [{}, '{}'],
  [[null, 1], '[,1]'],
  ['a"/é', '"a\\"/é"'],
  [-0, '0'],
  [{ b: 1, a: { d: null } }, '{"a":{"d":},"b":1}'],
  [{ B: 1, a: 2, _x: 3, c: 4, A: 5, 9: 6 }, '{"_x":3,"9":6,"a":2,"A":5,"B":1,"c":4}'],
])('the canonical body of %j is %s', (value, canonical) => {
  expect(canonicalBody(value)).toBe(canonical);
});

describe('the check', () => {
  const request = {
    method: 'GET',
    path: '/api/v1/today',
    query: '',
    authorization: undefined,
    idempotencyKey: undefined,
    body: undefined,
  };
  // Signed once for the unchanged request; cases that alter the request keep these headers, so the
  // hash no longer fits.
  const headers = {
    'x-signature': signRequest(secret, request, stamp),
    'x-timestamp': stamp.timestamp,
    'x-nonce': stamp.nonce,
    'x-request-id': stamp.requestId,
  };
  // The moment of the stamp's timestamp, in milliseconds.
  const signedAt = 1_760_000_000_000;

  // The tolerance is 300 seconds plus one for rounding, so 302 seconds are too many in either
  // direction. The shortened signature matters because `timingSafeEqual` throws on unequal
  // lengths, so the lengths must be compared first.
  test.each([
    { name: 'a good one', result: 'valid' },
    { name: 'one at the edge of the tolerance', now: signedAt + 300_000, result: 'valid' },
    { name: 'an old one', now: signedAt + 302_000, result: 'stale' },
    { name: 'one from the future', now: signedAt - 302_000, result: 'stale' },
    { name: 'another path', request: { ...request, path: '/api/v1/series' }, result: 'wrong' },
    { name: 'a token that it does not cover', request: { ...request, authorization: bearer }, result: 'wrong' },
    { name: 'no nonce', headers: { ...headers, 'x-nonce': undefined }, result: 'missing' },
    { name: 'a shortened signature', headers: { ...headers, 'x-signature': 'ab' }, result: 'wrong' },
  ])('finds $name $result', ({ now = signedAt, request: sent = request, headers: given = headers, result }) => {
    expect(
      createSignatureCheck(
        secret,
        () => now,
        () => true,
      ).check(sent, given, false),
    ).toBe(result);
  });

  test('a nonce counts once, a download’s again, and any after ten minutes', () => {
    let now = signedAt;
    // The time check is off, or the last call, ten minutes after the timestamp, would be stale
    // before its nonce was looked at.
    const { check } = createSignatureCheck(
      secret,
      () => now,
      () => false,
    );
    // A call that may repeat doesn't record the nonce, so the next strict call is still its first
    // use and only the one after that is repeated.
    expect(check(request, headers, true)).toBe('valid');
    expect(check(request, headers, false)).toBe('valid');
    expect(check(request, headers, false)).toBe('repeated');
    expect(check(request, headers, true)).toBe('valid');
    // The nonce was recorded for 600,000 ms, and at exactly that age it is already forgotten.
    now += 600_000;
    expect(check(request, headers, false)).toBe('valid');
  });
});
