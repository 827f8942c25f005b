import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { failureOf } from '../../testing/failureOf';
import { createMinerDesk, type MinerDesk } from '../testing/minerDesk';

const MAIN = { id: 1, bounds: { x: 0, y: 0, width: 1920, height: 1080 } };
const LEFT = { id: 2, bounds: { x: -1600, y: 0, width: 1600, height: 900 }, refreshRate: 144 };
const RIGHT = { id: 3, bounds: { x: 1920, y: 0, width: 1280, height: 1024 } };
const FAILURE = '矿工显示失败，请停止后重新开始。';

let desk: MinerDesk;
const start = (system = 'win32', displays = [LEFT, MAIN, RIGHT].toSorted((one, other) => one.id - other.id)) => {
  desk = createMinerDesk({ identity: { system }, displays });
};
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'performance'] });
  start();
});
afterEach(() => {
  desk.remove();
  vi.useRealTimers();
});

/** What each window does to its display. */
const grips = () =>
  desk.miners().map(({ isVisible, clickThrough, isFocused }) => {
    if (!isVisible) return 'hidden';
    if (clickThrough !== 'off') return 'free';
    return isFocused ? 'covered, with the keys' : 'covered';
  });
const COVERED = ['covered, with the keys', 'covered', 'covered'];
const peekIn = async () => {
  desk.tell({ remainingMs: 8000 });
  await desk.wake();
};

it('a rest covers display after display, and its clock waits for the last of them', async () => {
  const [first, second, third] = await desk.rest();
  const states = await Promise.all([first, second, third].map((window) => window && desk.stateOf(window)));
  expect(states).toMatchObject([
    { primary: true, delay: 0, refreshRate: 60, stage: 'active', duration: 10, maxDelay: 0.6, started: true },
    { primary: false, delay: 0.3, refreshRate: 144 },
    { primary: false, delay: 0.6, refreshRate: 60 },
  ]);
  expect([grips(), desk.isHeld]).toEqual([COVERED, true]);
  await desk.pass(10);
  expect(desk.isHeld).toBe(true);
  await desk.pass(1);
  expect(desk.isHeld).toBe(false);
});

it.each(['darwin', 'win32', 'linux'])('whatever opens during a rest lies beneath the cover, on %s', async (system) => {
  desk.remove();
  start(system, [MAIN]);
  const [cover] = await desk.rest();
  await desk.pass(20);
  const clock = desk.windows.create({ width: 300, height: 300, show: false });
  clock.setAlwaysOnTop(true, 'screen-saver');
  clock.showInactive();
  await desk.pass(1);
  expect(desk.windows.standing().at(-1)).toBe(cover);
});

it('a rest also comes to somebody who has hidden the program, and shows him nothing else', async () => {
  desk.remove();
  start('darwin', [MAIN, LEFT]);
  const shelf = desk.windows.create({ width: 800, height: 500 });
  desk.application.hide();
  await desk.rest();
  expect([grips(), shelf.isVisible]).toEqual([['covered, with the keys', 'covered'], false]);
});

it('the miner waves above whatever gets the keyboard back', async () => {
  const clock = desk.windows.create({ width: 1920, height: 1080, bridgeScript: '' });
  clock.setAlwaysOnTop(true, 'screen-saver');
  clock.show();
  const miners = await desk.rest();
  desk.tell({ phase: 'work', visible: false, exitKind: 'skip' });
  for (const miner of miners) await desk.say(miner, 'pass-through');
  expect(clock.isFocused).toBe(true);
  expect(desk.windows.stack()[0]).toBe(clock);
});

it('whoever holds the miner holds the break', async () => {
  const [first, second] = await desk.rest();
  if (!first || !second) throw new Error('Two displays are covered.');
  await desk.pass(4);
  expect([await desk.say(first, 'busy'), await desk.say(second, 'busy')]).toEqual([true, true]);
  await desk.say(first, 'free');
  await desk.pass(60);
  expect([(await desk.stateOf(first))?.elapsed, desk.isHeld]).toEqual([4, true]);
  await desk.say(second, 'free');
  await desk.pass(7);
  expect([(await desk.stateOf(first))?.elapsed, desk.isHeld]).toEqual([11, false]);
});

