export function initializeAppUpdater(): void {}

/** The tray's update item, or null where updates are disabled. */
export function trayUpdateAction(_reopenMainWindow: () => void): null {
  return null;
}
