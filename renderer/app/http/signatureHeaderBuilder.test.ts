/*
 * Checks the builder's headers in three ways. The table test pins clock, nonce and request id and
 * compares with shared check values. The wire test sends a real request to a local server and
 * recomputes the signature with Node's own crypto from the URL and headers that arrived. The last
 * group follows the key from bridge to main process to nowhere. A page has to be opened before the
 * first `build`, because a builder looks its key up then and keeps the answer.
 */
import { createHash, createHmac } from 'node:crypto';
import { once } from 'node:events';
import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import axios from 'axios';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { DesktopBridge } from '../../../shared/bridge';
import {
  SIGNATURE_CHECK_VALUES,
  SIGNATURE_KEY,
  SIGNATURE_NONCE,
  SIGNATURE_REQUEST_ID,
  SIGNED_AT,
} from '../../../shared/signatureCheckValues';
import { SignatureHeaderBuilder } from './signatureHeaderBuilder';

const invoke = vi.fn();
const warn = vi.fn();

/**
 * Replaces the global bridge for one test. With a falsy key the builder goes on to ask `invoke`.
 */
function openPage(signingKey: string) {
  const bridge = { platform: 'linux', env: { APP_HTTP_SIGNATURE_SECRET: signingKey }, ipc: { invoke } };
  vi.stubGlobal('desktopBridge', bridge as unknown as DesktopBridge);
}

beforeEach(() => openPage(SIGNATURE_KEY));
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  // Both mocks live as long as the module; without the reset, the exact call lists below would
  // also hold the calls of earlier tests.
  vi.resetAllMocks();
  vi.useRealTimers();
});

it.each(SIGNATURE_CHECK_VALUES)('signs $method $target', async ({ method, target, authorization, body, signature }) => {
  // 999 ms into the second, the timestamp must still be SIGNED_AT: rounding instead of flooring
  // would give one more. Only `Date` is faked, so real timers keep running.
  vi.useFakeTimers({ now: SIGNED_AT * 1000 + 999, toFake: ['Date'] });
  vi.spyOn(crypto, 'randomUUID').mockReturnValue(SIGNATURE_REQUEST_ID);
  vi.spyOn(crypto, 'getRandomValues').mockImplementation((bytes) => {
    // Fills the caller's array in place, as the real function does, so the builder's hex text
    // comes out as the nonce again.
    (bytes as unknown as Uint8Array).set(Buffer.from(SIGNATURE_NONCE, 'hex'));
    return bytes;
  });
  // The method goes in as lower case because the builder has to raise it before signing.
  const request = { method: method.toLowerCase(), url: target, data: body, headers: { Authorization: authorization } };
  expect(await new SignatureHeaderBuilder(warn).build(request, 'https://content.example')).toEqual({
    'x-signature': signature,
    'x-timestamp': String(SIGNED_AT),
    'x-nonce': SIGNATURE_NONCE,
    'x-request-id': SIGNATURE_REQUEST_ID,
  });
});

it('signs the path, query and headers that the HTTP client puts on the wire', async () => {
  const server = createServer((_, response) => response.end('{}')).listen(0, '127.0.0.1');
  await once(server, 'listening');
  // Listens before anything is sent; a request that came earlier would be missed and the wait
  // would never end.
  const arrival = once(server, 'request') as Promise<[IncomingMessage]>;
  try {
    // The base ends in a slash and the path below begins with one, so the signed address is right
    // only if the two are joined by a single slash.
    const baseURL = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
    const client = axios.create({ baseURL });
    client.defaults.headers.common.Authorization = 'Bearer default';
    const signer = new SignatureHeaderBuilder(warn);
    // The interceptor sees the default headers already merged, but the parameters not yet
    // serialised: the builder has to foresee how they will be written.
    client.interceptors.request.use(async (request) => {
      request.headers.set(await signer.build(request, baseURL));
      return request;
    });
    // Covers what the two sides could write differently: arrays, nulls inside and outside them, a
    // space, an ampersand and a character beyond ASCII.
    const params = { ids: [2, 1, null], x: null, q: 'a b&钟', flag: true };
    await client.get('/api/v1/emoji packs?sort=newest', { params, headers: { 'X-Idempotency-Key': 'once' } });
  } finally {
    server.close();
  }

  const [{ url = '', headers }] = await arrival;
  const [path, query] = url.split('?');
  const pairs = [...new URLSearchParams(query)].map(([name, value]) => `${name}=${value}`);
  expect(pairs).toContain('ids[]=1');
  // The path stays encoded as it arrived, while the query pairs are decoded and sorted: flag=true,
  // ids[]=1, ids[]=2, q=a b&钟, sort=newest. The last entry is the body, which a GET signs as
  // empty.
  const canonical = [
    'GET',
    path,
    headers['x-timestamp'],
    headers['x-nonce'],
    headers['x-request-id'],
    'once',
    createHash('sha256').update('Bearer default').digest('hex'),
    pairs.sort().join('&'),
    '',
  ];
  expect(headers['x-signature']).toBe(createHmac('sha256', SIGNATURE_KEY).update(canonical.join('\n')).digest('hex'));
});

describe('the signing key', () => {
  const request = { url: 'https://content.example/' };

  it('comes from the main process when the bridge has none, and is asked for once', async () => {
    openPage('');
    invoke.mockResolvedValue(SIGNATURE_KEY);
    const signer = new SignatureHeaderBuilder(warn);
    await signer.build(request);
    expect(await signer.build(request)).toHaveProperty('x-signature');
    expect(invoke.mock.calls).toEqual([['get-app-env', 'APP_HTTP_SIGNATURE_SECRET']]);
    expect(warn).not.toHaveBeenCalled();
  });

  it('may be missing: requests then go out unsigned, with one warning', async () => {
    openPage('');
    invoke.mockRejectedValue(new Error('no handler'));
    const signer = new SignatureHeaderBuilder(warn);
    expect(await signer.build(request)).toEqual({});
    expect(await signer.build(request)).toEqual({});
    expect(warn.mock.calls).toEqual([['signature', 'APP_HTTP_SIGNATURE_SECRET 未配置，已跳过请求签名']]);
  });

  it('is not used for a request that asks for none', async () => {
    // The key is there in this case, so leaving out the signature is a choice and gives no
    // warning.
    expect(await new SignatureHeaderBuilder(warn).build({ ...request, skipSignature: true })).toEqual({});
    expect(warn).not.toHaveBeenCalled();
  });
});
