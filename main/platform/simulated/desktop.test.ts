/*
 * Holds the simulated desktop to the differences between macOS, Windows and Linux that the
 * application can notice: the order of events, who has the keyboard, how windows are stacked and
 * where they may lie. Every test builds a desktop of its own, so ids start again at 1 and nothing
 * carries over. The usual course is to set up, clear the journal, act, let the desktop settle or
 * run the fake timers, and then compare. The journal holds one line an event, made of the source,
 * its id if it has one, and the event's name.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { createSimulatedDesktop, type SimulatedDesktop } from './desktop';

const SYSTEMS = ['darwin', 'win32', 'linux'] as const;
const PAGE = 'file:///app/renderer/index.html';

/**
 * The spread is shallow: an `identity` among the options replaces the whole object, `system`
 * included, and not just the members it names.
 */
const desktopAs = (system: string, options: Parameters<typeof createSimulatedDesktop>[0] = {}) =>
  createSimulatedDesktop({ identity: { system }, ...options });

/**
 * Opens a window the way an application does that avoids an empty frame: hidden at first, shown on
 * `ready-to-show`. The listener has to be there before the load begins. In the journal that event
 * comes after `load-stopped`, so the desktop is left to settle before a test gets the window;
 * otherwise a later `clearJournal` could miss events of the opening.
 */
async function openWindow(desktop: SimulatedDesktop, options = {}) {
  const window = desktop.windows.create({ width: 400, height: 300, show: false, ...options });
  window.on('ready-to-show', () => window.show());
  await window.page.load(PAGE);
  await desktop.settled();
  return window;
}

describe.each(SYSTEMS)('order of events on %s', (system) => {
  // The first window is opened only to have the focus, and its events are cleared away. That is
  // why the journal speaks of page 2 and window 2, and why window 1 appears just once, with the
  // blur that precedes the other's focus.
  it('a window is created, loads, shows and takes the focus from the one before', async () => {
    const desktop = desktopAs(system);
    await openWindow(desktop);
    desktop.clearJournal();
    await openWindow(desktop);
    expect(desktop.journal).toEqual([
      'application page-created',
      'application window-created',
      'page 2 load-started',
      'page 2 navigation-started',
      'page 2 document-ready',
      'page 2 load-finished',
      'page 2 load-stopped',
      'window 2 ready-to-show',
      'window 2 show',
      'window 1 blur',
      'window 2 focus',
    ]);
  });

  // The listener does nothing; that it is registered is what keeps the application running once
  // its last window is gone.
  it('the last window closes, and the application stays when it listens', async () => {
    const desktop = desktopAs(system);
    const window = await openWindow(desktop);
    desktop.application.on('all-windows-closed', () => {});
    desktop.clearJournal();
    window.close();
    await desktop.settled();
    expect(desktop.journal).toEqual([
      'window 1 close',
      'window 1 blur',
      'window 1 closed',
      'page 1 destroyed',
      'application all-windows-closed',
    ]);
    // null means that the process hasn't ended, in contrast to 0 after a regular quit.
    expect(desktop.application.exitCode).toBeNull();
  });

  // The same closing events as for a single window, but framed by `before-quit` and `will-quit`.
  // `all-windows-closed` is missing, so code that listens for it can't count on it during a quit.
  it('a quit closes the windows without telling of the last one', async () => {
    const desktop = desktopAs(system);
    await openWindow(desktop);
    desktop.clearJournal();
    desktop.application.quit();
    await desktop.settled();
    expect(desktop.journal).toEqual([
      'application before-quit',
      'window 1 close',
      'window 1 blur',
      'window 1 closed',
      'page 1 destroyed',
      'application will-quit',
      'application quit',
    ]);
    expect(desktop.application.exitCode).toBe(0);
  });
});

