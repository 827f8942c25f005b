// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../../../app/motion/testing/render';
import { getCachedTwistPool } from '../../../stage/getCachedTwistPool';
import { displayWorldOf } from '../../worlds/displayWorld';
import { replaceWorld } from '../../worlds/replaceWorld';
import { settleWorldSwap } from '../../worlds/worldSwap';
import { useWorldCycle } from './useWorldCycle';

// The pool, the swap and the preloads are replaced, while beginWorldSwap and settleWorldSwap are
// the real ones, so the test has to settle a swap itself before the next step counts.
vi.mock('../../../stage/getCachedTwistPool', () => ({ getCachedTwistPool: vi.fn() }));
vi.mock('../../worlds/replaceWorld', () => ({ replaceWorld: vi.fn() }));
vi.mock('../../worlds/preloadWorld', () => ({ preloadWorld() {}, clearPreloads() {} }));

const item = (id: number, clockType = 'code') => ({ id, title: String(id), clockType });
const shown = (id: number) => displayWorldOf(item(id));

beforeEach(() => {
  // The decor item and the second 2 must drop out, which leaves 1, 2, 3, 4.
  vi.mocked(getCachedTwistPool).mockResolvedValue([item(1), item(2), item(9, 'decor'), item(3), item(2), item(4)]);
  vi.mocked(replaceWorld).mockClear();
});
afterEach(() => {
  settleWorldSwap();
  cleanUp();
});

it('steps over a world that can’t be shown, and back past the one that is', async () => {
  const { result, rerender } = renderHook(useWorldCycle, true, shown(1), () => {});
  await act(async () => {});
  expect([result.current.list?.map(({ id }) => id), result.current.index]).toEqual([[1, 2, 3, 4], 0]);
  const step = async (direction: 1 | -1) => {
    // A refused step leaves the last call as it was and so repeats its id; the call count below
    // tells the two apart.
    await act(async () => result.current.step(direction));
    return vi.mocked(replaceWorld).mock.lastCall?.[0].id;
  };
  expect(await step(1)).toBe(2);
  // One swap at a time.
  expect(await step(1)).toBe(2);
  expect(replaceWorld).toHaveBeenCalledOnce();

  // The second world has shown itself for a moment, and the first has come back.
  rerender(true, shown(2), () => {});
  rerender(true, shown(1), () => {});
  settleWorldSwap();
  // The remembered step went forward from 1 to 2, and 1 is on show again, so this one starts at 2
  // and reaches 3.
  expect(await step(1)).toBe(3);
  settleWorldSwap();
  // The other direction ignores the remembered step: from index 0, (0 - 1 + 4) % 4 = 3 is world 4.
  expect(await step(-1)).toBe(4);
  settleWorldSwap();
  rerender(true, shown(4), () => {});
  expect(await step(1)).toBe(1);
});
