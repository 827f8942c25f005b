/**
 * An empty function: calling it registers no handler.
 */
export function registerEmailVerificationIpc(): void {}