it.each([
  ['covers', {}],
  ['uncovers', { phase: 'work', visible: false }],
] as const)('he goes at once when fish are chosen while he %s', async (_what, changes) => {
  await desk.rest();
  desk.tell(changes);
  expect(grips()).toEqual(COVERED);
  desk.tell({ settings: { mode: 'fish' } });
  expect([desk.miners(), desk.isHeld]).toEqual([[], false]);
  desk.tell({ phase: 'work', visible: false, remainingMs: 8000 });
  expect(desk.miners()).toEqual([]);
});

describe('the end of a rest', () => {
  it.each([
    ['that ran out is slow', 'complete', 8.6],
    ['that was skipped is fast', 'skip', 3.7],
  ] as const)('%s', async (_how, exitKind, seconds) => {
    const [first, second, third] = await desk.rest();
    if (!first || !second || !third) throw new Error('Three displays are covered.');
    await desk.pass(60);
    const old = desk.tell({}).visibilityVersion;
    desk.tell({ phase: 'work', visible: false, exitKind, visibilityVersion: old + 1 });
    expect(await desk.stateOf(first)).toMatchObject({ stage: 'exit', fast: exitKind === 'skip', elapsed: 0 });
    await desk.say(first, 'pass-through');
    expect(grips()).toEqual(['free', 'covered', 'covered']);
    expect([
      desk.overlay.finishExit(first.page, old),
      desk.overlay.finishExit(first.page, old + 1),
      desk.overlay.finishExit(first.page, old + 1),
    ]).toEqual([false, true, false]);
    // The others say nothing: their displays are free all the same once their covers should have gone.
    await desk.pass(seconds - 3 + 0.3);
    expect(grips()).toEqual(['free', 'free']);
    await desk.pass(3.8);
    expect(desk.miners()).toEqual([]);
  });

  it('is made fast from any window', async () => {
    const [first, second] = await desk.rest();
    if (!first || !second) throw new Error('Two displays are covered.');
    desk.tell({ phase: 'work', visible: false });
    await desk.pass(2);
    await desk.order(second, 'skip');
    expect(await desk.stateOf(first)).toMatchObject({ fast: true, elapsed: 0 });
    expect([await desk.say(first, 'busy'), desk.commands]).toEqual([false, []]);
  });

  it('gives way to the same rest when that is resumed', async () => {
    await desk.rest();
    desk.tell({ paused: true, visible: false, exitKind: 'skip' });
    desk.tell({ paused: false, visible: true });
    expect(desk.miners()).toHaveLength(3);
    await desk.pass(4.8);
    await desk.wake();
    expect([grips(), desk.isHeld]).toEqual([COVERED, true]);
  });
});

