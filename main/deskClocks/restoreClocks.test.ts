import { randomBytes } from 'node:crypto';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Area } from '../../shared/rectangles';
import type { SimulatedDesktopOptions } from '../platform/simulated/desktop';
import type { PageSide } from '../platform/simulated/model/pageSide';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { startTestApplication } from '../testing/startedApplication';
import type { TestDesktop } from '../testing/testDesktop';

const disk = vi.hoisted(() => ({ isHeld: false }));
vi.mock('../core/atomicFile', async (original) => {
  const actual = await original<typeof import('../core/atomicFile')>();
  return {
    ...actual,
    writeAtomicNow(...file: Parameters<typeof actual.writeAtomicNow>) {
      if (disk.isHeld) throw new Error('EBUSY');
      actual.writeAtomicNow(...file);
    },
  };
});

const MAIN = { bounds: { x: 0, y: 0, width: 1920, height: 1080 } };
const LEFT = { bounds: { x: -1600, y: 0, width: 1600, height: 1000 } };
const REST_MS = 300;

let userData: string;
let storageKey: Uint8Array;
let desktop: TestDesktop;
beforeEach(() => {
  userData = mkdtempSync(join(tmpdir(), 'brisquel-clocks-'));
  storageKey = randomBytes(32);
  vi.useFakeTimers();
});
afterEach(async () => {
  // What is still to be saved must not come when the folder has gone.
  vi.clearAllTimers();
  vi.useRealTimers();
  desktop.remove();
  rmSync(userData, { recursive: true, force: true });
});

/** The program starts on the same machine, and shows its main window. */
async function start(
  options: SimulatedDesktopOptions = {},
  prepare: (desktop: TestDesktop) => void = () => {},
): Promise<void> {
  // The one before is dead, whatever it still had in mind.
  vi.clearAllTimers();
  desktop?.remove();
  const machine = { displays: [MAIN, LEFT], ...options, folders: { userData }, storageKey };
  desktop = await startTestApplication(machine, prepare);
  await vi.waitFor(() => expect(desktop.journal.join()).toMatch(/load-finished/));
  await vi.advanceTimersByTimeAsync(0);
  await desktop.settled();
}

const clocks = (): readonly SimulatedWindow[] =>
  desktop.windows.all().filter(({ page }) => page.address.includes('image-viewer'));
const mainPage = () => desktop.pageOf(desktop.windows.all()[0] as SimulatedWindow);
const worldsOnDesk = () => mainPage().invoke('image-windows-list');
/** With the token of an account: 7. */
const signIn = () => mainPage().invoke('secure-set-token', { type: 'access', token: 'bq1.eyJpZCI6N30.x' });

async function place(worldId: number): Promise<SimulatedWindow> {
  mainPage().sendMessage('create-image-window', { id: worldId, title: `World ${worldId}`, coverImageUrl: null });
  await desktop.settled();
  const clock = clocks().at(-1);
  if (!clock) throw new Error('No clock has come.');
  desktop.pageOf(clock).sendMessage('emoji-pack-presentable');
  return clock;
}

/** The user resizes the clock, and takes it there. */
function put(clock: SimulatedWindow, { x, y, width }: Pick<Area, 'x' | 'y' | 'width'>): void {
  const page = desktop.pageOf(clock);
  const pull = (kind: 'resize' | 'drag', dx: number, dy: number) => {
    const from = { x: clock.getBounds().x + 60, y: clock.getBounds().y + 60 };
    desktop.screens.moveCursor(from);
    page.sendMessage(`emoji-pack-window-${kind}-start`, 'se');
    desktop.screens.moveCursor({ x: from.x + dx, y: from.y + dy }, true);
    page.sendMessage(`emoji-pack-window-${kind}-move`);
    page.sendMessage(`emoji-pack-window-${kind}-end`);
  };
  const start = clock.getBounds();
  pull('resize', width - start.width, width - start.width);
  pull('drag', x - clock.getBounds().x, y - clock.getBounds().y);
}

async function quit(): Promise<void> {
  desktop.application.quit();
  await desktop.settled();
}

const restoredPreferences = ({ page }: SimulatedWindow) =>
  JSON.parse(new URL(page.address.replace('#', '')).searchParams.get('restored') ?? 'null');