// Each row hangs the same listener on another stage at which a quit can be called off. The stages
// follow one another: `before-quit`, the closing of each window, then `will-quit`, when the
// windows are already gone.
describe('quitting', () => {
  it.each([
    [
      'before-quit',
      (desktop: SimulatedDesktop, hold: (event: { preventDefault(): void }) => void) =>
        desktop.application.on('before-quit', hold),
    ],
    [
      'will-quit',
      (desktop: SimulatedDesktop, hold: (event: { preventDefault(): void }) => void) =>
        desktop.application.on('will-quit', hold),
    ],
    [
      'a window that stays',
      (desktop: SimulatedDesktop, hold: (event: { preventDefault(): void }) => void) =>
        desktop.windows.create({ width: 1, height: 1 }).on('close', hold),
    ],
  ] as const)('is held at %s and works again after that', async (_step, holdAt) => {
    // One listener serves both attempts. While `isHeld` is true it stops the quit and the exit
    // code stays null; then the flag is turned and a second `quit` has to run through to 0. This
    // shows that a quit once refused leaves nothing behind that blocks the next.
    const desktop = desktopAs('win32');
    let isHeld = true;
    holdAt(desktop, (event) => {
      if (isHeld) event.preventDefault();
    });
    desktop.application.quit();
    await desktop.settled();
    expect(desktop.application.exitCode).toBeNull();
    isHeld = false;
    desktop.application.quit();
    await desktop.settled();
    expect(desktop.application.exitCode).toBe(0);
  });

  // On macOS the windows close before `before-quit`, so `all-windows-closed` is heard, unlike in
  // an ordinary quit. On Windows the order is that of an ordinary quit with
  // `before-quit-for-update` ahead of it. Code that tells an update from a closed window must
  // therefore remember the first event.
  it.each([
    ['darwin', ['before-quit-for-update', 'all-windows-closed', 'before-quit', 'will-quit', 'quit']],
    ['win32', ['before-quit-for-update', 'before-quit', 'will-quit', 'quit']],
  ])('for an update, on %s', async (system, order) => {
    const desktop = desktopAs(system);
    desktop.application.on('all-windows-closed', () => {});
    await openWindow(desktop);
    desktop.clearJournal();
    desktop.updates.quitAndInstall();
    await desktop.settled();
    // Only the application's own events are compared; those of window and page would blur the
    // difference between the systems.
    const own = desktop.journal.filter((entry) => entry.startsWith('application '));
    expect(own).toEqual(order.map((name) => `application ${name}`));
  });

  it('ends at once and silently on exit', async () => {
    const desktop = desktopAs('darwin');
    const ended: number[] = [];
    desktop.onEnd((code) => ended.push(code));
    await openWindow(desktop);
    desktop.clearJournal();
    // Nothing is awaited after this: the end is reported within the call, and the open window gets
    // neither `close` nor `closed`.
    desktop.application.exit(3);
    expect([ended, desktop.journal]).toEqual([[3], []]);
  });
});

describe('links of the application', () => {
  it.each([
    ['darwin', ['open-url brisquel://account']],
    ['win32', ['second-instance brisquel://account']],
    ['linux', ['second-instance brisquel://account']],
  ])('arrive on %s as the system delivers them, also before ready', (system, expected) => {
    // The start is held, and the test never waits for readiness, so the link arrives while the
    // application is still starting. Both listeners are registered on each system, which also
    // proves that the other event stays silent.
    const desktop = desktopAs(system, { start: 'held' });
    const heard: string[] = [];
    desktop.application.on('open-url', (_event, address) => heard.push(`open-url ${address}`));
    // The link is the last of the arguments that the second instance hands over.
    desktop.application.on('second-instance', (args) => heard.push(`second-instance ${args.at(-1)}`));
    desktop.application.openLink('brisquel://account');
    expect(heard).toEqual(expected);
  });
});

