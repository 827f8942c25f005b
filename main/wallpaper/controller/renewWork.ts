import { CANCELLED } from '../windows/syncWallpaperWindows';

/** Calls the old work off: it ends with a failure for whoever waits for it. */
export function renewWork(old: AbortController): AbortController {
  old.abort(new Error(CANCELLED));
  return new AbortController();
}
