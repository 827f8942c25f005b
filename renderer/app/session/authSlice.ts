/*
 * Holds a window's sign-in state: the token pair, flags for how far reading it has come, and
 * `sessionEpoch`. A check at the start fills it from the token store, and later actions replace or
 * clear the pair. The epoch rises when a session begins or ends, but not when its tokens are
 * renewed or adopted. Work under way can thus compare the epoch it began with to the present one
 * and tell whether its session is still there.
 */
import { createAsyncThunk, createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { logoutAsync } from '../api/storeActions';
import { secureStorage } from './secureStorage';
import type { AuthState, TokenPair } from './sessionBridge';

/** Reads the session that the last run of the application, or another window, has left. */
export const checkAuthState = createAsyncThunk('auth/checkAuth', async (_, { getState, rejectWithValue }) => {
  const { auth } = getState() as { readonly auth: AuthState };
  try {
    const [token, refreshToken] = await Promise.all([
      secureStorage.getToken('access'),
      secureStorage.getToken('refresh'),
    ]);
    // The epoch is the one from before the reading, because `auth` was taken from the state before
    // the first wait.
    return { token, refreshToken, sessionEpoch: auth.sessionEpoch };
  } catch {
    // Leads to `isUnread`: the tokens could not be read, which is not the same as having none.
    return rejectWithValue('Failed to load auth state');
  }
});

const initialState: AuthState = {
  token: null,
  refreshToken: null,
  isAuthenticated: false,
  isLoading: true,
  isInitialized: false,
  isUnread: false,
  error: null,
  sessionEpoch: 0,
};

const signedOut = { isAuthenticated: false, isUnread: false, token: null, refreshToken: null } as const;

const authSlice = createSlice({
  name: 'auth',
  initialState,
  reducers: {
    loginSuccess: (state, { payload }: PayloadAction<TokenPair>): AuthState => ({
      ...state,
      isLoading: false,
      isAuthenticated: true,
      isUnread: false,
      token: payload.token,
      refreshToken: payload.refreshToken || null,
      error: null,
      sessionEpoch: state.sessionEpoch + 1,
    }),
    // A sign-out through the server raises the epoch there already, say from 4 to 5, and here to
    // 6. That does no harm, as epochs are compared for equality alone.
    logout: (state): AuthState => ({ ...state, ...signedOut, error: null, sessionEpoch: state.sessionEpoch + 1 }),
    // Leaves the epoch as it is, or the requests waiting for this token would be given up. A
    // missing refresh token keeps the old one.
    refreshTokenSuccess: (state, { payload }: PayloadAction<TokenPair>): AuthState => ({
      ...state,
      isLoading: false,
      token: payload.token,
      refreshToken: payload.refreshToken || state.refreshToken,
      error: null,
    }),
    adoptStoredTokens: (state, { payload }: PayloadAction<TokenPair>): AuthState => ({
      ...state,
      token: payload.token,
      refreshToken: payload.refreshToken || state.refreshToken,
      error: null,
    }),
    // Unlike `logout`, keeps the message in `error`.
    refreshTokenFailure: (state, { payload }: PayloadAction<string>): AuthState => ({
      ...state,
      ...signedOut,
      isLoading: false,
      error: payload,
      sessionEpoch: state.sessionEpoch + 1,
    }),
  },
  extraReducers: (builder) => {
    builder
      .addCase(checkAuthState.pending, (state): AuthState => ({ ...state, isLoading: true }))
      .addCase(checkAuthState.fulfilled, (state, { payload }): AuthState => {
        // Even an outdated reading ends the loading. If it began at epoch 0 and a sign-in has made
        // that 1, the tokens of the sign-in stay.
        const read = { ...state, isLoading: false, isInitialized: true };
        // Somebody has signed in or out while an earlier session was being looked for.
        if (payload.sessionEpoch !== state.sessionEpoch) return read;
        // `payload` also brings its epoch, which is equal to the present one here.
        return { ...read, ...payload, isAuthenticated: Boolean(payload.token), isUnread: false };
      })
      .addCase(
        checkAuthState.rejected,
        (state): AuthState => ({ ...state, isLoading: false, isInitialized: true, isUnread: !state.isAuthenticated }),
      )
      // Requests of the ending session must not start any more while the server is being told.
      .addCase(logoutAsync.pending, (state): AuthState => ({ ...state, sessionEpoch: state.sessionEpoch + 1 }));
  },
});

export const { loginSuccess, logout, refreshTokenSuccess, adoptStoredTokens, refreshTokenFailure } = authSlice.actions;
export const authReducer = authSlice.reducer;