describe('pages', () => {
  it('fail a load with the reason, and load again', async () => {
    const desktop = desktopAs('win32');
    const { page } = desktop.windows.create({ width: 1, height: 1 });
    const failures: unknown[] = [];
    page.on('load-failed', (failure) => failures.push(failure));
    // Holds for one load only: the second `load` of the same address below succeeds without any
    // reset.
    desktop.pageOf(page).failNextLoad({ code: -6, description: 'ERR_FILE_NOT_FOUND' });
    // A failed load is told of twice, by the rejected promise and by `load-failed`. The message
    // joins description, code and address in a fixed form.
    await expect(page.load(PAGE)).rejects.toThrow(`ERR_FILE_NOT_FOUND (-6) loading '${PAGE}'`);
    expect(failures).toEqual([{ code: -6, description: 'ERR_FILE_NOT_FOUND', address: PAGE, isMainFrame: true }]);
    await page.load(PAGE);
    await desktop.settled();
    expect(page.isLoading).toBe(false);
  });

  it('announce where they go before they are refused', async () => {
    const desktop = desktopAs('darwin');
    const { page } = await openWindow(desktop);
    // The refusal comes late: `load-started` and `navigation-started` have already been sent by
    // then. A listener of those two must not take the new address for granted; here the page keeps
    // its old one and only `load-stopped` follows.
    page.on('will-navigate', (event) => event.preventDefault());
    desktop.clearJournal();
    desktop.pageOf(page).navigate('https://example.com/');
    await desktop.settled();
    expect([page.address, desktop.journal]).toEqual([
      PAGE,
      ['page 1 load-started', 'page 1 navigation-started', 'page 1 will-navigate', 'page 1 load-stopped'],
    ]);
  });

  it('change their fragment without loading', async () => {
    const desktop = desktopAs('win32');
    const { page } = await openWindow(desktop);
    desktop.clearJournal();
    // Same document, other fragment: the address changes, yet the journal stays empty, so nobody
    // who waits for a load event hears of it.
    await page.load(`${PAGE}#/my`);
    expect([page.address, desktop.journal]).toEqual([`${PAGE}#/my`, []]);
  });

  it('call handlers with copies, and hear of failures in one form', async () => {
    const desktop = desktopAs('win32');
    const window = await openWindow(desktop);
    const page = desktop.pageOf(window);
    desktop.messages.handle('echo', (sender, value) => [sender.isMainFrame, sender.frameAddress, value]);
    // A TypeError is thrown on purpose. The page gets a plain `Error: kaputt` behind a fixed
    // prefix, so the class of an error is lost on the way and pages can't branch on it.
    desktop.messages.handle('broken', () => {
      throw new TypeError('kaputt');
    });
    // A Map with bytes inside would not survive JSON, so it shows that messages are copied by
    // structure.
    const value = new Map([['bytes', new Uint8Array([1, 2])]]);
    expect(await page.invoke('echo', value)).toEqual([true, PAGE, value]);
    expect(await page.frame('about:srcdoc').invoke('echo', undefined)).toEqual([false, 'about:srcdoc', undefined]);
    await expect(page.invoke('broken')).rejects.toThrow("Error invoking remote method 'broken': Error: kaputt");
    await expect(page.invoke('nobody')).rejects.toThrow("Error: No handler registered for 'nobody'");
    window.page.send('news', value);
    // Emptied after sending: the page must still have the entry, which proves that the copy was
    // made no later than the sending.
    value.clear();
    expect(page.received('news')).toEqual([[new Map([['bytes', new Uint8Array([1, 2])]])]]);
  });
});