describe('the miner peeks in', () => {
  it('on the primary display, and lets the mouse through but on his bubble', async () => {
    desk.tell({ remainingMs: 8001 });
    expect(desk.miners()).toEqual([]);
    await peekIn();
    const [peek] = desk.miners();
    if (!peek) throw new Error('He peeks in.');
    expect([grips(), peek.clickThrough, desk.isHeld]).toEqual([['free'], 'on', false]);
    await desk.say(peek, true);
    expect([peek.clickThrough, peek.options.focusable]).toEqual(['off', false]);
    await desk.say(peek, false);
    expect(peek.clickThrough).toBe('on');
    await desk.order(peek, 'postpone');
    await desk.order(peek, 'rest');
    await desk.order(peek, 'skip');
    expect(desk.commands).toEqual(['postpone', 'skip']);
    desk.tell({ remainingMs: 300_000 });
    expect(grips()).toEqual(['free']);
    // He ducks out of sight first.
    await desk.pass(0.2);
    expect(desk.miners()).toEqual([]);
  });

  it('and stays until the rest begins to cover, with the same scene', async () => {
    await peekIn();
    const [peek] = desk.miners();
    if (!peek) throw new Error('He peeks in.');
    const before = await desk.stateOf(peek);
    desk.tell({ phase: 'rest', restId: 1, visible: true });
    await desk.settled();
    expect([peek.isVisible, desk.miners().length, await desk.stateOf(peek)]).toEqual([true, 4, null]);
    await desk.wake();
    await desk.pass(0.2);
    const [first] = desk.miners();
    expect([peek.isDestroyed, grips()]).toEqual([true, COVERED]);
    const after = first && (await desk.stateOf(first));
    expect([after?.scene, after?.session]).toEqual([before?.scene, (before?.session ?? 0) + 1]);
  });

  it('and is not there twice when the rest ends before it covers', async () => {
    await peekIn();
    const [peek] = desk.miners();
    desk.tell({ phase: 'rest', restId: 1, visible: true });
    await desk.settled();
    const [first] = desk.miners().filter((window) => window !== peek);
    if (first) await desk.wake([first]);
    desk.tell({ phase: 'stopped', visible: false, exitKind: 'skip' });
    await desk.pass(0.2);
    expect([peek?.isDestroyed, desk.miners()]).toEqual([true, [first]]);
  });

  it('never where no scene can be had, nor does the rest after that show one', async () => {
    await desk.rest();
    desk.tell({ away: true });
    desk.catalogue = { animations: [], fish: [] };
    desk.tell({ away: false, phase: 'work', visible: false, remainingMs: 5000 });
    expect(desk.miners()).toEqual([]);
    await desk.rest();
    expect([desk.miners(), desk.isHeld]).toEqual([[], false]);
  });

  it.each(['darwin', 'win32'])('is told of the cursor on %s, which may tell nobody', async (system) => {
    desk.remove();
    start(system, [MAIN]);
    await peekIn();
    const [peek] = desk.miners();
    if (!peek) throw new Error('He peeks in.');
    const passCursor = vi.spyOn(peek.page, 'passCursor');
    desk.screens.moveCursor({ x: 1500, y: 400 });
    await desk.pass(1);
    expect(passCursor.mock.calls).toEqual([[{ x: 1500, y: 400 }]]);
    await desk.rest();
    desk.screens.moveCursor({ x: 1, y: 1 });
    await desk.pass(1);
    expect(passCursor).toHaveBeenCalledTimes(1);
  });

  it('has the mouse on Linux wherever there is something of him, and is nowhere else', async () => {
    desk.remove();
    start('linux', [MAIN]);
    await peekIn();
    const [peek] = desk.miners();
    if (!peek) throw new Error('He peeks in.');
    const tell = (areas: unknown) => desk.pageOf(peek).sendMessage('fly-miner-areas', areas);
    const bubble = { x: 1000, y: 400, width: 500, height: 200 };
    const way = () => [peek.clickThrough, peek.shape];
    for (const junk of [null, [], [{ ...bubble, width: -1 }, 'all']]) tell(junk);
    expect(peek.clickThrough).toBe('on');
    tell([bubble]);
    await desk.say(peek, true);
    await desk.say(peek, false);
    expect(way()).toEqual(['off', [bubble]]);
    desk.tell({ phase: 'rest', restId: 1, visible: true });
    tell([bubble]);
    expect(way()).toEqual(['on', null]);
  });

  it('can be pressed on Linux also where his page tells of his place before the window is ready', async () => {
    desk.remove();
    start('linux', [MAIN]);
    desk.tell({ remainingMs: 8000 });
    await desk.settled();
    const [peek] = desk.miners();
    if (!peek) throw new Error('He peeks in.');
    const bubble = { x: 1000, y: 400, width: 500, height: 200 };
    desk.pageOf(peek).sendMessage('fly-miner-areas', [bubble]);
    await desk.wake();
    expect([peek.clickThrough, peek.shape]).toEqual(['off', [bubble]]);
  });
});

