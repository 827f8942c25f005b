import type { Bytes } from './core';

export interface DesktopWallpaperScope {
  /** Null: every display. */
  displayIds: number[] | null;
  dynamicLockScreen?: boolean;
}

export interface DesktopWallpaperSelection {
  animationId: string;
  name: string;
  revision: number;
  sha256: string;
  url: string;
  resourceType: 'script' | 'video';
  defaultParams: Record<string, unknown>;
  builtinSource?: string;
  scope?: DesktopWallpaperScope;
}

export interface WallpaperSupport {
  supported: boolean;
  /** Why not; pages translate it. */
  reason?: string;
}

export interface DesktopWallpaperStatus extends WallpaperSupport {
  error?: string;
  active: boolean;
  animationId?: string;
  name?: string;
  lockScreen: WallpaperSupport;
  scope?: DesktopWallpaperScope;
  /** The values that the current selection plays with. */
  defaultParams?: Record<string, unknown>;
  /** A selection is stored that isn't playing; it can be stopped. */
  restorable?: boolean;
}

export type DesktopWallpaperRenderData = {
  animationId: string;
  name: string;
  revision: number;
  defaultParams: Record<string, unknown>;
} & ({ resourceType: 'script'; source: string } | { resourceType: 'video'; bytes: Bytes });

export interface DesktopWallpaperDisplay {
  id: number;
  label: string;
  isPrimary: boolean;
  isInternal: boolean;
}

export interface DesktopWallpaperSettings {
  autoRestore: boolean;
  pauseOnFullscreen: boolean;
}

export interface DynamicBackgroundLoadRequest {
  id: string;
  revision: number;
  sha256: string;
  url: string;
  resourceType: 'script' | 'video';
}

/** Bytes for a video, source text for a script. */
export type DynamicBackgroundLoadAnswer = { sha256: string; fallback: boolean } & (
  | { bytes: Bytes; contentType: 'video/mp4' }
  | { source: string }
);

export interface WallpaperCalls {
  'desktop-wallpaper-get-status': () => DesktopWallpaperStatus;
  'desktop-wallpaper-get-displays': () => DesktopWallpaperDisplay[];
  'desktop-wallpaper-apply': (selection: DesktopWallpaperSelection) => DesktopWallpaperStatus;
  'desktop-wallpaper-stop': () => DesktopWallpaperStatus;
  'desktop-wallpaper-get-settings': () => DesktopWallpaperSettings;
  'desktop-wallpaper-set-settings': (change: Partial<DesktopWallpaperSettings>) => DesktopWallpaperSettings;
  'desktop-wallpaper-get-render-data': () => DesktopWallpaperRenderData | null;
  'desktop-wallpaper-get-paused': () => boolean;
  'desktop-wallpaper-get-held': () => boolean;
  'dynamic-background-cache-load': (request: DynamicBackgroundLoadRequest) => DynamicBackgroundLoadAnswer;
  'dynamic-background-thumbnail-load': (cover: { id: string; url: string }) => {
    bytes: Bytes;
    contentType: string | null;
  };
}

export interface WallpaperEvents {
  'desktop-wallpaper-status-changed': (status: DesktopWallpaperStatus) => void;
  'desktop-wallpaper-render-data-changed': (data: DesktopWallpaperRenderData) => void;
  /** Covered, a player has nothing to show. */
  'desktop-wallpaper-paused-changed': (paused: boolean) => void;
  /** Behind a locked screen it keeps its last picture, and draws no other. */
  'desktop-wallpaper-held-changed': (held: boolean) => void;
}

export interface WallpaperMessages {
  /** From a wallpaper window: the background failed there, with its own text; without one, it plays again. */
  'desktop-wallpaper-player-failed': (message: string) => void;
}
