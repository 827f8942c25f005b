/*
 * Drives clocks in and out of full screen on a simulated desktop and compares three views: the
 * window's state, the program's, and what the page was last told. On macOS a switch takes time, so
 * many tests interrupt one halfway or let it never finish. Time is passed by hand, which makes
 * each interruption exact. The last suite goes through all short sequences of actions and asks
 * that the three views agree.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { containsPoint } from '../../../shared/rectangles';
import { isImageWindowFullscreen } from '../../windows/clockFullScreen';
import {
  type ClockDesktop,
  createClockDesktop,
  LEFT,
  type PlacedClock,
  placeClock,
  RIGHT,
} from '../testing/placedClock';
import { exitImageWindowFullscreen } from './fullScreen';

const SYSTEMS = ['darwin', 'win32', 'linux'] as const;
/**
 * Lies on the right display, so unplugging that one forces the clock to move.
 */
const FACE = { x: 1700, y: 100, width: 300, height: 300 };

let desktop: ClockDesktop;
let clock: PlacedClock;
afterEach(() => desktop.remove());

/** `switchMs`: how long macOS takes over it. */
async function start(system: string, switchMs = 700): Promise<void> {
  desktop = createClockDesktop({ identity: { system } });
  desktop.windows.fullScreenSwitchMs = switchMs;
  clock = await placeClock(desktop, FACE);
}

const toggle = () => clock.page.sendMessage('emoji-pack-toggle-fullscreen');
const pressEscape = () => clock.page.pressKey('Escape');
/**
 * Flattening turns one list of arguments per message into a plain history, such as [true, false]
 * for in and out again.
 */
const changes = () => clock.page.received('emoji-pack-fullscreen-changed').flat();
const transitions = () => clock.page.received('emoji-pack-fullscreen-transition').flat();

describe.each(SYSTEMS)('full screen on %s', (system) => {
  it('fills the display, and leaves the clock where it was', async () => {
    await start(system);
    toggle();
    // The page hears of the transition at once, while the window isn't in full screen yet.
    expect([transitions(), clock.window.isFullScreen]).toEqual([[true], false]);
    await desktop.pass(1000);
    expect(clock.window.getBounds()).toEqual(RIGHT.bounds);
    expect(clock.window.options.backgroundColor).toBe('#000000');
    // Far from where the clock's face was: in full screen the whole window must take clicks.
    desktop.screens.moveCursor({ x: 2800, y: 700 });
    await desktop.pass(50);
    expect(clock.window.clickThrough).toBe('off');
    toggle();
    // The second toggle comes while the clock is leaving. It must not start another transition,
    // hence the single false in each history.
    toggle();
    await desktop.pass(1000);
    expect([changes(), transitions(), clock.face()]).toEqual([[true, false], [true, false], FACE]);
    expect(clock.window.options).toMatchObject({ backgroundColor: '#00000000', shadow: false });
    // The pointer is still away from the face, so the desktop clock lets clicks through again,
    // except on Linux.
    expect(clock.window.clickThrough === 'off').toBe(system === 'linux');
  });

  it('comes back from a display that is taken away meanwhile', async () => {
    await start(system);
    toggle();
    await desktop.pass(1000);
    desktop.screens.setDisplays([LEFT]);
    // No time has passed since the display went: the window must fill the remaining one straight
    // away.
    expect(clock.window.getBounds()).toEqual(LEFT.bounds);
    pressEscape();
    await desktop.pass(1000);
    expect(clock.face()).toEqual({ x: 1284, y: 100, width: 300, height: 300 });
  });

  it('ends when its page is gone', async () => {
    await start(system);
    toggle();
    await desktop.pass(1000);
    clock.page.crash();
    await desktop.pass(1000);
    expect([clock.window.isFullScreen, clock.face()]).toEqual([false, FACE]);
  });
});

