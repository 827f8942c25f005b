import axios from 'axios';
import { toast } from 'sonner';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { startTestServer, type TestServer, testSecret } from '../../../content-server/testing/testServer';
import { speakInKeys, startDesktop, type TestDesktop, type TestWindow } from '../testing/desktop';

const TODAY = '/api/v1/today';
const LOGOUT = '/api/v1/auth/logout';

let server: TestServer;
let desktop: TestDesktop;
let window: TestWindow;

beforeAll(async () => {
  await speakInKeys();
  server = await startTestServer();
});
afterAll(() => server.close());

beforeEach(async () => {
  desktop = startDesktop(server.apiUrl, testSecret);
  window = await desktop.openWindow();
  vi.spyOn(toast, 'error');
});
afterEach(() => {
  server.control.reset();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('stamps every request', async () => {
  desktop.tokens.set('access', 'stored-token');
  await window.client.get(TODAY, { params: { date: '2026-03-05' } });
  const [request] = server.control.requests();
  expect(request).toMatchObject({ signature: 'valid', query: expect.stringMatching(/^date=2026-03-05&_t=\d{13}$/) });
  expect(request?.headers).toMatchObject({
    authorization: expect.stringMatching(/^Bearer stored/),
    'accept-language': 'en',
    'x-custom-lang': 'en',
    'x-storefront-country': 'US',
    'x-time-zone': Intl.DateTimeFormat().resolvedOptions().timeZone,
    'x-client-version': expect.stringMatching(/^PC_BRISQUEL_\d+\.\d+\.\d+$/),
  });
});

it.each([
  ['a bare body', { body: [1, 2] }, { code: 200, message: 'success', data: [1, 2], isBare: true }],
  ['no content', { status: 204 }, { code: 204, message: 'error', data: '' }],
  [
    'a rate limit',
    { body: { code: 429, message: 'later', data: null }, headers: { 'Retry-After': '3' } },
    { code: 429, message: 'later', data: null, retryAfter: '3' },
  ],
  ['a refusal without data', { body: { code: 409, message: 'kept already' } }, { code: 409, message: 'kept already' }],
])('turns %s into an envelope', async (_name, fault, envelope) => {
  server.control.addFault({ path: TODAY, ...fault });
  expect((await window.client.get(TODAY)).data).toEqual(envelope);
});

describe('a failed request', () => {
  it.each([
    [
      'the server’s words',
      { status: 422, body: { message: 'Bad Request', errors: { detail: 'E17', email: [' Not an address '] } } },
      { status: 422, message: 'Not an address', errors: { detail: 'E17', email: [' Not an address '] } },
    ],
    ['the status', { status: 404, body: { message: ' ' } }, { status: 404, message: '请求的资源不存在' }],
    ['the time-out', { delayMs: 5000 }, { status: 500, message: '请求超时' }],
    ['the network', { drop: true }, { status: 500, message: '网络错误' }],
  ])('is worded by %s', async (_name, fault, failure) => {
    server.control.addFault({ path: TODAY, ...fault });
    // Outside a browser, only this adapter tells a broken connection by the browser's code.
    const adapter = 'drop' in fault ? 'fetch' : 'http';
    const timeout = 'delayMs' in fault ? 100 : undefined;
    await expect(window.client.get(TODAY, { adapter, timeout })).rejects.toMatchObject({
      ...failure,
      name: 'ApiRequestError',
      code: failure.status,
    });
    expect(vi.mocked(toast.error).mock.calls).toEqual([['请求失败', { description: failure.message }]]);
  });

  it('never says the same twice', async () => {
    server.control.addFault({ path: TODAY, status: 418 });
    await expect(window.client.get(TODAY)).rejects.toMatchObject({ status: 418, message: '请求失败' });
    expect(toast.error).toHaveBeenCalledExactlyOnceWith('请求失败', { description: '' });
  });

  it('says no more than “too often” for a rate limit', async () => {
    server.control.addFault({ path: TODAY, status: 429, headers: { 'Retry-After': '7' } });
    await expect(window.client.get(TODAY)).rejects.toMatchObject({ status: 429, retryAfter: '7' });
    expect(toast.error).toHaveBeenCalledExactlyOnceWith('操作太频繁，请稍后再试', { description: '' });
  });

  it.each([
    ['asked not to', { showError: false }, {}],
    ['replaced by another computer', {}, { reason: 'sessionReplaced' }],
  ])('shows nothing when %s', async (_name, options, body) => {
    server.control.addFault({ path: TODAY, status: 500, body });
    await expect(window.client.get(TODAY, options)).rejects.toMatchObject({ status: 500, ...body });
    expect(toast.error).not.toHaveBeenCalled();
  });

  it('passes on unworded when the caller has cancelled it', async () => {
    const controller = new AbortController();
    controller.abort();
    const cancelled = await window.client.get(TODAY, { signal: controller.signal }).catch((error) => error);
    expect([axios.isCancel(cancelled), vi.mocked(toast.error).mock.calls]).toEqual([true, []]);
  });
});

it.each([
  [1, { status: 'fulfilled' }, 0],
  [2, { status: 'rejected', reason: { status: 403, message: 'Set your clock' } }, 1],
])('signs a request afresh when its signature is refused (%i times)', async (times, outcome, toasts) => {
  const body = { reason: 'invalidSignature', message: 'Set your clock' };
  server.control.addFault({ path: LOGOUT, status: 403, body, times });
  server.control.addFault({ path: LOGOUT, body: { code: 200, data: null } });
  const [answer] = await Promise.allSettled([window.client.post(LOGOUT, { because: ['bedtime'] })]);
  expect(answer).toMatchObject(outcome);
  expect(toast.error).toHaveBeenCalledTimes(toasts);
  // None of them came a second time.
  expect(server.control.requests().map(({ signature }) => signature)).toEqual(['valid', 'valid']);
});

it('refuses a request whose session is over', async () => {
  const { sessionEpoch } = window.store.getState().auth;
  window.store.dispatch(window.auth.logout());
  const request = window.client.get(TODAY, { sessionEpoch });
  await expect(request).rejects.toMatchObject({ status: 401, message: '登录状态已变更' });
  expect([server.control.requests(), vi.mocked(toast.error).mock.calls]).toEqual([[], []]);
});

it('prints the traffic for developers only, without its secrets', async () => {
  const printed = vi.spyOn(console, 'log').mockReturnValue();
  for (const method of ['group', 'groupEnd'] as const) vi.spyOn(console, method).mockReturnValue();
  desktop.tokens.set('access', 'stored-token');
  await window.client.get(TODAY);
  expect(printed).not.toHaveBeenCalled();

  Object.assign(globalThis.desktopBridge?.env ?? {}, { BUILD_MODE: 'development' });
  await window.client.get(TODAY);
  await window.client.get(TODAY, { showLog: false });
  expect(printed).toHaveBeenCalledTimes(2);
  expect(JSON.stringify(printed.mock.calls)).not.toContain('stored-token');
});
