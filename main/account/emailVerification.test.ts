/*
 * Plays whole verification runs on a simulated desktop. The main window's page starts a run, a
 * view with the hosted check appears in that window, and a message from the check or an event
 * around it ends the run, which settles the promise of the start. The variables challenge and send
 * hold the server's two answers; the network script calls them at each request, so a test can swap
 * them until the request is made. Apart from the first test, time is faked, and timers fire only
 * when a test advances the clock.
 */
import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { startTestServer } from '../../content-server/testing/testServer';
import { resolveHtmlPath } from '../core/appPages';
import { buildSettings } from '../core/buildSettings';
import { logFile } from '../core/log';
import { requestPlainly } from '../platform/plainRequest';
import type { ScriptedResponse } from '../platform/simulated/model/network';
import type { SimulatedView, SimulatedWindow } from '../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { windowState } from '../windows/windowState';
import { registerEmailVerificationIpc } from './emailVerification';

/**
 * Has to satisfy the schema for flow ids, which turns down 'short' in a test below.
 */
const FLOW_ID = 'flow-0123456789_ABCDEF';
const TOKEN = 'turnstile-token';
const EMAIL = 'ann@example.com';
const failed = (reason: string) => ({ status: 'failed', reason });
const json = (status: number, body: object): ScriptedResponse => ({ status, body: JSON.stringify(body) });

let desktop: TestDesktop;
let main: SimulatedWindow;
/**
 * Functions and not plain answers, so that a test can throw, never answer, or do something at the
 * moment of the request.
 */
let challenge: () => ScriptedResponse | Promise<ScriptedResponse>;
let send: () => ScriptedResponse | Promise<ScriptedResponse>;

async function openWindow(): Promise<SimulatedWindow> {
  const window = desktop.windows.create({ width: 1000, height: 600, frame: false });
  await window.page.load(resolveHtmlPath('index.html'));
  return window;
}

beforeEach(async () => {
  // Comes first, so that the expiry below and the timers of the run go by the same faked clock.
  vi.useFakeTimers();
  desktop = createTestDesktop();
  main = await openWindow();
  windowState.mainWindow = main;
  registerEmailVerificationIpc();
  // Leaves the run 300,000 milliseconds, the span by which the expiry test advances the clock.
  const flow = { flowId: FLOW_ID, flowSecret: 'flow-secret', expiresAt: Date.now() + 300_000 };
  challenge = () => json(200, { code: 200, message: 'success', data: flow });
  send = () => json(200, { code: 200, message: 'success', data: null });
  desktop.network.answer(({ address }) => (address.endsWith('/challenge') ? challenge() : send()));
});
afterEach(() => {
  vi.useRealTimers();
  windowState.mainWindow = null;
  desktop.remove();
});

/**
 * Advancing by nothing leaves the time as it is but lets waiting promises and timers that are due
 * run.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
const start = (email = EMAIL) => desktop.pageOf(main).invoke('email-verification-start', email);
const readyEvents = () => desktop.pageOf(main).received('email-verification-ready').length;

function shownView(): SimulatedView {
  const [view] = main.views;
  // Throws once a run is over, so a test that needs the page afterwards must fetch it before the
  // end.
  if (!view) throw new Error('There is no view.');
  return view;
}

/** The hosted page tells how the check went. */
const tell = (message: object) =>
  desktop.pageOf(shownView().page).invoke('email-verification-web-message', { flowId: FLOW_ID, ...message });

/** Starts a run and waits until the user sees the check. */
async function startChecking(): Promise<{ readonly result: Promise<unknown> }> {
  // Not awaited, because the answer comes only when the run ends.
  const result = start();
  await settle();
  expect(readyEvents()).toBeGreaterThan(0);
  // Wrapped in an object: an async function that returned the promise itself would wait for it,
  // and the caller could never end the run.
  return { result };
}

