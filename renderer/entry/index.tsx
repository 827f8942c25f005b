// The order counts: the log hears of whatever fails below, and texts are there before anything asks for one.
import './startLog';
import '../app/languages';
import '../app/http/httpClient';
import '../app/store/store';
import '../app/styles/base.css';
import { createRoot } from 'react-dom/client';
import { initAppearance } from '../app/appearance/appearance';
import { captureComponentError } from '../app/log/crashReporting';
import { reportRendererError } from '../app/log/runtimeErrors';
import { loadFlySprites } from '../later/restReminder';
import { App } from './App';

initAppearance();
// The fish ask again when they are due.
loadFlySprites().catch(() => {});

const root = document.getElementById('root');
if (root) {
  const reportAs = (kind: string) => (error: unknown, info: { readonly componentStack?: string }) => {
    void captureComponentError(error);
    reportRendererError(kind, error, { componentStack: info.componentStack });
  };
  const reports = { onCaughtError: reportAs('renderError'), onUncaughtError: reportAs('uncaughtRenderError') };
  createRoot(root, reports).render(<App />);
}
