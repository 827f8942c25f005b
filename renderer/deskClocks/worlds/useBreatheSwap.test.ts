// @vitest-environment happy-dom
import i18next from 'i18next';
import { act } from 'react';
import { toast } from 'sonner';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../../app/motion/testing/render';
import { pickOtherWorld } from './pickOtherWorld';
import { useBreatheSwap } from './useBreatheSwap';
import { beginWorldSwap, settleWorldSwap } from './worldSwap';

/**
 * worldSwap and pickOtherWorld stay real, so the tests can ask the true lock whether a swap still
 * runs.
 */
const { getCachedTwistPool, preloadWorld, replaceWorld } = vi.hoisted(() => ({
  getCachedTwistPool: vi.fn(),
  preloadWorld: vi.fn(),
  replaceWorld: vi.fn(),
}));
vi.mock('../../stage/getCachedTwistPool', () => ({ getCachedTwistPool }));
vi.mock('./preloadWorld', () => ({ preloadWorld }));
vi.mock('./replaceWorld', () => ({ replaceWorld }));
vi.mock('sonner', () => ({ toast: Object.assign(vi.fn(), { error: vi.fn() }) }));

/**
 * With world 1 on show, 2 is the only one left to draw, because decor doesn't qualify.
 */
const [clock, other, decor] = [
  { id: 1, title: 'One', clockType: 'code' },
  { id: 2, title: 'Two', clockType: 'calendar' },
  { id: 3, title: 'Three', clockType: 'decor' },
];

// Without resources, t gives back its key, which is the text that the tests compare. The
// separators are off because keys are whole sentences.
beforeAll(() => i18next.init({ lng: 'en', resources: {}, keySeparator: false, nsSeparator: false }));
beforeEach(() => {
  for (const mock of [getCachedTwistPool, preloadWorld, replaceWorld, vi.mocked(toast)]) mock.mockReset();
  vi.spyOn(console, 'warn').mockReturnValue();
  // The lock lives in its module and would otherwise reach into the next test.
  settleWorldSwap();
});
afterEach(cleanUp);

it('swaps to the world that it has prepared, one swap at a time', async () => {
  getCachedTwistPool.mockResolvedValue([clock, other, decor]);
  const { result } = renderHook(useBreatheSwap, 1, true);
  // Lets the effect get its pool and draw world 2 before the swap asks for one.
  await act(async () => {});
  expect(preloadWorld.mock.calls).toEqual([[2]]);
  await result.current();
  await result.current();
  // The second call found the lock taken and did nothing. The pool gives no nameEn: toWorldCard
  // has filled it from the title.
  expect(replaceWorld.mock.calls).toEqual([[expect.objectContaining({ id: 2, nameEn: 'Two' })]]);
  expect(beginWorldSwap('breathe')).toBe(false);
});

it('keeps the world that it has prepared, however often the pointer passes', async () => {
  // The pointer is over the window in six of the renders. Fresh draws from the 49 other worlds
  // would hardly agree six times.
  const pool = Array.from({ length: 50 }, (_, id) => ({ ...clock, id }));
  getCachedTwistPool.mockResolvedValue(pool);
  let hasPointer = true;
  const { rerender } = renderHook((isOver: boolean) => useBreatheSwap(1, isOver), hasPointer);
  for (let pass = 0; pass < 10; pass += 1) {
    await act(async () => {});
    hasPointer = !hasPointer;
    rerender(hasPointer);
  }
  await act(async () => {});
  expect(new Set(preloadWorld.mock.calls.flat()).size).toBe(1);
});

// Each pool is a function, so that the rejected promise comes into being only when the hook asks
// for it.
it.each([
  { text: '暂时没有别的世界', says: toast, pool: async () => [clock, decor] },
  { text: '换一个世界失败，请稍后再试', says: toast.error, pool: () => Promise.reject(new Error('503')) },
])('says "$text" and lets the next swap begin', async ({ text, says, pool }) => {
  getCachedTwistPool.mockImplementation(pool);
  const { result } = renderHook(useBreatheSwap, 1);
  await result.current();
  expect(vi.mocked(says).mock.calls.map(([title]) => title)).toEqual([text]);
  // True means that the failed swap has given the lock back.
  expect([replaceWorld.mock.calls, beginWorldSwap('breathe')]).toEqual([[], true]);
});

it('ends its search with its view', async () => {
  getCachedTwistPool.mockResolvedValue([clock, other]);
  const { result, unmount } = renderHook(useBreatheSwap, 1);
  const search = result.current();
  // Comes before the pool does: the cleanup frees the lock, and the search then stops without
  // replacing anything.
  unmount();
  await search;
  expect([replaceWorld.mock.calls, beginWorldSwap('breathe')]).toEqual([[], true]);
});

it.each([
  [0, 2],
  [0.99, 4],
])('draws the other worlds that can fill a screen by %s', (random, id) => {
  // Worlds 2 and 4 remain. 0.99 × 2 rounds down to index 1, which is world 4; 0 gives world 2.
  const pool = [clock, other, decor, { id: 4, clockType: 'code' }];
  expect(pickOtherWorld(pool, 1, () => random)?.id).toBe(id);
});
