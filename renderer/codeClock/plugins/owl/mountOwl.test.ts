// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ClockInstance } from '../../format';
import { Face } from './Face';
import type { Pose } from './motion';
import { mountOwl } from './mountOwl';
import { defaultParams, type Settings } from './settings';

/**
 * Every mocked Face shares this one function, so its calls count the draws of the face in a test.
 */
const draw = vi.fn<(time: Date, pose: Pose, settings: Settings, isResizing: boolean) => void>();
// Vitest moves this call above the imports. That works since the factory reads `draw` only when a
// Face is made, and a plain function is used because an arrow function can't be called with `new`.
vi.mock('./Face', () => ({
  Face: vi.fn(function (this: object) {
    Object.assign(this, { draw });
  }),
}));

const decode = vi.fn<() => Promise<void>>();
const fillText = vi.fn();
/** Frames that were asked for, by their numbers. */
const screen = new Map<number, FrameRequestCallback>();
/**
 * Goes on counting from test to test, so that no frame gets a number that was used before.
 */
let frames = 0;
let root: HTMLElement;
let instance: ClockInstance;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2025, 4, 14, 10, 8, 10) });
  vi.clearAllMocks();
  screen.clear();
  // Set after the fake timers, so that frames wait in `screen` until `play` runs them.
  vi.stubGlobal('requestAnimationFrame', (callback: FrameRequestCallback) => {
    frames += 1;
    screen.set(frames, callback);
    return frames;
  });
  vi.stubGlobal('cancelAnimationFrame', (frame: number) => screen.delete(frame));
  decode.mockResolvedValue(undefined);
  vi.stubGlobal(
    'ResizeObserver',
    class {
      /**
       * No size is ever reported from here; the tests call `instance.resize` themselves.
       */
      observe() {}
      disconnect() {}
    },
  );
  HTMLImageElement.prototype.decode = decode;
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(function (this: HTMLCanvasElement) {
    return { canvas: this, setTransform() {}, clearRect() {}, fillText } as never;
  });
});