it('Escape on the way there takes the clock back, however long the system goes on', async () => {
  // The moments lie before the window is told to switch (0), during the 700 ms switch (100), and
  // just before its end (690).
  for (const [system, patience] of [
    ['win32', 0],
    ['darwin', 0],
    ['darwin', 100],
    ['darwin', 690],
  ] as const) {
    await start(system);
    const switches = vi.spyOn(clock.window, 'setFullScreen');
    toggle();
    await desktop.pass(patience);
    // False means that the key was kept from the page.
    expect(pressEscape()).toBe(false);
    // Pressed at once, Escape comes before the window was asked for anything. Later it takes two
    // calls, one in and one back out.
    expect(switches).toHaveBeenCalledTimes(patience === 0 ? 0 : 2);
    expect([isImageWindowFullscreen(clock.window), clock.face()]).toEqual([false, FACE]);
    await desktop.pass(10_000);
    // The set allows the page to be told more than once, as long as it never hears true.
    expect([clock.window.isFullScreen, new Set(changes()), clock.face()]).toEqual([false, new Set([false]), FACE]);
    desktop.remove();
  }
});

it.each(['darwin', 'linux'])('the last request counts on %s, whenever it comes', async (system) => {
  await start(system, 250);
  const faults: string[] = [];
  // 10 moments for Escape, from 20 to 380 ms, times 18 for the second toggle, from 0 to 680, make
  // 180 runs per system. With switches of 250 ms they fall before, during and after one.
  for (let first = 20; first < 400; first += 40) {
    for (let second = 0; second < 700; second += 40) {
      clock.window.destroy();
      clock = await placeClock(desktop, FACE);
      toggle();
      await desktop.pass(first);
      pressEscape();
      await desktop.pass(second);
      toggle();
      // Whether the toggle means in or out depends on how far things were, so the program's own
      // answer is taken as the wish and the window is held to it.
      const wanted = isImageWindowFullscreen(clock.window);
      await desktop.pass(10_000);
      if (clock.window.isFullScreen !== wanted || changes().at(-1) !== wanted)
        faults.push(`${first}, ${second}: not ${wanted}`);
    }
  }
  expect(faults).toEqual([]);
});

it('a switch that the system never finishes is given up after four seconds', async () => {
  await start('darwin', Number.POSITIVE_INFINITY);
  toggle();
  // At 4050 ms the program still waits, at 4100 it has given up.
  await desktop.pass(4050);
  expect(isImageWindowFullscreen(clock.window)).toBe(true);
  await desktop.pass(50);
  expect([isImageWindowFullscreen(clock.window), changes(), clock.face()]).toEqual([false, [false], FACE]);

  desktop.windows.fullScreenSwitchMs = 700;
  toggle();
  await desktop.pass(1000);
  desktop.windows.fullScreenSwitchMs = Number.POSITIVE_INFINITY;
  toggle();
  await desktop.pass(5000);
  // Leaving never finishes either, so the page is told true a second time: the clock is still in
  // full screen.
  expect([clock.window.isFullScreen, changes()]).toEqual([true, [false, true, true]]);
});

it('people leave through the window’s own buttons on macOS', async () => {
  await start('darwin');
  toggle();
  await desktop.pass(1000);
  clock.window.zoom();
  await desktop.pass(1000);
  expect([transitions(), changes(), clock.face()]).toEqual([[true, false], [true, false], FACE]);
});

it('a page that can not be told of the switch keeps its clock on the desktop, but never in full screen', async () => {
  await start('win32');
  // Breaks just the next message; later ones get through again.
  const breakMessages = () =>
    vi.spyOn(clock.window.page, 'send').mockImplementationOnce(() => {
      throw new Error('disposed');
    });
  breakMessages();
  toggle();
  await desktop.pass(1000);
  expect([clock.window.isFullScreen, changes()]).toEqual([false, [false]]);
  toggle();
  await desktop.pass(1000);
  // On the way in, a failed message called the switch off. On the way out the window must leave
  // all the same, or people would be stuck.
  breakMessages();
  exitImageWindowFullscreen(clock.window);
  await desktop.pass(1000);
  expect([clock.window.isFullScreen, changes()]).toEqual([false, [false, true, false]]);
});

