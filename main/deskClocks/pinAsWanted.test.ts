import { afterEach, describe, expect, it } from 'vitest';
import { hideClock } from './clockPresentation';
import {
  type ClockDesktop,
  createClockDesktop,
  LEFT,
  type PlacedClock,
  placeClock,
  RIGHT,
} from './testing/placedClock';

let desktop: ClockDesktop;
afterEach(() => desktop.remove());

const placeAt = (x: number, y = 100) => placeClock(desktop, { x, y, width: 300, height: 300 });

/** What lies on everything else that can be seen. */
const front = () => desktop.windows.standing().findLast((one) => !('isVisible' in one) || one.isVisible);

async function fillScreen({ page }: PlacedClock): Promise<void> {
  page.sendMessage('emoji-pack-toggle-fullscreen');
  await desktop.pass(1000);
}

describe.each(['win32', 'linux'])('a clock that fills the screen on %s', (system) => {
  let clocks: readonly PlacedClock[];
  let clock: PlacedClock;
  const start = async () => {
    desktop = createClockDesktop({ identity: { system } });
    clock = await placeAt(100);
    clocks = [clock, await placeAt(200), await placeAt(300)];
  };
  const pins = () => clocks.map(({ window }) => window.isAlwaysOnTop);

  it.each([true, false])('has no other clock on its face, whether it is pinned or not (%s)', async (isPinned) => {
    await start();
    if (!isPinned) clock.page.sendMessage('emoji-pack-unset-top');
    await fillScreen(clock);
    expect(front()).toBe(clock.window);
    clock.page.pressKey('Escape');
    await desktop.pass(1000);
    expect(pins()).toEqual([isPinned, true, true]);
  });

  it('has none there either when it began in the corner of the display', async () => {
    await start();
    const corner = await placeAt(LEFT.bounds.x, LEFT.bounds.y);
    await fillScreen(corner);
    expect(pins()).toEqual([false, false, false]);
  });

  it('leaves those on another display on top', async () => {
    await start();
    const far = await placeAt(RIGHT.bounds.x + 100);
    await fillScreen(clock);
    expect([...pins(), far.window.isAlwaysOnTop]).toEqual([false, false, false, true]);
  });

  const openFarProgram = () => {
    desktop.screens.moveCursor({ x: RIGHT.bounds.x + 50, y: 50 });
    desktop.windows.addBrowser({ id: 1, address: '', bounds: RIGHT.workArea, levelNumber: 0 });
  };
  it.each<readonly [string, () => void]>([
    ['works in a window on another display', () => desktop.windows.create({ ...RIGHT.workArea, x: RIGHT.bounds.x })],
    // Linux doesn't say where the mouse is over another program.
    ...(system === 'linux' ? [] : [['works in another program there', openFarProgram] as const]),
    [
      'takes a break',
      () => {
        const cover = desktop.windows.create({ ...LEFT.bounds, show: false });
        cover.setAlwaysOnTop(true, 'screen-saver');
        cover.show();
      },
    ],
  ])('stays free of other clocks while its user %s', async (_what, go) => {
    await start();
    await fillScreen(clock);
    go();
    await desktop.pass(100);
    expect([clock.window.isFocused, ...pins()]).toEqual([false, false, false, false]);
  });

  it('takes the top from the clocks of the display that it moves to when its own is unplugged', async () => {
    await start();
    const far = await placeAt(RIGHT.bounds.x + 100);
    await fillScreen(far);
    expect(pins()).toEqual([true, true, true]);
    desktop.screens.setDisplays([LEFT]);
    await desktop.pass(1000);
    expect([far.window.getBounds().x, ...pins()]).toEqual([0, false, false, false]);
  });

  it.each([
    ['a window that opens', () => desktop.windows.create({ width: 1120, height: 760 })],
    [
      'another program',
      () => {
        const program = {
          id: 1,
          address: '',
          bounds: { x: 0, y: 0, width: 900, height: 700 },
          levelNumber: 0,
        } as const;
        desktop.windows.addBrowser(program);
        return program;
      },
    ],
  ])('lies behind %s, and before it again when somebody returns to it', async (_what, open) => {
    await start();
    await fillScreen(clock);
    desktop.screens.moveCursor({ x: 500, y: 500 });
    const other = open();
    await desktop.pass(100);
    const isBehind = () => {
      const standing = desktop.windows.standing();
      return standing.indexOf(clock.window) < standing.indexOf(other);
    };
    expect([isBehind(), pins()]).toEqual([true, [false, true, true]]);
    clock.window.focus();
    expect([isBehind(), front()]).toEqual([false, clock.window]);
  });

  it.each([
    ['minimised', () => clock.window.minimize()],
    ['hidden', () => hideClock(clock.window)],
    ['closed', () => clock.window.destroy()],
  ])('gives the others their place back when it is %s', async (_how, leave) => {
    await start();
    await fillScreen(clock);
    leave();
    await desktop.pass(100);
    expect(pins().slice(1)).toEqual([true, true]);
  });
});

it('a clock that is hidden gives the keyboard to the program below, and none to another clock', async () => {
  desktop = createClockDesktop({ identity: { system: 'win32' } });
  const program = { id: 1, address: '', bounds: { x: 0, y: 0, width: 900, height: 700 }, levelNumber: 0 } as const;
  desktop.windows.addBrowser(program);
  const [, clock] = [await placeAt(100), await placeAt(200)];
  clock.window.focus();
  hideClock(clock.window);
  expect([desktop.windows.holdsKeyboard(program), clock.window.isVisible]).toEqual([true, false]);
  clock.window.showInactive();
  expect([clock.window.isVisible, clock.window.isAlwaysOnTop]).toEqual([true, true]);
});

it('a clock that loses the keyboard stays beneath what has taken it', async () => {
  desktop = createClockDesktop();
  const note = desktop.windows.create({ width: 300, height: 300, alwaysOnTop: true });
  note.setAlwaysOnTop(true, 'screen-saver');
  await placeAt(100);
  note.press();
  expect(front()).toBe(note);
});
