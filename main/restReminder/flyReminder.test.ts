/*
 * Tests the reminder as a whole, from the commands and settings that pages send to the statuses
 * that come back. The desktop, its network and its power signals are simulated and both overlays
 * are stubs, while the settings file is a real one in the desktop's user data folder. Commands go
 * out from the main window's page, and a second page serves as the witness of what is broadcast.
 * Timers and clocks are faked, so `pass` moves the reminder through its seconds. The reminder
 * keeps its state in its module, so each test has to end by quitting, or the next one could not
 * initialize it.
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { FlyReminderStatus, FlySettings } from '../../shared/channels';
import { bundledAnimations } from '../../shared/restReminder/animations';
import { defaultFlySettings } from '../../shared/restReminder/flySettings';
import * as analytics from '../analytics/analytics';
import { resolveHtmlPath } from '../core/appPages';
import type { PageContents } from '../platform/platform';
import type { PageSide } from '../platform/simulated/model/pageSide';
import { failureOf } from '../testing/failureOf';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { windowState } from '../windows/windowState';
import {
  getFlyReminderStatus,
  initializeFlyReminder,
  isFlyReminderRunning,
  runFlyReminderTrayCommand,
} from './flyReminder';
import type { MinerOverlaySetting } from './minerOverlay/createMinerOverlay';

/** The overlays' side: what they have heard, and what they can do. */
const overlays = vi.hoisted(() => ({
  fish: [] as (FlyReminderStatus | 'destroyed')[],
  miner: [] as FlyReminderStatus[],
  resized: 0,
  isFishShown: false,
  // Replaced by the callback that the reminder hands to the fish overlay, so a test can report a
  // failure whenever it likes.
  failFish: (_message: string) => {},
  failsAtOnce: false,
  minerSetting: null as MinerOverlaySetting | null,
  /** The version that an exit must carry. */
  exit: -1,
}));
// Mocks are hoisted above the imports, so what they refer to has to come from `vi.hoisted`.
vi.mock('./fishOverlay/createFlyOverlay', () => ({
  createFlyOverlay: (onFailure: (message: string) => void) => {
    overlays.failFish = onFailure;
    return {
      get isShown() {
        return overlays.isFishShown;
      },
      update: (status: FlyReminderStatus) => {
        overlays.fish.push(status);
        // Fails from within the update, while the reminder is still busy passing this very status
        // round.
        if (status.visible && overlays.failsAtOnce) onFailure('broken');
      },
      resize: () => {
        overlays.resized += 1;
      },
      destroy: () => overlays.fish.push('destroyed'),
      finishExit: (_page: PageContents, version: unknown) => version === overlays.exit,
    };
  },
}));
vi.mock('./minerOverlay/createMinerOverlay', () => ({
  createMinerOverlay: (setting: MinerOverlaySetting) => {
    overlays.minerSetting = setting;
    return {
      update: (status: FlyReminderStatus) => overlays.miner.push(status),
      resize() {},
      destroy() {},
      // Leaves the answer to an exit to the fish alone.
      finishExit: () => false,
    };
  },
}));
vi.mock('./minerOverlay/minerMessages', () => ({ registerMinerIpc: () => () => {} }));

const MINUTE = 60_000;
const NOT_FROM_HERE = '请从主窗口配置休息提醒。';

let desktop: TestDesktop;
let main: PageSide;
let other: PageSide;
/** What the content server offers; null: it can't be reached. */
let offer: object | null;
let captured: unknown[];

async function openPage(route: string) {
  const window = desktop.windows.create({ width: 1, height: 1 });
  await window.page.load(resolveHtmlPath('index.html') + route);
  return window;
}

