/*
 * Starts the whole application on a simulated desktop and sends it messages that no proper page
 * would send. The first test sends malformed arguments from the application's own windows, and
 * expects each call to be answered or refused on purpose. The second sends well-formed arguments
 * from foreign pages and frames, and expects them to have no effect. Both share one running
 * application, so the second also runs on what the junk has left behind.
 */
import { readFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { CALL_CHANNELS, MESSAGE_CHANNELS, SYNC_CHANNELS, type WorldCardRecord } from '../shared/channels';
import { defaultFlySettings } from '../shared/restReminder/flySettings';
import { resolveHtmlPath } from './core/appPages';
import { logFile } from './core/log';
import { startApplication } from './main';
import type { FrameSide } from './platform/simulated/model/pageSide';
import { createTestDesktop, type TestDesktop } from './testing/testDesktop';
import { windowState } from './windows/windowState';

/** Only a channel that never answers takes so long, however busy the machine is. */
const SILENCE_MS = 20_000;
/**
 * Long enough to show a handler that works through text of any length.
 */
const LONG = 'x'.repeat(200_000);
/** Conversions to text or number fail on it. */
const STUBBORN = { toString: 1, valueOf: 1, toJSON: 1, length: -1 };
/**
 * An object that contains itself: JSON.stringify throws on it, and a recursive walk without a
 * guard overflows the stack.
 */
const RING: Record<string, unknown> = {};
RING.self = RING;
/**
 * Names that handlers are likely to read. Giving them all the same bad value gets past a check for
 * an object and tests the members themselves.
 */
const MEMBERS = ['id', 'url', 'type', 'token', 'scope', 'message', 'data', 'title', 'size', 'key', 'settings', 'world'];

/**
 * Each entry is the argument list of one call. There are 26: 18 written out, 7 objects with bad
 * members and one list of 200 zeros. Some values have the right type but are out of range: 2 ** 53
 * is a number, yet one above the largest safe integer.
 */
const JUNK: readonly (readonly unknown[])[] = [
  [],
  [null, null, null],
  [undefined, {}],
  ['', ''],
  [LONG],
  ['__proto__', 'constructor'],
  ['javascript:0', 'http://'],
  [Number.NaN, Number.POSITIVE_INFINITY],
  [-1, 0.5],
  [2 ** 53, -(2 ** 53)],
  [true, false],
  [[], [[]]],
  [[null, STUBBORN], 'x'],
  [{}, {}],
  [STUBBORN, STUBBORN],
  [RING, RING],
  [new Map([[1, 2]]), new Date(Number.NaN)],
  [new Uint8Array(3), new ArrayBuffer(3)],
  ...[null, '', 'x'.repeat(5000), -1, {}, [], STUBBORN].map((value) => [
    Object.fromEntries(MEMBERS.map((name) => [name, value])),
  ]),
  Array.from({ length: 200 }, () => 0),
];

/** They answer when the user has done something, whatever was sent along. */
const WAITS_FOR_USER: readonly string[] = ['email-verification-preview'];
/** What the engine says when a handler takes for granted what it got. */
const UNCHECKED =
  /cannot read|cannot convert|cannot destructure|cannot set|is not a function|is not iterable|invalid array length|call stack/i;

/**
 * Complete enough to pass the check of trial-open, so that a trial window really opens.
 */
const WORLD: WorldCardRecord = {
  id: 12,
  title: 'Owl',
  nameEn: 'Owl',
  subtitle: null,
  styles: [],
  clockType: null,
  worldNo: 12,
  primarySeriesId: null,
  isTransparent: false,
  isPixel: false,
  ownDigits: null,
  primaryColor: null,
  media: { posterUrl: null, trial: {} },
};

let desktop: TestDesktop;

beforeAll(async () => {
  desktop = createTestDesktop({ start: 'starting' });
  // Requests get an answer at once, so no call stays silent because of the network.
  desktop.network.answer(() => ({ status: 500 }));
  await startApplication();
  await desktop.settled();
});
afterAll(async () => {
  // What the program still has to save finds its folder.
  desktop.application.quit();
  await desktop.settled();
  desktop.remove();
});

/**
 * Looked up anew each time, so a main window that the junk has closed shows up as an error.
 */
function mainPage() {
  if (!windowState.mainWindow) throw new Error('The main window is gone.');
  return desktop.pageOf(windowState.mainWindow);
}

/** The answer or the refusal; fails when there is neither. */
async function outcomeOf(side: FrameSide, channel: string, args: readonly unknown[]): Promise<string> {
  // The promise runs its callback at once, so the timer is set before finally clears it.
  let timer: NodeJS.Timeout | undefined;
  const silence = new Promise<string>((resolve) => {
    timer = setTimeout(() => resolve('no answer'), SILENCE_MS);
  });
  // A refusal becomes its message, so this resolves either way and one refusal doesn't end the
  // Promise.all of the caller.
  const answer = side.invoke(channel, ...args).then(
    () => 'answered',
    (error: Error) => error.message,
  );
  return Promise.race([answer, silence]).finally(() => clearTimeout(timer));
}

it('no channel takes junk for granted, whatever window it comes from', async () => {
  const page = mainPage();
  // Opens further windows first, since a handler may treat their pages differently from the main
  // page.
  page.sendMessage('create-my-page-window');
  page.sendMessage('create-image-window', { id: WORLD.id, title: WORLD.title, coverImageUrl: null, size: 'M' });
  page.sendMessage('trial-open', WORLD);
  await page.invoke('fly-reminder-command', 'preview', { ...defaultFlySettings, mode: 'miner' });
  await desktop.settled();

  const faults: string[] = [];
  for (const window of desktop.windows.all()) {
    const side = desktop.pageOf(window);
    for (const channel of CALL_CHANNELS) {
      // All calls of a channel start together, so silent ones cost one wait between them and not
      // 26.
      const calls = JUNK.map((args) => outcomeOf(side, channel, args));
      // The junk has been sent all the same; just the answers are not waited for.
      if (WAITS_FOR_USER.includes(channel)) continue;
      for (const outcome of new Set(await Promise.all(calls))) {
        // A refusal in the handler's own words is fine. Silence and the engine's own errors count
        // as faults.
        if (outcome === 'no answer' || UNCHECKED.test(outcome)) faults.push(`${channel}: ${outcome.slice(0, 300)}`);
      }
    }
    for (const channel of MESSAGE_CHANNELS) for (const args of JUNK) side.sendMessage(channel, ...args);
    for (const channel of SYNC_CHANNELS) for (const args of JUNK) side.sendSync(channel, ...args);
    await desktop.settled();
  }
  // Where nobody waits for an answer, a failure goes to the log.
  const logged = vi.mocked(console.error).mock.calls.map(([line]) => String(line).slice(0, 300));
  expect([...faults, ...logged.filter((line) => line.includes('[runtime]'))]).toEqual([]);
  expect(desktop.application.exitCode).toBeNull();
  // One proper call at the end shows that the application still works.
  expect(await mainPage().invoke('app-log-path')).toBe(logFile());
});

it('no channel listens to strangers', async () => {
  const stranger = desktop.windows.create({ width: 100, height: 100 });
  await stranger.page.load('https://example.com/index.html');
  await desktop.settled();
  // One stranger is a window of its own, the others are frames in the main page. The first frame
  // has the application's own address, so an address alone must not be enough.
  const strangers: readonly FrameSide[] = [
    desktop.pageOf(stranger),
    mainPage().frame(resolveHtmlPath('index.html')),
    mainPage().frame('about:srcdoc'),
    mainPage().frame(''),
  ];
  // Limited to channels that have a handler, as the refusal expected below comes from a guarded
  // one.
  const guarded = CALL_CHANNELS.filter(
    (channel) => desktop.messages.channels().includes(channel) && channel !== 'email-verification-web-message',
  );
  // Fits several channels at once: it reads as a log line and also has an action that the trial
  // accepts.
  const line = { level: 'error', scope: 'forged', message: 'forged', action: 'dismiss' };
  // Cleared after the stranger's window has loaded, so that the journal holds just what the
  // messages cause.
  desktop.clearJournal();
  for (const side of strangers) {
    for (const channel of guarded) expect(await outcomeOf(side, channel, [line])).toContain('不受信任的调用来源');
    for (const channel of MESSAGE_CHANNELS) side.sendMessage(channel, line);
    for (const channel of SYNC_CHANNELS) expect(side.sendSync(channel, 1)).toBeUndefined();
  }
  await desktop.settled();
  // Guards against a filter that lets nothing through, with which the loop above would prove
  // nothing.
  expect(guarded).toContain('secure-get-token');
  expect(desktop.journal).toEqual([]);
  expect(readFileSync(logFile(), 'utf8')).not.toContain('forged');
});
