import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, vi } from 'vitest';
import type {
  DesktopWallpaperScope,
  DesktopWallpaperSelection,
  DesktopWallpaperStatus,
} from '../../../shared/channels';
import { untilAborted } from '../../core/untilAborted';
import type { Rectangle } from '../../platform/platform';
import type { SimulatedDesktopOptions } from '../../platform/simulated/desktop';
import type { SimulatedWindow } from '../../platform/simulated/model/window';
import { startTestApplication } from '../../testing/startedApplication';
import type { TestDesktop } from '../../testing/testDesktop';
import type { AttachmentListeners } from '../windowsHelper/attachWindowsWallpaper';

export const MAIN = { id: 1, bounds: { x: 0, y: 0, width: 1920, height: 1080 } };
export const LEFT = { id: 2, bounds: { x: -1600, y: 0, width: 1600, height: 1000 } };

/** A background that needs no download. */
export const background = (
  animationId: string,
  displayIds: number[] | null = null,
  more: Partial<DesktopWallpaperSelection> = {},
): DesktopWallpaperSelection => ({
  animationId,
  name: animationId,
  revision: 1,
  sha256: '',
  url: `builtin://${animationId}`,
  resourceType: 'script',
  defaultParams: { speed: 2 },
  builtinSource: `draw(${animationId})`,
  scope: { displayIds },
  ...more,
});

/** A background from the server, for the lock screen. */
export const lockScreenPick = (animationId: string): DesktopWallpaperSelection => {
  // Without builtinSource the background has to be loaded. The scope given here is replaced in the
  // next line by one that also asks for the lock screen.
  const { builtinSource: _, ...video } = background(animationId, [1], { resourceType: 'video' });
  return { ...video, scope: { displayIds: [1], dynamicLockScreen: true } };
};