describe('a preview', () => {
  const SECOND = 1000;
  /** The engine's clock, second by second. */
  const play = async (from: number, to: number) => {
    for (let left = from; left > to; left -= 1) {
      desk.tell({ preview: true, visible: true, previewId: 1, previewRemainingMs: left * SECOND });
      await desk.wake();
      await vi.advanceTimersByTimeAsync(SECOND);
    }
  };
  const stateNow = async () => {
    const [first] = desk.miners();
    return first ? desk.stateOf(first) : null;
  };

  it('peeks, covers quickly, and has gone when its time is over', async () => {
    desk.remove();
    start('win32', [MAIN]);
    desk.tell({ settings: { digSeconds: 20 } });
    await play(30, 28);
    expect([await stateNow(), grips()]).toEqual([
      expect.objectContaining({ stage: 'peek', preview: true, duration: 8, started: true }),
      ['free'],
    ]);
    await play(28, 26);
    expect([(await stateNow())?.stage, grips(), desk.isHeld]).toEqual(['active', ['covered, with the keys'], false]);
    await play(26, 8);
    expect((await stateNow())?.stage).toBe('active');
    await play(8, 7);
    expect(await stateNow()).toMatchObject({ stage: 'exit', fast: false });
  });

  it('leaves fast when the user plays with the miner until its last seconds', async () => {
    await play(30, 20);
    const [first] = desk.miners();
    if (!first) throw new Error('It covers.');
    expect([await desk.say(first, 'release'), await desk.say(first, 'busy')]).toEqual([false, true]);
    await play(20, 6);
    expect(await stateNow()).toMatchObject({ stage: 'exit', fast: false });
    await desk.say(first, 'busy');
    await play(6, 3);
    expect([await stateNow(), await desk.say(first, 'busy')]).toEqual([
      expect.objectContaining({ stage: 'exit', fast: true, paused: false }),
      false,
    ]);
  });

  it('begins to cover at once, and ends, when its page asks for it', async () => {
    await play(30, 29);
    const [first, second] = desk.miners();
    if (!first || !second) throw new Error('It peeks.');
    expect(grips()).toEqual(['free', 'hidden', 'hidden']);
    await desk.order(first, 'rest');
    expect(grips()).toEqual(COVERED);
    await play(29, 28);
    expect((await stateNow())?.stage).toBe('active');
    await desk.order(second, 'skip');
    expect(desk.commands).toEqual(['end-preview']);
  });

  it('that ends while it peeks takes nobody the mouse', async () => {
    await play(30, 29);
    desk.tell({ preview: false, visible: false, exitKind: 'skip' });
    expect(grips()).toEqual(['free']);
  });

  it('uncovers before a real rest begins', async () => {
    await play(30, 20);
    desk.tell({ preview: false, previewRemainingMs: 0, phase: 'rest', restId: 1, exitKind: 'complete' });
    expect(await stateNow()).toMatchObject({ stage: 'exit', preview: true, fast: false });
    await desk.pass(12);
    await desk.wake();
    expect(await stateNow()).toMatchObject({ stage: 'active', preview: false });
  });
});

