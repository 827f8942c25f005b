import type { Frame } from 'playwright-core';

/**
 * Resolves when the application has heard all that the page has told it, and the browser shows all that it has decided by
 * then: the two speak in turn, and on a busy machine one is behind the other.
 */
export const untilInStep = (page: Frame): Promise<unknown> =>
  page.evaluate(() => desktopBridge?.ipc.invoke('app-log-path'));
