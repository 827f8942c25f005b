/** Whether the system tells a page of the pointer also where its window lets it pass. Linux doesn't. */
export const hearsPassingMoves = (): boolean => globalThis.desktopBridge?.platform !== 'linux';
