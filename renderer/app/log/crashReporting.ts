import { loadScript } from '../loadScript';

declare global {
  /** The crash reporter's way to the main process; its channel stands in the pages of the real runtime only. */
  var __SENTRY_IPC__: object | undefined;
  /** Set by the client's own script. */
  var capturePageError: ((error: unknown) => void) | undefined;
}

const CLIENT_SCRIPT = 'crashClient.js';

let isReporting = false;
let client: Promise<void> | null = null;

/** Most pages never have anything to report: the client, a heavy script, is loaded with the first error. */
function loadClient(): Promise<void> {
  client ??= loadScript(CLIENT_SCRIPT);
  return client;
}

async function capture(error: unknown): Promise<void> {
  if (!isReporting) return;
  try {
    await loadClient();
    globalThis.capturePageError?.(error);
  } catch {
    // The log has the error, too.
  }
}

/** Reports the page's uncaught errors from here on, where the build and the runtime can. */
export function initializeCrashReporting(): void {
  if (isReporting || !globalThis.desktopBridge?.env.CRASH_REPORTING_ENABLED || !globalThis.__SENTRY_IPC__) return;
  isReporting = true;
  window.addEventListener('error', (event) => void capture(event.error ?? event.message));
  window.addEventListener('unhandledrejection', ({ reason }) => void capture(reason));
}

/** For an error that left the component tree, which the page's own error event doesn't tell of. */
export const captureComponentError = (error: unknown): Promise<void> => capture(error);
