/** As keyboards write it. */
export const altKeyName = (): string => (globalThis.desktopBridge?.platform === 'darwin' ? '⌥' : 'Alt');
