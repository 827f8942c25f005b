// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../app/motion/testing/render';
import type { LoadedBundle } from './loadBundleEmojiGroup';
import { clockItem } from './testing/bundleArchive';
import { type BundleEmojiGroup, useBundleEmojiGroup } from './useBundleEmojiGroup';

/**
 * The mock of the module below is hoisted above the imports, so the function it hands out has to
 * be hoisted as well.
 */
const { loadBundleEmojiGroup } = vi.hoisted(() => ({ loadBundleEmojiGroup: vi.fn() }));
// The rest of the module stays real, so released addresses still arrive at the spy on
// URL.revokeObjectURL.
vi.mock('./loadBundleEmojiGroup', async (actual) => ({ ...(await actual<object>()), loadBundleEmojiGroup }));

const bundleOf = (path: string): LoadedBundle => ({
  group: [{ ...clockItem, coverUrl: path, layers: [] }],
  urls: [`blob:${path}`],
});

/**
 * Released addresses in their order; the tests compare the whole list, so an early or a double
 * release shows up.
 */
let revoked: unknown[];
beforeEach(() => {
  revoked = [];
  vi.spyOn(URL, 'revokeObjectURL').mockImplementation((address) => void revoked.push(address));
  loadBundleEmojiGroup.mockReset().mockImplementation(async (_id: number, path: string) => bundleOf(path));
});
afterEach(cleanUp);

/**
 * An empty async act lets settled promises run their callbacks and React apply the state they set.
 */
const settle = () => act(async () => {});
const useWorld = (bundlePath: string | null) => useBundleEmojiGroup(7, bundlePath);
/**
 * Items win over the loading state, and that wins over an error, so a path can be shown while
 * bundleLoading is true.
 */
const shownBy = ({ current }: { current: ReturnType<typeof useBundleEmojiGroup> }) =>
  current.bundleEmojiGroup?.[0]?.coverUrl ?? (current.bundleLoading ? 'loading' : current.bundleError);

it('loads each bundle once and keeps its files until the next one', async () => {
  const { result, rerender, unmount } = renderHook(useBundleEmojiGroup, 7, 'a');
  expect(shownBy(result)).toBe('loading');
  await settle();
  rerender(7, 'a');
  await settle();
  expect([shownBy(result), loadBundleEmojiGroup.mock.calls, revoked]).toEqual(['a', [[7, 'a']], []]);
  rerender(8, 'b');
  await settle();
  expect([shownBy(result), revoked]).toEqual(['b', ['blob:a']]);
  // Asking for a reload keeps the old items on view; their address goes only when the third load
  // has arrived.
  act(() => result.current.resetBundleCacheKey());
  expect([shownBy(result), result.current.bundleLoading]).toEqual(['b', true]);
  await settle();
  expect([loadBundleEmojiGroup.mock.calls.length, revoked]).toEqual([3, ['blob:a', 'blob:b']]);
  // Releases the files of the reload, which nothing has replaced.
  unmount();
  expect(revoked.length).toBe(3);
});

it('shows nothing without a bundle', async () => {
  const { result, rerender } = renderHook<[string | null], BundleEmojiGroup>(useWorld, 'a');
  await settle();
  // Losing the path also forgets the finished attempt; otherwise the return to 'a' would count as
  // done and show nothing.
  rerender(null);
  expect(shownBy(result)).toBeNull();
  rerender('a');
  await settle();
  expect(shownBy(result)).toBe('a');
});

it('reports a failure once and tries again when it is asked to', async () => {
  const { result, rerender } = renderHook(useBundleEmojiGroup, 7, 'a');
  await settle();
  // A failure empties the group, which runs the hook's effect again. The attempt marked as failed
  // stops it there, so the count stays at 2 instead of growing without end.
  loadBundleEmojiGroup.mockRejectedValueOnce(new Error('broken'));
  rerender(7, 'b');
  await settle();
  expect([shownBy(result), result.current.bundleLoading, loadBundleEmojiGroup.mock.calls.length]).toEqual([
    'broken',
    false,
    2,
  ]);
  act(() => result.current.resetBundleCacheKey());
  await settle();
  expect([shownBy(result), result.current.bundleError]).toEqual(['b', null]);
});

it('gives up after the third refusal of a busy server', async () => {
  vi.useFakeTimers();
  // Not an Error, so the hook has no message to show and falls back to its own text.
  loadBundleEmojiGroup.mockRejectedValue({ status: 429 });
  const { result } = renderHook(useBundleEmojiGroup, 7, 'a');
  // The waits between the three tries add up to 2400 ms: two calls at 2399, the third one
  // millisecond later.
  await act(() => vi.advanceTimersByTimeAsync(2399));
  expect([loadBundleEmojiGroup.mock.calls.length, result.current.bundleRateLimited]).toEqual([2, false]);
  await act(() => vi.advanceTimersByTimeAsync(1));
  expect([loadBundleEmojiGroup.mock.calls.length, result.current.bundleRateLimited]).toEqual([3, true]);
  expect(shownBy(result)).toBe('加载时钟失败');
});

it('releases what arrives too late', async () => {
  const { result, rerender, unmount } = renderHook(useBundleEmojiGroup, 7, 'a');
  // Comes before the load of 'a' has settled, so that bundle is released on arrival and never
  // shown.
  rerender(8, 'b');
  await settle();
  expect([shownBy(result), revoked]).toEqual(['b', ['blob:a']]);
  act(() => result.current.resetBundleCacheKey());
  // Releases the bundle on view first; the reload still under way then brings a second 'blob:b',
  // released in its turn.
  unmount();
  await settle();
  expect(revoked).toEqual(['blob:a', 'blob:b', 'blob:b']);
});

it('takes a prepared bundle over once, without a load', async () => {
  const prepared = bundleOf('ready');
  const onAdopt = vi.fn();
  const { result } = renderHook(useBundleEmojiGroup, 7, 'a', prepared, onAdopt);
  // No settling is needed: the hook adopts the bundle in its layout effect, before the first
  // render returns.
  expect([shownBy(result), onAdopt.mock.calls.length]).toEqual(['ready', 1]);
  // The prepared bundle is still passed in, but it was adopted already, so the reload has to go to
  // the loader.
  act(() => result.current.resetBundleCacheKey());
  await settle();
  expect([shownBy(result), onAdopt.mock.calls.length, revoked]).toEqual(['a', 1, ['blob:ready']]);
});

it('takes a prepared bundle after its own load has failed', async () => {
  loadBundleEmojiGroup.mockRejectedValueOnce(new Error('offline'));
  const { result, rerender } = renderHook<[LoadedBundle | null], BundleEmojiGroup>(
    (prepared) => useBundleEmojiGroup(7, 'a', prepared),
    null,
  );
  await settle();
  expect(shownBy(result)).toBe('offline');
  // A failed attempt for the same path blocks further loads, yet a bundle not adopted before gets
  // past it and clears the error.
  rerender(bundleOf('ready'));
  expect([shownBy(result), result.current.bundleError]).toEqual(['ready', null]);
});
