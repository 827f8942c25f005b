import { useEffect, useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Navigate, type RouteObject, useLocation, useRoutes } from 'react-router';
import { AccountPage } from '../account/AccountPage';
import { applyUIVariantClass, getUIVariant, subscribeUIVariant, useUIVariant } from '../app/appearance/uiVariant';
import { FaultBoundary } from '../app/kit/FaultBoundary';
import { LoadingOrbit } from '../app/kit/LoadingOrbit';
import { PATHS } from '../app/navigation/paths';
import { useAppLifecycle } from '../app/session/useAppLifecycle';
import { loadFaces } from '../app/styles/loadFaces';
import { ImageViewerPage } from '../deskClocks/ImageViewerPage';
import {
  AppUpdatePrompt,
  useAnalyticsUserProperties,
  useMainUiExperimentGate,
  useRouteTracking,
} from '../later/analytics';
import { RequireAuthLayout } from './RequireAuthLayout';
import { shellRoutes } from './routes/shellRoutes';
import { DragHeader } from './titleBar/DragHeader';
import './MainUi.css';

type WindowKind = 'clock' | 'account' | 'main';

const windowKindOf = (path: string): WindowKind =>
  path === '/image-viewer' ? 'clock' : path === '/my' ? 'account' : 'main';

function ClockWindow() {
  const { search } = useLocation();
  return <ImageViewerPage deskPlace={new URLSearchParams(search).has('deskPlace')} />;
}

const home = <Navigate to={PATHS.today} replace />;

const windowRoutes: RouteObject[] = [
  {
    element: <RequireAuthLayout />,
    children: [
      { path: '/image-viewer', element: <ClockWindow /> },
      { path: '/my', element: <AccountPage /> },
    ],
  },
  { path: '/success', element: home },
  shellRoutes,
  { path: '*', element: home },
];

/** A clock or the account without a session has nothing to show, and the home belongs to the main window. */
function useCloseAtHome(kind: WindowKind): boolean {
  const [first] = useState(kind);
  const isStray = first !== 'main' && kind === 'main';
  useEffect(() => {
    if (isStray) window.close();
  }, [isStray]);
  return isStray;
}

/** Wears the classes of the chosen theme as long as this window shows the main UI. */
function useVariantClass(enabled: boolean): void {
  const [variant] = useUIVariant();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another variant, another class
  useLayoutEffect(() => {
    if (!enabled) return;
    applyUIVariantClass();
    return () => document.documentElement.classList.remove('ui-b', 'ui-c');
  }, [enabled, variant]);
}

/** The main process knows the home that people see, and another choice loads it. */
function useVariantSync(enabled: boolean): void {
  useLayoutEffect(() => {
    if (enabled) globalThis.desktopBridge?.ipc.sendMessage('analytics-sync-ui-variant', getUIVariant());
  }, [enabled]);
  useEffect(() => (enabled ? subscribeUIVariant(() => window.location.reload()) : undefined), [enabled]);
}

/** The main window, the clock windows and the account window, once the stored session has been read. */
export function MainUi() {
  const { t } = useTranslation();
  const kind = windowKindOf(useLocation().pathname);
  const isStray = useCloseAtHome(kind);
  const isMain = kind === 'main' && !isStray;
  useRouteTracking();
  const isGateOpen = useMainUiExperimentGate(isMain);
  useVariantClass(kind !== 'clock');
  useEffect(() => {
    if (kind !== 'clock') loadFaces();
  }, [kind]);
  useVariantSync(isMain);
  useAnalyticsUserProperties(isMain && isGateOpen);
  const { isInitialized } = useAppLifecycle();
  const page = useRoutes(windowRoutes);
  if (isStray) return null;

  if (!isInitialized || !isGateOpen) {
    // A clock floats in on nothing.
    if (kind === 'clock') return null;
    return (
      <div className="bq-starting">
        <LoadingOrbit label={t('Initializing...')} />
      </div>
    );
  }
  return (
    <div className="app-container">
      {kind === 'account' && <DragHeader />}
      {kind !== 'clock' && <AppUpdatePrompt showReadyDialog={kind === 'main'} />}
      {kind === 'clock' ? page : <FaultBoundary>{page}</FaultBoundary>}
    </div>
  );
}
