// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { TwistReel } from './TwistReel';

/**
 * Three cells put the winner (3 - 1) * 196 = 392 px up the strip.
 */
const reel = [1, 2, 3].map((id) => ({ id, title: `World ${id}` }));
const onDone = vi.fn();
let isReduced = false;
/**
 * Replaced before each test by a function that tells the listeners of that test's matchMedia.
 */
let askForLess = () => {};

/** Ends after its duration, like the platform's. */
class FakeAnimation {
  cancel = () => {};
  readonly finished: Promise<void>;

  constructor(duration: number) {
    // The executor runs at once, so cancel can already reject when the constructor returns. After
    // the timer has resolved the promise, cancelling changes nothing.
    this.finished = new Promise((resolve, reject) => {
      setTimeout(resolve, duration);
      this.cancel = () => reject(new Error('cancelled'));
    });
    // Nobody awaits the pop-in or the bounce; without this handler their cancelling would surface
    // as an unhandled rejection.
    this.finished.catch(() => {});
  }
}

/**
 * The async variant lets promises settle between timers, and act flushes the state changes that
 * follow from them.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

/** With every poster there. */
async function draw() {
  const view = render(<TwistReel reel={reel} cx={668} cy={400} onDone={onDone} />);
  await pass(0);
  return view;
}

const ripples = (container: HTMLElement) => container.querySelectorAll('.bq-st-reel__ripple').length;

beforeEach(() => {
  vi.useFakeTimers();
  isReduced = false;
  const listeners = new Set<() => void>();
  // The preference is read at the moment of the call, so askForLess sets the flag before it calls
  // the listeners.
  vi.stubGlobal('matchMedia', () => ({
    matches: isReduced,
    addEventListener: (_event: string, listener: () => void) => listeners.add(listener),
    removeEventListener: (_event: string, listener: () => void) => listeners.delete(listener),
  }));
  askForLess = () => {
    isReduced = true;
    for (const listener of listeners) listener();
  };
  vi.spyOn(Element.prototype, 'animate').mockImplementation(
    (_keyframes, timing) => new FakeAnimation(Number(Object(timing).duration)) as unknown as Animation,
  );
});
afterEach(() => {
  cleanUp();
  vi.clearAllMocks();
});

it('runs, lands, and holds the winner for a moment', async () => {
  const { container } = await draw();
  // The run takes 1750 ms and the hold 520: the ripples are there at once, but onDone has to wait
  // for 519 + 1 more.
  await pass(1750);
  expect([ripples(container), onDone.mock.calls.length]).toEqual([2, 0]);
  await pass(519);
  expect(onDone).not.toHaveBeenCalled();
  await pass(1);
  expect(onDone).toHaveBeenCalledTimes(1);
});

it('stands on the winner at once with less motion', async () => {
  isReduced = true;
  const { container } = await draw();
  // The strip already stands at its end before any time passes; only the shorter hold of 300 ms is
  // left.
  expect(container.querySelector<HTMLElement>('.bq-st-reel__strip')?.style.transform).toBe('translateY(-392px)');
  await pass(300);
  expect([ripples(container), onDone.mock.calls.length]).toEqual([0, 1]);
});

// In the run, the cancelled animation rejects and playReel fails, which finishes the reel at once.
// At 1850 the run is over, so the hold goes on to 1750 + 520 = 2270, 420 ms later, and only the
// ripples vanish.
it.each([
  { moment: 'in its run', at: 500, endsAfter: 0 },
  { moment: 'while it holds', at: 1850, endsAfter: 420 },
])('gives way when less motion is asked for $moment', async ({ at, endsAfter }) => {
  const { container } = await draw();
  await pass(at);
  await act(async () => askForLess());
  await pass(endsAfter);
  expect([ripples(container), onDone.mock.calls.length]).toEqual([0, 1]);
});

it('says nothing once it is gone', async () => {
  const { unmount } = await draw();
  // This is within the hold. Its timer still fires after the unmount, but the effect's cleanup has
  // cleared isCurrent by then.
  await pass(1800);
  unmount();
  await pass(5000);
  expect(onDone).not.toHaveBeenCalled();
});
