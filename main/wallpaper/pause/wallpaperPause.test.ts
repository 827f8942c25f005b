/*
 * Tests when wallpaper pages are told to pause, on simulated desktops of different systems. On
 * macOS the full-screen state comes from the monitor's window lists, on Windows from setFullscreen
 * calls, and elsewhere it has no effect. Most checks go through told, which returns just the
 * messages since its last call, so the order of these calls matters: each one uses up what it
 * returns.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import { createMinerDesk } from '../../restReminder/testing/minerDesk';
import { createTestDesktop, type TestDesktop } from '../../testing/testDesktop';
import { attachWindowsWallpaper } from '../windowsHelper/attachWindowsWallpaper';
import { createWallpaperPause, type WallpaperPause } from './wallpaperPause';

const LEFT = { x: 0, y: 0, width: 1600, height: 1000 };
const RIGHT = { x: 1600, y: -100, width: 1920, height: 1080 };

let desktop: TestDesktop;
let windows: Map<number, SimulatedWindow>;
let pause: WallpaperPause;

function start(system: string): void {
  desktop = createTestDesktop({ identity: { system }, displays: [{ bounds: LEFT }, { bounds: RIGHT }] });
  windows = new Map();
  pause = createWallpaperPause(windows);
}

/** As the window manager does once a wallpaper window is there. */
async function register(displayId: number): Promise<void> {
  const window = desktop.windows.create({ ...(displayId === 1 ? LEFT : RIGHT), show: false });
  // The window must be in the map before the pause hears of its display, since setFullscreen
  // ignores displays without one.
  window.putOnGround(window.getBounds());
  windows.set(displayId, window);
  // Sends the first false. The refresh that follows starts the monitor on macOS and repeats
  // nothing, as the value is unchanged.
  pause.setFullscreen(displayId, false);
  pause.refresh();
  await desktop.settled();
}

/** What the window of the display has been told since the last time. */
function told(displayId: number): readonly unknown[] {
  const page = desktop.pageOf(windows.get(displayId) ?? expect.fail('There is no such window.'));
  const all = page.received('desktop-wallpaper-paused-changed').map(([isPaused]) => isPaused);
  const known = heard.get(displayId) ?? 0;
  // Moves the mark to the end, so the next call begins after these messages.
  heard.set(displayId, all.length);
  return all.slice(known);
}
const heard = new Map<number, number>();

beforeEach(() => {
  // The marks outlive a single test, while each desktop starts with no messages.
  heard.clear();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] });
});
afterEach(() => {
  desktop.remove();
  vi.useRealTimers();
});

it('holds a wallpaper still on macOS for as long as something fills its display', async () => {
  start('darwin');
  await register(1);
  await register(2);
  expect([told(1), told(2)]).toEqual([[false], [false]]);

  desktop.films.play(2);
  await desktop.settled();
  expect([told(1), told(2)]).toEqual([[], [true]]);
  expect([pause.get(windows.get(1) ?? null), pause.get(windows.get(2) ?? null), pause.get(null)]).toEqual([
    false,
    true,
    false,
  ]);

  // Switching off ends the monitor and empties its list, so the page plays at once. Switching on
  // has no bounds to go by until the new run has printed its first line, hence the empty result
  // before settling.
  pause.configure(false);
  expect(told(2)).toEqual([false]);
  pause.configure(true);
  expect(told(2)).toEqual([]);
  await desktop.settled();
  expect(told(2)).toEqual([true]);

  desktop.films.end(2);
  await desktop.settled();
  expect(told(2)).toEqual([false]);
});

it('plays on macOS while what fills its display has a space that nobody looks at', async () => {
  start('darwin');
  await register(1);
  expect(told(1)).toEqual([false]);
  const [clock, other] = [100, 500].map((x) => desktop.windows.create({ x, y: 100, width: 200, height: 200 }));
  clock?.setFullScreen(true);
  clock?.focus();
  vi.advanceTimersByTime(1000);
  await desktop.settled();
  expect(told(1)).toEqual([true]);
  // The clock's window stays full-screen, but its space is no longer the one shown, so the
  // wallpaper can be seen again.
  other?.focus();
  await desktop.settled();
  expect(told(1)).toEqual([false]);
});

