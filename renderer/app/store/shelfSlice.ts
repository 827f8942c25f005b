import { createAsyncThunk, createSlice, isAnyOf } from '@reduxjs/toolkit';
import { deleteShelfClock, getShelfIds, putShelfClock } from '../api/endpoints';
import { loginSuccess, logout, refreshTokenFailure } from '../session/authSlice';

export interface ShelfState {
  /** Kept clocks, in display order. */
  readonly clockIds: readonly number[];
  readonly status: 'idle' | 'loading' | 'ready' | 'error';
  /** The server has told this session's clocks once; they outlive reads that fail. */
  readonly isKnown: boolean;
  /** The read in flight; an older one's answer is dropped. */
  readonly requestId: string | null;
  /** Clock id → its latest unfinished write. */
  readonly writes: Readonly<Record<number, string>>;
  readonly changedDuringRead: readonly number[];
}

const initialState: ShelfState = {
  clockIds: [],
  status: 'idle',
  isKnown: false,
  requestId: null,
  writes: {},
  changedDuringRead: [],
};

/** With "if-idle" it leaves a running read alone, and fails at once. */
export const fetchShelfIds = createAsyncThunk('shelf/fetchIds', (_mode: 'if-idle' | undefined) => getShelfIds(), {
  condition: (mode, { getState }) => {
    const { shelf } = getState() as { readonly shelf: ShelfState };
    return mode !== 'if-idle' || shelf.requestId === null;
  },
});

export const addToShelf = createAsyncThunk('shelf/add', async (clockId: number) => {
  await putShelfClock(clockId);
  return clockId;
});

export const removeFromShelf = createAsyncThunk('shelf/remove', async (clockId: number) => {
  await deleteShelfClock(clockId);
  return clockId;
});

interface WriteMeta {
  readonly arg: number;
  readonly requestId: string;
}

const without = (clockIds: readonly number[], clockId: number) => clockIds.filter((id) => id !== clockId);
const putFirst = (clockIds: readonly number[], clockId: number) => [clockId, ...without(clockIds, clockId)];

type Change = typeof putFirst;

/** Shows the change before the server knows of it. */
const startWrite =
  (change: Change) =>
  (state: ShelfState, { meta }: { readonly meta: WriteMeta }): ShelfState => ({
    ...state,
    clockIds: change(state.clockIds, meta.arg),
    writes: { ...state.writes, [meta.arg]: meta.requestId },
  });

/** Only a clock's latest write counts: an older one has nothing left to say. */
function endWrite(state: ShelfState, { arg, requestId }: WriteMeta): ShelfState | null {
  if (state.writes[arg] !== requestId) return null;
  const { [arg]: _ended, ...writes } = state.writes;
  return { ...state, writes };
}

function keepWrite(state: ShelfState, { meta }: { readonly meta: WriteMeta }): ShelfState {
  const ended = endWrite(state, meta);
  if (!ended) return state;
  // The running read may have been answered before this write arrived.
  const changedDuringRead = state.requestId ? [...state.changedDuringRead, meta.arg] : state.changedDuringRead;
  return { ...ended, changedDuringRead };
}

const undoWrite =
  (change: Change) =>
  (state: ShelfState, { meta }: { readonly meta: WriteMeta }): ShelfState => {
    const ended = endWrite(state, meta);
    return ended ? { ...ended, clockIds: change(state.clockIds, meta.arg) } : state;
  };

/** The server's list, but for the clocks that it may not have heard the last of. */
function mergeRead({ clockIds, writes, changedDuringRead }: ShelfState, answer: unknown): readonly number[] {
  const serverIds: readonly number[] = Array.isArray(answer) ? answer : [];
  const isOurs = (id: number) => id in writes || changedDuringRead.includes(id);
  return [...clockIds.filter(isOurs), ...serverIds.filter((id) => !isOurs(id))];
}

const shelfSlice = createSlice({
  name: 'shelf',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder
      .addCase(
        fetchShelfIds.pending,
        (state, { meta }): ShelfState => ({
          ...state,
          status: 'loading',
          requestId: meta.requestId,
          changedDuringRead: [],
        }),
      )
      .addCase(fetchShelfIds.fulfilled, (state, { meta, payload }): ShelfState => {
        if (state.requestId !== meta.requestId) return state;
        const clockIds = mergeRead(state, payload);
        return { ...state, clockIds, status: 'ready', isKnown: true, requestId: null, changedDuringRead: [] };
      })
      .addCase(fetchShelfIds.rejected, (state, { meta }): ShelfState => {
        if (state.requestId !== meta.requestId) return state;
        return { ...state, status: 'error', requestId: null, changedDuringRead: [] };
      })
      .addCase(addToShelf.pending, startWrite(putFirst))
      .addCase(addToShelf.fulfilled, keepWrite)
      .addCase(addToShelf.rejected, undoWrite(without))
      .addCase(removeFromShelf.pending, startWrite(without))
      .addCase(removeFromShelf.fulfilled, keepWrite)
      .addCase(removeFromShelf.rejected, undoWrite(putFirst))
      .addMatcher(isAnyOf(loginSuccess, logout, refreshTokenFailure), () => initialState);
  },
});

export const shelfReducer = shelfSlice.reducer;
