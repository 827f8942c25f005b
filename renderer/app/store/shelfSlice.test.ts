/*
 * Plays short scripts of reads and writes through the real shelf reducer, with no server behind
 * it, and checks which clocks remain and in what order. Every event becomes an action made by the
 * thunks' own creators, so a script decides exactly when a request starts and when its answer
 * comes. The slice is loaded in the setup, so only code that runs inside a test may touch it.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { startDesktop } from '../testing/desktop';

type Slice = typeof import('./shelfSlice');
type State = ReturnType<Slice['shelfReducer']>;

let slice: Slice;
let signOut: Parameters<Slice['shelfReducer']>[1];

beforeAll(async () => {
  const { auth } = await startDesktop('http://127.0.0.1:9', '').openWindow();
  // Opening a window resets the modules, so the slice is imported after it and comes from the same
  // set as that window's store.
  slice = await import('./shelfSlice');
  signOut = auth.logout();
});
afterAll(() => void vi.unstubAllGlobals());

const failure = new Error('no');

/** Plays requests in short: "read r1", "r1: 3 2" or "r1 fails", "keep w1 5", "w1 5 kept", "drop w2 5", "w2 5 fails". */
function play(...events: readonly string[]): State {
  const { fetchShelfIds, addToShelf, removeFromShelf, shelfReducer } = slice;
  // An ending such as "w1 5 fails" doesn't say whether w1 was a keep or a drop, so the start notes
  // it here.
  const kinds = new Map<string, typeof addToShelf | typeof removeFromShelf>();
  return events.reduce<State>(
    (state, event) => {
      const [first = '', second = '', third = ''] = event.split(' ');
      if (event === 'sign out') return shelfReducer(state, signOut);
      if (first === 'read') return shelfReducer(state, fetchShelfIds.pending(second, undefined));
      if (first === 'keep' || first === 'drop') {
        const write = first === 'keep' ? addToShelf : removeFromShelf;
        kinds.set(second, write);
        return shelfReducer(state, write.pending(second, Number(third)));
      }
      if (first.endsWith(':')) {
        // "r1: 4 3" gives the list 4, 3 for request r1, the colon cut off; "r1:" alone would be an
        // empty list.
        const answer = event.split(' ').slice(1).map(Number);
        return shelfReducer(state, fetchShelfIds.fulfilled(answer, first.slice(0, -1), undefined));
      }
      const write = kinds.get(first);
      // An id that no keep or drop has introduced belongs to a read, and here a read can only
      // fail.
      if (!write) return shelfReducer(state, fetchShelfIds.rejected(failure, first, undefined));
      const clockId = Number(second);
      return shelfReducer(
        state,
        third === 'fails' ? write.rejected(failure, first, clockId) : write.fulfilled(clockId, first, clockId),
      );
    },
    shelfReducer(undefined, { type: '' }),
  );
}

const shelf = ['read r0', 'r0: 3 2 1'];

// Each row holds a name, a script and the clocks it leaves. In the fifth, r1 is in flight when w1
// succeeds, so 5 is noted as changed during the read, and the answer 4 3 yields 5, 4, 3 instead of
// losing the 5.
it.each([
  ['a kept clock comes first at once', [...shelf, 'keep w1 5'], [5, 3, 2, 1]],
  ['one that can’t be kept goes again, even if it was there', [...shelf, 'keep w1 2', 'w1 2 fails'], [3, 1]],
  ['one that can’t be removed comes back first', [...shelf, 'drop w1 1', 'w1 1 fails'], [1, 3, 2]],
  ['an answer from before a keep leaves it', [...shelf, 'keep w1 5', 'read r1', 'r1: 4 3', 'w1 5 ok'], [5, 4, 3]],
  ['so does one that the keep overtook', [...shelf, 'read r1', 'keep w1 5', 'w1 5 ok', 'r1: 4 3'], [5, 4, 3]],
  ['nor does it bring back a removed clock', [...shelf, 'read r1', 'drop w1 2', 'w1 2 ok', 'r1: 3 2 1'], [3, 1]],
  ['a later read is the truth again', [...shelf, 'keep w1 5', 'w1 5 ok', 'read r1', 'r1: 3 2 1'], [3, 2, 1]],
  ['a failed write is not protected', [...shelf, 'read r1', 'drop w1 2', 'w1 2 fails', 'r1: 3 2 1'], [3, 2, 1]],
  ['only the latest write on a clock counts', [...shelf, 'keep w1 5', 'drop w2 5', 'w1 5 fails', 'w2 5 ok'], [3, 2, 1]],
  ['only the latest read counts', [...shelf, 'read r1', 'read r2', 'r2: 7', 'r1: 8'], [7]],
  ['a failed read changes nothing', [...shelf, 'read r1', 'r1 fails'], [3, 2, 1]],
  ['a write of an ended session is nobody’s', [...shelf, 'keep w1 5', 'sign out', 'w1 5 fails'], []],
])('%s', (_name, events, clockIds) => {
  const state = play(...events);
  expect(state.clockIds).toEqual(clockIds);
  // Nothing may linger once every request has ended. Only the script that stops right at its keep
  // still has a write open, under clock 5.
  expect([state.writes, state.changedDuringRead, state.requestId]).toEqual([
    events.at(-1) === 'keep w1 5' ? { 5: 'w1' } : {},
    [],
    null,
  ]);
});

it('takes an answer without a list for an empty shelf', () => {
  const { fetchShelfIds, shelfReducer } = slice;
  // The write w1 is still open, so clock 5 survives the merge while 3, 2 and 1 go.
  const reading = play(...shelf, 'keep w1 5', 'read r1');
  expect(shelfReducer(reading, fetchShelfIds.fulfilled(null as never, 'r1', undefined)).clockIds).toEqual([5]);
});

// A first read that fails leaves the clocks unknown, and a keep doesn't change that. Once a read
// has succeeded, a later failure takes nothing back; only the end of the session does.
it.each([
  [['read r1'], false],
  [['read r1', 'r1 fails', 'keep w1 5'], false],
  [shelf, true],
  [[...shelf, 'read r1', 'r1 fails'], true],
  [[...shelf, 'sign out'], false],
])('after %j somebody’s clocks are known: %s', (events, isKnown) => {
  expect(play(...events).isKnown).toBe(isKnown);
});