it.each(['darwin', 'win32'])('keeps its picture behind a locked screen, on %s', async (system) => {
  start(system);
  await register(1);
  const page = desktop.pageOf(windows.get(1) ?? expect.fail());
  for (const [event, isHeld] of [
    ['lock', true],
    ['unlock', false],
  ] as const) {
    desktop.power.signal(event);
    expect([pause.isHeld, page.received('desktop-wallpaper-held-changed').at(-1)]).toEqual([isHeld, [isHeld]]);
  }
  // Holding is a message of its own: the lock doesn't count as a pause, and the single false comes
  // from registering.
  expect(told(1)).toEqual([false]);
});

it('listens to the helpers on Windows, and remembers what they said', () => {
  start('win32');
  windows.set(1, desktop.windows.create({ ...LEFT, show: false }));
  // Display 2 has no window, so this is dropped. Of the two calls for display 1, the second
  // changes nothing and sends nothing.
  pause.setFullscreen(2, true);
  pause.setFullscreen(1, true);
  pause.setFullscreen(1, true);
  expect(told(1)).toEqual([true]);
  // Unlike on macOS, what was covered is kept while switched off, so true returns without a new
  // report from the helper.
  pause.configure(false);
  pause.configure(true);
  expect(told(1)).toEqual([false, true]);

  // Forgets both the covered state and the last message. As the window is still in the map, the
  // refresh inside remove tells it false anew, and the next refresh adds nothing.
  pause.remove(1);
  pause.refresh();
  expect(told(1)).toEqual([false]);
  pause.setFullscreen(1, true);
  pause.stop();
  // After stop the last messages are forgotten and each display counts as uncovered, so this
  // refresh sends the false that lets the page play on.
  pause.refresh();
  expect([told(1), pause.get(windows.get(1) ?? null)]).toEqual([[true, false], false]);
});

it('plays behind the miner’s break on Windows, whose helper takes his sheet for a full-screen program', async () => {
  const desk = createMinerDesk({ displays: [{ bounds: LEFT }] });
  // Also assigned to the shared variable, so that told and the cleanup work on this desktop.
  desktop = desk;
  windows = new Map([[1, desk.windows.create({ ...LEFT, show: false })]]);
  pause = createWallpaperPause(windows);
  const onFullscreen = vi.fn((isCovered: boolean) => pause.setFullscreen(1, isCovered));
  const onFailure = ({ message }: Error) => expect.fail(message);
  await attachWindowsWallpaper(windows.get(1) ?? expect.fail(), LEFT, { onFailure, onFullscreen });
  pause.refresh();

  await desk.rest();
  await desk.pass(60);
  // The helper did report the sheet as full-screen, yet the pause held that back while the miner
  // was there.
  expect(onFullscreen.mock.calls).toEqual([[true]]);
  desk.tell({ phase: 'work', visible: false });
  // At once, with the mouse still in his hands.
  desk.overlay.destroy();
  // The pause waits 1000 ms after the miner has left before it trusts a covered state again, which
  // gives the helper time to report that the sheet is gone. Without the wait, true would be sent
  // in between.
  await desk.pass(20);
  expect([desk.miners(), told(1)]).toEqual([[], [false]]);
  desk.films.play(1);
  await desk.pass(1);
  expect(told(1)).toEqual([true]);
  // What rests behind a film has nothing to do behind the two.
  await desk.rest();
  await desk.pass(20);
  // The page already knows that it is paused, so the miner's coming and going sends nothing.
  expect(told(1)).toEqual([]);
});

it('never pauses elsewhere', () => {
  start('linux');
  windows.set(1, desktop.windows.create({ ...LEFT, show: false }));
  pause.setFullscreen(1, true);
  pause.refresh();
  // The report is stored, but counts as uncovered on this system; the one false is the first
  // message, and refresh doesn't repeat it.
  expect(told(1)).toEqual([false]);
});
