// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { getStagePicks, getTwistPool } from '../../app/api/endpoints';

// Vitest hoists this above the imports, so they receive the mocks. The rest of the module stays
// real, because the key of a day is made with its localDate.
vi.mock('../../app/api/endpoints', async (original) => ({
  ...(await original<object>()),
  getTwistPool: vi.fn(),
  getStagePicks: vi.fn(),
}));

/**
 * The position of a weight becomes the id of its world.
 */
const pool = (...weights: readonly number[]) =>
  weights.map((weight, id) => ({ weight, world: { id, title: 'World' } }));
const ask = vi.mocked(getTwistPool);
/**
 * The held answers live at module level. Importing only after vi.resetModules gives each test a
 * module that holds nothing yet.
 */
const load = async () => (await import('./dayContent')).loadTwistPool;
const loadForClocks = async () => (await import('../getCachedTwistPool')).getCachedTwistPool;

beforeEach(() => {
  // A minute before midnight, so that a small step of the clock reaches the next day.
  vi.useFakeTimers({ now: new Date(2026, 2, 7, 23, 59) });
  vi.resetModules();
  ask.mockReset();
});
afterEach(() => void vi.useRealTimers());

it('asks once for each day and language', async () => {
  ask.mockImplementation(async () => pool(1));
  const loadTwistPool = await load();
  // The very same promise: the second caller joins a request that is still running.
  expect(loadTwistPool('en')).toBe(loadTwistPool('en'));
  await loadTwistPool('en');
  await loadTwistPool('de');
  expect(ask).toHaveBeenCalledTimes(2);
  // Only the latest key is held, so 'de' has pushed 'en' out and this is the third request.
  await loadTwistPool('en');
  expect(ask).toHaveBeenCalledTimes(3);
  vi.setSystemTime(new Date(2026, 2, 8, 0, 1));
  await loadTwistPool('en');
  await loadTwistPool('en');
  expect(ask).toHaveBeenCalledTimes(4);
});

it('asks again after a failure and after a pool that nothing can be drawn from', async () => {
  const loadTwistPool = await load();
  ask.mockRejectedValueOnce(new Error('offline'));
  // Only one rejection is queued, and both callers get it because they share the request.
  const [first, second] = [loadTwistPool('en'), loadTwistPool('en')];
  await expect(first).rejects.toThrow('offline');
  await expect(second).rejects.toThrow('offline');
  // The first two answers hold no weight above 0 and are forgotten; the third is kept. One failure
  // and three answers make four requests, and the call after the loop adds none.
  for (const answer of [pool(), pool(0, 0), pool(0, 1)]) {
    ask.mockResolvedValueOnce(answer);
    expect(await loadTwistPool('en')).toEqual(answer);
  }
  await loadTwistPool('en');
  expect(ask).toHaveBeenCalledTimes(4);
});

it('forgets nothing newer when an old request fails late', async () => {
  const loadTwistPool = await load();
  // By the time this rejects, 'en' is held. The failed request clears only its own entry, so the
  // last call is still answered without asking.
  ask.mockImplementationOnce(() => new Promise((_, reject) => setTimeout(reject, 100)));
  loadTwistPool('de').catch(() => {});
  ask.mockResolvedValueOnce(pool(1));
  await loadTwistPool('en');
  await vi.advanceTimersByTimeAsync(100);
  await loadTwistPool('en');
  expect(ask).toHaveBeenCalledTimes(2);
});

it('takes the picks as they are', async () => {
  // Even empty picks are kept, since no check of usability is given for them.
  const picks = { floatCandidates: [], wall: [] };
  vi.mocked(getStagePicks).mockResolvedValue(picks);
  const { loadStagePicks } = await import('./dayContent');
  expect([await loadStagePicks('en'), await loadStagePicks('en')]).toEqual([picks, picks]);
  expect(getStagePicks).toHaveBeenCalledTimes(1);
});

it('gives clock windows the worlds of one pool, whatever the day', async () => {
  const getCachedTwistPool = await loadForClocks();
  ask.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce([]).mockResolvedValueOnce(pool(0, 1));
  await expect(getCachedTwistPool()).rejects.toThrow('offline');
  expect(await getCachedTwistPool()).toEqual([]);
  // A weight of 0 does not keep a world out here, unlike in a draw. The failure and the empty pool
  // were asked for again, but this one still serves two days later.
  expect((await getCachedTwistPool()).map(({ id }) => id)).toEqual([0, 1]);
  vi.setSystemTime(new Date(2026, 2, 9));
  await getCachedTwistPool();
  expect(ask).toHaveBeenCalledTimes(3);
});