describe('windows', () => {
  // Switches of full screen take time. With fake timers the tests can stop in the middle of one,
  // or run it to its end without waiting.
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('lie on each other by level, then by who was raised last', async () => {
    const desktop = desktopAs('darwin');
    const create = (options = {}) => desktop.windows.create({ width: 10, height: 10, ...options });
    const [normal, wallpaper, top, other] = [create(), create({ kind: 'desktop' }), create(), create()];
    top.setAlwaysOnTop(true, 'screen-saver');
    // Focus also raises, which puts `normal` above the later `other`. It doesn't leave its level,
    // though: the `screen-saver` window stays in front and the `desktop` one at the back.
    // `stack()` lists from back to front.
    normal.focus();
    expect(desktop.windows.stack().map(({ id }) => id)).toEqual([wallpaper.id, other.id, normal.id, top.id]);
  });

  it.each([
    ['win32', 'one'],
    ['linux', 'two'],
  ])('on %s, told that they are on top, or no more, leave %s before all others', (system, front) => {
    const desktop = desktopAs(system);
    const create = () => desktop.windows.create({ width: 10, height: 10, alwaysOnTop: true });
    const windows = { one: create(), two: create() };
    // Both windows are on top from the start, so the first pass only repeats what holds and the
    // second takes it away. `two` is raised, then both are told, `one` last. On Windows the
    // telling itself raises, which leaves `one` in front; on Linux it doesn't, and `two` stays
    // there.
    for (const isOnTop of [true, false]) {
      windows.two.moveToTop();
      for (const one of [windows.two, windows.one]) one.setAlwaysOnTop(isOnTop);
      expect(desktop.windows.stack().at(-1)).toBe(windows[front as 'one' | 'two']);
    }
  });

  it.each([
    ['win32', [true, true, true, true, true]],
    ['linux', [true, false, false, true, false]],
  ])('are told of the cursor on %s', (system, isTold) => {
    const desktop = desktopAs(system);
    const window = desktop.windows.create({ x: 0, y: 0, width: 100, height: 100 });
    // Tells whether the desktop knows of the move. On Linux `cursor()` keeps its old place while
    // the cursor is over none of the application's windows, or over one that lets clicks through.
    const moveTo = (x: number, isHeld?: boolean) => {
      desktop.screens.moveCursor({ x, y: 50 }, isHeld);
      return desktop.screens.cursor().x === x;
    };
    const onWindow = moveTo(50);
    const besideIt = moveTo(200);
    window.setClickThrough(true);
    const passing = moveTo(60);
    window.setClickThrough(false);
    // Brings the cursor back onto the window, so that the next move, with the button held, starts
    // there. On Linux such a move is still told at 300, outside the window; the one to 310 without
    // the button isn't.
    moveTo(70);
    expect([onWindow, besideIt, passing, moveTo(300, true), moveTo(310)]).toEqual(isTold);
  });

  it('can be put on the ground by another program, where nobody works with them', () => {
    const desktop = desktopAs('win32');
    const [work, wallpaper] = [
      desktop.windows.create({ width: 10, height: 10 }),
      desktop.windows.create({ width: 10, height: 10, show: false }),
    ];
    const bounds = { x: 0, y: 0, width: 1600, height: 1000 };
    // Shows the hidden window, gives it the bounds and puts it behind all others in one step.
    wallpaper.putOnGround(bounds);
    expect([wallpaper.isVisible, wallpaper.getBounds(), desktop.windows.stack()]).toEqual([
      true,
      bounds,
      [wallpaper, work],
    ]);
    // Elsewhere on Windows a minimised window leaves the keyboard to the one below. A window on
    // the ground is passed over, so nobody has it.
    work.minimize();
    expect(desktop.windows.focused()).toBeNull();
  });

  it.each([
    ['darwin', 'hide', 'below'],
    ['linux', 'hide', 'below'],
    // It is left with nobody in sight.
    ['win32', 'hide', 'above'],
    ['win32', 'minimize', 'below'],
  ] as const)('on %s, when they %s, leave the keyboard to the one %s', (system, leave, heir) => {
    const desktop = desktopAs(system);
    const [below, above] = [0, 1].map(() => desktop.windows.create({ width: 10, height: 10 }));
    // The window created last has the keyboard at this point. On Windows hiding it doesn't hand
    // the keyboard on, while minimising does.
    above?.[leave]();
    expect(desktop.windows.focused()).toBe({ below, above }[heir]);
    desktop.windows.focus(null);
    expect(desktop.windows.focused()).toBeNull();
  });

  it('leave the keyboard to a window that stays on top, on Windows, though another program had it before', () => {
    const { windows } = desktopAs('win32');
    const onTop = windows.create({ width: 10, height: 10, alwaysOnTop: true });
    // Stands for another program taking the keyboard, so that the next window takes it from there
    // and not from `onTop`.
    windows.focus(null);
    const window = windows.create({ width: 10, height: 10 });
    window.minimize();
    expect(windows.focused()).toBeNull();
    // The difference from the first round: now the leaving window is itself on top, and the
    // keyboard goes to the other one on that level instead of back to the other program.
    window.setAlwaysOnTop(true);
    window.restore();
    window.minimize();
    expect(windows.focused()).toBe(onTop);
  });

  it('take the keyboard from another program on macOS, which stays the active one only below an overlay', () => {
    const { windows } = desktopAs('darwin');
    const [clock, overlay] = [undefined, 'overlay' as const].map((kind) =>
      windows.create({ width: 10, height: 10, show: false, ...(kind && { kind }) }),
    );
    // Visible without focus, so the other program is still the active one when the overlay
    // appears. The overlay gets the keyboard all the same, and hiding it gives the keyboard back
    // to that program, not to the clock.
    clock?.showInactive();
    overlay?.show();
    expect([overlay?.isFocused, windows.isApplicationActive]).toEqual([true, false]);
    overlay?.hide();
    expect(windows.focused()).toBeNull();
    // Second round with the application active: now the clock gets the keyboard back when the
    // overlay goes.
    clock?.focus();
    overlay?.show();
    overlay?.hide();
    expect([clock?.isFocused, windows.isApplicationActive]).toEqual([true, true]);
  });

  it.each([
    ['darwin', false],
    ['win32', true],
    ['linux', true],
  ])('go full screen on %s and come back to their place', (system, isAtOnce) => {
    const desktop = desktopAs(system);
    const window = desktop.windows.create({ x: 10, y: 50, width: 300, height: 200 });
    desktop.clearJournal();
    window.setFullScreen(true);
    // On macOS the state turns only when the switch has finished, so code that reads it right
    // after the call still sees the old one.
    expect(window.isFullScreen).toBe(isAtOnce);
    vi.runAllTimers();
    expect(window.getBounds()).toEqual(desktop.screens.primary().bounds);
    window.setFullScreen(false);
    vi.runAllTimers();
    expect(window.getBounds()).toEqual({ x: 10, y: 50, width: 300, height: 200 });
    const moves = ['window 1 move', 'window 1 resize'];
    const [entered, left] = ['window 1 enter-full-screen', 'window 1 leave-full-screen'];
    // On macOS the bounds change before the window says that it has entered or left; on the other
    // systems it says so first and its bounds follow. `will-resize` is left out of the comparison.
    expect(desktop.journal.filter((event) => event !== 'window 1 will-resize')).toEqual(
      system === 'darwin' ? [...moves, entered, ...moves, left] : [entered, ...moves, left, ...moves],
    );
  });

  it.each([
    ['darwin', true],
    ['win32', true],
    ['linux', false],
  ])('that can’t change their size go full screen on %s: %s', (system, isGranted) => {
    const window = desktopAs(system).windows.create({ width: 300, height: 200, resizable: false });
    window.setFullScreen(true);
    vi.runAllTimers();
    expect(window.isFullScreen).toBe(isGranted);
    // The earlier refusal on Linux isn't final: once the window can change its size, the same call
    // succeeds.
    window.setResizable(true);
    window.setFullScreen(true);
    vi.runAllTimers();
    expect(window.isFullScreen).toBe(true);
  });

  it('lie behind no full-screen window on macOS: it has a space of its own', () => {
    const desktop = desktopAs('darwin', {
      displays: [
        { bounds: { x: 0, y: 0, width: 1600, height: 1000 } },
        { bounds: { x: 1600, y: 0, width: 1000, height: 800 } },
      ],
    });
    const open = (x: number) => desktop.windows.create({ x, y: 100, width: 200, height: 200, alwaysOnTop: true });
    const [clock, other] = [open(100), open(400), open(1700)];
    // One answer a window, in the order of `all()`. The list gets shorter when a window is
    // destroyed.
    const shown = () => desktop.windows.all().map((window) => desktop.windows.isOnShownSpace(window));
    clock.setFullScreen(true);
    clock.focus();
    vi.runAllTimers();
    // Raising doesn't bring `other` into the space of the full-screen clock, nor does the
    // permission to stand over full screen below. Only its focus switches the first display back,
    // and then the clock is out of sight. The window on the second display is shown throughout.
    other.moveToTop();
    expect(shown()).toEqual([true, false, true]);
    other.setOnAllWorkspaces(true, { overFullScreen: true });
    expect(shown()).toEqual([true, false, true]);
    other.focus();
    expect(shown()).toEqual([false, true, true]);
    clock.destroy();
    expect(shown()).toEqual([true, true]);
    const overlay = desktop.windows.create({ x: 100, y: 100, width: 200, height: 200, kind: 'overlay' });
    overlay.setOnAllWorkspaces(true, { overFullScreen: true });
    // A film in full screen covers the first display. The overlay stays in sight, but `other`
    // doesn't, though both were given `overFullScreen`: the kind of the window decides.
    desktop.films.play(1);
    expect(shown()).toEqual([false, true, true]);
  });

  it('finish one switch of full screen before the next on macOS, and some never', () => {
    const desktop = desktopAs('darwin');
    const window = desktop.windows.create({ width: 300, height: 200 });
    desktop.windows.fullScreenSwitchMs = 700;
    window.setFullScreen(true);
    vi.advanceTimersByTime(100);
    // Asked for at 100 ms, while the first switch is under way. It has to wait: at 700 ms the
    // window is full screen, and the way back takes until 1400 ms.
    window.setFullScreen(false);
    vi.advanceTimersByTime(600);
    expect(window.isFullScreen).toBe(true);
    vi.advanceTimersByTime(700);
    expect(window.isFullScreen).toBe(false);
    // A switch that never ends: even with all timers run, the window doesn't report full screen.
    desktop.windows.fullScreenSwitchMs = Number.POSITIVE_INFINITY;
    window.setFullScreen(true);
    vi.runAllTimers();
    expect(window.isFullScreen).toBe(false);
  });

  it('keep their shape and least size while the user pulls an edge, unless the application objects', () => {
    const desktop = desktopAs('win32');
    const window = desktop.windows.create({ x: 100, y: 100, width: 400, height: 200, minWidth: 200, minHeight: 50 });
    window.setAspectRatio(2);
    const start = window.getBounds();
    // The right edge at 500 and the bottom at 300 stay put. Pulling the left edge by 100 leaves a
    // width of 300, the ratio of 2 makes the height 150, and so the corner lands at 200, 150.
    window.dragEdge(start, 'nw', { x: 100, y: 0 });
    expect(window.getBounds()).toEqual({ x: 200, y: 150, width: 300, height: 150 });
    // Measured from `start` again, not from the last result. The least width of 200 stops the
    // pull; the height follows the ratio to 100 and never gets down to its own limit of 50.
    window.dragEdge(start, 'nw', { x: 1000, y: 1000 });
    expect(window.getBounds()).toEqual({ x: 300, y: 200, width: 200, height: 100 });
    window.on('will-resize', (event) => event.preventDefault());
    // Without the objection the width would be 450, 400 of `start` and 50 more. It keeps the 200
    // of the pull before.
    window.dragEdge(start, 'e', { x: 50, y: 0 });
    expect(window.getBounds().width).toBe(200);
  });

  it('stay below the menu bar of macOS, unless they are bare or may exceed the screen', () => {
    const desktop = desktopAs('darwin');
    const { y } = desktop.screens.primary().workArea;
    // A missing frame alone isn't enough to lie under the menu bar: the corners have to be square
    // as well, or `mayExceedScreen` set.
    const options = [{}, { frame: false }, { frame: false, roundedCorners: false }, { mayExceedScreen: true }];
    const windows = options.map((each) => desktop.windows.create({ x: 0, y: 0, width: 10, height: 10, ...each }));
    // With a work area that began at 0 the next comparison would prove nothing.
    expect(y).toBeGreaterThan(0);
    expect(windows.map((window) => window.getBounds().y)).toEqual([y, y, 0, 0]);
    windows[0]?.setBounds({ x: 0, y: -5, width: 10, height: 10 });
    expect(windows[0]?.getBounds().y).toBe(y);
  });

  it('come back from a display that is taken away', () => {
    const desktop = desktopAs('win32', {
      displays: [
        { bounds: { x: 0, y: 0, width: 1600, height: 1000 } },
        { bounds: { x: 1600, y: 0, width: 1000, height: 800 } },
      ],
    });
    const window = desktop.windows.create({ x: 2000, y: 100, width: 300, height: 200 });
    expect(desktop.screens.matching(window.getBounds()).id).toBe(2);
    desktop.clearJournal();
    desktop.screens.setDisplays([{ bounds: { x: 0, y: 0, width: 1600, height: 1000 } }]);
    // Moved just far enough to fit: 1600 less its width of 300 gives 1300, while height and size
    // stay. The move comes before `display-removed`, so a listener of that event already finds the
    // new bounds.
    expect(window.getBounds()).toEqual({ x: 1300, y: 100, width: 300, height: 200 });
    expect(desktop.journal).toEqual(['window 1 move', 'screens display-removed']);
  });
});

