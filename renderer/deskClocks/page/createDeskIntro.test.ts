/*
 * Checks when `createDeskIntro` calls the start function that a clock hands to `manifest`, and
 * whether it tells the clock to play its opening. Fake timers let the tests stop one millisecond
 * short of the 8 s limit.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { DeskIntro } from '../../codeClock/DeskIntroContext';
import { createDeskIntro } from './createDeskIntro';

beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['debug', 'warn'] as const) vi.spyOn(console, level).mockReturnValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const settle = (intro: DeskIntro) => intro.settle();
const cancel = (intro: DeskIntro) => intro.cancel('desk-place-cancelled');
const wait = (ms: number) => () => void vi.advanceTimersByTime(ms);

// The steps run after `manifest`, so the clock is already held. The repeated `settle` in the first
// row must not start it twice: `begun` would then have two entries.
it.each([
  { does: 'plays it when the flight has settled', steps: [wait(3000), settle, settle], begun: [true] },
  { does: 'leaves it out when the flight was cancelled', steps: [cancel, settle], begun: [false] },
  { does: 'waits no longer than 8 s', steps: [wait(7999)], begun: [] },
  { does: 'leaves it out after 8 s', steps: [wait(8000), settle], begun: [false] },
])('$does', ({ steps, begun }) => {
  const intro = createDeskIntro(true);
  const begin = vi.fn();
  intro.manifest(true, begin);
  for (const step of steps) step(intro);
  expect(begin.mock.calls.flat()).toEqual(begun);
});

it('lets a clock begin at once that comes after the flight, or comes without one', () => {
  const late = createDeskIntro(true);
  late.settle();
  // The first `manifest` uses up the late intro's one opening, so its second player gets false.
  // The intro made with false was never pending.
  for (const [intro, plays] of [[late, true] as const, [createDeskIntro(false), false] as const]) {
    const begin = vi.fn();
    // Another player of the same clock doesn't play it again.
    for (const _player of [1, 2]) intro.manifest(true, begin);
    expect(begin.mock.calls).toEqual([[plays], [false]]);
  }
});
