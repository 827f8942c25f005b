/*
 * Holds the one state of the application's update and sends each change, as a whole new object, to
 * the main window and the account page.
 */
import type { AppUpdateState } from '../../shared/channels';
import { sendTo } from '../core/messages';
import { platform } from '../platform/platform';
import { windowState } from '../windows/windowState';

const APP_UPDATE_STATE_CHANNEL = 'app-update-state-changed';

let state: AppUpdateState | null = null;

export function getAppUpdateState(): AppUpdateState {
  // Made at the first request and not at import, since the version comes from a platform that must
  // be installed by then.
  state ??= { status: 'disabled', currentVersion: platform().identity.version, mandatory: false };
  return state;
}

/** Members without a value go; the rest of the state stays. Tells the windows that show it. */
export function setAppUpdateState(change: Partial<AppUpdateState>): AppUpdateState {
  // A member given as undefined first covers the old value and is then filtered out, so `{
  // percent: undefined }` removes the percentage, while leaving `percent` out keeps it.
  const members = Object.entries({ ...getAppUpdateState(), ...change }).filter(([, value]) => value !== undefined);
  const next = Object.fromEntries(members) as unknown as AppUpdateState;
  state = next;
  for (const window of [windowState.mainWindow, windowState.myPageWindow]) {
    if (window && !window.isDestroyed) sendTo(window.page, APP_UPDATE_STATE_CHANNEL, next);
  }
  return next;
}