describe('nobody is trapped', () => {
  it.each<[string, act: (desk: MinerDesk) => unknown, left: string[]]>([
    [
      'a display is unplugged before it is covered',
      ({ screens }) => screens.setDisplays([MAIN, RIGHT]),
      ['covered, with the keys', 'covered'],
    ],
    [
      'a window is closed before it is covered',
      ({ miners }) => miners()[1]?.destroy(),
      ['covered, with the keys', 'covered'],
    ],
    ['a page never comes', ({ pass }) => pass(5), ['covered, with the keys', 'hidden', 'covered']],
  ])('when %s', async (_what, act, left) => {
    desk.tell({ phase: 'rest', restId: 1, visible: true });
    await desk.settled();
    const [first, , third] = desk.miners();
    if (!first || !third) throw new Error('Three displays have windows.');
    await desk.wake([first, third]);
    // Nothing is to be seen yet, and so nothing is in the way.
    expect([grips(), desk.isHeld]).toEqual([['free', 'hidden', 'free'], true]);
    await act(desk);
    desk.overlay.resize();
    expect([grips(), desk.isHeld]).toEqual([left, true]);
    await desk.pass(11);
    expect(desk.isHeld).toBe(false);
  });

  it('when no page comes at all, the rest goes on, and whoever comes late is covered', async () => {
    desk.tell({ phase: 'rest', restId: 1, visible: true });
    await desk.pass(5);
    expect([grips(), desk.isHeld]).toEqual([['hidden', 'hidden', 'hidden'], false]);
    const [first] = desk.miners();
    if (first) await desk.wake([first]);
    expect([grips(), desk.isHeld]).toEqual([['covered, with the keys', 'hidden', 'hidden'], true]);
    desk.tell({ phase: 'work', visible: false, exitKind: 'skip' });
    expect(desk.miners()).toHaveLength(1);
  });

  it('when the display with the keys goes, another one has them; a new display stays free', async () => {
    await desk.rest();
    desk.screens.setDisplays([LEFT, RIGHT]);
    desk.overlay.resize();
    expect(grips()).toEqual(['covered, with the keys', 'covered']);
    const larger = { ...LEFT, bounds: { ...LEFT.bounds, width: 2000 } };
    desk.screens.setDisplays([larger, RIGHT, MAIN]);
    desk.overlay.resize();
    expect(desk.miners().map((window) => window.getBounds())).toEqual([larger.bounds, RIGHT.bounds]);
  });

  it('when the last display goes, the rest goes on by itself, and comes no second time', async () => {
    desk.remove();
    start('win32', [MAIN]);
    await desk.rest();
    desk.screens.setDisplays([{ ...MAIN, id: 7 }]);
    desk.overlay.resize();
    await desk.pass(2);
    expect([desk.miners(), desk.isHeld]).toEqual([[], false]);
    await desk.rest();
    expect(grips()).toEqual(['covered, with the keys']);
  });

  it('when a page hangs, its display is free after some seconds, and Escape works at once', async () => {
    const [first, second] = await desk.rest();
    if (!first || !second) throw new Error('Two displays are covered.');
    await desk.pass(30);
    await desk.say(first, 'busy');
    first.page.isHanging = true;
    expect([desk.pageOf(first).pressKey('Escape'), desk.pageOf(first).pressKey('Escape', true)]).toEqual([
      false,
      false,
    ]);
    expect(desk.commands).toEqual(['skip']);
    await desk.pass(4);
    expect([first.isDestroyed, grips()]).toEqual([true, ['covered, with the keys', 'covered']]);
    expect(await desk.stateOf(second)).toMatchObject({ paused: false });
    for (const { page } of desk.miners()) page.isHanging = true;
    await desk.pass(4);
    expect([desk.miners(), desk.isHeld, desk.failures]).toEqual([[], false, []]);
  });

  it('when the keyboard stays with another program: Escape is heard, and given back with the mouse', async () => {
    const { heldKeys } = desk.system;
    await desk.rest();
    heldKeys.get('Escape')?.();
    expect(desk.commands).toEqual(['skip']);
    desk.tell({ phase: 'work', visible: false, exitKind: 'skip' });
    expect(heldKeys.size).toBe(1);
    await desk.pass(1);
    expect([heldKeys.size, desk.miners().length]).toEqual([0, 3]);
    await desk.pass(5);
    await desk.rest();
    desk.tell({ away: true, visible: false });
    expect(heldKeys.size).toBe(0);
  });

  it('when the user goes away and comes back', async () => {
    await desk.rest();
    desk.tell({ away: true, visible: false });
    expect([desk.miners(), desk.isHeld]).toEqual([[], false]);
    desk.tell({ away: false, visible: true });
    await desk.wake();
    expect([grips(), desk.isHeld]).toEqual([COVERED, true]);
  });
});

it('a page that dies, or can not be had, ends the break on all displays', async () => {
  const [, second] = await desk.rest();
  if (second) desk.pageOf(second).crash();
  expect([desk.miners(), desk.isHeld, desk.failures]).toEqual([[], false, [FAILURE]]);
  const stop = desk.application.on('window-created', (window) => {
    desk.pageOf(window).failNextLoad({ code: -6, description: 'ERR_FILE_NOT_FOUND' });
  });
  desk.tell({ restId: 2 });
  stop();
  await desk.settled();
  expect([desk.miners(), desk.isHeld, desk.failures]).toEqual([[], false, [FAILURE, FAILURE]]);
});

it('windows of an earlier break, and strangers, are not heard', async () => {
  const [old] = await desk.rest();
  const stranger = desk.windows.create({ width: 100, height: 100 });
  await stranger.page.load(old?.page.address.replace('mode=miner', 'mode=other') ?? '');
  if (!old) throw new Error('A display is covered.');
  desk.tell({ phase: 'work', visible: false, exitKind: 'skip' });
  await desk.rest();
  for (const page of [old.page, stranger.page]) {
    expect([
      desk.overlay.state(page),
      desk.overlay.input(page, 'busy'),
      desk.overlay.finishExit(page, 0),
      desk.overlay.failed(page, 1),
    ]).toEqual([null, false, false, null]);
  }
  expect(await failureOf(desk.order(stranger, 'skip'))).toBe('Invalid miner window');
  expect([grips(), desk.commands]).toEqual([COVERED, []]);
});

