/*
 * Puts the rest reminder through 40 random runs on a simulated desktop with up to three displays.
 * In each of 240 rounds some events may strike, the miner pages play their part, a second passes,
 * and the status is compared with that of the round before. Counters over the rounds tell how long
 * the time has stood still and how long a break has been over, and the expectations allow only so
 * much of either. The seed decides the choices, so a failing run can be repeated by its number.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { FlyReminderStatus, MinerOverlayState } from '../../shared/channels';
import { defaultFlySettings } from '../../shared/restReminder/flySettings';
import { MINER_BYE_SECONDS, minerExitSeconds } from '../../shared/restReminder/minerTiming';
import { resolveHtmlPath } from '../core/appPages';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { windowState } from '../windows/windowState';
import { getFlyReminderStatus, initializeFlyReminder, runFlyReminderTrayCommand } from './flyReminder';

/**
 * They begin at x = 0, 2000 and 4000, so the left edge of a window tells which display it covers.
 */
const DISPLAYS = [0, 1, 2].map((place) => ({
  id: place + 1,
  bounds: { x: 2000 * place, y: 0, width: 1600, height: 900 },
}));
/**
 * A minute of work and a minute of rest, short enough for breaks to come up within a run.
 */
const SETTINGS = { ...defaultFlySettings, mode: 'miner', workMinutes: 1, restMinutes: 1, digSeconds: 5 };
/** The cover with the wait for late pages, and a second for the next look. */
const LONGEST_HOLD_SECONDS = 14;

let desktop: TestDesktop;
beforeEach(() => {
  // Microtasks and `setImmediate` are not in the list and stay real, so promises go on while the
  // clock stands.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'] });
});
// The application quits and settles while its timers still run on the fake clock; the real one
// returns after that.
afterEach(async () => {
  desktop.application.quit();
  await desktop.settled();
  vi.useRealTimers();
  windowState.mainWindow = null;
  desktop.remove();
});

/** The same numbers for the same seed. */
function chance(seed: number) {
  // A multiplicative generator: seed 1 gives 48271, and 48271 % 3 = 1 picks the second of three
  // items. The state must not be 0, where it would stay for good, so the seeds start at 1.
  let state = seed;
  return <Item>(items: readonly Item[]): Item => {
    state = (state * 48_271) % 2_147_483_647;
    return items[state % items.length] as Item;
  };
}

const miners = () => desktop.windows.all().filter(({ page }) => page.address.includes('mode=miner'));
const status = () => getFlyReminderStatus() ?? expect.fail('There is no reminder.');

/** What a living page does: it asks, uncovers its display, waves and leaves. */
async function playPage({ page }: SimulatedWindow): Promise<void> {
  // A hanging page does nothing at all, so the reminder has to end without its word.
  if (page.isDestroyed || page.isHanging) return;
  const side = desktop.pageOf(page);
  const state = (await side.invoke('fly-miner-state')) as MinerOverlayState | null;
  if (state?.stage !== 'exit') return;
  // Seconds until the miner has left. In the last `MINER_BYE_SECONDS` the page lets clicks
  // through, and from 0 on it reports that it is gone, with the version it has just been told.
  const left = minerExitSeconds(state.duration, state.maxDelay, state.fast) - state.elapsed;
  if (left <= MINER_BYE_SECONDS) await side.invoke('fly-miner-input', 'pass-through');
  if (left <= 0) await side.invoke('fly-reminder-exited', state.status.visibilityVersion);
}