it('Escape closes what is open in the page first, and is the page’s own on the desktop', async () => {
  await start('linux');
  const say = (channel: string, ...args: unknown[]) => clock.page.sendMessage(`emoji-pack-set-${channel}`, ...args);
  // True: on the desktop the key goes on to the page.
  expect(pressEscape()).toBe(true);
  toggle();
  await desktop.pass(1000);
  say('fullscreen-popup-open', 'panel', true);
  // An id that isn't a string must be ignored. If it counted, it would still be open after 'panel'
  // closes, and the next Escape would ask for popups again instead of ending the layout.
  say('fullscreen-popup-open', 7, true);
  say('layout-editing', true);
  pressEscape();
  say('fullscreen-popup-open', 'panel', false);
  pressEscape();
  say('layout-editing', false);
  // A repeated key is kept from the page and yet doesn't leave full screen, though nothing is open
  // any more.
  expect([clock.page.pressKey('Escape', true), isImageWindowFullscreen(clock.window)]).toEqual([false, true]);
  pressEscape();
  expect(isImageWindowFullscreen(clock.window)).toBe(false);
  const asked = ['dismiss-fullscreen-popups', 'exit-layout'].map((name) => clock.page.received(`emoji-pack-${name}`));
  // Each of the two was asked for exactly once, without arguments.
  expect(asked).toEqual([[[]], [[]]]);
});

it('a page that asks during a switch hears where it leads', async () => {
  await start('darwin');
  toggle();
  clock.page.sendMessage('emoji-pack-get-fullscreen-state');
  // The answer has two parts: not in full screen yet, but on the way there. So the transition is
  // heard a second time.
  expect([changes(), transitions()]).toEqual([[false], [true, true]]);
});

describe('whatever people and the system do one after the other', () => {
  const requests = { toggle, Escape: pressEscape };
  const steps: Readonly<Record<string, () => unknown>> = {
    ...requests,
    'green button': () => clock.window.zoom(),
    'a moment': () => desktop.pass(100),
    'a while': () => desktop.pass(650),
    unplug: () => desktop.screens.setDisplays([LEFT]),
  };
  const names = Object.keys(steps);
  // Six steps in three places make 6 × 6 × 6 = 216 sequences. Without the green button 5 × 5 × 5 =
  // 125 are left.
  const sequences = names.flatMap((first) => names.flatMap((second) => names.map((third) => [first, second, third])));

  it.each([
    ['darwin', 0],
    ['darwin', 700],
    ['darwin', Number.POSITIVE_INFINITY],
    ['linux', 0],
    ['linux', 700],
  ])('page, window and program agree in the end (%s, %s ms)', async (system, ms) => {
    const faults: string[] = [];
    await start(system, ms);
    const isPossible = (sequence: readonly string[]) => system === 'darwin' || !sequence.includes('green button');
    for (const sequence of sequences.filter(isPossible)) {
      clock.window.destroy();
      desktop.screens.setDisplays([LEFT, RIGHT]);
      clock = await placeClock(desktop, FACE);
      const { window } = clock;
      // Follows the requests only: waiting, unplugging and the green button don't change what was
      // last asked for through the program.
      let wanted = false;
      for (const name of ['toggle', ...sequence]) {
        await steps[name]?.();
        if (name in requests) wanted = isImageWindowFullscreen(window);
      }
      await desktop.pass(10_000);
      const views = [window.isFullScreen, isImageWindowFullscreen(window), changes().at(-1) ?? false];
      // The last request can't be held against a system that never finishes a switch, nor against
      // the green button, which acts past the program. The three views must agree even then.
      const isLastWordKept =
        ms === Number.POSITIVE_INFINITY || sequence.includes('green button') || views[0] === wanted;
      if (new Set(views).size > 1 || !isLastWordKept) faults.push(`${sequence}: ${views}, wanted ${wanted}`);

      // Switches finish at once for the way back, so that even a clock whose system never finished
      // one can be brought to the desktop. The run's own duration is restored afterwards.
      desktop.windows.fullScreenSwitchMs = 0;
      pressEscape();
      await desktop.pass(10_000);
      desktop.windows.fullScreenSwitchMs = ms;
      const { x, y, width } = clock.face();
      // Unplugging may have moved the clock, so no exact place is asked for, just that its corner
      // lies in some work area, with its width kept and resizing off.
      const isInReach = desktop.screens.all().some(({ workArea }) => containsPoint(workArea, x, y));
      const isFixed = window.options.resizable === false;
      if (window.isFullScreen || width !== FACE.width || !isInReach || !isFixed)
        faults.push(`${sequence}: back at ${[x, y, width]}`);
    }
    expect(faults).toEqual([]);
  });
});
