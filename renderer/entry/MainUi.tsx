import { useEffect, useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Navigate, type RouteObject, useLocation, useNavigate, useRoutes } from 'react-router';
import { WINDOW_ROUTES } from '../../shared/windowRoutes';
import { AccountPage } from '../account/AccountPage';
import { useAnalyticsUserProperties } from '../analytics/useAnalyticsUserProperties';
import { useMainUiExperimentGate } from '../analytics/useMainUiExperimentGate';
import { useRouteTracking } from '../analytics/useRouteTracking';
import { applyUIVariantClass, getUIVariant, subscribeUIVariant, useUIVariant } from '../app/appearance/uiVariant';
import { FaultBoundary } from '../app/kit/FaultBoundary';
import { LoadingOrbit } from '../app/kit/LoadingOrbit';
import { PATHS } from '../app/navigation/paths';
import { useAppLifecycle } from '../app/session/useAppLifecycle';
import { loadFaces } from '../app/styles/loadFaces';
import { askForStoryEarly } from '../onboarding/storyDecision';
import { AppUpdatePrompt } from '../updates/AppUpdatePrompt';
import { RequireAuthLayout } from './RequireAuthLayout';
import { shellRoutes } from './routes/shellRoutes';
import { DragHeader } from './titleBar/DragHeader';
import './MainUi.css';

type WindowKind = 'account' | 'main';

const home = <Navigate to={PATHS.today} replace />;

const windowRoutes: RouteObject[] = [
  {
    element: <RequireAuthLayout />,
    children: [{ path: WINDOW_ROUTES.account, element: <AccountPage /> }],
  },
  { path: '/success', element: home },
  shellRoutes,
  { path: '*', element: home },
];

/** The account without a session has nothing to show, and the home belongs to the main window. */
function useCloseAtHome(kind: WindowKind): boolean {
  const [first] = useState(kind);
  const isStray = first !== 'main' && kind === 'main';
  useEffect(() => {
    if (isStray) window.close();
  }, [isStray]);
  return isStray;
}

/** Wears the classes of the chosen theme as long as this window shows the main UI. */
function useVariantClass(): void {
  const [variant] = useUIVariant();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another variant, another class
  useLayoutEffect(() => {
    applyUIVariantClass();
    return () => document.documentElement.classList.remove('ui-b', 'ui-c');
  }, [variant]);
}

/** The main process knows the home that people see, and another choice loads it. */
function useVariantSync(enabled: boolean): void {
  useLayoutEffect(() => {
    if (enabled) globalThis.desktopBridge?.ipc.sendMessage('analytics-sync-ui-variant', getUIVariant());
  }, [enabled]);
  useEffect(() => (enabled ? subscribeUIVariant(() => window.location.reload()) : undefined), [enabled]);
}

/** Most sessions are read by then, and a picture that goes at once would only hold up what follows it. */
const PICTURE_AFTER_MS = 100;

function Starting() {
  const { t } = useTranslation();
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), PICTURE_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return <div className="bq-starting">{isLong && <LoadingOrbit label={t('Initializing...')} />}</div>;
}

/** The main window and the account window, once the stored session has been read. */
export function MainUi() {
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const kind: WindowKind = pathname === WINDOW_ROUTES.account ? 'account' : 'main';
  const isStray = useCloseAtHome(kind);
  const isMain = kind === 'main' && !isStray;
  useRouteTracking(pathname);
  const isGateOpen = useMainUiExperimentGate(isMain);
  useVariantClass();
  useEffect(loadFaces, []);
  useVariantSync(isMain);
  useEffect(() => {
    if (isMain) askForStoryEarly();
  }, [isMain]);
  useAnalyticsUserProperties(isMain && isGateOpen);
  const { isInitialized } = useAppLifecycle(pathname, () => void navigate(PATHS.today, { replace: true }));
  const page = useRoutes(windowRoutes);
  if (isStray) return null;

  if (!isInitialized || !isGateOpen) return <Starting />;
  return (
    <div className="app-container">
      {kind === 'account' && <DragHeader />}
      <AppUpdatePrompt showReadyDialog={kind === 'main'} />
      <FaultBoundary>{page}</FaultBoundary>
    </div>
  );
}
