import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, describe, expect, it, vi } from 'vitest';
import type { SimulatedDesktopOptions } from './platform/simulated/desktop';
import { startTestApplication } from './testing/startedApplication';
import type { TestDesktop } from './testing/testDesktop';

let desktop: TestDesktop;
afterEach(() => {
  vi.useRealTimers();
  desktop.remove();
});

async function start(
  system: string,
  { prepare, ...options }: SimulatedDesktopOptions & { prepare?: (desktop: TestDesktop) => void } = {},
) {
  desktop = await startTestApplication({ ...options, identity: { system, ...options.identity } }, prepare);
}

const logText = () => readFileSync(join(desktop.folders.userData, 'logs', 'brisquel.log'), 'utf8');
const signInsReceived = () => desktop.pageOf(mainWindow()).received('oauth-success');
const mainWindow = () => {
  const [window] = desktop.windows.all();
  if (!window) throw new Error('There is no window.');
  return window;
};
async function placeClock() {
  desktop.pageOf(mainWindow()).sendMessage('create-image-window', { id: 7, title: 'Owl', coverImageUrl: null });
  await desktop.settled();
  return desktop.windows.all().at(-1) ?? expect.fail('There is no clock.');
}
const LINK = 'brisquel://login?code=abc&state=xyz';
const RESULT = { code: 'abc', state: 'xyz', rawUrl: LINK };

describe('links and further launches', () => {
  it.each(['darwin', 'win32', 'linux'])('bring the window forward and deliver the sign-in on %s', async (system) => {
    await start(system);
    mainWindow().minimize();
    desktop.application.openLink(LINK);
    await desktop.settled();
    expect([mainWindow().isFocused, signInsReceived()]).toEqual([true, [[RESULT]]]);
  });

  it('that start the application deliver the sign-in once, after the first load', async () => {
    await start('win32', { identity: { arguments: ['brisquel.exe', '--flag', LINK] } });
    expect(signInsReceived()).toEqual([[RESULT]]);
    desktop.remove();

    await start('darwin', { start: 'held' });
    desktop.application.openLink(LINK);
    expect(desktop.windows.all()).toEqual([]);
    desktop.application.becomeReady();
    await desktop.settled();
    mainWindow().page.reload();
    await desktop.settled();
    expect([desktop.windows.all().length, signInsReceived()]).toEqual([1, [[RESULT]]]);
  });

  it.each([
    ['still loads', 0],
    ['begins anew by itself, again and again', 9],
  ])('wait for the page when it %s', async (_case, times) => {
    await start('win32', {
      prepare: ({ application }) => {
        application.on('window-created', ({ page }) => {
          let begun = 0;
          page.on('document-ready', () => {
            if (begun === 0) application.launchAgain();
            begun += 1;
            if (begun <= times) page.reload();
          });
        });
      },
    });
    expect(desktop.journal.filter((event) => / (load-finished|show)$/.test(event))).toEqual([
      'page 1 load-finished',
      'window 1 show',
    ]);
  });

  it('find a page that was kept from leaving', async () => {
    await start('win32');
    desktop.pageOf(mainWindow()).navigate('https://evil.example/');
    await desktop.settled();
    desktop.application.openLink(LINK);
    await desktop.settled();
    expect(signInsReceived()).toEqual([[RESULT]]);
  });

  it.each([
    ['win32', ({ application }: TestDesktop) => application.launchAgain([LINK]), ['brisquel', LINK]],
    ['darwin', ({ application }: TestDesktop) => application.activate(), ['brisquel', '--flag']],
    ['darwin', ({ application }: TestDesktop) => application.openLink(LINK), ['brisquel', '--flag']],
  ])('that come while a quit is held start the program anew on %s', async (system, launch, args) => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    vi.doMock('./core/buildSettings', async (original) => {
      const real = await original<typeof import('./core/buildSettings')>();
      const service = { ANALYTICS_PROJECT_KEY: 'key', ANALYTICS_HOST: 'https://events.example' };
      return { ...real, buildSettings: { ...real.buildSettings, ...service } };
    });
    await start(system, {
      identity: { isPackaged: true, executable: 'brisquel', arguments: ['brisquel', '--flag'] },
      prepare: ({ network }) => void network.answer(() => new Promise<never>(() => {})),
    });
    vi.doUnmock('./core/buildSettings');
    mainWindow().destroy();
    desktop.application.quit();
    launch(desktop);
    await desktop.settled();
    expect([desktop.windows.all(), desktop.application.exitCode]).toEqual([[], null]);
    await vi.advanceTimersByTimeAsync(2000);
    expect([desktop.application.nextStarts, desktop.application.exitCode]).toEqual([[args], 0]);
  });

  it('leave the field to the instance that runs already', async () => {
    await start('win32', {
      prepare: ({ application }) => {
        application.isLockTaken = true;
      },
    });
    expect([desktop.windows.all(), desktop.application.exitCode]).toEqual([[], 0]);
  });
});

it.each([
  ['removes what a killed run was writing', false],
  ['leaves alone what another instance is writing', true],
])('%s', async (_what, isLockTaken) => {
  let file = '';
  await start('linux', {
    prepare: ({ application, folders }) => {
      application.isLockTaken = isLockTaken;
      file = join(folders.userData, 'state.json.0b5f1c8e-3a52-4f0e-9d4e-2f6f1f0f9a11.tmp');
      writeFileSync(file, 'half');
    },
  });
  expect(existsSync(file)).toBe(isLockTaken);
});

it('shows the whole of its main window on a small display', async () => {
  await start('win32', { displays: [{ bounds: { x: 0, y: 0, width: 1366, height: 768 } }] });
  expect(mainWindow().getBounds()).toEqual({ x: 98, y: 0, width: 1170, height: 720 });
});

