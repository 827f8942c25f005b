/*
 * Passes two of its registrations on to the modules that do the work: window messages go to three
 * of them, and desk clock messages to the shell requests, with the callback that shows the main
 * window. The other functions are empty.
 */
import { registerDeskWorldIpc } from '../deskClocks/deskWorlds';
import { registerAccountWindowIpc } from '../windows/accountWindow';
import type { MainWindowAccess } from '../windows/mainWindowAccess';
import { registerShellRequestIpc } from '../windows/shellRequests';
import { registerWindowCloseIpc } from '../windows/windowClose';

export function registerMouseIpc(): void {}

export function registerWindowResizeIpc(): void {}

export function registerWindowIpc(_openMainWindow: MainWindowAccess): void {
  registerWindowCloseIpc();
  registerDeskWorldIpc();
  registerAccountWindowIpc();
}

export function registerDeskClockIpc(showMainWindow: () => Promise<void>): void {
  registerShellRequestIpc(showMainWindow);
}

export function refreshImageMousePolicy(): void {}

export function closeTrial(): void {}
