/*
 * Builds the store from the session, user, page and shelf reducers, and as soon as the module
 * loads hands a bridge to the session code, which reads and changes the session through it.
 */
import { configureStore } from '@reduxjs/toolkit';
import { adoptStoredTokens, authReducer, logout, refreshTokenFailure, refreshTokenSuccess } from '../session/authSlice';
import { setSessionBridge } from '../session/sessionBridge';
import { tokenPersistence, waitForTokenPersistence } from '../session/tokenPersistence';
import { analyticsMiddleware } from './analyticsMiddleware';
import { pageReducer } from './pageSlice';
import { shelfReducer } from './shelfSlice';
import { userReducer } from './userSlice';

export const store = configureStore({
  reducer: { auth: authReducer, user: userReducer, page: pageReducer, shelf: shelfReducer },
  // Token persistence stands outermost and meets an action before the defaults do. Analytics
  // stands last, next to the reducers, so thunk functions have already been taken out.
  middleware: (getDefaultMiddleware) => getDefaultMiddleware().prepend(tokenPersistence).concat(analyticsMiddleware),
});

export type RootState = ReturnType<typeof store.getState>;
export type AppDispatch = typeof store.dispatch;

setSessionBridge({
  getAuth: () => store.getState().auth,
  logout: () => void store.dispatch(logout()),
  refreshSucceeded(tokens) {
    // Dispatched before the wait begins, so that the wait covers any storing this action sets off.
    store.dispatch(refreshTokenSuccess(tokens));
    return waitForTokenPersistence();
  },
  adoptStoredTokens: (tokens) => void store.dispatch(adoptStoredTokens(tokens)),
  refreshFailed(message) {
    store.dispatch(refreshTokenFailure(message));
    return waitForTokenPersistence();
  },
});