/** What may happen to a break; `window` is one of its windows, if there are any. */
const EVENTS: readonly ((choose: ReturnType<typeof chance>, window?: SimulatedWindow) => unknown)[] = [
  ...(['skip', 'skip', 'skip', 'preview', 'pause', 'resume', 'stop', 'start'] as const).map(
    (command) => () => runFlyReminderTrayCommand(command),
  ),
  ...(['lock', 'unlock', 'suspend', 'resume'] as const).map((event) => () => desktop.power.signal(event)),
  (choose) =>
    desktop.screens.setDisplays(choose([[0], [1], [0, 1], [1, 2], [0, 1, 2]]).flatMap((at) => DISPLAYS[at] ?? [])),
  () => desktop.clock.set(desktop.clock.now() - 3_600_000),
  (choose) =>
    windowState.mainWindow &&
    desktop
      .pageOf(windowState.mainWindow)
      .invoke('fly-reminder-settings', { ...SETTINGS, mode: choose(['fish', 'miner', 'miner', 'miner']) }),
  (_, window) => window && desktop.pageOf(window).pressKey('Escape'),
  (_, window) => window && desktop.pageOf(window).invoke('fly-miner-command', 'rest'),
  (_, window) => window && desktop.pageOf(window).crash(),
  (_, window) => window?.destroy(),
  (_, window) => window && Object.assign(window.page, { isHanging: true }),
];

it.each(Array.from({ length: 40 }, (_, index) => index + 1))(
  'whatever happens, nobody is trapped (%i)',
  async (seed) => {
    const choose = chance(seed);
    desktop = createTestDesktop({ identity: { system: choose(['darwin', 'win32', 'linux']) }, displays: DISPLAYS });
    // Every request fails, so the runs go without anything from a server.
    desktop.network.answer(() => ({ status: 503 }));
    const main = desktop.windows.create({ width: 1, height: 1 });
    await main.page.load(resolveHtmlPath('index.html'));
    windowState.mainWindow = main;
    initializeFlyReminder();
    await desktop.pageOf(main).invoke('fly-reminder-command', 'start', SETTINGS);

    // One draw in 3, 10 or 30 brings an event. As the loop goes on until a draw misses, several
    // can strike in one round: with 3, one every two rounds on average.
    const calm = choose([3, 10, 30]);
    /** Pages of a busy machine come late. */
    const isPageAwake = choose([[true], [true, false], [true, false, false, false, false]]);
    let before: FlyReminderStatus = status();
    let secondsOver = 0;
    let secondsHeld = 0;
    for (let second = 0; second < 240; second += 1) {
      while (choose(Array.from({ length: calm }, (_, index) => index)) === 0) {
        const windows = miners();
        await choose(EVENTS)(choose, windows.length > 0 ? choose(windows) : undefined);
        // No time passes in half of the cases, so that events also meet in the same instant. With
        // the other waits a round takes longer than a second, so the counters below count rounds.
        await vi.advanceTimersByTimeAsync(choose([0, 0, 150, 700]));
      }
      await desktop.settled();
      for (const window of miners()) if (choose(isPageAwake)) await playPage(window);
      await vi.advanceTimersByTimeAsync(1000);

      const now = status();
      // A new version means that a break was shown in between, even if it is gone again, and the
      // count starts anew.
      const isOver = !now.visible && now.visibilityVersion === before.visibilityVersion;
      secondsOver = isOver ? secondsOver + 1 : 0;
      // Time may stand still when stopped, paused or away. Otherwise an unchanged `remainingMs`
      // within the same rest counts as held.
      const isCounting = now.phase !== 'stopped' && !now.paused && !now.away && now.restId === before.restId;
      secondsHeld = isCounting && now.remainingMs === before.remainingMs ? secondsHeld + 1 : 0;
      before = now;
      const shown = miners().filter(({ isVisible }) => isVisible);
      const places = shown.map((window) => window.getBounds().x);
      expect(secondsHeld).toBeLessThan(LONGEST_HOLD_SECONDS);
      // Seconds in which the covers go, and then the miner.
      if (secondsOver > 5) expect(shown.filter(({ clickThrough }) => clickThrough === 'off')).toEqual([]);
      // Once the break is over, no display may have two visible miners.
      if (secondsOver > 0) expect(places).toEqual([...new Set(places)]);
      // In the last eight seconds of work a miner may already be visible, which is no remnant of
      // the break before.
      const isPeekDue = now.phase === 'work' && !now.paused && now.remainingMs <= 8000;
      // With the user away nothing may be visible, without any delay; after a break the windows
      // have eight rounds to go.
      if (now.away || (secondsOver > 8 && !isPeekDue)) expect(shown).toEqual([]);
    }
  },
);
