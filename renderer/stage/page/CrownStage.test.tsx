// @vitest-environment happy-dom
import { act, Profiler } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import * as endpoints from '../../app/api/endpoints';
import { cleanUp, render } from '../../app/motion/testing/render';
import { store } from '../../app/store/store';
import { CrownStage } from './CrownStage';

vi.mock('../../app/analytics/usageEvents', () => ({ trackHomeModule: vi.fn() }));
// Keeps the real module apart from three calls. The empty pool makes a twist come to nothing,
// which the second test relies on.
vi.mock('../../app/api/endpoints', async (importOriginal) => ({
  ...(await importOriginal<typeof endpoints>()),
  getTwistPool: vi.fn(async () => []),
  getStagePicks: async () => ({ floatCandidates: [], wall: [] }),
  // Never settles, so no data of today arrives in the middle of a test.
  getToday: () => new Promise(() => {}),
}));

const NO_TWIST = '没拧开，连上网络再拧一次';
/**
 * The Profiler calls it when a commit updates the tree below, so its calls count renders that
 * reached the surface.
 */
const onCommit = vi.fn();
let container: HTMLElement;

beforeEach(async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.mocked(trackHomeModule).mockClear();
  ({ container } = render(
    <Provider store={store}>
      <MemoryRouter>
        <Profiler id="stage" onRender={onCommit}>
          <CrownStage
            owner="guest"
            signedIn={false}
            active
            autoTwist={false}
            isTwisting={{ current: false }}
            onScrollDown={() => {}}
          />
        </Profiler>
      </MemoryRouter>
    </Provider>,
  ));
  // No time passes, but pending promises settle: the picks arrive and are committed before a test
  // begins.
  await act(() => vi.advanceTimersByTimeAsync(0));
});
afterEach(cleanUp);

/** Over the middle of the dial. */
async function turnWheel(deltaY: number): Promise<void> {
  const event = new WheelEvent('wheel', { deltaY, bubbles: true, cancelable: true });
  // Defined on the event itself, so the handler reads this position whatever the constructor sets.
  Object.defineProperties(event, { clientX: { value: 668 }, clientY: { value: 400 } });
  await act(async () => void container.querySelector('.bq-st')?.dispatchEvent(event));
}

/**
 * Read from the inline style, where winding writes it without a render.
 */
const windOf = () => container.querySelector<HTMLElement>('.bq-st')?.style.getPropertyValue('--w');
const alertOf = () => container.querySelector('[role="alert"]')?.textContent;

it('is drawn anew for the first turn of the crown and for its catch, not while it is wound', async () => {
  await turnWheel(80);
  onCommit.mockClear();
  // A full wind takes 800, so 80 adds 0.1: the turn before these made 0.1, eight more make 0.9,
  // and the next one reaches 1 and catches.
  for (let turn = 0; turn < 8; turn++) await turnWheel(80);
  expect([windOf(), onCommit.mock.calls.length]).toEqual(['0.900', 0]);
  await turnWheel(80);
  expect(onCommit).toHaveBeenCalled();
});

it('tells that a twist came to nothing, and lets the crown be wound again', async () => {
  // A full wind in one turn catches at once; the empty pool then raises the alert and sends the
  // crown back to 0.
  await turnWheel(800);
  expect([alertOf(), windOf()]).toEqual([NO_TWIST, '0.000']);
  // Counted after the first twist, so earlier requests do not matter and the second must add
  // exactly one.
  const { length: requests } = vi.mocked(endpoints.getTwistPool).mock.calls;

  // Half a wind proves that the crown is unlocked; the second half fires it again.
  await turnWheel(400);
  expect(windOf()).toBe('0.500');
  await turnWheel(400);
  expect(vi.mocked(endpoints.getTwistPool).mock.calls.length).toBe(requests + 1);
  // One entry for each of the two twists, none for the half wind.
  expect(vi.mocked(trackHomeModule).mock.calls).toEqual([
    ['crown', 0],
    ['crown', 0],
  ]);
});