it('asks the content server for a check, shows it, and has the code sent once', async () => {
  // The test server answers over a real connection, which a faked clock wouldn't wait for.
  vi.useRealTimers();
  const server = await startTestServer();
  // Passes each request on to the test server, with only the base of the address exchanged.
  desktop.network.answer(({ address, ...request }) =>
    requestPlainly({ ...request, address: address.replace(buildSettings.API_BASE_URL, server.apiUrl) }),
  );
  // The code is later looked up under the plain lower-case address, so spaces and capitals must be
  // gone by the time the server is asked.
  const result = start(' Ann@Example.com ');
  await vi.waitFor(() => expect(shownView().isVisible).toBe(true));
  const { page, bounds, backgroundColor } = shownView();
  // This flow id was made by the server, so the test reads it from the fragment of the page's
  // address.
  const [address, flowId = ''] = page.address.split('#flowId=');
  // The view begins below a header of 56, which leaves 600 - 56 = 544 of the window's height. Its
  // storage bears the flow's id, so each run has its own.
  expect([address, page.storage, backgroundColor, bounds]).toEqual([
    buildSettings.VERIFICATION_URL,
    `email-verification-${flowId}`,
    '#00000000',
    { x: 0, y: 56, width: 1000, height: 544 },
  ]);

  // Two completions arrive together; the server's list below must still show a single request for
  // the code.
  await Promise.all([1, 2].map(() => tell({ type: 'complete', flowId, token: TOKEN })));
  expect(await result).toEqual({ status: 'sent', retryAfter: 60 });
  const code = server.control.lastCode(EMAIL) ?? '';
  expect(code).toMatch(/^\d{6}$/);
  expect(server.control.requests().map(({ path, signature, status }) => [path, signature, status])).toEqual([
    ['/api/v1/auth/email/code/challenge', 'valid', 200],
    ['/api/v1/auth/email/code', 'valid', 200],
  ]);
  expect([main.views, page.isDestroyed]).toEqual([[], true]);
  await server.close();
});

describe('the send', () => {
  // The rows fall into groups. A wait may stand in the body, the header or the envelope, and 12.2
  // seconds become 13. Clear refusals are sorted by the field or message they name. An answer that
  // isn't JSON and a broken connection leave it open whether the code was sent, so they give
  // send-unconfirmed and not send-failed.
  it.each<[string, ScriptedResponse | Error, object]>([
    ['names a wait', { headers: { 'x-email-code-retry-after': '0' } }, { status: 'sent', retryAfter: 0 }],
    ['names no wait', { headers: { 'x-email-code-retry-after': 'soon' } }, { status: 'sent', retryAfter: 60 }],
    ['comes too often', json(429, { retryAfter: 12.2 }), { status: 'rate-limited', retryAfter: 13 }],
    [
      'comes too often, by its header',
      { status: 429, headers: { 'Retry-After': '30' } },
      { status: 'rate-limited', retryAfter: 30 },
    ],
    [
      'comes too often until a date',
      { status: 429, headers: { 'Retry-After': 'Fri, 01 Jan 2027 00:00:00 GMT' } },
      { status: 'rate-limited', retryAfter: 60 },
    ],
    [
      'comes too often, by its envelope alone',
      json(200, { code: 429, message: 'Slow down', retryAfter: 20 }),
      { status: 'rate-limited', retryAfter: 20 },
    ],
    ['is refused by the envelope alone', json(200, { code: 500, data: null }), failed('send-failed')],
    ['comes too late', json(422, { errors: { flow: 'invalidOrExpired' } }), failed('expired')],
    ['has a wrong flow', json(422, { errors: { flow: 'used' } }), failed('verification-failed')],
    ['has a wrong token', json(422, { errors: { turnstile: 'invalid' } }), failed('verification-failed')],
    ['finds no check service', json(503, { message: 'turnstileUnavailable' }), failed('verification-failed')],
    ['finds another run', json(409, { message: 'verificationFlowInProgress' }), failed('verification-failed')],
    ['is refused without a word', { status: 500 }, failed('send-failed')],
    ['meets a page of somebody else', { body: '<h1>Welcome to the hotel</h1>' }, failed('send-unconfirmed')],
    ['breaks off', new Error('net::ERR_CONNECTION_RESET'), failed('send-unconfirmed')],
  ])('that %s', async (_what, answer, expected) => {
    send = () => {
      // An Error in the table stands for a connection that breaks, so it's thrown where the others
      // are returned.
      if (answer instanceof Error) throw answer;
      return answer;
    };
    const { result } = await startChecking();
    await tell({ type: 'complete', token: TOKEN });
    expect(await result).toEqual(expected);
  });

  it('waits ten seconds for an answer', async () => {
    send = () => new Promise(() => {});
    const { result } = await startChecking();
    // Left unawaited, since the test itself has to advance the clock before the send can end.
    void tell({ type: 'complete', token: TOKEN });
    await vi.advanceTimersByTimeAsync(9999);
    // At 9999 milliseconds the view is still there, so the run goes on; the next one reaches the
    // limit of 10,000.
    expect(main.views).toHaveLength(1);
    await vi.advanceTimersByTimeAsync(1);
    expect(await result).toEqual(failed('send-unconfirmed'));
  });
});