describe('menus', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('close before the picked item acts', async () => {
    const desktop = desktopAs('darwin');
    const window = desktop.windows.create({ width: 10, height: 10 });
    const order: string[] = [];
    const items = [{ kind: 'item', label: 'Small', run: () => order.push('picked') }] as const;
    void desktop.menus.popUp(items, { window }).then(() => order.push('closed'));
    desktop.menus.open?.pick('Small');
    // Runs the timers and lets promises resolve in between; the order needs both, as the promise
    // of `popUp` resolves before `run` is called.
    await vi.runAllTimersAsync();
    expect(order).toEqual(['closed', 'picked']);
  });

  it('refuse what the user could not pick', () => {
    const desktop = desktopAs('win32');
    desktop.menus.setApplicationMenu([
      { kind: 'submenu', label: 'File', items: [{ kind: 'item', label: 'Close', enabled: false }] },
    ]);
    expect(() => desktop.menus.pick('Close')).toThrow("can't be picked");
    // A path of indexes: first menu, fifth entry, where there is only one.
    expect(() => desktop.menus.pick([0, 4])).toThrow('no item');
  });
});

describe('before ready', () => {
  it('there are no windows and no key store, and schemes are declared', async () => {
    const desktop = desktopAs('win32', { start: 'starting' });
    desktop.schemes.declare('bq-test');
    // Before readiness the answer is a plain false, whereas creating a window throws. A false at
    // this stage therefore says nothing about later.
    expect(await desktop.secureStorage.isAvailable()).toBe(false);
    expect(() => desktop.windows.create({ width: 1, height: 1 })).toThrow('ready');
    await desktop.application.whenReady();
    expect(() => desktop.schemes.declare('bq-late')).toThrow('before the application is ready');
    expect(await desktop.secureStorage.decrypt(await desktop.secureStorage.encrypt('tóken'))).toBe('tóken');
  });
});
