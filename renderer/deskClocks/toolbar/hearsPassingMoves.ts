/**
 * Whether the system tells a page of the pointer also where its window lets it pass. Linux doesn't: there a clock that
 * lets clicks through is taken hold of at its toolbar, shown or not.
 */
export const hearsPassingMoves = (): boolean => globalThis.desktopBridge?.platform !== 'linux';