beforeEach(async () => {
  // What isn't listed, such as promises and `setImmediate`, goes on by itself, so files and
  // messages need no push.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'] });
  desktop = createTestDesktop();
  // A minute without keys or mouse, so nothing counts as activity unless a test changes it.
  desktop.power.setIdleSeconds(60);
  offer = null;
  // `offer` is read at each request, so a test can change what the server has while the reminder
  // runs.
  desktop.network.answer(() => {
    if (!offer) throw new Error('net::ERR_INTERNET_DISCONNECTED');
    return { body: JSON.stringify(offer) };
  });
  // The stubs look these up on `overlays` at each call, so new arrays take effect although the
  // stubs were set up long before.
  Object.assign(overlays, { fish: [], miner: [], resized: 0, isFishShown: false, failsAtOnce: false });
  const window = await openPage('');
  // Makes this page the one whose commands are accepted; the other one is refused.
  windowState.mainWindow = window;
  main = desktop.pageOf(window);
  other = desktop.pageOf(await openPage('#/my'));
  captured = [];
  vi.spyOn(analytics, 'captureAnalytics').mockImplementation((...event) => void captured.push(event));
});
afterEach(async () => {
  // What is still asked of the server would be answered to the next desktop.
  await main.invoke('fly-catalog-read', true);
  // Brings about `will-quit`, which ends the reminder and lets the next test initialize it again.
  desktop.application.quit();
  await desktop.settled();
  vi.useRealTimers();
  windowState.mainWindow = null;
  desktop.remove();
});

const file = () => join(desktop.folders.userData, 'fly-reminder.json');
const stored = () => JSON.parse(readFileSync(file(), 'utf8'));
const status = () => getFlyReminderStatus() ?? expect.fail('There is no reminder.');
const run = (command: string, settings?: unknown) => main.invoke('fly-reminder-command', command, settings);
const told = (page = other) => page.received('fly-reminder-changed').map(([change]) => change as FlyReminderStatus);
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
const settings = (more: Partial<FlySettings> = {}): FlySettings => ({ ...defaultFlySettings, ...more });

it('tells once a second while it runs, and nothing while it is stopped', async () => {
  const onStatus = vi.fn();
  initializeFlyReminder(onStatus);
  // A second call returns early, so its listener must never hear anything.
  initializeFlyReminder(() => expect.fail('It runs already.'));
  expect(await other.invoke('fly-reminder-status')).toEqual(status());
  expect([status().phase, isFlyReminderRunning(), onStatus.mock.calls.length]).toEqual(['stopped', false, 0]);
  await pass(10_000);
  // One status in ten seconds: the stopped reminder introduces itself and then keeps silent.
  expect(told()).toEqual([status()]);
  await run('start');
  await pass(5000);
  const sinceStart = [0, 1, 2, 3, 4, 5].map((second) => 45 * MINUTE - second * 1000);
  // The 0 is from the stopped status. Then come the start at 2,700,000 ms and five ticks, down to
  // 2,695,000.
  expect(told().map(({ remainingMs }) => remainingMs)).toEqual([0, ...sinceStart]);
  expect([isFlyReminderRunning(), onStatus.mock.calls.map(([heard]) => heard)]).toEqual([true, told()]);
  await run('stop');
  await pass(10_000);
  // One status while stopped, six from the start and its five seconds, and one for the stop make
  // eight; the ten seconds afterwards add none.
  expect(told()).toHaveLength(8);
});

it('is the main window’s business alone', async () => {
  initializeFlyReminder();
  const refused = [
    other.invoke('fly-reminder-command', 'start'),
    other.invoke('fly-reminder-settings', settings()),
    run('dance'),
    run('start', settings({ workMinutes: 0 })),
    main.invoke('fly-reminder-settings', null),
  ];
  expect(await Promise.all(refused.map(failureOf))).toEqual([
    NOT_FROM_HERE,
    NOT_FROM_HERE,
    '提醒操作无效。',
    '工作时间请输入 1–240 分钟的整数。',
    '提醒配置无效。',
  ]);
  // A folder where the file should be makes saving fail. The command then changes nothing at all:
  // the phase, the preferred settings and the analytics stay as they were.
  mkdirSync(file());
  expect(await failureOf(run('start', settings({ workMinutes: 5 })))).toMatch('EISDIR');
  expect([status().phase, status().preferredSettings, captured]).toEqual(['stopped', settings(), []]);
  rmSync(file(), { recursive: true });
  expect(await run('start', settings({ workMinutes: 5 }))).toEqual(status());
  expect([status().remainingMs, stored(), captured]).toEqual([
    5 * MINUTE,
    settings({ workMinutes: 5 }),
    [['pc_reminder_command', { command: 'start' }]],
  ]);
});

