import type { ThunkAction, UnknownAction } from '@reduxjs/toolkit';
import { logoutAsync } from '../api/storeActions';
import { logout } from './authSlice';

export const LOGOUT_REVOKE_TIMEOUT_MS = 2000;

/** Signs out here, whether or not the server can be told in time. The caller then tells the other windows. */
export const logoutSession = (): ThunkAction<Promise<void>, unknown, unknown, UnknownAction> => async (dispatch) => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const patience = new Promise<void>((resolve) => {
    timer = setTimeout(resolve, LOGOUT_REVOKE_TIMEOUT_MS);
  });
  await Promise.race([dispatch(logoutAsync()), patience]);
  clearTimeout(timer);
  dispatch(logout());
};
