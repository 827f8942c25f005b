import { WINDOW_ROUTES } from '../../shared/windowRoutes';
import { useAppSelector } from '../app/store/hooks';
import { usePageView } from './usePageView';

/** Windows that are one page each. The main window reports its own. */
const PAGES: Readonly<Record<string, string>> = {
  [WINDOW_ROUTES.account]: 'settings',
  [WINDOW_ROUTES.clock]: 'clock',
};

export function useRouteTracking(path: string): void {
  const isSignedIn = useAppSelector(({ auth }) => auth.isInitialized && auth.isAuthenticated);
  usePageView((isSignedIn && PAGES[path]) || null);
}
