/*
 * Connects the platform's update client with the state that the pages see. A check only starts the
 * client; its events then move the state on through downloading to downloaded, or to an error. The
 * state also serves as the lock: in some of its values no new check begins, and only 'downloaded'
 * allows an installation. `initializeAppUpdater` answers the pages in each build, but follows the
 * client and sets the timers only where there is an update feed.
 */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import type { AppUpdateState } from '../../shared/channels';
import { log } from '../core/log';
import { handle, listen } from '../core/messages';
import { isUpdateQuit, setUpdateQuit } from '../core/quit';
import { platform, type UpdateInfo } from '../platform/platform';
import { getAppUpdateState, setAppUpdateState } from './appUpdateState';
import { isMandatoryUpdate } from './compareVersions';
import { localizedReleaseNotes } from './localizedReleaseNotes';

const FIRST_CHECK_MS = 5000;
const CHECK_EVERY_MS = 4 * 60 * 60 * 1000;

/**
 * Spread into a change, these remove the members from the state, since `setAppUpdateState` drops
 * what is undefined.
 */
const NO_PROGRESS = { percent: undefined, transferred: undefined, total: undefined };
/** Where a check would be of no use. */
const NOTHING_TO_CHECK: readonly AppUpdateState['status'][] = ['disabled', 'checking', 'downloading', 'downloaded'];

/** An installer puts the feed's address there; a developer's build has none. */
function hasUpdateFeed(): boolean {
  const { identity, folders } = platform();
  return identity.isPackaged && existsSync(join(folders.resources, 'app-update.yml'));
}

/**
 * The urgency is judged by the running version, not by the one on offer.
 */
const describe = ({ version, releaseNotes, releaseNotesByLocale, minimumVersion }: UpdateInfo) => ({
  version,
  releaseNotes: localizedReleaseNotes(releaseNotesByLocale, releaseNotes),
  mandatory: isMandatoryUpdate(minimumVersion, platform().identity.version),
});

function updateFailed(error: unknown): void {
  // Cleared so that a later installation can start; `installAppUpdate` does nothing while the flag
  // is set.
  setUpdateQuit(false);
  log.warn('[updater] update failed', error);
  // What is known of the version stays in the state, and 'error' lets the next check begin.
  setAppUpdateState({ status: 'error', ...NO_PROGRESS });
}

function followUpdateClient(): void {
  const { updates } = platform();
  updates.on('available', (info) => {
    const update = describe(info);
    log.info('[updater] update available', update);
    // An undefined `total` removes the size left by an earlier download.
    setAppUpdateState({ ...update, status: 'downloading', percent: 0, transferred: 0, total: undefined });
  });
  updates.on('not-available', ({ version }) => {
    setAppUpdateState({
      status: 'not-available',
      version,
      releaseNotes: undefined,
      mandatory: false,
      ...NO_PROGRESS,
    });
  });
  updates.on('progress', ({ percent, transferred, total }) => {
    // Rounded down, so 99.9 reads 99 and a download never looks complete too early.
    setAppUpdateState({ percent: Math.floor(percent), transferred, total });
  });
  updates.on('downloaded', (info) => {
    // Comes from the last progress. If there was none, both sizes are undefined and vanish from
    // the state.
    const { total } = getAppUpdateState();
    setAppUpdateState({ ...describe(info), status: 'downloaded', percent: 100, transferred: total, total });
  });
  updates.on('error', updateFailed);
}

export async function checkForAppUpdates(): Promise<AppUpdateState> {
  if (NOTHING_TO_CHECK.includes(getAppUpdateState().status)) return getAppUpdateState();
  // Set before the first await, so a second call in the meantime ends at the line above.
  setAppUpdateState({ status: 'checking', ...NO_PROGRESS });
  try {
    // Without a result no event can be counted on to end 'checking', which would block later
    // checks for good.
    if (!(await platform().updates.check())) setAppUpdateState({ status: 'idle' });
  } catch (error) {
    // Most failures have come as an event before.
    if (getAppUpdateState().status === 'checking') updateFailed(error);
  }
  // Read anew, because the client's events may have changed the state during the wait.
  return getAppUpdateState();
}

/** True when the application restarts. */
export function installAppUpdate(): boolean {
  const { status, version } = getAppUpdateState();
  if (status !== 'downloaded') return false;
  log.info('[updater] quit and install', { version });
  // The page that asked hears the answer first.
  setImmediate(() => {
    // Asked twice, the client would run two installers.
    if (isUpdateQuit()) return;
    // Set before the client is called, so the quit it causes is already known as one for an
    // update.
    setUpdateQuit(true);
    try {
      platform().updates.quitAndInstall();
    } catch (error) {
      // The caller has had its answer by now, so a failure can only be told through the state.
      updateFailed(error);
    }
  });
  return true;
}

export function initializeAppUpdater(): void {
  // Registered before the feed is looked for, so pages get the answer 'disabled' in a build
  // without one.
  handle('app-update-get-state', getAppUpdateState);
  handle('app-update-check', checkForAppUpdates);
  handle('app-update-install', installAppUpdate);
  // Kept here, since it outlives the window that was asked.
  listen('app-update-put-off', () => setAppUpdateState({ putOffVersion: getAppUpdateState().version }));
  if (!hasUpdateFeed()) {
    log.info('[updater] disabled: this build has no update feed');
    return;
  }
  platform().updates.logTo(log);
  // The listeners must be in place before the first check, whose outcome comes through them.
  followUpdateClient();
  // Until now the state was 'disabled', at which a check returns at once.
  setAppUpdateState({ status: 'idle' });
  setTimeout(checkForAppUpdates, FIRST_CHECK_MS);
  // Counts from the start and not from the first check, so checks fall at five seconds, four
  // hours, eight hours and so on.
  setInterval(checkForAppUpdates, CHECK_EVERY_MS);
}
