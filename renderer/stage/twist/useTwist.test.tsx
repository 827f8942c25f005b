// @vitest-environment happy-dom
import { act, useRef } from 'react';
import { createMemoryRouter, RouterProvider } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { getTwistPool } from '../../app/api/endpoints';
import { cleanUp, render, setReducedMotion } from '../../app/motion/testing/render';
import { saveTodayResult } from '../todayResult';
import { TwistReel } from './TwistReel';
import { type Twist, useTwist } from './useTwist';

// The other endpoints stay real; the pool is the one answer the tests decide on.
vi.mock('../../app/api/endpoints', async (original) => ({
  ...(await original<object>()),
  getTwistPool: vi.fn(),
}));

const floats = { freeze: vi.fn(), reset: vi.fn() };
const onFailed = vi.fn();
const pool = [1, 2].map((id) => ({ weight: 1, world: { id, title: `World ${id}` } }));
/**
 * Set anew with each render of the stage, so the expectations read the latest state of the hook.
 * Keep no copy of it across an act.
 */
let twist: Twist;

/**
 * The smallest stage the hook can work with: a surface without floats, a crown wound to 1, and the
 * reel that calls `finish` when it is done.
 */
function Stage() {
  const canvasRef = useRef<HTMLDivElement>(null);
  const ticksRef = useRef<SVGSVGElement>(null);
  const windRef = useRef(1);
  const floatsControl = useRef(floats);
  twist = useTwist({ owner: 'guest', canvasRef, ticksRef, windRef, cx: 668, cy: 400, floatsControl, onFailed });
  return (
    <div ref={canvasRef}>
      {twist.reel && <TwistReel reel={twist.reel.seq} cx={668} cy={400} onDone={twist.finish} />}
    </div>
  );
}

/**
 * The second route catches any other path, so a navigation away unmounts the stage. The surface
 * has to be the first element of the container, as its measures are mocked.
 */
function openStage() {
  const router = createMemoryRouter([
    { path: '/', element: <Stage /> },
    { path: '*', element: null },
  ]);
  const view = render(<RouterProvider router={router} />);
  const surface = view.container.firstElementChild as HTMLElement;
  // Drawn at four fifths of its size.
  vi.spyOn(surface, 'getBoundingClientRect').mockReturnValue(new DOMRect(100, 60, 1024, 600));
  vi.spyOn(surface, 'offsetWidth', 'get').mockReturnValue(1280);
  return { ...view, router };
}

/**
 * Moves the fake clock on and lets promises and renders that hang on it finish within the act.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  vi.useFakeTimers();
  // The short form of every motion.
  setReducedMotion(true);
  vi.mocked(getTwistPool).mockResolvedValue(pool);
  vi.spyOn(console, 'warn').mockReturnValue();
});
// The mocks are cleared of their calls and the stored result is removed, or the counts and the
// last world of one test would reach the next.
afterEach(() => {
  cleanUp();
  vi.clearAllMocks();
  localStorage.clear();
});

it('fails without a pool or with a spoilt one, and draws with the next twist', async () => {
  vi.mocked(getTwistPool)
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce([null as never]);
  const { router } = openStage();
  // World 1 is now the last result, so the draw has to give world 2. It also counts as the first
  // twist of the day, which makes the next one number 2.
  saveTodayResult({ id: 1, title: 'World 1' }, 'guest');
  for (const twists of [1, 2]) {
    await act(() => twist.fire());
    expect(twist).toMatchObject({ firing: false, failed: true, reel: null });
    // A failure frees the hook again: the second round could not add a call to each of the three
    // if it were still busy.
    expect([floats.freeze, floats.reset, onFailed].map(({ mock }) => mock.calls.length)).toEqual(Array(3).fill(twists));
  }

  // Both calls come before a render, so the state can't tell them apart; the busy ref drops the
  // second.
  await act(async () => {
    twist.fire();
    twist.fire();
  });
  expect(twist).toMatchObject({ firing: true, failed: false, reel: null });
  // The stage has no floats and motion is reduced, so suckFloats just waits its 200 ms before the
  // reel appears.
  await pass(200);
  expect(twist.reel).toMatchObject({ world: { id: 2 }, seq: { length: 13 } });
  await pass(300);
  // The surface is shown at 1024 / 1280 = 0.8 of its size: x is 100 + 668 * 0.8 = 634.4 and y is
  // 60 + 400 * 0.8 = 380.
  expect(router.state.location).toMatchObject({
    pathname: '/reveal/2',
    state: {
      world: { id: 2 },
      owner: 'guest',
      twist: 2,
      fresh: true,
      burst: { x: expect.closeTo(634.4), y: expect.closeTo(380) },
    },
  });
  // Two failed loads and one good one; the doubled call asked for nothing.
  expect(getTwistPool).toHaveBeenCalledTimes(3);
});

it('tells that it waits for the worlds, and only so long', async () => {
  let answer = (_pool: typeof pool) => {};
  vi.mocked(getTwistPool).mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  // Another day, another pool.
  vi.setSystemTime(Date.now() + 86_400_000);
  openStage();
  await act(async () => void twist.fire());
  expect(twist).toMatchObject({ firing: true, waiting: true });
  await act(async () => answer(pool));
  // The pool is there, but the floats are still on their way into the dial, so the twist goes on
  // firing.
  expect(twist).toMatchObject({ firing: true, waiting: false });
});

it('drops the twist of a stage that is left', async () => {
  const { router } = openStage();
  await act(async () => void twist.fire());
  await pass(200);
  expect(twist.reel).not.toBeNull();
  await act(() => router.navigate('/flow'));
  await pass(5000);
  // The result is saved when the reel lands, not when the world is drawn, so leaving in between
  // stores nothing.
  expect([router.state.location.pathname, localStorage.length]).toEqual(['/flow', 0]);
});
