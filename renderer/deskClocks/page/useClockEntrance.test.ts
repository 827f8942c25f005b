// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, renderHook } from '../../app/motion/testing/render';
import { useClockEntrance } from './useClockEntrance';

let show: (...args: unknown[]) => void;
const sendMessage = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  // Keeps the listener of the show channel alone, wrapped in `act` so that the hook has rendered
  // again by the time `show` returns.
  const on = (channel: string, listener: typeof show) => {
    if (channel === 'emoji-pack-show') show = (...args) => act(() => listener(...args));
    return () => {};
  };
  vi.stubGlobal('desktopBridge', { ipc: { on, sendMessage } });
});
afterEach(cleanUp);

it('comes into view when it is shown, or by itself', () => {
  const { result, rerender } = renderHook(useClockEntrance, false, false);
  // 1799 ms plus 1 ms reach the 1800 ms after which a window without a flight shows itself.
  pass(1799);
  expect(result.current).toEqual({ entrance: 'hidden', placement: 'waiting', deskLanding: false });
  pass(1);
  expect(result.current).toEqual({ entrance: 'default', placement: 'settled', deskLanding: false });
  // `closing` outranks everything else, even a placement that has already settled.
  rerender(false, true);
  expect(result.current.placement).toBe('cancelled');
});

it('waits for the end of its flight', () => {
  const { result } = renderHook(useClockEntrance, true, false);
  expect(sendMessage.mock.calls).toEqual([['desk-place-show-state']]);
  // With a flight no timer is set, so even 10 s of silence leave the stage hidden.
  pass(10_000);
  expect(result.current).toEqual({ entrance: 'hidden', placement: 'waiting', deskLanding: true });
  // Without a second argument the flight is still under way: the entrance changes, the placement
  // doesn't.
  show('desk-place');
  expect(result.current).toEqual({ entrance: 'desk-place', placement: 'waiting', deskLanding: true });
  show('desk-place', 'settled');
  expect(result.current.placement).toBe('settled');
  // The entrance 'default' is what ends `deskLanding`; the cancelled placement alone would leave
  // it true.
  show('default', 'cancelled');
  expect(result.current).toEqual({ entrance: 'default', placement: 'cancelled', deskLanding: false });
});
