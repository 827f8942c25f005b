// @vitest-environment happy-dom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type ClockPlayerHandle, type ClockPlayerOptions, mountCodeClockPlayer } from './mountCodeClockPlayer';

/**
 * `intro` is left out on purpose: `reportManifest` makes each test say whether the plugin has an
 * opening animation.
 */
const MANIFEST = { id: 'test', defaultParams: {}, controls: {}, fill: false, introVersion: null, frameRate: null };

let player: ClockPlayerHandle;
let frame: HTMLIFrameElement;
let sent: { type: string; [field: string]: unknown }[];
/**
 * Callbacks in the order they came; a failure is recorded as its bare message.
 */
let events: string[];

function mount(options: Partial<ClockPlayerOptions> = {}): void {
  player = mountCodeClockPlayer(document.body, {
    fileUrl: 'blob:plugin',
    onManifest: () => events.push('manifest'),
    onReady: () => events.push('ready'),
    onFailure: (message) => events.push(message),
    ...options,
  });
  frame = document.querySelector('iframe') as HTMLIFrameElement;
  const target = frame.contentWindow as Window;
  // Records what the player sends instead of delivering it. The frame exists only after mounting,
  // and nothing is lost by then, since the player sends nothing before `host-ready`.
  target.postMessage = ((message: (typeof sent)[number]) => sent.push(message)) as typeof target.postMessage;
}

/**
 * Speaks as the host inside the frame. Another `source` stands for a message from elsewhere.
 */
function report(type: string, fields: object = {}, source: unknown = frame.contentWindow): void {
  const event = new MessageEvent('message', { data: { channel: 'code-clock', type, ...fields } });
  // `source` is read-only on a message event, so it is defined on this one object.
  Object.defineProperty(event, 'source', { value: source });
  window.dispatchEvent(event);
}

const reportManifest = (intro: boolean) => report('manifest', { manifest: { ...MANIFEST, intro } });

async function start(options: Partial<ClockPlayerOptions> = {}): Promise<void> {
  mount(options);
  report('host-ready');
  // Moves no time, but lets the promises of the stubbed download settle, after which the player
  // has both halves and sends `start`.
  await vi.advanceTimersByTimeAsync(0);
}

/**
 * Makes a new response for each call, because a body can be read only once.
 */
const answerWith = (body: string, status = 200) =>
  vi.stubGlobal('fetch', () => Promise.resolve(new Response(body, { status })));

beforeEach(() => {
  vi.useFakeTimers();
  sent = [];
  events = [];
  answerWith('export default {}');
});