it('keeps the choice as it was made, and plays what can be had', async () => {
  const choice = settings({ mode: 'miner', restScene: 'scene-tide', fish: { 'sea-horse': 2 } });
  writeFileSync(file(), JSON.stringify(choice));
  initializeFlyReminder();
  await pass(1000);
  // The scene isn't to be had yet, so `settings`, which is what plays, falls back to a random one,
  // while `preferredSettings` keeps the user's wish.
  expect(status()).toMatchObject({ preferredSettings: choice, settings: { restScene: 'random' } });

  const download = { fileUrl: 'https://files.example/a', sha256: 'a'.repeat(64) };
  const tide = { ...bundledAnimations[1], ...download, key: 'scene-tide', coverUrl: 'https://files.example/b' };
  offer = { animations: [{ ...tide, params: { apiVersion: 1 } }], fish: [] };
  // Once the catalogue offers the scene, the wish comes true without a new command.
  await main.invoke('fly-catalog-read', true);
  expect(other.received('fly-catalog-changed')).toEqual([[offer]]);
  expect(told().at(-1)).toMatchObject({ preferredSettings: choice, settings: { restScene: 'scene-tide' } });

  const next = settings({ mode: 'fish' });
  // Settings sent without a command are stored at once, but the mode in use stays the miner's.
  expect(await main.invoke('fly-reminder-settings', next)).toMatchObject({
    preferredSettings: next,
    settings: { mode: 'miner' },
  });
  expect([stored(), captured]).toEqual([next, []]);
});

it('waits for settings that another program holds', async () => {
  // A folder can't be read as a file. That stands for a file that is there but can't be had, for
  // which loading gives null and not the usual settings.
  mkdirSync(file());
  initializeFlyReminder();
  await pass(2000);
  expect(status().preferredSettings).toEqual(settings());
  rmSync(file(), { recursive: true });
  writeFileSync(file(), JSON.stringify(settings({ workMinutes: 7 })));
  // The file is tried again within a second, and what it says replaces the usual settings, both as
  // the wish and in use.
  await pass(1000);
  expect([status().preferredSettings.workMinutes, status().settings.workMinutes]).toEqual([7, 7]);
});

it.each([
  ['none', undefined],
  ['half of one', '{"mode":"fish"'],
  ['one that breaks a rule', '{"workMinutes":0}'],
])('begins with the usual settings when there is %s', (_case, text) => {
  if (text) writeFileSync(file(), text);
  initializeFlyReminder();
  expect(status().preferredSettings).toEqual(settings());
});

it('counts each time the overlay comes or goes, and takes no word of an earlier one', async () => {
  initializeFlyReminder();
  await run('start');
  await run('skip');
  // The stub now accepts version 1 only. True for 1 and false for 2 are therefore the overlay's
  // own answers, handed through to the page.
  overlays.exit = status().visibilityVersion;
  expect([status().visible, overlays.exit]).toEqual([true, 1]);
  // The usual rest lasts eight minutes, so work begins here and the overlay's going counts as
  // version 2.
  await pass(8 * MINUTE);
  expect(status()).toMatchObject({ phase: 'work', visible: false, visibilityVersion: 2 });
  const exits = [1, 2].map((version) => other.invoke('fly-reminder-exited', version));
  expect(await Promise.all(exits)).toEqual([true, false]);
});