/** A machine with two displays on which the program can start again and again. */
export function createWallpaperDesk() {
  const userData = mkdtempSync(join(tmpdir(), 'brisquel-wallpaper-'));
  const file = join(userData, 'desktop-wallpaper.json');
  // Unset until the first start, hence the optional calls in start and remove.
  let desktop: TestDesktop;

  /** What lies beyond the program, and what it has been told. */
  const outside = {
    lockScreen: 'system' as string,
    lockScreenReason: null as string | null,
    lockScreenFailure: null as string | null,
    loadBackground: async (): Promise<Uint8Array> => new Uint8Array([1, 2, 3]),
    /** Of the helpers that run. */
    helpers: new Map<SimulatedWindow, AttachmentListeners>(),
    attachFailure: null as string | null,
    covered: new Map<number, boolean>(),
  };

  // doMock affects only modules imported after it, so start calls this before it starts the
  // application.
  function standIn(): void {
    // Setting and restoring both pass through here, so lockScreenFailure makes either one reject
    // and leaves the last value standing.
    const changeLockScreen = async (next: string) => {
      if (outside.lockScreenFailure) throw new Error(outside.lockScreenFailure);
      outside.lockScreen = next;
    };
    const isForLockScreen = (selection: DesktopWallpaperSelection | null) => selection?.scope?.dynamicLockScreen;
    vi.doMock('../lockScreen/nativeLockScreen', () => ({
      getLockScreenSupport: () => ({ supported: !outside.lockScreenReason }),
      validateLockScreenSelection: (selection: DesktopWallpaperSelection) => {
        if (isForLockScreen(selection) && outside.lockScreenReason) throw new Error(outside.lockScreenReason);
      },
      // Null, or a selection for the desktop, puts the lock screen back to 'system'.
      syncNativeLockScreen: (selection: DesktopWallpaperSelection | null) =>
        changeLockScreen((isForLockScreen(selection) && selection?.animationId) || 'system'),
      restoreNativeLockScreen: () => changeLockScreen('system'),
      cleanupLockScreenStaging: async () => {},
    }));
    vi.doMock('../cache/loadDynamicBackground', () => ({
      // loadBackground is looked up in outside at each call, so a test can swap it while the
      // application runs.
      loadDynamicBackground: async (_request: unknown, signal: AbortSignal) => ({
        buffer: await untilAborted(outside.loadBackground(), signal),
        sha256: '',
        fallback: false,
      }),
    }));
    vi.doMock('../pause/wallpaperPause', () => ({
      createWallpaperPause: (windows: ReadonlyMap<number, unknown>) => ({
        refresh() {},
        configure() {},
        // An id that has no window in the map is ignored, so covered holds no display without a
        // player.
        setFullscreen: (id: number, isCovered: boolean) => void (windows.has(id) && outside.covered.set(id, isCovered)),
        remove: (id: number) => void outside.covered.delete(id),
        get: () => false,
        stop: () => outside.covered.clear(),
      }),
    }));
    vi.doMock('../windowsHelper/windowsWallpaperHelper', () => ({
      getWindowsWallpaperSupport: () => ({ supported: true }),
    }));
    vi.doMock('../windowsHelper/attachWindowsWallpaper', () => ({
      attachWindowsWallpaper: async (window: SimulatedWindow, bounds: Rectangle, listeners: AttachmentListeners) => {
        // The failure comes before the helper is recorded, so a failed attachment leaves nothing
        // behind in helpers.
        if (outside.attachFailure) throw new Error(outside.attachFailure);
        outside.helpers.set(window, listeners);
        // Reported while the attachment is still under way, before the caller has its result: true
        // for LEFT at x -1600, false for MAIN at x 0.
        listeners.onFullscreen?.(bounds.x < 0);
        window.putOnGround(bounds);
        return {
          setBounds: (next: Rectangle) => window.putOnGround(next),
          dispose: () => void outside.helpers.delete(window),
        };
      },
    }));
  }

  /** Lets files be read and written until it is so. */
  async function until(isSo: () => unknown): Promise<void> {
    const PATIENCE_MS = 20_000;
    // The clock counts nanoseconds: 20,000 ms times 1,000,000 gives 20 seconds of patience. The
    // condition is tested before the deadline, so one that already holds returns without waiting.
    const end = process.hrtime.bigint() + BigInt(PATIENCE_MS) * 1_000_000n;
    while (!isSo()) {
      if (process.hrtime.bigint() > end) throw new Error(`It never came to this: ${isSo}`);
      // Gives way to the event loop, so that pending file work can finish between two checks.
      await new Promise((resolve) => setImmediate(resolve));
    }
  }

  // Relies on the main window being the first in the list; with no window at all the test fails
  // here.
  const mainPage = () => desktop.pageOf(desktop.windows.all()[0] ?? expect.fail('There is no main window.'));
  const players = (): readonly SimulatedWindow[] =>
    desktop.windows.all().filter(({ page }) => page.address.endsWith('#/desktop-wallpaper'));

  return {
    file,
    outside,
    until,
    mainPage,
    players,
    // A getter, because each start puts a new desktop in place; a reference taken before a restart
    // belongs to the old run.
    get desktop() {
      return desktop;
    },
    // The old run is removed first, and its helpers are forgotten; other values in outside, such
    // as lockScreen, carry over. Options may replace the two displays, but folders and identity
    // come last and can't be overridden.
    async start(system: string, options: SimulatedDesktopOptions = {}): Promise<void> {
      desktop?.remove();
      outside.helpers.clear();
      standIn();
      const machine = { displays: [MAIN, LEFT], ...options, folders: { userData }, identity: { system } };
      desktop = await startTestApplication(machine);
    },
    apply: (selection: unknown) => mainPage().invoke('desktop-wallpaper-apply', selection),
    stop: () => mainPage().invoke('desktop-wallpaper-stop'),
    status: () => mainPage().invoke('desktop-wallpaper-get-status') as Promise<DesktopWallpaperStatus>,
    /** What the player on each display has been told to play. */
    playing: async () =>
      Object.fromEntries(
        await Promise.all(
          players().map(async (window) => {
            const page = desktop.pageOf(window);
            // The last message pushed to the player counts. A player that has had none is asked
            // for its render data, as it would fetch it itself.
            const told = page.received('desktop-wallpaper-render-data-changed').at(-1)?.[0];
            const { animationId } = (told ?? (await page.invoke('desktop-wallpaper-get-render-data'))) as {
              animationId: string;
            };
            // The key is the id of the display that the window's bounds match, so { 2: 'rain' }
            // means rain on LEFT.
            return [desktop.screens.matching(window.getBounds()).id, animationId];
          }),
        ),
      ) as Record<number, string>,
    // Throws when nothing is stored.
    stored: (): { selection: { animationId: string; scope: DesktopWallpaperScope }; desktopSelection: unknown } =>
      JSON.parse(readFileSync(file, 'utf8')),
    remove(): void {
      desktop?.remove();
      rmSync(userData, { recursive: true, force: true });
    },
  };
}

export type WallpaperDesk = ReturnType<typeof createWallpaperDesk>;
