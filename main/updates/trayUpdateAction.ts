/*
 * Runs an update check from the tray and reports its outcome in a message box. The click first
 * reopens the main window, then the state the check returns picks the message, and the answer to
 * it decides whether the update is installed.
 */
import type { AppUpdateState } from '../../shared/channels';
import { log } from '../core/log';
import { showMessage } from '../core/messageBox';
import { nativeT } from '../core/nativeLanguage';
import type { MessageBoxOptions } from '../platform/platform';
import { checkForAppUpdates, installAppUpdate } from './appUpdater';
import { getAppUpdateState } from './appUpdateState';

/**
 * Both constants are positions in the button list of the `downloaded` message, so they have to
 * change with its order.
 */
const RESTART = 0;
const LATER = 1;

/** What a check from the tray has to say; null when the main window tells the rest. */
function updateMessage({ status, currentVersion, version }: AppUpdateState): MessageBoxOptions | null {
  const buttons = [nativeT('OK')];
  switch (status) {
    case 'not-available':
      return { kind: 'info', message: nativeT('Brisquel is up to date'), detail: currentVersion, buttons };
    case 'error':
      return { kind: 'warning', message: nativeT('Could not check for updates. Please try again later.'), buttons };
    case 'downloaded':
      return {
        kind: 'info',
        message: nativeT('A new version is ready'),
        detail: version,
        buttons: [nativeT('Restart Now'), nativeT('Later')],
        defaultButton: RESTART,
        cancelButton: LATER,
      };
    default:
      return null;
  }
}

async function checkAndTell(): Promise<void> {
  const state = await checkForAppUpdates();
  const message = updateMessage(state);
  if (!message) return;
  const answer = await showMessage(message);
  // The status is tested as well, because OK in the one-button messages also stands at position 0.
  if (state.status === 'downloaded' && answer === RESTART) installAppUpdate();
}

/** The tray's update item, or null where updates are disabled. */
export function trayUpdateAction(reopenMainWindow: () => void): (() => void) | null {
  if (getAppUpdateState().status === 'disabled') return null;
  return () => {
    reopenMainWindow();
    // Nobody waits for the click's promise, so a rejection has to end here.
    checkAndTell().catch((error) => log.warn('[updater] tray update check failed', error));
  };
}
