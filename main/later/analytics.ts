import type { DesktopWindow } from '../platform/platform';

export function registerAnalyticsIpc(): void {}

export function startAnalytics(): void {}

export function initializeAppUpdater(): void {}

/** The tray's update item, or null where updates are disabled. */
export function trayUpdateAction(_reopenMainWindow: () => void): null {
  return null;
}

export function resetAnalyticsUser(): void {}

export function trackClockWindowOpened(_window: DesktopWindow, _worldId: number): void {}