it.each([
  ['where and as large as it was', 2],
  ['in the middle, when its display has gone', 1],
])('opens its main window again %s', async (_where, displays) => {
  const all = [0, 1920].map((x) => ({ bounds: { x, y: 0, width: 1920, height: 1080 } }));
  await start('darwin', { displays: all });
  mainWindow().setBounds({ x: 2000, y: 100, width: 1040, height: 640 });
  mainWindow().close();
  await desktop.settled();
  desktop.screens.setDisplays(all.slice(0, displays));
  desktop.application.activate();
  await desktop.settled();
  const before = { x: 2000, y: 100, width: 1040, height: 640 };
  const middle = { x: 440, width: 1040, height: 640 };
  expect(mainWindow().getBounds()).toMatchObject(displays === 2 ? before : middle);
});

describe('the dock icon', () => {
  it('brings the main window back', async () => {
    await start('darwin');
    desktop.application.activate();
    await desktop.settled();
    expect(desktop.windows.all()).toHaveLength(1);
    const keepAlive = desktop.windows.create({ width: 1, height: 1 });
    mainWindow().destroy();
    desktop.application.activate();
    await desktop.settled();
    expect(desktop.windows.all()).toHaveLength(2);
    keepAlive.destroy();
  });

  it('brings it out of the dock, also while a clock stands on the desktop', async () => {
    await start('darwin');
    await placeClock();
    mainWindow().minimize();
    desktop.application.activate();
    await desktop.settled();
    expect(mainWindow()).toMatchObject({ isMinimized: false, isFocused: true });
  });
});

describe('a main window whose page failed to load', () => {
  const failFirstLoad = ({ windows, pageOf }: TestDesktop) => {
    const create = windows.create.bind(windows);
    vi.spyOn(windows, 'create').mockImplementationOnce((options) => {
      const window = create(options);
      pageOf(window).failNextLoad({ code: -6, description: 'ERR_FILE_NOT_FOUND' });
      return window;
    });
  };

  it('loads it when it is asked for again, and the application lives on', async () => {
    await start('win32', { prepare: failFirstLoad });
    expect(logText()).toMatch(/error \[window\] startup failed .*ERR_FILE_NOT_FOUND/);
    expect(mainWindow().isVisible).toBe(false);
    desktop.application.openLink(LINK);
    await desktop.settled();
    expect([desktop.windows.all().length, mainWindow().isFocused, signInsReceived()]).toEqual([1, true, [[RESULT]]]);
  });

  it('also when the page has crashed, and by a click on the dock icon', async () => {
    await start('darwin');
    desktop.clearJournal();
    mainWindow().page.crash();
    desktop.application.activate();
    await desktop.settled();
    expect(desktop.journal).toContain('page 1 load-finished');
  });

  it('loads it again by itself after a crash, and goes when that doesn’t last', async () => {
    await start('linux');
    const window = mainWindow();
    window.minimize();
    desktop.clearJournal();
    for (const outcome of [{ isDestroyed: false, isMinimized: true }, { isDestroyed: true }]) {
      window.page.crash();
      await new Promise(setImmediate);
      await desktop.settled();
      expect(window).toMatchObject(outcome);
    }
    expect(desktop.journal.filter((event) => event.endsWith('load-finished'))).toEqual(['page 1 load-finished']);
    expect(desktop.application.exitCode).toBe(0);
  });

  it('is no failure when the page reloads itself', async () => {
    await start('win32', {
      prepare: ({ application }) => {
        application.on('window-created', ({ page }) => {
          const stop = page.on('document-ready', () => {
            stop();
            page.reload();
          });
        });
      },
    });
    desktop.clearJournal();
    desktop.application.launchAgain();
    await desktop.settled();
    expect([desktop.journal.join(), logText()]).not.toContainEqual(
      expect.stringMatching(/load-started|startup failed/),
    );
  });
});

describe('quitting', () => {
  it('follows the last window, and the log holds the whole of it', async () => {
    await start('linux');
    mainWindow().close();
    await desktop.settled();
    expect(desktop.application.exitCode).toBe(0);
    expect(logText().match(/\[quit\].*/g)).toEqual([
      '[quit] window-all-closed {"keepReason":"none"}',
      '[quit] before-quit {"update":false}',
      '[quit] will-quit',
      '[quit] quit',
    ]);
  });

  it('waits until the user has read why the session is over, who may then sign in again', async () => {
    await start('win32');
    const clock = await placeClock();
    mainWindow().close();
    await desktop.settled();
    desktop.pageOf(clock).sendMessage('app-logout', 'sessionReplaced');
    await desktop.settled();
    expect([desktop.windows.all(), desktop.application.exitCode]).toEqual([[], null]);
    desktop.menus.messageBoxes[0]?.press('OK');
    await desktop.settled();
    expect(mainWindow()).toMatchObject({ isVisible: true, isFocused: true });
    // Later than the program would end.
    await new Promise((resolve) => setTimeout(resolve, 700));
    expect(desktop.application.exitCode).toBeNull();
  });

  it('leaves the end to an updater that closes the windows first', async () => {
    await start('darwin');
    const { setUpdateQuit } = await import('./core/quit');
    setUpdateQuit(true);
    mainWindow().close();
    await desktop.settled();
    expect([desktop.windows.all.length, logText()]).toEqual([0, expect.not.stringContaining('[quit]')]);
  });
});

it('goes on when the reader of its output goes away, and takes no other failure lightly', async () => {
  await start('linux');
  const fail = (code: string) => () => process.stdout.emit('error', Object.assign(new Error(code), { code }));
  expect(fail('EPIPE')).not.toThrow();
  expect(fail('EIO')).toThrow('EIO');
});
