import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import type { DesktopWallpaperSettings } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { USUAL_WALLPAPER_SETTINGS } from '../../../shared/wallpaperSettings';
import { writeAtomic } from '../../core/atomicFile';
import { readIfThere } from '../../core/readIfThere';
import { createSerialQueue } from '../../core/serialQueue';
import { platform } from '../../platform/platform';

const inTurn = createSerialQueue();
/** Once they could be read. */
let settings: DesktopWallpaperSettings | null = null;

const file = (): string => join(platform().folders.userData, 'desktop-wallpaper-settings.json');

function sanitize(value: unknown): Partial<DesktopWallpaperSettings> {
  const { autoRestore, pauseOnFullscreen } = membersOf(value);
  return {
    ...(typeof autoRestore === 'boolean' && { autoRestore }),
    ...(typeof pauseOnFullscreen === 'boolean' && { pauseOnFullscreen }),
  };
}

function parseSettings(text: string): DesktopWallpaperSettings {
  try {
    const { autoRestore, pauseOnFullscreen } = sanitize(JSON.parse(text));
    if (autoRestore !== undefined && pauseOnFullscreen !== undefined) return { autoRestore, pauseOnFullscreen };
  } catch {
    // A spoilt file says nothing.
  }
  return USUAL_WALLPAPER_SETTINGS;
}

/** Fails while another program holds the file: it may say something else than the usual. */
export function loadDesktopWallpaperSettings(): DesktopWallpaperSettings {
  settings ??= parseSettings(readIfThere(file()));
  return settings;
}

/** Out of reach, they count as the usual ones until the next reader has more luck. */
export function readDesktopWallpaperSettings(): DesktopWallpaperSettings {
  try {
    return { ...loadDesktopWallpaperSettings() };
  } catch {
    return { ...USUAL_WALLPAPER_SETTINGS };
  }
}

/** Takes what is a setting from whatever comes, and gives all of them once they are on the disk. */
export function writeDesktopWallpaperSettings(change: unknown): Promise<DesktopWallpaperSettings> {
  return inTurn(async () => {
    const merged = { ...loadDesktopWallpaperSettings(), ...sanitize(change) };
    await mkdir(platform().folders.userData, { recursive: true });
    await writeAtomic(file(), JSON.stringify(merged));
    settings = merged;
    return { ...merged };
  });
}
