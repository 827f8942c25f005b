// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ClockValues } from '../../../format';
import { buildDialClock } from './buildDialClock';
import type { DialStyle } from './DialStyle';

/**
 * Colours are plain words, so that a recorded stroke or fill tells which part of the style it
 * used. No motif is called 'none', which leaves the face with a single fill.
 */
const style: DialStyle = {
  name: 'plain',
  face: ['face', 'shade'],
  ink: 'ink',
  accent: 'accent',
  edge: 'edge',
  motif: 'none',
  markers: 'line',
  numbers: 'quarters',
  font: 'serif',
  weight: 400,
  size: 30,
  italic: false,
  hand: 'baton',
  minutes: false,
};
const world = { id: 'dial', name: '钟', raster: true, cx: 500, cy: 500, r: 400 };

/** Every fill, stroke and picture, with its colour. */
let painted: string[] = [];
/**
 * Both are refilled by the stubs in beforeEach: images in order of creation, frames by the number
 * that was handed out for each callback.
 */
let images: HTMLImageElement[] = [];
let frames = new Map<number, () => void>();

function createContext(canvas: HTMLCanvasElement): unknown {
  // Styles assigned through the proxy land in this record, which is how fill and stroke can report
  // the current colour.
  const known: Record<string | symbol, unknown> = {
    canvas,
    fill: () => painted.push(`fill ${known.fillStyle}`),
    stroke: () => painted.push(`stroke ${known.strokeStyle}`),
    // Counts loaded images only; a layer canvas copied onto the main one would otherwise show up
    // as a picture.
    drawImage: (source: unknown) => images.includes(source as HTMLImageElement) && painted.push('picture'),
    getTransform: () => ({ a: 1, b: 0, c: 0, d: 1, e: 0, f: 0 }),
    measureText: () => ({ actualBoundingBoxAscent: 10, actualBoundingBoxDescent: 0 }),
    // The text form of the gradient makes the face appear as 'fill dial'.
    createLinearGradient: () => ({ addColorStop() {}, toString: () => 'dial' }),
  };
  // Any other method of the context becomes a function that does nothing.
  return new Proxy(known, { get: (own, name) => (name in own ? own[name] : () => {}) });
}

beforeEach(() => {
  painted = [];
  images = [];
  frames = new Map();
  // Only Date is faked. Frames are stubbed by hand below, so they run when a test calls them and
  // not with the clock.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 4, 14, 16, 5, 20, 250) });
  vi.stubGlobal('requestAnimationFrame', (callback: () => void) => {
    frames.set(frames.size + 1, callback);
    return frames.size;
  });
  vi.stubGlobal('cancelAnimationFrame', (frame: number) => frames.delete(frame));
  // A plain function because an arrow function can't be called with new; the object that it
  // returns becomes the result.
  vi.stubGlobal('Image', function createImage() {
    const image = {} as HTMLImageElement;
    images.push(image);
    return image;
  });
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(function (this: HTMLCanvasElement) {
    return createContext(this) as never;
  });
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/**
 * Builds a real plugin and mounts it in a loose div. The given values replace whole entries of the
 * defaults, so a customParams passed here isn't merged with the default one at this point. The
 * picture counts as loaded only after finishLoading.
 */
function mount(values: ClockValues, change: { world?: Partial<typeof world>; style?: Partial<DialStyle> } = {}) {
  const notes = { draw: () => painted.push('notes'), widget: { background: 'white', still: 1.6, motion: true } };
  const { animation } = buildDialClock({ ...world, ...change.world }, notes, { ...style, ...change.style }, 'body');
  const root = document.createElement('div');
  const clock = animation.mount?.(root, { ...animation.defaultParams, ...values });
  const canvas = root.querySelector('canvas');
  if (!clock || !canvas) throw new Error('No clock');
  return { clock, canvas, finishLoading: () => images[0]?.onload?.(new Event('load')) };
}

/**
 * Moves the faked date on without running a frame.
 */
const pass = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000);

// The preview hour 22 shows as 10, and the minutes and seconds come from the plugin's defaults.
test('draws nothing before its picture is there, then the time that it was asked for', () => {
  const { canvas, finishLoading } = mount({ mode: 'preview', previewHour: 22 });
  expect(painted).toEqual([]);
  finishLoading();
  expect(canvas.dataset).toMatchObject({ clockId: 'dial', dialStyle: 'plain', loaded: 'true', time: '10:8:30:0' });
});

// The phase adds up stretch by stretch: 4 seconds at 0.5 give 2, and 2 more at 1.5 give 5. The 60
// seconds in the pause add nothing, and 1 second at speed 1 makes 6. The shown time also holds at
// 26 seconds during the pause, even through an update, but then catches up: 26 + 60 + 1 seconds is
// 16:6:27.
test('the motion changes speed without a jump and stands still in a pause', () => {
  const { clock, canvas, finishLoading } = mount({ customParams: { motionSpeed: 0.5 } });
  finishLoading();
  pass(4);
  clock.update?.({ customParams: { motionSpeed: 1.5 } });
  expect(canvas.dataset.phase).toBe('2.000');
  pass(2);
  clock.setPaused?.(true);
  expect(frames.size).toBe(0);
  pass(60);
  clock.update?.({ customParams: { motionSpeed: 1 } });
  expect(canvas.dataset).toMatchObject({ phase: '5.000', time: '16:5:26:250' });
  clock.setPaused?.(false);
  pass(1);
  // Works on a copy, because a frame may ask for the next one and a Map also visits entries added
  // during the loop.
  for (const frame of [...frames.values()]) frame();
  expect(canvas.dataset).toMatchObject({ phase: '6.000', time: '16:6:27:250' });
});

test.each([
  [true, ['picture', 'fill dial', 'notes']],
  [false, ['picture', 'notes', 'fill dial']],
])('raster %s decides whether the face lies under the notes', (raster, order) => {
  mount({}, { world: { raster } }).finishLoading();
  // Keeps just the entries in question, so other strokes and fills don't disturb the comparison of
  // their order.
  expect(painted.filter((entry) => order.includes(entry))).toEqual(order);
});

test('each quarter of the markers has a colour of its own', () => {
  const colors = ['north', 'east', 'south', 'west'];
  mount({ widgetLayer: 'dial' }, { style: { colors } }).finishLoading();
  const markers = painted.filter((entry) => colors.includes(entry.replace('stroke ', '')));
  // The 'line' marker strokes once per hour, so three strokes of each colour are due, clockwise
  // from the top.
  expect(markers).toEqual(colors.flatMap((color) => Array(3).fill(`stroke ${color}`)));
});

test('widget hosts get the second hand even where it is hidden, once and alone', () => {
  const customParams = { showSecondHand: false };
  mount({ widgetLayer: 'second', customParams }).finishLoading();
  // One stroke is the hand itself, the other the ring at its tail. Neither the picture nor the
  // notes appear.
  expect(painted).toEqual(['stroke accent', 'stroke accent']);
  expect(frames.size).toBe(0);
});

test('tells when its picture is missing, and keeps still after its end', () => {
  const { clock, canvas } = mount({});
  images[0]?.onerror?.(new Event('error'));
  expect(canvas.dataset.error).toBe('素材加载失败');
  expect(canvas.getAttribute('aria-label')).toBe('钟：素材加载失败');
  clock.dispose();
  clock.update?.({});
  clock.resize?.(10, 10);
  // Neither update nor resize may paint after dispose, and with onload gone a picture that arrives
  // late can't start the drawing.
  expect(painted).toEqual([]);
  expect(images[0]).toMatchObject({ onload: null, src: '' });
});
