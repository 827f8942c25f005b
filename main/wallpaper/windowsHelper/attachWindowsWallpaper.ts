import type { DesktopWindow, Rectangle } from '../../platform/platform';

/** A wallpaper window in the hands of its helper. */
export interface WindowsWallpaperAttachment {
  /** In logical pixels, like all bounds on a desktop. */
  setBounds(bounds: Rectangle): void;
  dispose(): void;
}

export interface AttachmentListeners {
  /** At most once, and only for an attachment that had come about. */
  readonly onFailure: (error: Error) => void;
  /** Also before the attachment has come about. */
  readonly onFullscreen?: (isCovered: boolean) => void;
}

export function attachWindowsWallpaper(
  _window: DesktopWindow,
  _bounds: Rectangle,
  _listeners: AttachmentListeners,
): Promise<WindowsWallpaperAttachment> {
  throw new Error('not built');
}
