import type { ImageWindowRecord, OAuthPayload } from '../../shared/channels';
import type { DesktopWindow, PageContents } from '../platform/platform';
import { platform } from '../platform/platform';

export interface WindowState {
  mainWindow: DesktopWindow | null;
  readonly imageWindows: Map<DesktopWindow, ImageWindowRecord>;
  myPageWindow: DesktopWindow | null;
  /** A sign-in result that waits for the main window to finish loading. */
  pendingOAuthPayload: OAuthPayload | null;
}

/** The windows that other windows' code has to know. The rest are held by the module that makes them. */
export const windowState: WindowState = {
  mainWindow: null,
  imageWindows: new Map(),
  myPageWindow: null,
  pendingOAuthPayload: null,
};

/** The registered clock window that shows the page, or null. */
export function imageWindowFor(page: PageContents): DesktopWindow | null {
  const window = page.isDestroyed ? null : platform().windows.byPage(page);
  return window && !window.isDestroyed && windowState.imageWindows.has(window) ? window : null;
}

export const isMainPage = (page: PageContents): boolean => page === windowState.mainWindow?.page;