it.each(['a quit', 'a kill'])('clocks come back after %s as they were, without taking the keyboard', async (end) => {
  await start({ identity: { system: 'win32' } });
  await signIn();
  const [owl, sleigh, gone] = [await place(1), await place(2), await place(3)];
  put(owl, { x: -1500, y: 10, width: 250 });
  desktop.pageOf(owl).sendMessage('emoji-pack-unset-top');
  desktop.pageOf(owl).sendMessage('desk-clock-preferences', { locked: true, clickThrough: false, opacity: 60 });
  desktop.pageOf(sleigh).sendMessage('emoji-pack-replace-product', { id: 4, title: 'Crocodile' });
  desktop.pageOf(sleigh).sendMessage('emoji-pack-commit-product', 4);
  put(sleigh, { x: 1500, y: 700, width: 300 });
  gone.close();
  await desktop.settled();
  sleigh.focus();
  if (end === 'a quit') await quit();
  else vi.advanceTimersByTime(REST_MS);

  await start({ identity: { system: 'win32' } });
  expect(clocks().map((clock) => [clock.getBounds(), clock.isAlwaysOnTop, restoredPreferences(clock)])).toEqual([
    [{ x: -1500, y: 10, width: 250, height: 306 }, false, { locked: true, clickThrough: false, opacity: 60 }],
    // Its band has no room below.
    [{ x: 1500, y: 644, width: 300, height: 356 }, true, { locked: false, clickThrough: false, opacity: 100 }],
  ]);
  expect(clocks()[1]?.page.address).toContain('toolbarEdge=top');
  expect(await worldsOnDesk()).toEqual([1, 4]);
  const focused = desktop.windows.focused();
  for (const clock of clocks()) desktop.pageOf(clock).sendMessage('emoji-pack-presentable');
  expect([clocks().map(({ isVisible }) => isVisible), desktop.windows.focused()]).toEqual([[true, true], focused]);
});

describe('each change by itself survives a quit that follows at once:', () => {
  const say = (channel: string, ...args: unknown[]) => desktop.pageOf(theClock()).sendMessage(channel, ...args);
  const theClock = () => clocks()[0] ?? expect.fail();
  const prefer = (preferences: object) => say('desk-clock-preferences', preferences);

  it.each<[string, change: () => void, read: () => unknown, value: unknown]>([
    [
      'another world',
      () => {
        say('emoji-pack-replace-product', { id: 4, title: 'Crocodile' });
        say('emoji-pack-commit-product', 4);
      },
      worldsOnDesk,
      [4],
    ],
    ['unpinned', () => say('emoji-pack-unset-top'), () => theClock().isAlwaysOnTop, false],
    ['another size', () => say('emoji-pack-window-set-size', 'L'), () => theClock().getBounds().width, 440],
    ['another place', () => put(theClock(), { x: 40, y: 50, width: 300 }), () => theClock().getBounds().x, 40],
    ['another display', () => say('emoji-pack-next-display'), () => theClock().getBounds().x, -950],
    ['opacity', () => prefer({ opacity: 40 }), () => restoredPreferences(theClock()).opacity, 40],
    ['click-through', () => prefer({ clickThrough: true }), () => restoredPreferences(theClock()).clickThrough, true],
    ['locked', () => prefer({ locked: true }), () => restoredPreferences(theClock()).locked, true],
  ])('%s', async (_what, change, read, value) => {
    await start({ identity: { system: 'win32' } });
    await signIn();
    await place(1);
    await vi.advanceTimersByTimeAsync(REST_MS);
    change();
    await quit();
    await start({ identity: { system: 'win32' } });
    expect(await read()).toEqual(value);
  });

  it('hidden, until the tray shows it', async () => {
    const pickInTray = async () => {
      desktop.menus.trays[0]?.secondaryClick();
      desktop.menus.open?.pick('World 1');
      await vi.advanceTimersByTimeAsync(0);
      await desktop.settled();
    };
    await start({ identity: { system: 'win32' } });
    await signIn();
    await place(1);
    await vi.advanceTimersByTimeAsync(REST_MS);
    await pickInTray();
    await quit();
    await start({ identity: { system: 'win32' } });
    await vi.advanceTimersByTimeAsync(10_000);
    const hidden = desktop.windows.all()[1];
    // Nobody sees it, nobody hears it.
    expect([hidden?.isVisible, hidden?.page.address, await worldsOnDesk()]).toEqual([false, '', [1]]);
    await pickInTray();
    expect([hidden?.isVisible, clocks()]).toEqual([true, [hidden]]);
    // Its page has only begun to load.
    await pickInTray();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(hidden?.isVisible).toBe(false);
    await pickInTray();
    await quit();
    await start({ identity: { system: 'win32' } });
    expect(clocks()).toHaveLength(1);
  });
});

