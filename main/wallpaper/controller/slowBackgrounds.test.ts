/*
 * Checks that waiting for a background or for a held file holds up nothing else. The tests replace
 * desk.outside.loadBackground to decide when, or whether, a background arrives, and meanwhile
 * apply, sign out or change displays. Calling desk.start a second time plays the next run of the
 * program on the files of the first. What counts in the end is what the displays play, what is
 * stored and what the pages were told.
 */
import { existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { failureOf } from '../../testing/failureOf';
import {
  background,
  createWallpaperDesk,
  LEFT,
  lockScreenPick,
  MAIN,
  type WallpaperDesk,
} from '../testing/wallpaperDesk';

const CALLED_OFF = '壁纸操作已取消。';

let desk: WallpaperDesk;
beforeEach(() => {
  desk = createWallpaperDesk();
});
afterEach(() => desk.remove());

/**
 * Without a built-in source resolveSelection has to load, which puts the arrival in the hands of
 * the test.
 */
const remote = (animationId: string) => ({ ...background(animationId), builtinSource: undefined });
/**
 * Never settles by itself, so only an abort can end the wait.
 */
const silence = () => new Promise<never>(() => {});
const statusesTold = () => desk.mainPage().received('desktop-wallpaper-status-changed').length;

describe('while the server is silent about a new background', () => {
  let failure: Promise<string | null>;
  beforeEach(async () => {
    await desk.start('darwin', { displays: [MAIN] });
    await desk.apply(background('rain'));
    desk.outside.loadBackground = silence;
    // Not awaited, as it stays open until a test calls it off. failureOf turns the rejection into
    // a text, so it can't go unhandled meanwhile.
    failure = failureOf(desk.apply(remote('sea')));
  });

  // The load waits outside the queue; inside it, the change of displays would never get its turn.
  it('a new display has the wallpaper that plays', async () => {
    desk.desktop.screens.setDisplays([MAIN, LEFT]);
    await desk.until(() => desk.players().length === 2);
    expect(await desk.playing()).toEqual({ 1: 'rain', 2: 'rain' });
  });

  it('another one plays at once', async () => {
    // The new apply renews the controller of the old one, which therefore ends with the message
    // for cancelled work.
    await desk.apply(background('waves'));
    expect([await desk.playing(), await failure]).toEqual([{ 1: 'waves' }, CALLED_OFF]);
  });

  it('a sign-out leaves a bare desktop', async () => {
    desk.mainPage().sendMessage('app-logout');
    await desk.until(() => desk.players().length === 0);
    expect([await failure, existsSync(desk.file)]).toEqual([CALLED_OFF, false]);
  });
});

describe('while the wallpaper of the last run is slow to come', () => {
  let arrive: () => void;
  beforeEach(async () => {
    await desk.start('darwin');
    await desk.apply(remote('rain'));
    const { loadBackground } = desk.outside;
    // Each call replaces arrive, so calling it settles the latest load only.
    const load = vi.fn(() => new Promise<Uint8Array>((resolve) => (arrive = () => resolve(new Uint8Array([1])))));
    desk.outside.loadBackground = load;
    await desk.start('darwin');
    // The restore must have asked the slow loader before the usual one is put back, or it would
    // get its background at once.
    await desk.until(() => load.mock.calls.length > 0);
    desk.outside.loadBackground = loadBackground;
  });

  it('another one plays at once, and stays', async () => {
    await desk.apply(background('waves'));
    arrive();
    // The late background needs its chance to do something before the check can show that it did
    // nothing.
    await desk.desktop.settled();
    expect([await desk.playing(), desk.stored().selection.animationId]).toEqual([{ 1: 'waves', 2: 'waves' }, 'waves']);
  });

  it('one that fails leaves the desktop to it', async () => {
    // Unsubscribes at the first window, so just one page load fails and the windows made later for
    // the old wallpaper are spared.
    const stop = desk.desktop.application.on('window-created', (window) => {
      stop();
      desk.desktop.pageOf(window).failNextLoad({ code: -6, description: 'ERR_FILE_NOT_FOUND' });
    });
    // The failed apply leaves no desktop in the state, and so the restore is not aborted and may
    // still play.
    expect(await failureOf(desk.apply(background('waves')))).toContain('ERR_FILE_NOT_FOUND');
    arrive();
    await desk.until(statusesTold);
    expect(await desk.playing()).toEqual({ 1: 'rain', 2: 'rain' });
  });

  it('a pick for the lock screen does not cost the desktop its own', async () => {
    await desk.apply(lockScreenPick('ferry'));
    // Nothing plays yet, but the file already names both: the desktop's selection is kept while it
    // is awaited.
    expect([desk.players(), desk.stored()]).toMatchObject([
      [],
      { selection: { animationId: 'ferry' }, desktopSelection: { animationId: 'rain' } },
    ]);
    // Taken before the arrival, so that statuses told for the lock screen pick don't end the wait
    // below.
    const told = statusesTold();
    arrive();
    await desk.until(() => statusesTold() > told);
    expect([desk.outside.lockScreen, await desk.playing()]).toEqual(['ferry', { 1: 'rain', 2: 'rain' }]);
    expect(await desk.status()).toMatchObject({ active: true, animationId: 'ferry' });
  });
});

describe('a file that another program holds at the start is waited for:', () => {
  const settingsFile = () => desk.file.replace('.json', '-settings.json');
  // A missing file would mean that nothing was stored. A folder in its place makes reading fail
  // instead, and the restore tries again.
  const hold = (path: string) => {
    renameSync(path, `${path}-kept`);
    // It is there, and nobody can read it.
    mkdirSync(path);
  };
  const release = (path: string) => {
    rmSync(path, { recursive: true });
    renameSync(`${path}-kept`, path);
  };
  const HELD_MS = 600;

  beforeEach(async () => {
    await desk.start('darwin');
    await desk.apply(background('rain'));
  });

  it('the wallpaper', async () => {
    hold(desk.file);
    await desk.start('darwin');
    await new Promise((resolve) => setTimeout(resolve, HELD_MS));
    release(desk.file);
    await desk.until(() => desk.players().length === 2);
  });

  // As long as the settings can't be read, nothing may play. Once they say no, the selection stays
  // stored and is offered as restorable.
  it('the word that it is not to come back', async () => {
    await desk.mainPage().invoke('desktop-wallpaper-set-settings', { autoRestore: false });
    hold(settingsFile());
    await desk.start('darwin');
    await new Promise((resolve) => setTimeout(resolve, HELD_MS));
    expect(desk.players()).toEqual([]);
    release(settingsFile());
    await desk.until(statusesTold);
    expect([desk.players(), await desk.status()]).toMatchObject([[], { active: false, restorable: true }]);
  });
});
