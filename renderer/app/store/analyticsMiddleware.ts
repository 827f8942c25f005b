/*
 * Lets each action through to the reducers first, then compares the session before and after it to
 * decide whether to set or clear the analytics user and whether to empty the user slice. Between
 * actions it remembers one thing: the id of the latest user request begun in the present session.
 */
import { isAction, type Middleware } from '@reduxjs/toolkit';
import { clearAnalyticsUser, identifyUser } from '../analytics/usageEvents';
import { fetchUserAsync } from '../api/storeActions';
import { checkAuthState } from '../session/authSlice';
import type { AuthState } from '../session/sessionBridge';
import { clearUser, type UserState } from './userSlice';

interface SessionStates {
  readonly auth: AuthState;
  readonly user: UserState;
}

/** Keeps the analytics identity in step with the session, and forgets the user at its end. */
export const analyticsMiddleware: Middleware<object, SessionStates> = ({ dispatch, getState }) => {
  let userRequestId: string | null = null;
  return (next) => (action) => {
    const wasSignedIn = getState().auth.isAuthenticated;
    const result = next(action);
    if (!isAction(action)) return result;

    const { auth, user } = getState();
    const isSignedIn = auth.isAuthenticated;
    if (checkAuthState.fulfilled.match(action) && !isSignedIn) clearAnalyticsUser();
    // A sign-in or sign-out voids the request under way, so an answer asked for in the former
    // session identifies nobody.
    if (wasSignedIn !== isSignedIn) userRequestId = null;
    if (wasSignedIn && !isSignedIn) dispatch(clearUser());

    if (fetchUserAsync.pending.match(action)) userRequestId = action.meta.requestId;
    const isAnswered = fetchUserAsync.fulfilled.match(action) && action.meta.requestId === userRequestId;
    if (isAnswered && isSignedIn && user.currentUser) identifyUser(user.currentUser.id);
    return result;
  };
};
