import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import * as v from 'valibot';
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

const settingsRecord = v.object({
  autoRestore: v.boolean(),
  pauseOnFullscreen: v.boolean(),
} satisfies Record<keyof DesktopWallpaperSettings, v.GenericSchema>);

/** What is a setting of whatever comes. */
function settingsIn(value: unknown): Partial<DesktopWallpaperSettings> {
  const given = membersOf(value);
  const sound = Object.entries(settingsRecord.entries).filter(([name, schema]) => v.is(schema, given[name]));
  return Object.fromEntries(sound.map(([name]) => [name, given[name]]));
}

/** A spoilt file says nothing. */
function parseSettings(text: string): DesktopWallpaperSettings {
  try {
    return v.parse(settingsRecord, JSON.parse(text));
  } catch {
    return USUAL_WALLPAPER_SETTINGS;
  }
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

/** Gives all of them once they are on the disk. */
export function writeDesktopWallpaperSettings(change: unknown): Promise<DesktopWallpaperSettings> {
  return inTurn(async () => {
    const merged = { ...loadDesktopWallpaperSettings(), ...settingsIn(change) };
    await mkdir(platform().folders.userData, { recursive: true });
    await writeAtomic(file(), JSON.stringify(merged));
    settings = merged;
    return { ...merged };
  });
}
