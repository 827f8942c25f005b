/*
 * Holds a single error text for the page; setting one replaces the former, and null takes it away.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

interface PageState {
  readonly error: string | null;
}

const pageSlice = createSlice({
  name: 'page',
  initialState: { error: null } as PageState,
  reducers: {
    setError: (_, { payload }: PayloadAction<string | null>): PageState => ({ error: payload }),
  },
});

export const { setError } = pageSlice.actions;
export const pageReducer = pageSlice.reducer;
