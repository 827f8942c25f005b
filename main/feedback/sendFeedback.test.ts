import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { openFeedbackLog } from '../../content-server/testing/openFeedbackLog';
import { signIn, startTestServer, type TestServer } from '../../content-server/testing/testServer';
import { SecureStorage } from '../account/secureStorage';
import { buildSettings } from '../core/buildSettings';
import { log, olderLogFile } from '../core/log';
import { requestPlainly } from '../platform/plainRequest';
import type { ScriptedResponse } from '../platform/simulated/model/network';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { sendFeedback } from './sendFeedback';

vi.mock('../core/buildSettings', async (original) => {
  const actual = await original<typeof import('../core/buildSettings')>();
  return { ...actual, buildSettings: { ...actual.buildSettings } };
});

const RETRY = 'Could not send feedback. Please retry.';
const { FEEDBACK_LOG_PUBLIC_KEY } = buildSettings;
const useKey = (key: string) => Object.assign(buildSettings, { FEEDBACK_LOG_PUBLIC_KEY: key });

let server: TestServer;
let desktop: TestDesktop;
beforeAll(async () => {
  server = await startTestServer();
  desktop = createTestDesktop();
  desktop.network.answer(({ address, ...request }) =>
    requestPlainly({ ...request, address: address.replace(buildSettings.API_BASE_URL, server.apiUrl) }),
  );
});
beforeEach(async () => {
  server.control.reset();
  await signIn(server, server.client);
  await SecureStorage.getInstance().setToken(server.client.token ?? '', 'access');
  useKey(FEEDBACK_LOG_PUBLIC_KEY);
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(olderLogFile(), { recursive: true, force: true });
});
afterAll(async () => {
  desktop.remove();
  await server.close();
});

const received = () => server.control.feedback();
const logFiles = () => {
  const sent = received().at(-1)?.log;
  return sent && openFeedbackLog(sent);
};

it('sends the text with its log, which the makers’ key opens', async () => {
  log.info('[window] the snail is stuck');
  const reply = await sendFeedback('  The snail is stuck.\n');
  expect(reply).toEqual({ success: true, feedbackId: 1, feedbackLogId: 1 });
  const [feedback] = received();
  expect(feedback).toMatchObject({
    message: 'The snail is stuck.',
    source: 'pc-my-page',
    log: { algorithm: 'AES-GCM-256+RSA-OAEP-SHA256', fileName: expect.stringMatching(/^pc-logs-\d{13}\.zip\.enc$/) },
  });
  expect(logFiles()).toEqual({ 'brisquel.log': expect.stringContaining('the snail is stuck') });

  writeFileSync(olderLogFile(), 'before that');
  await sendFeedback('Still stuck.');
  expect(logFiles()).toEqual({ 'brisquel.log': expect.any(String), 'brisquel.old.log': 'before that' });
});

it.each([
  ['the build has no key', () => useKey('')],
  ['its key is none', () => useKey('MIIBojAN')],
  ['the log can’t be read', () => mkdirSync(olderLogFile())],
])('sends the text alone when %s', async (_case, spoil) => {
  spoil();
  expect(await sendFeedback('Hello')).toMatchObject({ success: true });
  expect(received()).toMatchObject([{ message: 'Hello', log: null }]);
});

it('takes 1 to 1000 characters of somebody who is signed in', async () => {
  const refused = 'Enter a feedback message of 1–1000 characters';
  await expect(sendFeedback('  ')).rejects.toThrow(refused);
  await expect(sendFeedback('x'.repeat(1001))).rejects.toThrow(refused);
  const longest = 'One line.\n'.repeat(100).slice(0, 999).padEnd(1000, '世');
  await sendFeedback(` ${longest} `);
  await SecureStorage.getInstance().clearTokens();
  await expect(sendFeedback('Hello')).rejects.toThrow('Sign in before sending feedback');
  expect(received().map(({ message }) => message)).toEqual([longest]);
});

it('says when a new token may help', async () => {
  server.control.changeSession(7, 'expireAccess');
  expect(await sendFeedback('Hello')).toMatchObject({ success: false, isTokenRefused: true });
});

const json = (status: number, body: unknown): ScriptedResponse => ({ status, body: JSON.stringify(body) });

it.each<[string, () => ScriptedResponse | Promise<never>, string]>([
  ['refuses in words', () => json(500, { message: 'Come back at noon.' }), 'Come back at noon.'],
  ['refuses without a word', () => json(500, {}), RETRY],
  ['is a hotel’s sign-in page', () => ({ body: '<html>Room number?</html>' }), RETRY],
  ['sends people to such a page', () => ({ status: 302, headers: { location: 'http://hotel.invalid' } }), RETRY],
  ['wants a hotel’s password', () => ({ status: 401, body: 'Room number?' }), RETRY],
  ['answers null', () => json(200, null), RETRY],
  ['can’t be reached', () => Promise.reject(new Error('net::ERR_CONNECTION_REFUSED')), RETRY],
])('fails in the user’s words when the server %s', async (_case, answer, message) => {
  const restore = desktop.network.answer(answer);
  await expect(sendFeedback('Hello')).rejects.toThrow(message);
  restore();
});

it('gives a silent server half a minute', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const asked = vi.fn(() => new Promise<never>(() => {}));
  const restore = desktop.network.answer(asked);
  const sent = expect(sendFeedback('Hello')).rejects.toThrow(RETRY);
  await vi.waitFor(() => expect(asked).toHaveBeenCalled());
  await vi.advanceTimersByTimeAsync(30_000);
  await sent;
  restore();
});
