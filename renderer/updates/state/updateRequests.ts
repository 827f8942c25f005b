import type { AppUpdateState } from '../../../shared/channels';

function bridge() {
  if (!globalThis.desktopBridge) throw new Error('No application behind this page');
  return globalThis.desktopBridge.ipc;
}

export const checkForAppUpdates = async (): Promise<AppUpdateState> => bridge().invoke('app-update-check');

/** The version that is there now; it is installed when the application quits. */
export const putOffAppUpdate = (): void => bridge().sendMessage('app-update-put-off');

/** True when the application restarts. */
export const installAppUpdate = async (): Promise<boolean> => bridge().invoke('app-update-install');
