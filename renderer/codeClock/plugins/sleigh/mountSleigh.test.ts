// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ClockInstance } from '../../format';
import { mountSleigh } from './mountSleigh';
import { defaultParams } from './settings';

vi.mock('./pictures', () => ({
  pictures: { segments: 'a', cast: 'b', props: 'c', parts: 'd', sleigh: 'e', board: 'f' },
}));

/**
 * Prepared anew before each test. A test can make it reject or hold its promise back, which
 * decides how and when loading ends.
 */
const decode = vi.fn<() => Promise<void>>();
const fillText = vi.fn();
/** How often the clock was drawn, and how often its board was painted. */
const painted = { frames: 0, boards: 0 };
/**
 * Frame callbacks that wait for the next screen refresh, by request number. Nothing runs them
 * until `play` does, so an empty map means that the clock has asked for no frame.
 */
const screen = new Map<number, FrameRequestCallback>();
let requests = 0;
let root: HTMLElement;
let instance: ClockInstance;

/** Takes every call; only canvases that are drawn over again get cleared. */
function contextOf(this: HTMLCanvasElement) {
  // The visible canvas has a parent element, while the board is painted on a canvas outside the
  // document. That difference is how a `clearRect` gets counted as a frame or as a board.
  const own = {
    canvas: this,
    getTransform: () => ({ a: 1, b: 0, c: 0, d: 1, e: 0, f: 0 }),
    createRadialGradient: () => ({ addColorStop() {} }),
    clearRect: () => {
      painted[this.parentElement ? 'frames' : 'boards'] += 1;
    },
    fillText,
  };
  // Names that are not in `own` read as a function that does nothing, so drawing calls go through.
  // Assigned properties such as `fillStyle` land on the target.
  return new Proxy<Record<string, unknown>>(own, { get: (target, name) => target[String(name)] ?? (() => {}) });
}

beforeEach(() => {
  // The clock starts at 10:08:10, fifty seconds before the next minute. The playing times in the
  // tests count on this.
  vi.useFakeTimers({ now: new Date(2025, 4, 14, 10, 8, 10) });
  Object.assign(painted, { frames: 0, boards: 0 });
  screen.clear();
  vi.stubGlobal('requestAnimationFrame', (callback: FrameRequestCallback) => {
    requests += 1;
    screen.set(requests, callback);
    return requests;
  });
  vi.stubGlobal('cancelAnimationFrame', (request: number) => screen.delete(request));
  for (const name of ['ResizeObserver', 'Path2D']) {
    vi.stubGlobal(
      name,
      class {
        observe() {}
        disconnect() {}
      },
    );
  }
  decode.mockResolvedValue(undefined);
  HTMLImageElement.prototype.decode = decode;
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(contextOf as never);
});

afterEach(() => {
  instance.dispose();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/**
 * Advancing by no time still lets waiting promises settle, so a resolved or rejected `decode` has
 * taken effect when this returns.
 */
async function mount(params: object = {}): Promise<void> {
  root = document.createElement('div');
  instance = mountSleigh(root, { ...defaultParams, ...params });
  await vi.advanceTimersByTimeAsync(0);
}

/** Runs the screen and says what was painted meanwhile. */
function play(seconds: number, hertz = 60): typeof painted {
  // `painted` is changed in place, so the counts before need a copy. The callbacks are copied too,
  // and the map emptied before they run, because each may ask for its next frame, which belongs to
  // the following step.
  const before = { ...painted };
  for (let frame = 0; frame < seconds * hertz; frame += 1) {
    vi.advanceTimersByTime(1000 / hertz);
    const callbacks = [...screen.values()];
    screen.clear();
    for (const callback of callbacks) callback(performance.now());
  }
  return { frames: painted.frames - before.frames, boards: painted.boards - before.boards };
}

const label = () => root.querySelector('canvas')?.getAttribute('aria-label');

// Whole frames must add up to a thirtieth of a second, so the rate often falls below thirty. At 75
// Hz three frames of 13.3 ms make 40 ms, which gives 25 draws a second.
test.each([60, 75, 120, 144])('a screen of %i Hz draws at most thirty times a second', async (hertz) => {
  await mount();
  const draws = play(10, hertz).frames / 10;
  expect(draws).toBeLessThanOrEqual(30);
  expect(draws).toBeGreaterThanOrEqual(19);
});

// The first part ends at 10:08:59, the second crosses into 10:09 and the third stops at 10:09:59,
// just before the next turn.
test('the board is painted while digits turn, and copied the rest of the minute', async () => {
  await mount();
  expect(play(49).boards).toBe(0);
  expect(play(2).boards).toBeGreaterThan(3);
  expect(play(58).boards).toBe(0);
});

// The pause lasts from 10:08:11 to 10:09:01. A morph would paint the board many times in the two
// seconds after it; a single painting shows that the new digits appeared at once.
test('a clock that wakes in another minute jumps to it', async () => {
  await mount();
  play(1);
  instance.setPaused?.(true);
  expect(play(50)).toEqual({ frames: 0, boards: 0 });
  expect(label()).toBe('黏土圣诞雪橇数字钟 10:08');
  const before = painted.boards;
  instance.setPaused?.(false);
  expect(label()).toBe('黏土圣诞雪橇数字钟 10:09');
  play(2);
  expect(painted.boards - before).toBe(1);
});

// Two minutes from 10:08:10 contain two changes, at 10:09 and 10:10.
test('bare digits are drawn once a minute and ask for no frames meanwhile', async () => {
  await mount({ timeOnly: true });
  expect(play(120)).toEqual({ frames: 2, boards: 2 });
  expect(screen.size).toBe(0);
});

// A single rejected picture is enough to fail the whole set.
test('pictures that do not decode leave a message instead of a clock', async () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  decode.mockRejectedValueOnce(new Error('broken'));
  await mount();
  expect(error).toHaveBeenCalledWith('[黏土圣诞雪橇数字钟] asset load failed', expect.any(Error));
  expect(fillText).toHaveBeenLastCalledWith('素材加载失败', expect.any(Number), expect.any(Number));
});

// The promises are held back until after `dispose`, and then every method of the instance is
// called. `afterEach` disposes once more, which must do no harm either.
test('a clock that left before its pictures came draws nothing any more', async () => {
  const finish: (() => void)[] = [];
  decode.mockImplementation(() => new Promise((resolve) => finish.push(resolve)));
  await mount();
  instance.dispose();
  const before = { ...painted };
  for (const resolve of finish) resolve();
  await vi.advanceTimersByTimeAsync(0);
  instance.update?.({ mode: 'preview' });
  instance.resize?.(100, 100);
  instance.setPaused?.(false);
  expect([painted, root.childElementCount, screen.size]).toEqual([before, 0, 0]);
});
