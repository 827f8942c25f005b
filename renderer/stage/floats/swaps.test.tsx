// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { WorldItem } from '../../app/api/worldCard';
import { preparePoster } from '../../app/media/posterCache';
import { cleanUp, renderHook } from '../../app/motion/testing/render';
import { createOnScreenWorlds, type OnScreenWorlds } from './OnScreenWorlds';
import { STAGE_CONSTANTS } from './stageConstants';
import { useFloats } from './useFloats';
import { useWallRotation } from './useWallRotation';

// Vitest lifts this above the imports, so `useWorldSwaps` gets the mock instead of the real poster
// cache.
vi.mock('../../app/media/posterCache', () => ({ preparePoster: vi.fn() }));

const { floatSwapMs, floatFadeOutMs, wallRotateMs, wallFadeMs } = STAGE_CONSTANTS;
const worlds: readonly WorldItem[] = [1, 2, 3].map((id) => ({ id, title: '', media: { posterUrl: `${id}` } }));
/**
 * Slots are filled by chance, so ids are compared in sorted order.
 */
const idsOf = (shown: readonly WorldItem[]) => shown.map(({ id }) => id).sort();
/**
 * The async variant lets promises settle between timers, which a swap needs: it awaits the poster,
 * then the fade. `act` commits the state updates that follow.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

let onScreen: OnScreenWorlds;
let animations: { keyframes: Keyframe[]; isCancelled: boolean }[];
/** Somebody points at a float. */
let isChosen: boolean;

beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(preparePoster).mockReset();
  // Returns the address itself, which is truthy, so a poster counts as ready unless a test says
  // otherwise.
  vi.mocked(preparePoster).mockImplementation(async (address) => address ?? null);
  onScreen = createOnScreenWorlds();
  animations = [];
  isChosen = false;
});
afterEach(cleanUp);

/** Fades as long as it is told, like the browser's. */
function animate(keyframes: Keyframe[], { duration }: { readonly duration: number }) {
  // `isCancelled` tells that `cancel` was called, even if the fade had already finished: a
  // completed swap cancels its fade-out, too.
  const record = { keyframes, isCancelled: false };
  animations.push(record);
  let cancel = () => {};
  const finished = new Promise<void>((resolve, reject) => {
    setTimeout(resolve, duration);
    cancel = () => {
      record.isCancelled = true;
      reject(new Error('cancelled'));
    };
  });
  // Marks a rejection as handled here; whoever awaits `finished` still receives it.
  finished.catch(() => {});
  return { finished, cancel };
}

function renderFloats() {
  // Two floats out of three candidates leave one spare world, so the arriving one is known
  // whichever slot is drawn. The same `picks` object goes into every rerender, since a new one
  // would make the hook pick afresh.
  const picks = { floatCount: 2, floatCandidates: worlds, wall: [] };
  const hook = renderHook(useFloats, picks, onScreen, true);
  // Has just the two methods that a swap calls. `matches` reads `isChosen` at the time of the
  // call, so a test can change it in the middle of a fade.
  const slot = { animate, matches: () => isChosen } as unknown as HTMLElement;
  hook.result.current.slots.push(slot, slot);
  return { hook, setRunning: (running: boolean) => hook.rerender(picks, onScreen, running) };
}

it('lets another world float, and gives the old one free', async () => {
  const { hook } = renderFloats();
  const before = idsOf(hook.result.current.floats);
  expect([...onScreen.floats].sort()).toEqual(before);
  const arriving = worlds.find(({ id }) => !before.includes(id))?.id;

  // The swap begins and reserves the arriving id beside the two that are shown: 2 + 1 = 3.
  await pass(floatSwapMs);
  // Until the old one has gone, the wall leaves both alone.
  expect(onScreen.floats.size).toBe(3);
  expect(idsOf(hook.result.current.floats)).toEqual(before);

  await pass(floatFadeOutMs);
  expect(idsOf(hook.result.current.floats)).toContain(arriving);
  expect([...onScreen.floats].sort()).toEqual(idsOf(hook.result.current.floats));
  // The second keyframe is where a fade ends: 0 for the old world leaving, 1 for the new one
  // arriving.
  expect(animations.map(({ keyframes }) => keyframes[1]?.opacity)).toEqual([0, 1]);
});

