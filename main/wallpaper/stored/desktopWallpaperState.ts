import { rmSync } from 'node:fs';
import { mkdir, readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { membersOf } from '../../../shared/membersOf';
import { writeAtomic } from '../../core/atomicFile';
import { isNoSuchFile } from '../../core/isNoSuchFile';
import { log } from '../../core/log';
import { platform } from '../../platform/platform';
import { isDesktopWallpaperSelection } from '../selection/desktopWallpaperSelection';
import { isLockScreenPick, normalizeDesktopWallpaperSelection, type ScopedSelection } from '../selection/displayScope';

/** What was applied last. */
export interface DesktopWallpaperState {
  readonly selection: ScopedSelection;
  /** What the desktop plays: the same, or what a pick for the lock screen left there. */
  readonly desktopSelection: ScopedSelection | null;
}

const file = (): string => join(platform().folders.userData, 'desktop-wallpaper.json');

async function readText(): Promise<string> {
  try {
    return await readFile(file(), 'utf8');
  } catch (error) {
    if (isNoSuchFile(error)) return '';
    throw error;
  }
}

/** Null for a spoilt text. The parser's own error would quote it, and errors get logged. */
function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

function parseState(value: unknown): DesktopWallpaperState | null {
  // Older versions kept the selection alone.
  if (isDesktopWallpaperSelection(value)) {
    const selection = normalizeDesktopWallpaperSelection(value);
    return { selection, desktopSelection: isLockScreenPick(selection) ? null : selection };
  }
  const { selection, desktopSelection } = membersOf(value);
  if (!isDesktopWallpaperSelection(selection)) return null;
  if (desktopSelection !== null && !isDesktopWallpaperSelection(desktopSelection)) return null;
  return {
    selection: normalizeDesktopWallpaperSelection(selection),
    desktopSelection: desktopSelection && normalizeDesktopWallpaperSelection(desktopSelection),
  };
}

/** Null when there is none, or a spoilt one; the file stays as it is. Fails while another program holds it. */
export async function readDesktopWallpaperState(): Promise<DesktopWallpaperState | null> {
  return parseState(parseJson(await readText()));
}

export async function writeDesktopWallpaperState({
  selection,
  desktopSelection,
}: DesktopWallpaperState): Promise<void> {
  await mkdir(platform().folders.userData, { recursive: true });
  await writeAtomic(file(), JSON.stringify({ selection, desktopSelection }));
}

/** The next start finds no wallpaper. */
export async function clearDesktopWallpaperSelection(): Promise<void> {
  // Only a recursive removal tries again where another program holds the file.
  await rm(file(), { force: true, recursive: true, maxRetries: 3, retryDelay: 100 });
}

/** The same before it returns, where nothing is in the way. */
export function clearDesktopWallpaperSelectionNow(): void {
  try {
    rmSync(file(), { force: true });
  } catch (error) {
    log.warn('[desktop-wallpaper] stored wallpaper not removed at once', error);
  }
}
