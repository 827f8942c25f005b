/**
 * Registers nothing: the body is empty, so calling it has no effect.
 */
export function registerImageWindowDisplayIpc(): void {}