it('a quit that is called off brings them back, but for what the user has put there himself', async () => {
  await start();
  await signIn();
  for (const id of [1, 2]) await place(id);
  // Later: a second click of the same moment would be none for a second clock.
  await vi.advanceTimersByTimeAsync(1000);
  await place(2);
  desktop.windows.all()[0]?.on('close', (event) => event.preventDefault());
  await quit();
  await vi.advanceTimersByTimeAsync(1000);
  await place(1);
  await vi.advanceTimersByTimeAsync(10_000);
  await desktop.settled();
  expect([desktop.application.exitCode, clocks().length, await worldsOnDesk()]).toEqual([null, 3, [1, 2]]);
  await vi.advanceTimersByTimeAsync(REST_MS);
  await start();
  expect(await worldsOnDesk()).toEqual([1, 2]);
});

it('a clock in full screen, or with a panel at its side, comes back to its own place', async () => {
  await start({ identity: { system: 'win32' } });
  await signIn();
  const [large, wide] = [await place(1), await place(2)];
  const bounds = [large.getBounds(), wide.getBounds()];
  large.setFullScreen(true);
  wide.setBounds({ ...wide.getBounds(), width: 652, height: 470 });
  vi.advanceTimersByTime(REST_MS);
  await start({ identity: { system: 'win32' } });
  expect(clocks().map((clock) => clock.getBounds())).toEqual(bounds);
});

it('on smaller displays they stand where they can be seen and taken hold of', async () => {
  await start();
  await signIn();
  const [far, large] = [await place(1), await place(2)];
  put(far, { x: -1500, y: 700, width: 250 });
  put(large, { x: 0, y: 0, width: 900 });
  await quit();
  await start({ displays: [{ bounds: { x: 0, y: 0, width: 1280, height: 720 } }] });
  const { workArea } = desktop.screens.primary();
  const edge = workArea.height - 56;
  expect(clocks().map((window) => window.getBounds())).toEqual([
    { x: 16, y: workArea.y + workArea.height - 306 - 16, width: 250, height: 306 },
    { x: (900 - edge) / 2, y: workArea.y, width: edge, height: edge + 56 },
  ]);
});

it('they lie on each other as before, also over an edge or between two displays', async () => {
  const stack = () =>
    desktop.windows.stack().flatMap((window) => (clocks().includes(window) ? [window.getBounds()] : []));
  await start();
  await signIn();
  const [over, between, last] = [await place(1), await place(2), await place(3)];
  put(over, { x: 1700, y: 100, width: 300 });
  put(between, { x: -100, y: 100, width: 300 });
  last.focus();
  over.focus();
  const before = stack();
  expect(before.map(({ x }) => x)).toEqual([-100, last.getBounds().x, 1700]);
  await quit();
  for (const order of ['first to last', 'last to first']) {
    await start();
    const ready = order === 'first to last' ? clocks() : clocks().toReversed();
    for (const clock of ready) desktop.pageOf(clock).sendMessage('emoji-pack-presentable');
    expect(stack()).toEqual(before);
    await quit();
  }
});

