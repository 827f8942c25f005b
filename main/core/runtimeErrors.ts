import type { PageContents, Unsubscribe } from '../platform/platform';
import { platform } from '../platform/platform';
import { log } from './log';

function report(label: string, payload: unknown): void {
  try {
    log.error(`[runtime] ${label}`, payload);
  } catch {
    // An error about an error would go round in circles.
  }
}

/** Writes what nobody caught to the log: errors of this process, and pages and helper processes that are gone. */
export function installMainRuntimeErrorLogging(): Unsubscribe {
  const { application } = platform();
  // Only watched: what the runtime does about the error stays its own business.
  const onError = (error: Error, origin: string) => report(`main ${origin}`, error);
  const onRejection = (reason: unknown) => report('main unhandledRejection', reason);
  process.on('uncaughtExceptionMonitor', onError);
  process.on('unhandledRejection', onRejection);

  const watchPage = (page: PageContents) =>
    page.on('gone', (details) => report('render-process-gone', { webContentsId: page.id, ...details }));
  const stopWatching = [
    application.on('page-created', watchPage),
    application.on('child-process-gone', (details) => report('child-process-gone', details)),
  ];
  return () => {
    process.off('uncaughtExceptionMonitor', onError);
    process.off('unhandledRejection', onRejection);
    for (const stop of stopWatching) stop();
  };
}
