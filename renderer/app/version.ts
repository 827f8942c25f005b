declare const __BRISQUEL_VERSION__: string;

export const appVersion: string = __BRISQUEL_VERSION__;

/** Builds for testers let people see the log. */
export const isTestVersion: boolean = globalThis.desktopBridge?.env.APP_RELEASE_CHANNEL === 'test';
