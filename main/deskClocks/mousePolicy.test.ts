import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { refreshImageMousePolicy } from './mousePolicy';
import { type ClockDesktop, createClockDesktop, type PlacedClock, placeClock } from './testing/placedClock';

let desktop: ClockDesktop;
let clock: PlacedClock;
beforeEach(async () => {
  desktop = createClockDesktop();
  clock = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
});
afterEach(() => desktop.remove());

const report = (rects: unknown) => clock.page.sendMessage('emoji-pack-update-interactive-rects', rects);
const takesMouse = ({ window }: PlacedClock) => window.clickThrough === 'off';

async function takesMouseAt(x: number, y: number): Promise<boolean> {
  desktop.screens.moveCursor({ x: 100 + x, y: 100 + y });
  await desktop.pass(50);
  return takesMouse(clock);
}

const BOX = { x: 10, y: 20, width: 30, height: 40 };
const SPOILT = [{ ...BOX, width: 0 }, { ...BOX, height: -1 }, { ...BOX, x: Number.NaN }, { ...BOX, y: '20' }, null];

describe('a clock takes the mouse', () => {
  it.each([
    [
      'on its face until the page has spoken',
      null,
      [
        [0, 0, true],
        [299, 299, true],
        [300, 0, false],
        [0, 300, false],
      ],
    ],
    [
      'where the page wants it',
      [BOX],
      [
        [10, 20, true],
        [39, 59, true],
        [40, 20, false],
        [10, 60, false],
      ],
    ],
    ['nowhere', [], [[150, 150, false]]],
    ['nowhere for junk', 'face', [[150, 150, false]]],
    [
      'in spite of spoilt entries',
      [...SPOILT, BOX],
      [
        [10, 20, true],
        [9, 20, false],
      ],
    ],
    ['for the first 256 entries only', [...Array(256).fill(null), BOX], [[10, 20, false]]],
  ] as const)('%s', async (_where, rects, places) => {
    report(rects);
    for (const [x, y, isTaken] of places) expect([x, y, await takesMouseAt(x, y)]).toEqual([x, y, isTaken]);
  });

  it('each by its own rectangles', async () => {
    const other = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
    report([]);
    await takesMouseAt(150, 150);
    expect([takesMouse(clock), takesMouse(other)]).toEqual([false, true]);
  });

  it('when it comes under a cursor that rests', async () => {
    await takesMouseAt(1000, 0);
    clock.window.setBounds({ ...clock.window.getBounds(), x: 1000 });
    expect(takesMouse(clock)).toBe(true);
  });

  it('again on its face when the page loads anew, and nowhere once the page is gone', async () => {
    await takesMouseAt(150, 150);
    report([]);
    clock.window.page.reload();
    expect(takesMouse(clock)).toBe(true);
    clock.page.sendMessage('emoji-pack-window-drag-start');
    clock.page.crash();
    expect(takesMouse(clock)).toBe(false);
  });
});

it('a clock that lets clicks through does so before its page has spoken, and between two that speak', async () => {
  clock.page.sendMessage('desk-clock-preferences', { clickThrough: true });
  expect(await takesMouseAt(150, 150)).toBe(false);
  report([BOX]);
  expect(await takesMouseAt(15, 25)).toBe(true);
  report(null);
  expect(takesMouse(clock)).toBe(false);
});

it('tells a clock that comes to light again that the cursor has left it meanwhile', async () => {
  clock.page.sendMessage('desk-clock-preferences', { clickThrough: true });
  await takesMouseAt(150, 150);
  clock.window.hide();
  await takesMouseAt(500, 150);
  clock.window.showInactive();
  expect(clock.page.received('emoji-pack-cursor-left')).toHaveLength(1);
});

it('tells the page once when the cursor leaves a window that lets it pass', async () => {
  const told = () => clock.page.received('emoji-pack-cursor-left').length;
  await takesMouseAt(15, 25);
  report([BOX]);
  await takesMouseAt(150, 355);
  expect(told()).toBe(0);
  await takesMouseAt(150, 356);
  await takesMouseAt(150, 400);
  expect(told()).toBe(1);
  // It has crossed the clock faster than anybody looks, and the page shows its toolbar.
  report([BOX, BOX]);
  expect(told()).toBe(2);
});

it('a clock that lets clicks through hears of the cursor also beneath a decoration, beside its picture', async () => {
  clock.page.sendMessage('desk-clock-preferences', { clickThrough: true });
  const decoration = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
  decoration.page.sendMessage('emoji-pack-update-interactive-rects', [BOX]);
  await takesMouseAt(150, 150);
  expect([clock, decoration].map(({ window }) => window.clickThrough)).toEqual(Array(2).fill('on, moves forwarded'));
});