describe('a clock whose display is away', () => {
  const HOME = { x: -1500, y: 500, width: 250, height: 306 };
  const SMALL = { bounds: { x: 0, y: 0, width: 1280, height: 680 } };
  const boundsOfClock = () => clocks()[0]?.getBounds();
  beforeEach(async () => {
    await start();
    await signIn();
    put(await place(1), HOME);
  });

  it('goes back to its place with it, at a start or while the program runs', async () => {
    await quit();
    await start({ displays: [SMALL] });
    expect(boundsOfClock()?.x).toBe(16);
    vi.advanceTimersByTime(REST_MS);
    await quit();
    await start();
    expect(boundsOfClock()).toEqual(HOME);

    desktop.screens.setDisplays([SMALL]);
    expect(boundsOfClock()?.x).toBeGreaterThanOrEqual(0);
    vi.advanceTimersByTime(REST_MS);
    desktop.screens.setDisplays([MAIN, LEFT]);
    expect(boundsOfClock()).toEqual(HOME);
  });

  it('stands on the same display when that is the only one at a start', async () => {
    await quit();
    const { width, height } = LEFT.bounds;
    const alone = { bounds: { x: 0, y: 0, width, height }, workArea: { x: 0, y: 25, width, height: height - 95 } };
    await start({ displays: [alone] });
    expect(boundsOfClock()).toEqual({ ...HOME, x: 100, y: 525 });
    vi.advanceTimersByTime(REST_MS);
    await quit();
    await start();
    expect(boundsOfClock()).toEqual(HOME);
  });

  it.each<[string, (page: PageSide) => unknown, (page: PageSide) => unknown]>([
    [
      'full screen',
      (page) => page.sendMessage('emoji-pack-toggle-fullscreen'),
      (page) => page.sendMessage('emoji-pack-toggle-fullscreen'),
    ],
    [
      'its panel',
      async (page) => page.invoke('emoji-pack-expand-for-panel', '1', await page.invoke('emoji-pack-plan-panel')),
      (page) => page.invoke('emoji-pack-restore-bounds', '1'),
    ],
  ])('goes back after %s when it had that meanwhile', async (_what, begin, end) => {
    desktop.screens.setDisplays([SMALL]);
    const page = desktop.pageOf(clocks()[0] as SimulatedWindow);
    await begin(page);
    await vi.advanceTimersByTimeAsync(1000);
    desktop.screens.setDisplays([MAIN, LEFT]);
    await vi.advanceTimersByTimeAsync(1000);
    expect(boundsOfClock()).not.toEqual(HOME);
    await end(page);
    await vi.advanceTimersByTimeAsync(1000);
    expect(boundsOfClock()).toEqual(HOME);
  });

  it.each([
    ['moved', (clock: SimulatedWindow) => put(clock, { x: 300, y: 200, width: 250 })],
    ['resized', (clock: SimulatedWindow) => desktop.pageOf(clock).sendMessage('emoji-pack-window-set-size', 'S')],
    [
      'moved by a shortcut of the system',
      (clock: SimulatedWindow) => {
        vi.advanceTimersByTime(2000);
        clock.setBounds({ ...clock.getBounds(), x: 300 });
        vi.advanceTimersByTime(1000);
      },
    ],
  ])('stays where it has been %s since', async (_how, change) => {
    desktop.screens.setDisplays([SMALL]);
    const [clock] = clocks();
    if (clock) change(clock);
    const chosen = boundsOfClock();
    desktop.screens.setDisplays([MAIN, LEFT]);
    expect(boundsOfClock()).toEqual(chosen);
    await quit();
    await start();
    expect(boundsOfClock()).toEqual(chosen);
  });
});

it('one that can not open this time comes with the next start', async () => {
  await start();
  await signIn();
  await place(1);
  await quit();
  await start({}, ({ application, pageOf }) => {
    application.on('window-created', (window) => {
      if (window.id === 2) pageOf(window).failNextLoad({ code: -2, description: 'ERR_FAILED' });
    });
  });
  expect(clocks()).toEqual([]);
  await place(2);
  await quit();
  await start();
  expect(await worldsOnDesk()).toEqual([2, 1]);
});

it('one whose page keeps dying comes with the next start, once', async () => {
  await start();
  await signIn();
  const loseClock = async () => {
    const clock = clocks()[0] ?? (await place(1));
    for (const _crash of [1, 2]) {
      clock.page.crash();
      await vi.advanceTimersByTimeAsync(0);
      await desktop.settled();
    }
    expect(clocks()).toEqual([]);
  };
  await loseClock();
  await vi.advanceTimersByTimeAsync(REST_MS);
  await start();
  expect(clocks()).toHaveLength(1);
  await loseClock();
  await place(1);
  await vi.advanceTimersByTimeAsync(REST_MS);
  await start();
  expect(clocks()).toHaveLength(1);
});

it('they wait for a session when the last one was lost', async () => {
  await start();
  await signIn();
  await place(1);
  await quit();
  rmSync(join(userData, 'tokens.enc'));
  await start();
  expect(clocks()).toEqual([]);
  await signIn();
  await vi.waitFor(() => expect(clocks()).toHaveLength(1));
});

describe('no session brings back what a sign-out has cleared', () => {
  const expectBareDesk = async () => {
    await vi.advanceTimersByTimeAsync(REST_MS);
    await desktop.settled();
    expect([clocks(), await worldsOnDesk()]).toEqual([[], []]);
  };
  beforeEach(async () => {
    await start();
    await signIn();
    await place(1);
    await vi.advanceTimersByTimeAsync(REST_MS);
  });

  it.each<[string, meanwhile: () => unknown]>([
    ['whose token was on its way', () => {}],
    ['that begins later', () => mainPage().invoke('secure-clear-tokens')],
    // The program dies at once.
    ['of the next start', () => start()],
  ])('one %s', async (_which, meanwhile) => {
    mainPage().sendMessage('app-logout');
    await meanwhile();
    await signIn();
    await expectBareDesk();
    await quit();
    await start();
    await expectBareDesk();
  });

  it('also when it comes while they open', async () => {
    const openClock = vi.fn();
    await start({}, ({ application, pageOf, windows }) => {
      application.on('window-created', (window) => {
        const [main = expect.fail()] = windows.all();
        if (window === main) return;
        openClock();
        queueMicrotask(() => pageOf(main).sendMessage('app-logout'));
      });
    });
    expect(openClock).toHaveBeenCalledOnce();
    await expectBareDesk();
    await start();
    await expectBareDesk();
  });
});

