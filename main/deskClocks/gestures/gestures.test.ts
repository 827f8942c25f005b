import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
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
  desktop = createClockDesktop();
  clock = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
});
afterEach(() => desktop.remove());

const cursorTo = (x: number, y: number) => desktop.screens.moveCursor({ x, y });

function press({ page }: PlacedClock, x: number, y: number): void {
  cursorTo(x, y);
  page.sendMessage('emoji-pack-window-drag-start');
}

function pull({ page }: PlacedClock, x: number, y: number): void {
  cursorTo(x, y);
  page.sendMessage('emoji-pack-window-drag-move');
}

const release = ({ page }: PlacedClock) => page.sendMessage('emoji-pack-window-drag-end');

describe('a drag', () => {
  it('moves the window with the cursor, and only when there is somewhere else to go', () => {
    const setBounds = vi.spyOn(clock.window, 'setBounds');
    press(clock, 150, 150);
    pull(clock, 150, 150);
    pull(clock, 900, 160);
    pull(clock, 900, 160);
    release(clock);
    pull(clock, 10, 10);
    expect(setBounds.mock.calls).toEqual([[{ x: 850, y: 110, width: 300, height: 356 }]]);
  });

  it.each([
    ['on the band', 150, 401],
    ['beside the window', 99, 150],
  ])('does not begin %s', (_where, x, y) => {
    press(clock, x, y);
    pull(clock, x + 50, y);
    expect(clock.face().x).toBe(100);
  });

  it('keeps the mouse until it ends', async () => {
    press(clock, 150, 150);
    cursorTo(1500, 900);
    await desktop.pass(50);
    expect(clock.window.clickThrough).toBe('off');
    release(clock);
    expect(clock.window.clickThrough).toBe('on');
  });

  it('gives the mouse back when another begins, and lets the first clock settle', async () => {
    const other = await placeClock(desktop, { x: 800, y: 100, width: 200, height: 200 });
    press(clock, 150, 150);
    pull(clock, 150, 710);
    press(other, 850, 150);
    expect(clock.page.received('emoji-pack-toolbar-edge')).toEqual([['prepare', expect.any(Number)]]);
    expect([clock.window.clickThrough, other.window.clickThrough]).toEqual(['on', 'off']);
    pull(clock, 0, 0);
    release(clock);
    pull(other, 860, 150);
    expect([clock.face().y, other.face().x]).toEqual([660, 810]);
  });

  it('ends by itself when the page hears nothing of the cursor any more', async () => {
    press(clock, 150, 150);
    pull(clock, 200, 150);
    await desktop.pass(60_000);
    pull(clock, 210, 150);
    expect(clock.face().x).toBe(160);
    for (let step = 0; step <= 40; step += 1) {
      cursorTo(1000 + step, 800);
      await desktop.pass(50);
    }
    expect(clock.window.clickThrough).toBe('on');
    pull(clock, 0, 0);
    expect(clock.face().x).toBe(160);
  });

  it('ends with a window that closes, goes full screen or can not be moved', async () => {
    const failing = await placeClock(desktop, { x: 800, y: 100, width: 200, height: 200 });
    press(failing, 850, 150);
    vi.spyOn(failing.window, 'setBounds').mockImplementationOnce(() => {
      throw new Error('refused');
    });
    pull(failing, 900, 150);
    pull(failing, 950, 150);
    expect(failing.face().x).toBe(800);
    expect(console.warn).toHaveBeenCalledWith(expect.stringContaining('Failed to move image window:'));

    press(clock, 150, 150);
    clock.page.sendMessage('emoji-pack-toggle-fullscreen');
    pull(clock, 900, 150);
    clock.page.pressKey('Escape');
    pull(clock, 901, 150);
    expect(clock.face().x).toBe(100);

    press(clock, 150, 150);
    for (const { window } of [clock, failing]) window.destroy();
    await desktop.pass(300);
    expect(vi.getTimerCount()).toBe(0);
  });
});

describe('a resize', () => {
  const resize = (handle: unknown, dx: number, dy: number) => {
    cursorTo(500, 500);
    clock.page.sendMessage('emoji-pack-window-resize-start', handle);
    cursorTo(500 + dx, 500 + dy);
    clock.page.sendMessage('emoji-pack-window-resize-move');
    clock.page.sendMessage('emoji-pack-window-resize-end');
    clock.page.sendMessage('emoji-pack-window-resize-end');
    return clock.face();
  };

  it.each([
    ['nw', -10, -30, { x: 80, y: 80, width: 320, height: 320 }],
    ['se', -900, -900, { x: 100, y: 100, width: 120, height: 120 }],
    ['e', 5000, 0, { x: 100, y: 100, width: 904, height: 904 }],
    ['middle', 50, 50, { x: 100, y: 100, width: 300, height: 300 }],
  ])('by %s', (handle, dx, dy, face) => {
    expect(resize(handle, dx, dy)).toEqual(face);
  });

  it('to a preset keeps the middle, and the face on its display', () => {
    clock.page.sendMessage('emoji-pack-window-set-size', 'S');
    expect(clock.face()).toEqual({ x: 150, y: 150, width: 200, height: 200 });
    desktop.screens.setDisplays([{ ...LEFT, workArea: { x: 0, y: 0, width: 1600, height: 450 } }]);
    for (const size of ['L', 'XL', null]) clock.page.sendMessage('emoji-pack-window-set-size', size);
    expect(clock.face()).toEqual({ x: 53, y: 53, width: 394, height: 394 });
  });
});

describe('a display that is taken away', () => {
  const unplugRight = () => desktop.screens.setDisplays([LEFT]);
  /** Some systems leave windows where they are. */
  const keepWindowsInPlace = () => vi.spyOn(desktop.windows, 'rearrange').mockReturnValue();

  it.each([
    ['while they rest', { x: 1700, y: 100, width: 300, height: 300 }, { x: 1284, y: 100, width: 300, height: 300 }],
    [
      'also those larger than what is left',
      { x: 1700, y: 100, width: 1200, height: 1200 },
      { x: 680, y: 0, width: 904, height: 904 },
    ],
    [
      'also those that would cover it all',
      { x: 0, y: 0, width: 1600, height: 1600 },
      { x: 348, y: 0, width: 904, height: 904 },
    ],
  ])('gives its clocks back, %s', async (_when, there, face) => {
    keepWindowsInPlace();
    const lost = await placeClock(desktop, there);
    unplugRight();
    expect(lost.face()).toEqual(face);
  });

  it.each(['drag', 'resize'])('during a %s, gives the clock back at its end', async (kind) => {
    keepWindowsInPlace();
    const lost = await placeClock(desktop, { x: 1700, y: 100, width: 200, height: 200 });
    cursorTo(1750, 150);
    lost.page.sendMessage(`emoji-pack-window-${kind}-start`, 'se');
    unplugRight();
    expect(lost.face().x).toBe(1700);
    lost.page.sendMessage(`emoji-pack-window-${kind}-end`);
    expect(lost.face()).toEqual({ x: 1384, y: 100, width: 200, height: 200 });
    desktop.screens.setDisplays([LEFT, RIGHT]);
    expect(lost.face().x).toBe(1700);
  });
});