it('brings a float back when the stage stops in the middle of its swap', async () => {
  const { hook, setRunning } = renderFloats();
  const before = idsOf(hook.result.current.floats);
  // 5000 + 225 ms is halfway through the fade-out, before the new world has been put in.
  await pass(floatSwapMs + floatFadeOutMs / 2);
  setRunning(false);
  // Three more periods would bring further fades if the timer still ran; the single record below
  // shows that it does not.
  await pass(floatSwapMs * 3);
  expect(animations).toMatchObject([{ isCancelled: true }]);
  expect(idsOf(hook.result.current.floats)).toEqual(before);
  expect([...onScreen.floats].sort()).toEqual(before);

  setRunning(true);
  await pass(floatSwapMs + floatFadeOutMs);
  expect(idsOf(hook.result.current.floats)).not.toEqual(before);
});

it.each([
  { moment: 'before it has begun to change', after: 0, fades: 0 },
  { moment: 'while it is on its way out', after: floatSwapMs + floatFadeOutMs / 2, fades: 2 },
])('leaves a float alone that somebody points at $moment', async ({ after, fades }) => {
  const { hook } = renderFloats();
  const before = idsOf(hook.result.current.floats);
  await pass(after);
  isChosen = true;
  // Ends at 9999 ms, just before the second tick. Pointing from the start makes the tick at 5000
  // return without a fade. Pointing from 5225 on lets the fade-out end at 5450, then the same
  // world fades back in: two fades, no change.
  await pass(2 * floatSwapMs - after - 1);
  expect([idsOf(hook.result.current.floats), animations.length]).toEqual([before, fades]);
  expect([...onScreen.floats].sort()).toEqual(before);

  isChosen = false;
  await pass(floatSwapMs);
  expect(idsOf(hook.result.current.floats)).not.toEqual(before);
});

it('passes over a world whose poster failed, once', async () => {
  vi.mocked(preparePoster).mockResolvedValue(null);
  renderFloats();
  const attempts: number[] = [];
  for (let tick = 0; tick < 4; tick++) {
    await pass(floatSwapMs);
    attempts.push(vi.mocked(preparePoster).mock.calls.length);
  }
  // The first tick fails on world 3, the second leaves it out and finds no other candidate, the
  // third tries it again, the fourth leaves it out once more.
  expect(attempts).toEqual([1, 1, 2, 2]);
  expect(animations).toEqual([]);
  expect(onScreen.floats.size).toBe(2);
});

it('changes one cell of the wall at a time, and none while the stage stands still', async () => {
  // World 9 is not among the wall's candidates, so it takes none away and the wall fills with the
  // first two.
  onScreen.floats.add(9);
  const wall = renderHook(useWallRotation, worlds, 2, onScreen, true);
  expect(idsOf(wall.result.current.cells)).toEqual([1, 2]);

  await pass(wallRotateMs);
  expect(wall.result.current.fading).not.toBeNull();
  expect(idsOf(wall.result.current.cells)).toEqual([1, 2]);
  wall.rerender(worlds, 2, onScreen, false);
  // Longer than the fade of 700 ms, so the wait of the stopped swap runs out and must change
  // nothing.
  await pass(wallRotateMs);
  expect(wall.result.current).toMatchObject({ fading: null, cells: worlds.slice(0, 2) });
  expect([...onScreen.wall]).toEqual([1, 2]);

  wall.rerender(worlds, 2, onScreen, true);
  await pass(wallRotateMs + wallFadeMs);
  expect(idsOf(wall.result.current.cells)).toContain(3);
  expect([...onScreen.wall].sort()).toEqual(idsOf(wall.result.current.cells));
  // Unmounting must give back the ids, or the floats would go on avoiding worlds that no wall
  // shows.
  wall.unmount();
  expect(onScreen.wall.size).toBe(0);
});
