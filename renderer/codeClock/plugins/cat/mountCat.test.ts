// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ClockInstance, ClockMountOptions } from '../../format';
import { mountCat } from './mountCat';
import { palette } from './palette';
import { defaultParams } from './settings';

/** A screen whose frames come when the test says so. */
const screen = { callbacks: new Map<number, FrameRequestCallback>(), next: 1 };
/** What happened on the canvas of the clock, and how often the layers behind it were painted. */
const painted = { canvases: 0, frames: 0, layers: 0, colours: new Set<string>() };

/**
 * The first canvas to ask for a context after a reset counts as the shown clock, each later one as
 * a layer; mountCat therefore has to create its visible canvas first.
 */
function contextOf(this: HTMLCanvasElement) {
  const isShown = painted.canvases === 0;
  painted.canvases += 1;
  const fill = () => {
    if (isShown) painted.colours.add(context.fillStyle);
  };
  const context = {
    canvas: this,
    fillStyle: '',
    globalAlpha: 1,
    globalCompositeOperation: 'source-over',
    // Stands for one drawing: the tests count a frame by this call, so each draw must clear the
    // shown canvas exactly once.
    clearRect() {
      painted[isShown ? 'frames' : 'layers'] += 1;
    },
    fill,
    fillRect: fill,
    getTransform: () => ({ a: 1, b: 0, c: 0, d: 1, e: 0, f: 0 }),
    ...Object.fromEntries(
      ['beginPath', 'rect', 'drawImage', 'setTransform', 'save', 'restore'].map((name) => [name, () => {}]),
    ),
  };
  return context;
}

beforeEach(() => {
  Object.assign(painted, { canvases: 0, frames: 0, layers: 0, colours: new Set() });
  screen.callbacks.clear();
  vi.useFakeTimers({ now: new Date(2025, 4, 14, 10, 8, 10) });
  // Only stores the callback; it runs when play gets to it. Stubbed after the fake timers so that
  // these can't put their own version over it.
  vi.stubGlobal('requestAnimationFrame', (callback: FrameRequestCallback) => {
    screen.callbacks.set(screen.next, callback);
    return screen.next++;
  });
  vi.stubGlobal('cancelAnimationFrame', (id: number) => screen.callbacks.delete(id));
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(contextOf as never);
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Runs the screen and returns how often the clock was drawn. */
function play(seconds: number, hertz = 60): number {
  const before = painted.frames;
  for (let frame = 0; frame < seconds * hertz; frame += 1) {
    vi.advanceTimersByTime(1000 / hertz);
    // Copied and cleared before the calls, because a callback asks for its next frame at once:
    // clearing afterwards would lose that request, and walking the live map would run it in the
    // same frame.
    const callbacks = [...screen.callbacks.values()];
    screen.callbacks.clear();
    for (const callback of callbacks) callback(Math.round(performance.now() * 10) / 10);
  }
  return painted.frames - before;
}

function mount(params: object = {}, options?: ClockMountOptions): ClockInstance {
  const instance = mountCat(document.createElement('div'), { ...defaultParams, ...params }, options);
  // A div outside the page has no size, so one is given; unpausing draws once more.
  instance.resize?.(300, 300);
  instance.setPaused?.(false);
  return instance;
}

test.each([60, 75, 120, 144])('a screen of %s Hz draws the clock at most thirty times a second', (hertz) => {
  mount();
  play(1, hertz);
  const draws = play(10, hertz) / 10;
  expect(draws).toBeLessThanOrEqual(30);
  // At 75 Hz, with 13.3 ms a frame, every third frame is drawn: 25 a second, just above this
  // bound.
  expect(draws).toBeGreaterThan(24);
});

test('window, sill and digits are painted once a minute', () => {
  mount();
  play(1);
  const before = painted.layers;
  // From 10:08:11 on, sixty seconds cross exactly one full minute.
  play(60);
  expect(painted.layers - before).toBe(1);
});

test.each([
  ['at a fixed time', { mode: 'preview' }],
  ['as a widget', { widgetLayer: 'decor' }],
])('%s nothing runs', (_, params) => {
  mount(params);
  expect(play(1)).toBe(0);
  expect(screen.callbacks.size).toBe(0);
});

test('a pause stands still and goes on with the time that it is', () => {
  const root = document.createElement('div');
  const instance = mountCat(root, defaultParams);
  const label = () => root.querySelector('canvas')?.getAttribute('aria-label');
  instance.setPaused?.(true);
  expect(play(120)).toBe(0);
  instance.update?.({});
  // Two minutes have passed, but update draws the time at which the pause began.
  expect(label()).toBe('窗台推杯猫 10:08');
  instance.setPaused?.(false);
  expect(label()).toBe('窗台推杯猫 10:10');
  expect(play(1)).toBeGreaterThan(0);

  instance.dispose();
  // After dispose these calls must neither draw nor bring the canvas back.
  instance.update?.({ mode: 'preview' });
  instance.setPaused?.(false);
  expect([play(1), root.childElementCount]).toEqual([0, 0]);
});

test('without motion the clock is drawn once a second and asks for no frames meanwhile', () => {
  mount({ customParams: { motion: false } });
  play(1);
  expect(play(10)).toBe(10);
  expect(screen.callbacks.size).toBe(0);
});

/** Whether the blind is painted: nothing else on the sill has the colour of its folds. */
function isOpening(): boolean {
  // Forgets earlier colours, so that only the next 0.1 seconds, six frames at 60 Hz, decide.
  painted.colours.clear();
  play(0.1);
  return painted.colours.has(palette.frameShade);
}

test('an opening shows nothing before its first frame, then plays once', () => {
  mount({}, { intro: true });
  expect(painted.colours.size).toBe(0);
  expect(isOpening()).toBe(true);
  // Together with the 0.1 seconds above this passes the four seconds of the opening.
  play(4);
  expect(isOpening()).toBe(false);
});

test.each([
  ['a fixed time', { mode: 'preview' }],
  ['the demonstration', { demo: 'hour' }],
  ['bare digits', { timeOnly: true }],
  ['no motion', { customParams: { motion: false } }],
  ['no opening', { customParams: { intro: false } }],
])('%s ends the opening for good', (_, change) => {
  const instance = mount({}, { intro: true });
  expect(isOpening()).toBe(true);
  instance.update?.(change);
  expect(isOpening()).toBe(false);
  // Only 0.2 seconds of the opening have run, so it would show again if its end were not final.
  instance.update?.(defaultParams);
  expect(isOpening()).toBe(false);
});

test('a clock that is mounted out of sight never opens', () => {
  const instance = mountCat(document.createElement('div'), defaultParams, { intro: true });
  instance.setPaused?.(true);
  // A paused draw ends the waiting and paints the clock at once, where a waiting one would leave
  // the canvas empty.
  expect(painted.colours.size).toBeGreaterThan(0);
  instance.setPaused?.(false);
  expect(isOpening()).toBe(false);
});
