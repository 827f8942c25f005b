// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook } from '../../app/motion/testing/render';
import { loadStagePicks } from './dayContent';
import { useStagePicks } from './useStagePicks';

vi.mock('./dayContent', () => ({ loadStagePicks: vi.fn() }));
afterEach(cleanUp);

/**
 * The async act lets the promise of the load settle and the hook render again before the next
 * expectation.
 */
const happens = (event: string) => act(async () => void window.dispatchEvent(new Event(event)));

it('fills the stage as soon as the network is back, or the user, and then asks no more', async () => {
  const picks = { floatCandidates: [], wall: [] };
  const load = vi.mocked(loadStagePicks).mockRejectedValue(new Error('offline'));
  const { result } = renderHook(useStagePicks);
  await happens('focus');
  // Two loads: one on mount and one for the focus. Both were rejected, so there is still nothing
  // to show.
  expect([result.current, load.mock.calls.length]).toEqual([null, 2]);

  load.mockResolvedValue(picks);
  await happens('online');
  expect([result.current, load.mock.calls.length]).toEqual([picks, 3]);
  await happens('online');
  await happens('focus');
  // With picks in hand the hook passes false to useRetries, and further events leave the count at
  // 3.
  expect(load).toHaveBeenCalledTimes(3);
});
