import { useEffect, useRef } from 'react';
import { WINDOW_ROUTES } from '../../../shared/windowRoutes';
import { fetchUserAsync } from '../api/storeActions';
import { useRetries } from '../http/useRetries';
import { localLogger } from '../log/localLogger';
import { useLatest } from '../motion/useLatest';
import { useAppDispatch, useAppSelector } from '../store/hooks';
import { checkAuthState, logout } from './authSlice';
import type { CurrentUser } from './currentUser';
import { useDiscardAuthenticatedOAuth } from './useDiscardAuthenticatedOAuth';

/** What of the user may stand in the log. */
function summaryOf({ id, role, status, provider }: CurrentUser) {
  const state = typeof status === 'object' && status !== null ? (status.name ?? status.id) : status;
  return { id, role: role?.name ?? role?.id ?? null, status: state ?? null, provider };
}

/** Runs the session of a window: reads it at the start, fetches the user, ends it when another window has. */
export function useAppLifecycle(pathname: string, onLogout?: () => void): { readonly isInitialized: boolean } {
  const dispatch = useAppDispatch();
  const { isInitialized, isAuthenticated, isUnread } = useAppSelector((state) => state.auth);
  const { currentUser, error } = useAppSelector((state) => state.user);
  const logged = useRef<{ auth?: boolean; user?: string }>({});
  const firstPath = useRef(pathname);
  const leave = useLatest(onLogout);

  useEffect(() => {
    const nodeEnv = globalThis.desktopBridge?.env.BUILD_MODE;
    localLogger.info('app', 'renderer app mounted', { route: firstPath.current, nodeEnv });
  }, []);

  const readings = useRetries(isUnread);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a session that was out of reach is looked for again
  useEffect(() => {
    void dispatch(checkAuthState());
  }, [readings, dispatch]);

  useEffect(() => {
    localLogger.info('navigation', 'route changed', { pathname, isAuthenticated });
  }, [pathname, isAuthenticated]);

  useEffect(() => {
    if (!isInitialized || logged.current.auth === isAuthenticated) return;
    logged.current.auth = isAuthenticated;
    localLogger.info('auth', 'auth state initialized', { isAuthenticated });
  }, [isInitialized, isAuthenticated]);

  const lacksUser = isInitialized && isAuthenticated && !currentUser;
  const hasFailed = lacksUser && error !== null;
  const retries = useRetries(hasFailed);
  const isRetry = useLatest(hasFailed);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every retry asks again
  useEffect(() => {
    if (!lacksUser) return;
    localLogger.info('user', 'fetching current user after startup');
    // One toast tells enough of a network that stays away, and clocks on the desktop leave even that to other windows.
    const showError = !isRetry.current && firstPath.current !== WINDOW_ROUTES.clock;
    void dispatch(fetchUserAsync({ showError }));
  }, [lacksUser, retries, dispatch]);

  useEffect(() => {
    if (!currentUser) return;
    const summary = summaryOf(currentUser);
    const text = JSON.stringify(summary);
    if (logged.current.user === text) return;
    logged.current.user = text;
    localLogger.info('user', 'current user loaded', summary);
  }, [currentUser]);

  useDiscardAuthenticatedOAuth(isInitialized, isAuthenticated);

  useEffect(
    () =>
      globalThis.desktopBridge?.ipc.on('app-logout', () => {
        logged.current = {};
        dispatch(logout());
        leave.current?.();
      }),
    [dispatch, leave],
  );

  return { isInitialized };
}