afterEach(() => {
  // Disposes while the fake timers are still in place, so the load timer is cleared by the clock
  // that set it. Tests that have already disposed lose nothing, as a second call returns at once.
  player();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('starts once the text and the host are both there, with every parameter so far', async () => {
  mount({ params: { a: 1, b: 1 }, timeZone: 'Asia/Tokyo', intro: true });
  player.updateParams({ b: 2 });
  await vi.advanceTimersByTimeAsync(0);
  // The text has arrived but the host has not reported, so nothing may go out yet.
  expect(sent).toEqual([]);
  player.updateParams({ c: 3 });
  report('host-ready');
  reportManifest(true);
  report('ready');
  expect(sent).toEqual([
    {
      channel: 'code-clock',
      type: 'start',
      source: 'export default {}',
      params: { a: 1, b: 2, c: 3 },
      timeZone: 'Asia/Tokyo',
      intro: true,
    },
  ]);
  // No `update-params` was sent at `ready`, since `start` had carried both earlier updates.
  expect(events).toEqual(['manifest', 'ready']);
});

it('collects updates between start and ready into one', async () => {
  await start({ params: { a: 1 } });
  player.updateParams({ a: 2 });
  player.updateParams({ b: 3 });
  expect(sent.length).toBe(1);
  report('ready');
  player.updateParams({ b: 4 });
  // Each message holds the full merged set, so the second one repeats `a: 2` although only `b`
  // changed.
  expect(sent.slice(1)).toMatchObject([
    { type: 'update-params', params: { a: 2, b: 3 } },
    { type: 'update-params', params: { a: 2, b: 4 } },
  ]);
});

describe('a deferred opening animation', () => {
  it.each(['before', 'after'])('sends the first answer, given %s the manifest', async (moment) => {
    await start({ deferIntro: true, intro: true });
    expect(sent[0]).toMatchObject({ deferIntro: true });
    expect(sent[0]).not.toHaveProperty('intro');
    // An answer given this early is kept until the manifest arrives. The two later calls are then
    // ignored, the second of them with the opposite answer.
    if (moment === 'before') player.begin(false);
    reportManifest(true);
    player.begin(false);
    player.begin(true);
    expect(sent.slice(1)).toEqual([{ channel: 'code-clock', type: 'begin', intro: false }]);
  });

  it('waits for its answer without a time limit, then 30 seconds for the clock', async () => {
    await start({ deferIntro: true });
    reportManifest(true);
    player.updateParams({ a: 1 });
    expect(sent.at(-1)).toMatchObject({ type: 'update-params', params: { a: 1 } });
    // Five minutes pass without a failure, because the manifest stopped the load timer; `begin`
    // starts a new one from zero.
    vi.advanceTimersByTime(300_000);
    expect(events).toEqual(['manifest']);
    player.begin(true);
    vi.advanceTimersByTime(30_000);
    expect(events).toEqual(['manifest', '代码时钟加载超时']);
  });

  it('never asks a plugin without one', async () => {
    await start({ deferIntro: true });
    player.begin(true);
    reportManifest(false);
    report('ready');
    // With `intro: false` in the manifest the player never waits, so the stored answer is not
    // sent.
    expect(sent.map(({ type }) => type)).toEqual(['start']);
  });
});

describe('failures', () => {
  it.each([
    ['an HTTP error', () => answerWith('', 404), '代码时钟下载失败 (404)'],
    ['an empty file', () => answerWith(' \n'), '代码时钟文件为空'],
    ['a failed fetch', () => vi.stubGlobal('fetch', () => Promise.reject(new Error('offline'))), 'offline'],
    ['a nameless failure', () => vi.stubGlobal('fetch', () => Promise.reject(new Error(''))), '代码时钟加载失败'],
  ])('reports %s once', async (_, prepare, message) => {
    prepare();
    await start();
    // Passing the time limit shows that the first failure stopped the timer; otherwise a timeout
    // message would follow.
    vi.advanceTimersByTime(30_000);
    expect(events).toEqual([message]);
    expect(sent).toEqual([]);
  });

  it('reports what the host says, and still takes a late ready', async () => {
    await start();
    report('error', { message: '' });
    report('error', { message: 'broken' });
    report('ready');
    expect(events).toEqual(['代码时钟运行失败', 'broken', 'ready']);
  });

  // The last case would throw if it were turned into a string, so the message has to be checked by
  // type.
  it.each([{}, { message: 7 }, { message: { toString: 1 } }])(
    'words %o, which only a plugin can post',
    async (fields) => {
      await start();
      report('error', fields);
      expect(events).toEqual(['代码时钟运行失败']);
    },
  );

  it('gives up after 30 seconds', async () => {
    await start();
    vi.advanceTimersByTime(29_999);
    expect(events).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(events).toEqual(['代码时钟加载超时']);
  });
});

it('hears only its own frame, and nothing after it is disposed', async () => {
  await start();
  report('ready', {}, window);
  player();
  report('ready');
  player.updateParams({ a: 1 });
  vi.advanceTimersByTime(60_000);
  expect(events).toEqual([]);
  expect(document.querySelector('iframe')).toBeNull();
});

it('hears once what a plugin repeats', async () => {
  await start();
  // The first `ready` clears the remembered error, so `broken` is reported again in the second
  // round. In the third it equals the last error and is dropped, as the repeated `ready` cleared
  // nothing.
  for (let turn = 0; turn < 3; turn += 1) {
    reportManifest(false);
    report('error', { message: 'broken' });
    report('ready');
  }
  expect(events).toEqual(['manifest', 'broken', 'ready', 'broken']);
});

it('gives up a plugin that floods the page', async () => {
  await start();
  // The player has no use for a `none` report, yet the sandbox counts it towards a flood.
  for (let count = 0; count < 6000; count += 1) report('none');
  expect(events).toEqual(['代码时钟运行失败']);
  expect(document.querySelector('iframe')).toBeNull();
  vi.advanceTimersByTime(60_000);
  expect(events.length).toBe(1);
});

// In turn: no manifest at all, missing parameters, an id that is not a string, and parameters that
// are null.
it.each([undefined, { id: 'forged' }, { ...MANIFEST, id: {} }, { ...MANIFEST, defaultParams: null }])(
  'ignores %o, which a plugin posts as its manifest',
  async (manifest) => {
    await start();
    report('manifest', { manifest });
    expect(events).toEqual([]);
  },
);

it('writes a capture script into the host document without ending it early', async () => {
  const onAvailable = vi.fn();
  // `$&` has a meaning in replacement strings and `</SCRIPT>` would end the element, so the script
  // tests both how it is inserted and how it is escaped.
  await start({ capture: { script: 'say("$& </SCRIPT>")', onAvailable } });
  expect(frame.srcdoc).toMatch(/<script>say\("\$& <\\\/script>"\)<\/script><\/body>\s*<\/html>\s*$/);
  expect(onAvailable).toHaveBeenCalledTimes(1);
  player();
  expect(onAvailable).toHaveBeenLastCalledWith(null);
});
