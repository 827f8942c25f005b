import { Navigate, Outlet } from 'react-router';
import { PATHS } from '../app/navigation/paths';
import { useAppSelector } from '../app/store/hooks';

/** Around pages that only a signed-in user may see. */
export function RequireAuthLayout() {
  const isAuthenticated = useAppSelector((state) => state.auth.isAuthenticated);
  return isAuthenticated ? <Outlet /> : <Navigate to={PATHS.today} replace />;
}
