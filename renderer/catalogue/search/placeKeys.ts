export const isMac = (): boolean => globalThis.desktopBridge?.platform === 'darwin';

/** Puts the selected world on the desktop. */
export const placeKeys = (): string => (isMac() ? '⌘↵' : 'Ctrl+↵');
