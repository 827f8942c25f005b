import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { captureComponentError } from '../app/log/crashReporting';
import { reportRendererError } from '../app/log/runtimeErrors';

/** Draws a page that needs nobody's session, store or words. */
export function drawPage(page: ReactNode): void {
  const root = document.getElementById('root');
  if (!root) return;
  const reportAs = (kind: string) => (error: unknown, info: { readonly componentStack?: string }) => {
    void captureComponentError(error);
    reportRendererError(kind, error, { componentStack: info.componentStack });
  };
  const reports = { onCaughtError: reportAs('renderError'), onUncaughtError: reportAs('uncaughtRenderError') };
  const tree = createRoot(root, reports);
  // At once: the page then asks for its session before anything else gets a turn.
  flushSync(() => tree.render(page));
}
