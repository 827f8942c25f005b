/*
 * Binds the store's types to the dispatch and selector hooks, and builds two hooks on them that
 * hand out session or user state together with dispatch.
 */
import { useDispatch, useSelector } from 'react-redux';
import type { AppDispatch, RootState } from './store';

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();

export function useAuth() {
  const dispatch = useAppDispatch();
  // Selects the whole slice, so any change in it draws the component again.
  const { isAuthenticated, token, refreshToken, isLoading, error } = useAppSelector((state) => state.auth);
  return { isAuthenticated, token, refreshToken, isLoading, error, dispatch };
}

export function useUser() {
  const dispatch = useAppDispatch();
  const { currentUser, isLoading, error } = useAppSelector((state) => state.user);
  return { currentUser, isLoading, error, dispatch };
}
