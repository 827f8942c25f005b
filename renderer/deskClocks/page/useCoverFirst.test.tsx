// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { DeskLandingContext, type Placement } from './useClockEntrance';
import { useCoverFirst } from './useCoverFirst';

// The hook sets its timeout in an effect, so the fake clock has to be there before the first
// render.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanUp();
  vi.useRealTimers();
});

interface Situation {
  readonly cover?: string | null;
  readonly isLanding?: boolean;
  readonly placement?: Placement;
}

function Clock({ cover = 'owl.webp', placement = 'waiting' }: Situation) {
  return useCoverFirst(cover, placement) ? 'started' : 'held';
}

function open(situation: Situation = {}) {
  // Each situation is complete in itself: what `change` leaves out falls back to the defaults, not
  // to the values of the render before.
  const page = (next: Situation) => (
    <DeskLandingContext value={next.isLanding ?? false}>
      <Clock {...next} />
    </DeskLandingContext>
  );
  const { container, rerender } = render(page(situation));
  return {
    state: () => container.textContent,
    change: (next: Situation) => rerender(page(next)),
    // Inside `act`, so that the state set by the timer is rendered before `state` reads the text.
    pass: (ms: number) => act(() => vi.advanceTimersByTime(ms)),
  };
}

it('a clock starts once its picture is in view, and stays', () => {
  const { state, change, pass } = open();
  // Half of the 1000 ms wait passes here. The change to 'settled' drops that timer and starts one
  // of 50 ms, so the clock starts at 550 ms.
  pass(500);
  change({ placement: 'settled' });
  expect(state()).toBe('held');
  pass(50);
  expect(state()).toBe('started');
  change({ placement: 'cancelled' });
  expect(state()).toBe('started');
});

it('a picture that does not come holds it back for a second', () => {
  const { state, pass } = open();
  pass(999);
  expect(state()).toBe('held');
  pass(1);
  expect(state()).toBe('started');
});

// Both hold from the first render, without a timer. The null has to be given, as an undefined
// cover would become 'owl.webp'.
it.each([{ cover: null }, { isLanding: true }])('nothing holds it back with %j', (situation) => {
  expect(open(situation).state()).toBe('started');
});
