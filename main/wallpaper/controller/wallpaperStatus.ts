import type { DesktopWallpaperStatus } from '../../../shared/channels';
import { log } from '../../core/log';
import type { PageContents } from '../../platform/platform';
import { getLockScreenSupport } from '../lockScreen/nativeLockScreen';
import type { ScopedSelection } from '../selection/displayScope';
import { broadcastWallpaperStatus } from '../windows/wallpaperBroadcasts';
import { wallpaperWindows } from '../windows/wallpaperWindows';
import type { ResolvedSelection } from './resolvedSelection';
import { getDesktopWallpaperSupport } from './wallpaperSupport';

interface WallpaperState {
  /** What was applied last, to the desktop or to the lock screen. */
  readonly current: ResolvedSelection | null;
  /** What the desktop plays: the same, or what a pick for the lock screen left there. */
  readonly desktop: ResolvedSelection | null;
  /** What the desktop played in the last run, until it or something else plays there. */
  readonly awaitedDesktop: ScopedSelection | null;
  /** The next start finds a selection. */
  readonly isStored: boolean;
  readonly lastError: string | null;
}

let state: WallpaperState = { current: null, desktop: null, awaitedDesktop: null, isStored: false, lastError: null };

export const wallpaperState = (): WallpaperState => state;

/** For the queued operations, each at its end. */
export function changeWallpaperState(change: Partial<WallpaperState>): void {
  state = { ...state, ...change };
}

/** What players have told of the background they have now. */
const playerFailures = new WeakMap<PageContents, string>();

const playerFailure = (): string | undefined =>
  [...wallpaperWindows.values()].map(({ page }) => playerFailures.get(page)).find((message) => message !== undefined);

export function getDesktopWallpaperStatus(): DesktopWallpaperStatus {
  const { current, isStored, lastError } = state;
  const error = lastError ?? playerFailure();
  return {
    ...getDesktopWallpaperSupport(),
    active: current !== null && error === undefined,
    lockScreen: getLockScreenSupport(),
    ...(error !== undefined && { error }),
    ...(current && {
      animationId: current.selection.animationId,
      name: current.selection.name,
      scope: current.selection.scope,
      defaultParams: current.selection.defaultParams,
    }),
    ...(isStored && !current && { restorable: true }),
  };
}

/** Every page hears how things stand. */
export function tellWallpaperStatus(): DesktopWallpaperStatus {
  const status = getDesktopWallpaperStatus();
  broadcastWallpaperStatus(status);
  return status;
}

/** Without an error, the last one is over. */
export function setWallpaperError(error?: Error): void {
  if (error) log.error('[desktop-wallpaper] player failed', error);
  changeWallpaperState({ lastError: error?.message ?? null });
  tellWallpaperStatus();
}

/** The background failed in the player, or, without a text, plays again. */
export function notePlayerFailure(page: PageContents, message: string): void {
  if (message === (playerFailures.get(page) ?? '')) return;
  if (message) {
    log.error('[desktop-wallpaper] player failed', { message });
    playerFailures.set(page, message);
  } else playerFailures.delete(page);
  tellWallpaperStatus();
}

/** They are about to play something else. */
export function forgetPlayerFailures(): void {
  for (const { page } of wallpaperWindows.values()) playerFailures.delete(page);
}
