import { existsSync } from 'node:fs';
import { platform } from '../platform/platform';
import type { AssetPath } from './assets';

export const getDesktopIconPath = (assetPath: AssetPath): string =>
  assetPath(platform().identity.system === 'win32' ? 'icon.ico' : 'icon.png');

/** Packaged builds carry their icon in the bundle; a development start would show the runtime's. */
export function initializeDesktopIcon(assetPath: AssetPath): void {
  const icon = assetPath('icon.png');
  if (!platform().identity.isPackaged && existsSync(icon)) platform().application.setIcon(icon);
}