it('on macOS a clock that lets clicks through hears of the cursor also while another window has the keyboard', async () => {
  desktop.remove();
  desktop = createClockDesktop({ identity: { system: 'darwin' } });
  clock = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
  const passCursor = vi.spyOn(clock.window.page, 'passCursor');
  desktop.windows.create({ width: 1, height: 1 }).focus();
  await takesMouseAt(150, 150);
  clock.page.sendMessage('desk-clock-preferences', { clickThrough: true });
  await takesMouseAt(20, 30);
  await takesMouseAt(-1, 30);
  clock.window.focus();
  await takesMouseAt(20, 31);
  desktop.windows.focus(null);
  await takesMouseAt(20, 32);
  expect(passCursor.mock.calls).toEqual([[{ x: 20, y: 30 }]]);
});

it('on Linux, where a cursor that has passed is never seen again, a clock has the mouse while its page wants any', async () => {
  desktop.remove();
  desktop = createClockDesktop({ identity: { system: 'linux' } });
  clock = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
  for (const [rects, isTaken] of [
    [null, true],
    [[BOX], true],
    [[], false],
    [[BOX], true],
  ] as const) {
    report(rects);
    for (const x of [150, 1000]) expect([rects, await takesMouseAt(x, 150)]).toEqual([rects, isTaken]);
  }
  clock.page.sendMessage('desk-clock-preferences', { clickThrough: true });
  report(null);
  // Whatever is to be saved has been saved by then.
  await desktop.pass(300);
  expect([takesMouse(clock), vi.getTimerCount()]).toEqual([false, 0]);
});

it('a clock’s page can not say itself what the window does, other pages can', async () => {
  await takesMouseAt(150, 150);
  clock.page.sendMessage('emoji-pack-set-ignore-mouse-events', true);
  expect(takesMouse(clock)).toBe(true);
  const other = desktop.windows.create({ width: 1, height: 1 });
  await other.page.load(clock.window.page.address);
  const states = [[true], [true, false], ['no'], [false]].map((args) => {
    desktop.pageOf(other).sendMessage('emoji-pack-set-ignore-mouse-events', ...args);
    return other.clickThrough;
  });
  expect(states).toEqual(['on, moves forwarded', 'on', 'on', 'off']);
});

describe('on Windows, where every move of the mouse waits for this process while a window has moves forwarded', () => {
  beforeEach(() => clock.page.sendMessage('desk-clock-preferences', { clickThrough: true }));

  it('a clock has them only while the cursor is over it and somebody can see it', async () => {
    const ways = [];
    for (const x of [150, 500, 150]) {
      await takesMouseAt(x, 100);
      ways.push(clock.window.clickThrough);
    }
    clock.window.hide();
    ways.push(clock.window.clickThrough);
    clock.window.showInactive();
    ways.push(clock.window.clickThrough);
    expect(ways).toEqual(['on, moves forwarded', 'on', 'on, moves forwarded', 'on', 'on, moves forwarded']);
  });

  it('a clock is told of a cursor that has come to rest on it meanwhile, and of no other', async () => {
    const passCursor = vi.spyOn(clock.window.page, 'passCursor');
    await takesMouseAt(500, 100);
    for (const x of [150, 160, 170, 500]) await takesMouseAt(x, 100);
    await desktop.pass(1000);
    expect(passCursor).not.toHaveBeenCalled();
    await takesMouseAt(150, 100);
    await desktop.pass(1000);
    expect(passCursor.mock.calls).toEqual([[{ x: 150, y: 100 }]]);
  });
});

it('a desktop at rest is asked for the cursor and nothing else', async () => {
  await placeClock(desktop, { x: 500, y: 100, width: 300, height: 300 });
  await takesMouseAt(0, 0);
  const switchWindow = vi.spyOn(clock.window, 'setClickThrough');
  const readBounds = vi.spyOn(clock.window, 'getBounds');
  const readCursor = vi.spyOn(desktop.screens, 'cursor');
  await desktop.pass(10_000);
  expect([readCursor, readBounds, switchWindow].map((spy) => spy.mock.calls.length)).toEqual([200, 0, 0]);

  for (let x = 1; x < 100; x += 1) await takesMouseAt(x, 0);
  expect(switchWindow).not.toHaveBeenCalled();
  refreshImageMousePolicy();
  expect(switchWindow).toHaveBeenCalledOnce();

  const timers = async () => {
    // Whatever is to be saved has been saved by then.
    await desktop.pass(300);
    return vi.getTimerCount();
  };
  expect(await timers()).toBe(1);
  const windows = desktop.windows.all();
  for (const window of windows) window.hide();
  expect(await timers()).toBe(0);
  for (const window of windows) window.showInactive();
  expect(await timers()).toBe(1);
  for (const window of windows) window.minimize();
  expect(await timers()).toBe(0);
  windows[0]?.restore();
  expect(await timers()).toBe(1);
  for (const window of desktop.windows.all()) window.destroy();
  expect(await timers()).toBe(0);
});
