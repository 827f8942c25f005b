import { pageState } from './pageState';
import { showAbsent } from './showAlone';
import { windowState } from './windowState';

export type MainWindowAccess = (show?: boolean) => Promise<void>;

/** False also for a window that stands there blank. */
export function hasMainWindow(): boolean {
  const { mainWindow } = windowState;
  return mainWindow !== null && !mainWindow.isDestroyed && pageState(mainWindow.page) !== 'blank';
}

/**
 * The one way to the main window. Where there is none, or a blank one, `provide` makes it good, once for all who ask
 * meanwhile.
 */
export function createMainWindowAccess(provide: () => Promise<void>): MainWindowAccess {
  let inFlight: Promise<void> | null = null;

  return async (show = true) => {
    if (!inFlight && !hasMainWindow()) {
      inFlight = provide().finally(() => {
        inFlight = null;
      });
    }
    await inFlight;
    const window = windowState.mainWindow;
    if (!show || !window || window.isDestroyed) return;
    if (window.isMinimized) window.restore();
    window.show();
    showAbsent();
    window.focus();
  };
}
