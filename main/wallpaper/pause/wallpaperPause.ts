import type { DesktopWindow } from '../../platform/platform';

/** Holds the wallpaper of a display still while a full-screen program covers it. */
export interface WallpaperPause {
  refresh(): void;
  configure(isEnabled: boolean): void;
  setFullscreen(displayId: number, isCovered: boolean): void;
  remove(displayId: number): void;
  get(window: DesktopWindow | null): boolean;
  stop(): void;
}

/** `windows`: by the id of their display; the pause only reads them. */
export function createWallpaperPause(_windows: ReadonlyMap<number, DesktopWindow>): WallpaperPause {
  throw new Error('not built');
}