// The last rows each overlay one fault on an otherwise well-formed answer, so only that field can
// be the cause. The undefined expiry disappears when the body is written as JSON and so tests a
// missing field.
it.each<[string, ScriptedResponse, object]>([
  ['too often', json(429, { retryAfter: 7 }), { status: 'rate-limited', retryAfter: 7 }],
  ['in vain', { status: 500 }, failed('start-failed')],
  ['and gets no JSON', { body: '<p>' }, failed('start-failed')],
  ...[{ flowId: 'short' }, { flowSecret: '' }, { expiresAt: '2027-01-01' }, { expiresAt: undefined }].map(
    (fault): [string, ScriptedResponse, object] => [
      `and gets ${JSON.stringify(fault)}`,
      json(200, { data: { flowId: FLOW_ID, flowSecret: 'flow-secret', expiresAt: 1, ...fault } }),
      failed('start-failed'),
    ],
  ),
])('shows no check when it asks for one %s', async (_how, answer, expected) => {
  challenge = () => answer;
  expect(await start()).toEqual(expected);
  // The main window has the first page. An entry for a second one would mean that a view was made
  // before the answer had been checked.
  expect(desktop.journal.filter((event) => event.startsWith('page 2'))).toEqual([]);
});

describe('a run ends', () => {
  it.each<[string, () => unknown, object]>([
    ['by the user’s wish', () => desktop.pageOf(main).invoke('email-verification-cancel'), { status: 'cancelled' }],
    ['by Escape in the check', () => shownView().page.pressKey('Escape'), { status: 'cancelled' }],
    ['when the page gives up', () => tell({ type: 'cancel' }), { status: 'cancelled' }],
    ['when the check fails', () => tell({ type: 'error', code: '' }), failed('verification-failed')],
    ['when the main window closes', () => main.close(), failed('start-failed')],
    ['when its page loads again', () => main.page.reload(), failed('start-failed')],
    ['when its page crashes', () => main.page.crash(), failed('start-failed')],
    ['when the check’s page crashes', () => shownView().page.crash(), failed('page-load-failed')],
    ['when the check’s page closes itself', () => shownView().page.destroy(), failed('page-load-failed')],
    ['after its time', () => vi.advanceTimersByTimeAsync(300_000), failed('expired')],
    [
      'after its time, although the machine slept',
      async () => {
        // Moving the system time fires no timers, much as in a sleeping machine. Only 1000
        // milliseconds are then advanced, far short of the 300,000 of the run, so the end must
        // come from comparing the expiry with the clock after the resume signal.
        vi.setSystemTime(Date.now() + 3_600_000);
        desktop.power.signal('resume');
        await vi.advanceTimersByTimeAsync(1000);
      },
      failed('expired'),
    ],
  ])('%s', async (_when, end, expected) => {
    const { result } = await startChecking();
    // Fetched while the view still exists, to check afterwards that its page was destroyed.
    const { page } = shownView();
    await end();
    expect(await result).toEqual(expected);
    expect([main.views, page.isDestroyed]).toEqual([[], true]);
    // A timer left behind could fire into a later run.
    expect(vi.getTimerCount()).toBe(0);
  });

  it('when the check can’t be loaded', async () => {
    // The main window is already open, so the next page created is that of the check. The failure
    // has to be set before that page begins to load.
    desktop.application.on('page-created', (page) => {
      desktop.pageOf(page).failNextLoad({ code: -102, description: 'ERR_CONNECTION_REFUSED' });
    });
    expect(await start()).toEqual(failed('page-load-failed'));
    expect(readyEvents()).toBe(0);
    expect(readFileSync(logFile(), 'utf8')).toContain('"cause":"验证页面加载失败：ERR_CONNECTION_REFUSED"');
  });

  it('not when the page moves within its document', async () => {
    await startChecking();
    // Only the fragment changes, so the document stays the same; a reload of the same page, in the
    // table above, ends the run.
    await main.page.load(`${main.page.address}#/flow`);
    expect(shownView().isVisible).toBe(true);
  });
});

it('keeps the check below the window’s header, whatever its size', async () => {
  await startChecking();
  main.setBounds({ x: 0, y: 0, width: 1100, height: 700 });
  expect(shownView().bounds).toEqual({ x: 0, y: 56, width: 1100, height: 644 });
  // A window as high as the header would leave the view 56 - 56 = 0, and the height is held at 1
  // instead.
  main.setBounds({ x: 0, y: 0, width: 1100, height: 56 });
  expect(shownView().bounds.height).toBe(1);
});

it('lets the check neither leave nor open anything', async () => {
  await startChecking();
  const page = desktop.pageOf(shownView().page);
  // The second address is the right one with a letter added, so a check that compares only the
  // beginning would let it through.
  expect([page.navigate('https://example.com/verify/'), page.navigate(`${buildSettings.VERIFICATION_URL}x`)]).toEqual([
    false,
    false,
  ]);
  page.openWindow('https://example.com/');
  await settle();
  // The request for a new window isn't handed on to the system browser either.
  expect(desktop.system.openedAddresses).toEqual([]);
});

