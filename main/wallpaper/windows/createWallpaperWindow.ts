import { windowAddress } from '../../core/appPages';
import { type DesktopWindow, type Display, type PageContents, platform } from '../../platform/platform';
import { loadPage } from '../../windows/pageState';
import { attachWindowsWallpaper, type WindowsWallpaperAttachment } from '../windowsHelper/attachWindowsWallpaper';
import { configureDesktopWallpaperWindow, desktopWallpaperWindowOptions } from './wallpaperWindowOptions';

export interface WallpaperWindow {
  readonly window: DesktopWindow;
  /** Windows: the helper that keeps it on the desktop. */
  readonly attachment: WindowsWallpaperAttachment | null;
}

export interface WallpaperWindowListeners {
  /** The window may still stand there, of no use. */
  readonly onLost: (window: DesktopWindow, error: Error) => void;
  /** Windows: a full-screen program covers the display, or does so no more. */
  readonly onFullscreen: (isCovered: boolean) => void;
}

export const WINDOW_CLOSED = '壁纸窗口已关闭。';
const PLAYER_GONE = '壁纸播放器已退出，请重新应用壁纸。';
/** A page that never finishes would hold up every later change, and the end of the wallpaper too. */
const LOAD_LIMIT_MS = 30_000;

const playerPages = new WeakSet<PageContents>();

/** Also before its window is on the desktop. */
export const isPlayerPage = (page: PageContents): boolean => playerPages.has(page);

async function loadPlayer(window: DesktopWindow): Promise<void> {
  let timer: NodeJS.Timeout | undefined;
  const lost = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new Error(PLAYER_GONE)), LOAD_LIMIT_MS);
    window.on('closed', () => reject(new Error(WINDOW_CLOSED)));
  });
  const loaded = loadPage(window.page, windowAddress('wallpaper'));
  await Promise.race([loaded, lost]).finally(() => clearTimeout(timer));
}

export function discardWallpaperWindow({ window, attachment }: WallpaperWindow): void {
  attachment?.dispose();
  if (!window.isDestroyed) window.destroy();
}

function assertOpen(window: DesktopWindow): void {
  if (window.isDestroyed) throw new Error(WINDOW_CLOSED);
}

/** A player on the display, in sight. It asks by itself what to play. */
export async function createWallpaperWindow(
  { bounds }: Display,
  { onLost, onFullscreen }: WallpaperWindowListeners,
): Promise<WallpaperWindow> {
  const window = platform().windows.create(desktopWallpaperWindowOptions(bounds));
  let attachment: WindowsWallpaperAttachment | null = null;
  playerPages.add(window.page);
  try {
    configureDesktopWallpaperWindow(window);
    window.page.on('gone', () => onLost(window, new Error(PLAYER_GONE)));
    await loadPlayer(window);
    assertOpen(window);
    if (platform().identity.system === 'win32') {
      // The helper makes it appear, behind the icons.
      attachment = await attachWindowsWallpaper(window, bounds, {
        onFailure: (error) => onLost(window, error),
        onFullscreen,
      });
    } else window.showInactive();
    assertOpen(window);
    return { window, attachment };
  } catch (error) {
    discardWallpaperWindow({ window, attachment });
    throw error;
  }
}