it.each<[string, () => Promise<unknown>]>([
  ['can be read', () => vi.advanceTimersByTimeAsync(30_000)],
  ['has begun anew', signIn],
])('they come back as soon as the session %s', async (_what, happens) => {
  await start();
  await signIn();
  await place(1);
  await vi.advanceTimersByTimeAsync(REST_MS);
  await start({}, ({ secureStorage }) => {
    secureStorage.isWorking = false;
  });
  await vi.advanceTimersByTimeAsync(REST_MS);
  expect(clocks()).toEqual([]);
  desktop.secureStorage.isWorking = true;
  await happens();
  await vi.waitFor(() => expect(clocks()).toHaveLength(1));
});

it('they are saved once a file that was held is free, also when nothing changes any more', async () => {
  await start();
  await signIn();
  disk.isHeld = true;
  await place(1);
  await vi.advanceTimersByTimeAsync(REST_MS);
  disk.isHeld = false;
  await vi.advanceTimersByTimeAsync(60_000);
  await start();
  expect(clocks()).toHaveLength(1);
});

it('a folder in place of the file keeps nothing from being saved', async () => {
  mkdirSync(join(userData, 'desk-clocks.json', 'of somebody'), { recursive: true });
  await start();
  await signIn();
  await place(1);
  await quit();
  await start();
  expect(clocks()).toHaveLength(1);
});

it('those that older versions have left are read, too', async () => {
  const face = { x: 300, y: 200, width: 250, height: 250 };
  const old = { record: { id: 1, title: 'World 1', coverImageUrl: null, size: 'S' }, face, isPinned: false };
  await start();
  await signIn();
  writeFileSync(join(userData, 'desk-clocks.json'), JSON.stringify({ clocks: [old] }));
  await start();
  const [clock = expect.fail()] = clocks();
  expect([clock.getBounds(), clock.isAlwaysOnTop]).toEqual([{ ...face, height: 306 }, false]);
  desktop.pageOf(clock).sendMessage('emoji-pack-presentable');
  expect(clock.isVisible).toBe(true);
});

it('a spoilt file holds no clocks', async () => {
  await start();
  await signIn();
  for (const text of ['{', 'null', '{"clocks":7}', '{"clocks":[null,{"record":{"id":1}},{"face":{}}]}']) {
    writeFileSync(join(userData, 'desk-clocks.json'), text);
    await start();
    expect(clocks()).toEqual([]);
  }
});

it('a file that somebody else holds at the start is waited for, and then left as it is', async () => {
  await start();
  await signIn();
  await place(1);
  await vi.advanceTimersByTimeAsync(REST_MS);
  const file = join(userData, 'desk-clocks.json');
  const kept = readFileSync(file);
  const hold = () => {
    rmSync(file);
    // A link to itself is there, and nobody can read it.
    symlinkSync(file, file);
  };
  const release = () => {
    rmSync(file);
    writeFileSync(file, kept);
  };

  await start({}, hold);
  await vi.advanceTimersByTimeAsync(2000);
  release();
  await vi.advanceTimersByTimeAsync(2000);
  await vi.waitFor(() => expect(clocks()).toHaveLength(1));

  await start({}, hold);
  await vi.advanceTimersByTimeAsync(REST_MS);
  release();
  await place(2);
  await vi.advanceTimersByTimeAsync(REST_MS);
  await start();
  expect(await worldsOnDesk()).toEqual([2, 1]);
});

it('a clock that opens before the others are back leaves them in the file', async () => {
  await start();
  await signIn();
  await place(1);
  await vi.advanceTimersByTimeAsync(REST_MS);

  let unlock = () => {};
  await start({}, ({ secureStorage }) => {
    const decrypt = secureStorage.decrypt.bind(secureStorage);
    const unlocked = new Promise<void>((resolve) => {
      unlock = resolve;
    });
    secureStorage.decrypt = (bytes) => unlocked.then(() => decrypt(bytes));
  });
  await place(2);
  await vi.advanceTimersByTimeAsync(REST_MS);
  expect(clocks()).toHaveLength(1);
  unlock();
  await vi.waitFor(() => expect(clocks()).toHaveLength(2));
  expect(await worldsOnDesk()).toEqual([2, 1]);
});
