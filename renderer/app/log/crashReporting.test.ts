// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

const captured = vi.fn();
const scripts: string[] = [];

async function loadPage({ isEnabled = true, hasReporter = true } = {}) {
  vi.stubGlobal('desktopBridge', { env: { CRASH_REPORTING_ENABLED: isEnabled } });
  vi.stubGlobal('__SENTRY_IPC__', hasReporter ? {} : undefined);
  vi.stubGlobal('capturePageError', captured);
  const { captureComponentError, initializeCrashReporting } = await import('./crashReporting');
  initializeCrashReporting();
  return captureComponentError;
}

beforeEach(() => {
  vi.resetModules();
  scripts.length = 0;
  vi.spyOn(document.head, 'append').mockImplementation((script) => {
    if (!(script instanceof HTMLScriptElement)) return;
    scripts.push(new URL(script.src).pathname);
    script.onload?.(new Event('load'));
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  captured.mockReset();
});

it.each([{ isEnabled: false }, { hasReporter: false }])('neither listens nor loads anything with %o', async (build) => {
  const captureComponentError = await loadPage(build);
  await captureComponentError(new Error('kaputt'));
  expect([scripts, captured.mock.calls]).toEqual([[], []]);
});

it('loads the client with the first error, and reports them all', async () => {
  const captureComponentError = await loadPage();
  expect(scripts).toEqual([]);
  const [uncaught, rejected, component] = [new Error('uncaught'), new Error('rejected'), new Error('component')];
  window.dispatchEvent(new ErrorEvent('error', { error: uncaught }));
  window.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: rejected }));
  await captureComponentError(component);
  expect(captured.mock.calls).toEqual([[uncaught], [rejected], [component]]);
  expect(scripts).toEqual(['/crashClient.js']);
});