afterEach(() => {
  // Comes first, while the fake timers and the stubbed frames that the clock must cancel are still
  // in place.
  instance.dispose();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

async function mount(params: object = {}): Promise<void> {
  root = document.createElement('div');
  instance = mountOwl(root, { ...defaultParams, ...params });
  // Moves no time, but lets the promises of the picture loading settle, so that the face is there
  // when a test goes on.
  await vi.advanceTimersByTimeAsync(0);
}

/** Lets time pass on a screen of so many pictures a second, and says how often the face was drawn. */
function play(seconds: number, hertz = 60): number {
  const before = draw.mock.calls.length;
  for (let frame = 0; frame < seconds * hertz; frame += 1) {
    vi.advanceTimersByTime(1000 / hertz);
    // Copied and cleared before the callbacks run: a frame asked for by one of them belongs to the
    // next round, not to this one.
    const callbacks = [...screen.values()];
    screen.clear();
    for (const callback of callbacks) callback(performance.now());
  }
  return draw.mock.calls.length - before;
}

const label = () => root.querySelector('canvas')?.getAttribute('aria-label');
const still = { customParams: { motion: false } };

// A lively face skips frames until 30 ms have passed. At 60 Hz two frames take 33.3 ms, which
// makes 30 draws a second; at 144 Hz four take only 27.8 ms, so it needs five, and 144 / 5 = 28.8.
// Without motion the movement alone decides: each frame, every 125 ms or once a second.
test.each([
  ['swinging, at 60 Hz', {}, 60, 30],
  ['swinging, at 144 Hz', { secondHandMovement: 'digital' }, 144, 28.8],
  ['a sweeping hand', { ...still, secondHandMovement: 'digital' }, 60, 60],
  ['eight steps a second', { ...still, secondHandMovement: 'mechanical' }, 60, 8],
  ['one step a second', still, 60, 1],
  ['hands alone', { handsAndMarksOnly: true }, 60, 1],
])('the face is drawn as often as it changes: %s', async (_, params, hertz, expected) => {
  await mount(params);
  expect(play(10, hertz) / 10).toBeCloseTo(expected, 0);
});

test('a quartz hand steps just after the second', async () => {
  await mount(still);
  play(3);
  // The timer aims at 8 ms after the full second, so a draw that came before the turn would show
  // up here with a value near 1000.
  for (const [time] of draw.mock.calls.slice(-2)) expect(time.getMilliseconds()).toBeLessThan(20);
});

test('after a pause the motion goes on where it stopped, and the hands show the time that it is', async () => {
  await mount();
  play(1.5);
  instance.setPaused?.(true);
  const pose = draw.mock.lastCall?.[1];
  // A paused clock plans no further draw, however long the pause.
  expect(play(60)).toBe(0);
  instance.update?.({});
  // The update draws once more, a minute later, and must still show the time and the pose of the
  // pause: 10:8:10 plus 1.5 s.
  expect([label(), draw.mock.lastCall?.[1]]).toEqual(['书本猫头鹰钟 10:8:11', pose]);
  vi.setSystemTime(new Date(2025, 4, 14, 11, 30, 5));
  instance.setPaused?.(false);
  expect(label()).toBe('书本猫头鹰钟 11:30:5');
  // If there was no pose, NaN makes the comparison fail instead of letting it pass.
  expect(draw.mock.lastCall?.[1].swing.x).toBeCloseTo(pose?.swing.x ?? Number.NaN);
  expect(play(1)).toBeGreaterThan(20);
});

test('a paused clock is stretched while its window is dragged, and painted for its size once that rests', async () => {
  await mount();
  instance.setPaused?.(true);
  draw.mockClear();
  Object.defineProperty(root, 'clientWidth', { value: 1, writable: true });
  for (const width of [300, 310, 320]) {
    Object.assign(root, { clientWidth: width });
    instance.resize?.(width, width);
    // Shorter than the 250 ms of rest that Resizing waits for, so each new width starts that wait
    // again. Only the pause of 1000 ms lets it run out, which brings the fourth draw.
    vi.advanceTimersByTime(100);
  }
  vi.advanceTimersByTime(1000);
  expect(draw.mock.calls.map(([, , , isResizing]) => isResizing)).toEqual([true, true, true, false]);
});

test('a fixed time at twelve is read as 0, and settings that are missing keep everything on', async () => {
  // These custom parameters replace the default ones as a whole, so `motion` is missing here. The
  // 0 counts as on, because only `false` turns a setting off.
  await mount({ mode: 'preview', previewHour: 12, customParams: { showSecondHand: 0 } });
  expect(label()).toBe('书本猫头鹰钟 0:8:30');
  expect(draw.mock.lastCall?.[2]).toMatchObject({ isLively: true, showSecondHand: true });
});

test('without its pictures the clock says so at every size, and lets the others go', async () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The first picture decodes, the second fails and the third falls back to the default of
  // `beforeEach`. All three must be released, not just the broken one.
  decode.mockResolvedValueOnce(undefined).mockRejectedValueOnce(new Error('broken'));
  const release = vi.spyOn(HTMLImageElement.prototype, 'src', 'set');
  await mount();
  expect(report).toHaveBeenCalledExactlyOnceWith(
    '[书本猫头鹰钟] asset load failed',
    expect.objectContaining({ message: 'Image decode failed' }),
  );
  expect(release.mock.calls.filter(([address]) => address === '')).toHaveLength(3);
  fillText.mockClear();
  Object.defineProperties(root, { clientWidth: { value: 480 }, clientHeight: { value: 200 } });
  instance.resize?.(480, 200);
  // The message stands in the middle: 480 / 2 and 200 / 2.
  expect(fillText).toHaveBeenCalledExactlyOnceWith('时钟素材加载失败', 240, 100);
});

test('a clock that is gone neither draws nor keeps pictures that come late', async () => {
  const release = vi.spyOn(HTMLImageElement.prototype, 'src', 'set');
  root = document.createElement('div');
  instance = mountOwl(root, defaultParams);
  // Disposed before the promises had a chance to settle, so the pictures arrive at a clock that is
  // gone. They must be released, with no face made, no canvas left and no frame asked for.
  instance.dispose();
  await vi.advanceTimersByTimeAsync(5000);
  expect(release.mock.calls.filter(([address]) => address === '')).toHaveLength(3);
  expect([vi.mocked(Face).mock.calls.length, root.childElementCount, screen.size]).toEqual([0, 0, 0]);
});
