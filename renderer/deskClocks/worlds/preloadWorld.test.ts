/*
 * Runs the preloads against a fake server and a fake unpacker, whose address blob:1 tells that
 * world 1 was released. Time moves only when a test moves it, so a world can be caught on its way
 * and a pause measured to the millisecond.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clearPreloads, preloadWorld, takePreparedWorld } from './preloadWorld';

/**
 * The mock factories are lifted above the imports, so what they use has to be created up there
 * with them.
 */
const { getEmojiPackDetail, revoked } = vi.hoisted(() => ({ getEmojiPackDetail: vi.fn(), revoked: [] as string[] }));
vi.mock('../../app/api/API', () => ({ API: { getEmojiPackDetail } }));
vi.mock('../../codeClock/loadBundleEmojiGroup', () => ({
  loadBundleEmojiGroup: async (id: number) => ({ group: [], urls: [`blob:${id}`] }),
  revokeUrls: (urls: readonly string[]) => revoked.push(...urls),
}));

/**
 * Moves the clock by nothing, but lets waiting promises run.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
const asked = () => getEmojiPackDetail.mock.calls.map(([{ id }]) => id);

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  revoked.length = 0;
  getEmojiPackDetail
    .mockReset()
    .mockImplementation(async ({ id }) => ({ code: 200, data: { id, bundle: { path: 'a.zip' } } }));
});
afterEach(() => {
  clearPreloads();
  vi.useRealTimers();
});

it('holds the three worlds that were asked for last, and hands each over once', async () => {
  // The second 1 only moves that world to the end: the order is 2, 3, 1, and world 4 pushes out 2.
  for (const id of [1, 2, 3, 1]) preloadWorld(id);
  expect(takePreparedWorld(1)).toBeNull();
  await settle();
  preloadWorld(4);
  await settle();
  expect([asked(), revoked]).toEqual([[1, 2, 3, 4], ['blob:2']]);
  expect(takePreparedWorld(1)).toMatchObject({ product: { world: { id: 1 } }, urls: ['blob:1'] });
  expect(takePreparedWorld(1)).toBeNull();
  clearPreloads();
  expect(revoked).toEqual(['blob:2', 'blob:3', 'blob:4']);
});

it('releases a world that was forgotten while it was on its way', async () => {
  preloadWorld(1);
  // Waits for the server's answer alone, so the world is forgotten before its result is stored.
  await getEmojiPackDetail.mock.results[0]?.value;
  clearPreloads();
  await settle();
  expect(takePreparedWorld(1)).toBeNull();
});

// clearPreloads leaves the pause standing, so a test added below would start inside it.
it('keeps quiet for a minute when the server wants that', async () => {
  getEmojiPackDetail.mockResolvedValueOnce({ code: 429, data: null });
  preloadWorld(1);
  await settle();
  vi.advanceTimersByTime(59_999);
  preloadWorld(1);
  vi.advanceTimersByTime(1);
  preloadWorld(2);
  expect(asked()).toEqual([1, 2]);
});