it('junk is refused', async () => {
  const [first] = await desk.rest();
  if (!first) throw new Error('A display is covered.');
  const answers = await Promise.all(
    [true, 'release', 'pass-through', 'BUSY', null, {}, undefined].map((input) => desk.say(first, input)),
  );
  expect(answers).toEqual(Array(7).fill(false));
});

it('a window is lifted above everything, and asks for its own display', () => {
  desk.remove();
  start('darwin', [MAIN, LEFT]);
  const calls: string[] = [];
  const stop = desk.application.on('window-created', (window) => {
    for (const name of ['setClickThrough', 'setAlwaysOnTop', 'setOnAllWorkspaces', 'setHiddenInOverview'] as const) {
      vi.spyOn(window, name).mockImplementation(
        (...args: unknown[]) => void calls.push(`${name} ${JSON.stringify(args)}`),
      );
    }
  });
  desk.tell({ remainingMs: 8000 });
  stop();
  expect(calls).toEqual([
    'setClickThrough [true]',
    'setAlwaysOnTop [true,"screen-saver"]',
    'setOnAllWorkspaces [true,{"overFullScreen":true}]',
    'setHiddenInOverview [true]',
  ]);
  const [peek] = desk.miners();
  expect(peek?.page.address).toMatch(/#\/fly-reminder\?mode=miner&display=1&primary=1$/);
  expect(peek?.options).toMatchObject({
    show: false,
    transparent: true,
    backgroundColor: '#00000000',
    frame: false,
    focusable: false,
    inTaskbar: false,
    mayExceedScreen: true,
    keepsPaceInBackground: true,
  });
});

describe.each(['darwin', 'win32'])('on %s a break gives the keyboard back', (system) => {
  it.each([
    ['to the clock that had it, though another one lies on top', true],
    ['to no clock, when another program had it', false],
  ])('%s', async (_whom, hadIt) => {
    desk.remove();
    start(system, [MAIN, LEFT]);
    const [bedside, floating] = [0, 1].map(() => desk.windows.create({ width: 200, height: 200, show: false }));
    if (!bedside || !floating) throw new Error('There are two clocks.');
    bedside.showInactive();
    floating.showInactive();
    floating.setAlwaysOnTop(true, 'screen-saver');
    const takesKeys = vi.fn();
    floating.on('focus', takesKeys);
    if (hadIt) {
      bedside.setFullScreen(true);
      await desk.pass(1);
      bedside.focus();
    }
    const miners = await desk.rest();
    // The user may have turned to the miner on the other display.
    miners[1]?.focus();
    desk.tell({ phase: 'work', visible: false, exitKind: 'skip' });
    for (const miner of miners) await desk.say(miner, 'pass-through');
    const owner = hadIt ? bedside.id : undefined;
    expect([desk.windows.focused()?.id, grips()]).toEqual([owner, ['free', 'free']]);
    await desk.pass(5);
    expect([desk.windows.focused()?.id, desk.miners(), takesKeys.mock.calls]).toEqual([owner, [], []]);
    floating.focus();
    expect(floating.isFocused).toBe(true);
  });
});

it('on macOS he comes to a full-screen program without taking its place', async () => {
  desk.remove();
  start('darwin', [MAIN]);
  const { windows } = desk;
  const clock = windows.create({ width: 200, height: 200, show: false });
  clock.showInactive();
  desk.films.play(MAIN.id);
  const [miner] = await desk.rest();
  if (!miner) throw new Error('A display is covered.');
  expect([windows.isOnShownSpace(miner), miner.isFocused, windows.isApplicationActive]).toEqual([true, true, false]);
  desk.tell({ phase: 'work', visible: false, exitKind: 'skip' });
  desk.overlay.finishExit(miner.page, 0);
  expect([desk.miners(), windows.focused(), clock.isVisible, windows.isApplicationActive]).toEqual([
    [],
    null,
    true,
    false,
  ]);
});
