import { useEffect } from 'react';
import { useRouteTracking } from '../analytics/useRouteTracking';
import { readWindowRoute } from '../app/navigation/windowRoute';
import { useAppLifecycle } from '../app/session/useAppLifecycle';
import { useAppSelector } from '../app/store/hooks';
import { ImageViewerPage } from '../deskClocks/ImageViewerPage';

/** Only for users who are signed in: without a session the window closes. */
export function ClockWindow() {
  const { path, query } = readWindowRoute();
  useRouteTracking(path);
  const { isInitialized } = useAppLifecycle(path);
  const { isAuthenticated, isUnread } = useAppSelector((state) => state.auth);
  const isGuest = isInitialized && !isAuthenticated && !isUnread;
  useEffect(() => {
    if (isGuest) window.close();
  }, [isGuest]);
  // Its picture needn't wait until the session has been read, and requests find their token by themselves.
  return isGuest ? null : <ImageViewerPage deskPlace={query.deskPlace !== undefined} />;
}
