/*
 * Keeps the signed-in user along with the progress and error of reading or updating them. Both
 * kinds of request share one request id: whichever starts last takes it over, and an ending with
 * another id changes nothing.
 */
import { createSlice, isAnyOf, type SerializedError } from '@reduxjs/toolkit';
import { fetchUserAsync, updateUserAsync } from '../api/storeActions';
import type { CurrentUser } from '../session/currentUser';

export interface UserState {
  readonly currentUser: CurrentUser | null;
  readonly isLoading: boolean;
  readonly error: string | null;
  /** The request whose answer counts; an older one's is dropped. */
  readonly requestId: string | null;
}

const initialState: UserState = { currentUser: null, isLoading: false, error: null, requestId: null };

/**
 * An empty text counts as none, so the choice moves on from the payload to the error's message and
 * then to the fallback.
 */
const textOf = (payload: unknown, error: SerializedError, fallback: string): string =>
  (typeof payload === 'string' && payload) || error.message || fallback;

const userSlice = createSlice({
  name: 'user',
  initialState,
  reducers: { clearUser: (): UserState => initialState },
  extraReducers: (builder) => {
    // The toolkit demands that cases come before matchers.
    builder
      .addCase(fetchUserAsync.rejected, (state, { meta, payload, error }): UserState => {
        if (state.requestId !== meta.requestId) return state;
        // A failed read forgets the user, whereas a failed update keeps them.
        return { ...initialState, error: textOf(payload, error, '获取用户信息失败') };
      })
      .addCase(updateUserAsync.rejected, (state, { meta, payload, error }): UserState => {
        if (state.requestId !== meta.requestId) return state;
        return { ...initialState, currentUser: state.currentUser, error: textOf(payload, error, '更新用户信息失败') };
      })
      .addMatcher(
        isAnyOf(fetchUserAsync.pending, updateUserAsync.pending),
        (state, { meta }): UserState => ({ ...state, isLoading: true, error: null, requestId: meta.requestId }),
      )
      .addMatcher(
        isAnyOf(fetchUserAsync.fulfilled, updateUserAsync.fulfilled),
        (state, { meta, payload }): UserState =>
          state.requestId === meta.requestId ? { ...initialState, currentUser: payload } : state,
      );
  },
});

export const { clearUser } = userSlice.actions;
export const userReducer = userSlice.reducer;