it('pauses when an overlay fails, and says so until the next command', async () => {
  initializeFlyReminder();
  await run('start');
  await run('skip');
  overlays.failFish('小鱼显示失败，请停止后重新开始。');
  expect(told().at(-1)).toMatchObject({ error: '小鱼显示失败，请停止后重新开始。', paused: true, visible: false });
  // New settings are no command: the error outlasts them, and only the tray's resume clears it.
  await main.invoke('fly-reminder-settings', settings());
  expect(status().error).not.toBeNull();
  runFlyReminderTrayCommand('resume');
  expect(told().at(-1)).toMatchObject({ error: null, paused: false, visible: true });
});

it('never tells old news after new ones', async () => {
  initializeFlyReminder();
  overlays.failsAtOnce = true;
  const answer = await run('preview');
  // The fish overlay fails while it is being told of version 1. The page and the miner hear only
  // of the status after the failure; version 1 reaching them later would bring the break back.
  expect([answer, told(), overlays.miner]).toEqual([status(), [status()], [status()]]);
  // The overlay came with version 1 and went with version 2.
  expect(status()).toMatchObject({ error: 'broken', visible: false, visibilityVersion: 2 });
});

it('tells everybody else when one of them fails', async () => {
  initializeFlyReminder(() => {
    // The listener throws at each status, yet the command is answered, and the miner and the pages
    // are told.
    throw new Error('The tray has lost its icon.');
  });
  expect(await run('start', settings({ mode: 'miner' }))).toMatchObject({ phase: 'work' });
  expect([overlays.miner, told()]).toEqual([[status()], [status()]]);
});

it('counts the keys and the mouse in a rest with fish', async () => {
  initializeFlyReminder();
  await run('start');
  // Input during work must leave no trace in the sum below.
  desktop.power.setIdleSeconds(0);
  await pass(5000);
  await run('skip');
  await pass(5000);
  // An idle time of a second, or one that can't be told, is no activity. Of all the time here,
  // only the five seconds of rest at idle 0 make up `activeMs`, and the intensity has sunk to 0 by
  // the end.
  for (const seconds of [1, null]) {
    desktop.power.setIdleSeconds(seconds);
    await pass(5000);
  }
  expect([status().activeMs, status().intensity]).toEqual([5000, 0]);
});

it('has no fish window in the miner’s breaks, nor when nothing is offered', async () => {
  initializeFlyReminder();
  await run('start', settings({ mode: 'miner' }));
  expect(overlays.fish).toEqual(['destroyed']);
  await run('stop', settings());
  expect(overlays.fish.at(-1)).toEqual(status());
  // A catalogue that can be reached but is empty differs from none at all: with no fish to show,
  // the window goes.
  offer = { animations: [], fish: [] };
  await main.invoke('fly-catalog-read', true);
  expect(overlays.fish.at(-1)).toBe('destroyed');
});

it('lets fish swim away when the next break is to be the miner’s', async () => {
  initializeFlyReminder();
  await run('start');
  await run('skip');
  // The change comes in the middle of a rest with fish. That rest goes on as it began, and the
  // overlay still gets its statuses.
  await main.invoke('fly-reminder-settings', settings({ mode: 'miner' }));
  expect([status().visible, overlays.fish.at(-1)]).toEqual([true, status()]);
  // As long as fish are on their way out, the overlay is told of the work phase and not destroyed,
  // or they would vanish halfway.
  overlays.isFishShown = true;
  await pass(8 * MINUTE);
  expect([status().phase, overlays.fish.at(-1)]).toEqual(['work', status()]);
  // With the last fish gone, the next tick clears the overlay away.
  overlays.isFishShown = false;
  await pass(1000);
  expect(overlays.fish.at(-1)).toBe('destroyed');
});