it('hears nobody but the page of the run', async () => {
  await startChecking();
  // A cancel would end the run at once, so a view that is still there proves that none of the four
  // messages was heard.
  const message = { type: 'cancel', flowId: FLOW_ID };
  const page = desktop.pageOf(shownView().page);
  // Right page, wrong flow. The next two have the right flow but come from a frame inside the page
  // and from the main window; the last comes from the right page after its address has changed.
  await page.invoke('email-verification-web-message', { ...message, flowId: `${FLOW_ID}x` });
  await page.frame(shownView().page.address).invoke('email-verification-web-message', message);
  await desktop.pageOf(main).invoke('email-verification-web-message', message);
  shownView().page.movedWithin('https://example.com/verify/');
  await page.invoke('email-verification-web-message', message);
  expect(main.views).toHaveLength(1);
});

it('is cancelled before there is anything to see', async () => {
  challenge = () => new Promise(() => {});
  const result = start();
  // Lets the request go out first, so that the cancel meets a run that is waiting for the server.
  await settle();
  await desktop.pageOf(main).invoke('email-verification-cancel');
  expect(await result).toEqual({ status: 'cancelled' });
  // The aborted signal shows that the request was given up and not merely ignored.
  expect([main.views, desktop.network.requests.map(({ signal }) => signal?.aborted)]).toEqual([[], [true]]);
});

it('leaves a page alone that loaded while the server was asked', async () => {
  challenge = () => {
    // Reloads between the question and the answer. The answer itself is good, so only the reload
    // can make the start fail.
    main.page.reload();
    return json(200, { data: { flowId: FLOW_ID, flowSecret: 'flow-secret', expiresAt: Date.now() + 300_000 } });
  };
  expect(await start()).toEqual(failed('start-failed'));
  expect(main.views).toEqual([]);
});

it('serves the main window alone, and one run at a time', async () => {
  const other = desktop.pageOf(await openWindow());
  // A foreign window gets a rejection, while a second start from the main window below gets an
  // ordinary failed result.
  await expect(other.invoke('email-verification-start', EMAIL)).rejects.toThrow('不可信的验证请求');
  await expect(other.invoke('email-verification-preview')).rejects.toThrow('不可信的验证请求');
  const { result } = await startChecking();
  // Has no effect: the run still ends as sent further down, not as cancelled.
  await other.invoke('email-verification-cancel');
  expect(await start()).toEqual(failed('start-failed'));
  expect(await start('nobody')).toEqual(failed('start-failed'));
  await tell({ type: 'complete', token: TOKEN });
  expect(await result).toMatchObject({ status: 'sent' });
});

describe('the preview', () => {
  const preview = () => desktop.pageOf(main).invoke('email-verification-preview');

  it('shows the check and asks the server nothing', async () => {
    const result = preview();
    await settle();
    // No server takes part, so the flow id is made by the program and can only be read from the
    // address.
    const [, flowId] = shownView().page.address.split('#flowId=');
    await tell({ type: 'complete', flowId, token: TOKEN });
    expect(await result).toEqual({ status: 'preview-complete' });
    expect(desktop.network.requests).toEqual([]);
  });

  it('is no part of an installed program', async () => {
    // Changes the identity of this test's desktop alone; the next test gets a new one.
    Object.assign(desktop.identity, { isPackaged: true });
    await expect(preview()).rejects.toThrow('测试验证页仅开发环境可用');
  });
});

it('keeps addresses, tokens and secrets out of the log', async () => {
  // The server may repeat what it was sent, so these refusals carry the address and the token in
  // their texts.
  const refusals = [json(422, { errors: { email: `${EMAIL} is unknown` } }), json(422, { message: `No ${TOKEN}` })];
  for (const refusal of refusals) {
    send = () => refusal;
    const { result } = await startChecking();
    await tell({ type: 'complete', token: TOKEN });
    await result;
  }
  const { result } = await startChecking();
  // The code comes from the hosted page and is free text, so it's given an address to leak.
  await tell({ type: 'error', code: `${EMAIL} failed` });
  await result;
  // The missing expiry makes the answer invalid, and the secret also stands where the flow id
  // belongs, so an error that quoted the value would show it.
  challenge = () => json(200, { data: { flowId: 'flow-secret', flowSecret: 'flow-secret' } });
  await start();
  const log = readFileSync(logFile(), 'utf8');
  // Two refusals, one failed check and one failed start make four reasons. The count also proves
  // that the log isn't simply empty when the next line passes.
  expect(log.match(/"reason":"[\w-]+"/g)).toHaveLength(4);
  // The pattern looks for 'ann' anywhere, so an ordinary word that contains it would fail this
  // test too.
  expect(log).not.toMatch(/ann|turnstile-token|flow-secret/);
});
