/*
 * Sends a clock from display to display by message and menu and checks where its face ends up. The
 * tests run on a simulated desktop with two displays, whose time passes only when a test says so.
 * They also take displays away while a menu is open or a move is under way, and let a move fail.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { MenuItem } from '../../platform/platform';
import {
  type ClockDesktop,
  createClockDesktop,
  LEFT,
  type PlacedClock,
  placeClock,
  RIGHT,
} from '../testing/placedClock';

let desktop: ClockDesktop;
let clock: PlacedClock;
beforeEach(async () => {
  // The second display has no name, which shows a difference: the info passes the empty label on,
  // while the menu makes up 'Display 2'.
  desktop = createClockDesktop({ displays: [LEFT, { ...RIGHT, label: '' }] });
  clock = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
});
afterEach(() => desktop.remove());

/**
 * The middle of the right display's width: 2090 + 300 / 2 = 2240. The larger face further down has
 * the same middle, 1928 + 624 / 2 = 2240.
 */
const ON_RIGHT = { x: 2090, y: 190, width: 300, height: 300 };

const next = () => clock.page.sendMessage('emoji-pack-next-display');
const openMenu = () => clock.page.sendMessage('emoji-pack-display-menu');
const info = () => clock.page.invoke('emoji-pack-display-info');
const items = () => (desktop.menus.open?.items ?? []) as readonly Extract<MenuItem, { kind: 'radio' }>[];

it('a clock goes round the displays, and names the one it is on', async () => {
  expect(await info()).toEqual({ label: 'Display 1', index: 0, count: 2 });
  next();
  expect([clock.face(), await info()]).toEqual([ON_RIGHT, { label: '', index: 1, count: 2 }]);
  next();
  expect(clock.face()).toEqual({ x: 650, y: 330, width: 300, height: 300 });
  // With one display left, the next one is the clock's own, so it isn't moved.
  desktop.screens.setDisplays([LEFT]);
  next();
  expect(clock.face().x).toBe(650);
});

it('a clock too large for its new display shrinks until its band has room', async () => {
  // At this size the window doesn't fit the right display, so the face must come out smaller as
  // well as centred.
  clock.window.setBounds({ x: 0, y: 0, width: 900, height: 956 });
  next();
  expect(clock.face()).toEqual({ x: 1928, y: 0, width: 624, height: 624 });
});

it('a menu offers the displays that are there', async () => {
  openMenu();
  expect(items().map(({ label, checked }) => [label, checked])).toEqual([
    ['Display 1', true],
    ['Display 2', false],
  ]);
  desktop.menus.open?.pick('Display 2');
  await desktop.pass(0);
  expect(clock.face()).toEqual(ON_RIGHT);
  openMenu();
  // This menu was built while both displays were there. Its choice must come to nothing once the
  // left one is gone.
  const { open } = desktop.menus;
  desktop.screens.setDisplays([RIGHT]);
  open?.pick('Display 1');
  await desktop.pass(0);
  expect(clock.face()).toEqual(ON_RIGHT);
});

it.each(['darwin', 'win32', 'linux'])(
  'full screen moves along on %s, and leaves to the new display',
  async (system) => {
    desktop.remove();
    desktop = createClockDesktop({ identity: { system } });
    desktop.windows.fullScreenSwitchMs = 700;
    clock = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
    clock.page.sendMessage('emoji-pack-toggle-fullscreen');
    await desktop.pass(1000);
    next();
    // Two switches of 700 ms with the rest of 60 ms between them make 1460 ms, so 2000 is enough.
    await desktop.pass(2000);
    expect([clock.window.isFullScreen, clock.window.getBounds()]).toEqual([true, RIGHT.bounds]);
    clock.page.pressKey('Escape');
    await desktop.pass(1000);
    expect([clock.window.isFullScreen, clock.face()]).toEqual([false, ON_RIGHT]);

    clock.page.sendMessage('emoji-pack-toggle-fullscreen');
    await desktop.pass(1000);
    next();
    // The display it is heading for disappears before it gets there; the clock must still end in
    // full screen on the one that is left.
    desktop.screens.setDisplays([RIGHT]);
    await desktop.pass(2000);
    expect([clock.window.isFullScreen, clock.window.getBounds()]).toEqual([true, RIGHT.bounds]);
  },
);

it('a clock in a gesture stays, and a failure leaves it where it was', () => {
  desktop.screens.moveCursor({ x: 150, y: 150 });
  clock.page.sendMessage('emoji-pack-window-drag-start');
  next();
  clock.page.sendMessage('emoji-pack-window-drag-end');
  // Fails once, for the move that follows the gesture. The error must end in the log and not reach
  // the sender.
  vi.spyOn(clock.window, 'setBounds').mockImplementationOnce(() => {
    throw new Error('refused');
  });
  next();
  expect(clock.face().x).toBe(100);
  expect(console.warn).toHaveBeenCalledWith(expect.stringContaining('[window] move clock to next display failed'));
});