it('a held rest costs no messages, but the miner is asked each second', async () => {
  initializeFlyReminder();
  await run('start', settings({ mode: 'miner' }));
  await run('skip');
  overlays.minerSetting?.hold(true);
  const [before, asked] = [told().length, overlays.miner.length];
  // The 300 ms beyond twenty seconds keep the end clear of a tick, so exactly twenty fall within.
  await pass(20_300);
  expect([told().length - before, overlays.miner.length - asked]).toEqual([0, 20]);
  overlays.minerSetting?.hold(false);
  await pass(2000);
  expect(told().at(-1)?.remainingMs).toBeLessThan(8 * MINUTE);
});

// The phase after the lid opens depends on the longer of two absences, one by the timers' clock
// and one by the wall clock. Two minutes by both keep the rest, with 8 - 1 = 7 minutes left, since
// the time away isn't counted. Ten minutes or 600 by either one begin a new work phase of 45
// minutes, even where the other stood still or ran backwards.
it.each<[string, number, number, Partial<FlyReminderStatus>]>([
  ['a while', 2, 2, { phase: 'rest', remainingMs: 7 * MINUTE }],
  ['a night, in which one clock slept', 0, 600, { phase: 'work', remainingMs: 45 * MINUTE }],
  ['a while, in which the other was set back', 10, -600, { phase: 'work', remainingMs: 45 * MINUTE }],
])('a lid closed in a rest for %s', async (_case, minutes, wallMinutes, expected) => {
  initializeFlyReminder();
  await run('start');
  await run('skip');
  await pass(MINUTE);
  const left = desktop.clock.now();
  desktop.power.signal('suspend');
  expect(told().at(-1)).toMatchObject({ away: true, visible: false });
  await pass(minutes * MINUTE);
  // Sets the wall clock from the moment of suspending, whatever the timers have done to it since.
  desktop.clock.set(left + wallMinutes * MINUTE);
  desktop.power.signal('resume');
  expect(told().at(-1)).toMatchObject({ away: false, ...expected });
});

it('is there for whoever reads, and touches nothing', async () => {
  initializeFlyReminder();
  await run('start');
  // Without input for 44 minutes, and still not taken for absent: the work phase runs its full 45
  // minutes into the rest.
  desktop.power.setIdleSeconds(44 * 60);
  await pass(45 * MINUTE);
  expect(status()).toMatchObject({ phase: 'rest', visible: true });
});

it('ends with the program, and comes back when the quit is called off', async () => {
  initializeFlyReminder();
  await run('start');
  await pass(1000);
  const [display] = desktop.screens.all();
  const second = { id: 9, bounds: { x: 5000, y: 0, width: 800, height: 600 } };
  desktop.screens.setDisplays([display ?? expect.fail(), second]);
  expect(overlays.resized).toBe(1);
  // Holds up the quit after `before-quit`, at which the reminder has already ended.
  const stopHolding = desktop.application.on('before-quit', (event) => event.preventDefault());
  desktop.application.quit();
  const heard = told().length;
  // From here on displays, power signals and the tray meet no reminder: nothing is resized, told
  // or run.
  desktop.screens.setDisplays([display ?? expect.fail()]);
  desktop.power.signal('lock');
  runFlyReminderTrayCommand('skip');
  await pass(9000);
  expect([getFlyReminderStatus(), isFlyReminderRunning(), told().length - heard, overlays.resized]).toEqual([
    null,
    false,
    0,
    1,
  ]);
  expect(desktop.messages.channels().filter((channel) => channel.startsWith('fly-'))).toEqual([]);
  await pass(1000);
  // Back after ten seconds, it first shows the time left as it was at the quit.
  expect(await other.invoke('fly-reminder-status')).toMatchObject({ phase: 'work', remainingMs: 45 * MINUTE - 1000 });
  await pass(1000);
  // The next tick catches up: one second before the quit, ten during it and one since make twelve.
  expect(told().at(-1)?.remainingMs).toBe(45 * MINUTE - 12_000);
  // Otherwise the quit after the test would be held up as well, and the module would stay
  // initialized.
  stopHolding();
});
