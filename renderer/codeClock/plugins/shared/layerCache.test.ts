// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { LayerCache } from './layerCache';

// Takes back the `getContext` that `createTarget` replaces for every canvas.
afterEach(() => vi.restoreAllMocks());

/**
 * The context to draw on is handed to the cache directly, so the replaced `getContext` serves just
 * the canvases that the cache makes for its layers. With `secondCanvasDraws` off it gives null
 * there.
 */
function createTarget(secondCanvasDraws = true) {
  const transform = { a: 1, b: 0, c: 0, d: 1, e: 0, f: 0, multiply: () => 'stretched', inverse() {} };
  const createContext = (canvas: HTMLCanvasElement) => ({
    canvas,
    imageSmoothingEnabled: false,
    // Returns the same object each time, so a test changes the transform by writing to
    // `transform`.
    getTransform: () => transform,
    setTransform: vi.fn(),
    clearRect: vi.fn(),
    drawImage: vi.fn(),
    save: vi.fn(),
    restore: vi.fn(),
  });
  const canvas = document.createElement('canvas');
  const context = createContext(canvas);
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(function (this: HTMLCanvasElement) {
    return secondCanvasDraws ? (createContext(this) as never) : null;
  });
  return { canvas, transform, context: context as typeof context & CanvasRenderingContext2D };
}

test('a layer is painted again only when its key, the size or the transform changes', () => {
  const { canvas, transform, context } = createTarget();
  const cache = new LayerCache(context);
  const paint = vi.fn(() => 'painted');
  const draw = (key: string) => cache.draw('base', key, paint);

  expect([draw('10:08'), draw('10:08')]).toEqual(['painted', 'painted']);
  // Painted once but copied twice: the first draw, too, goes through the layer's canvas.
  expect([paint.mock.calls.length, context.drawImage.mock.calls.length]).toEqual([1, 2]);
  // Each change is followed by a second, equal draw. One more painting in all shows both that the
  // change was noticed and that the new layer was kept.
  for (const change of [
    () => draw('10:09'),
    () => {
      canvas.width += 1;
      draw('10:09');
    },
    () => {
      transform.a = 2;
      draw('10:09');
    },
  ]) {
    const before = paint.mock.calls.length;
    change();
    draw('10:09');
    expect(paint).toHaveBeenCalledTimes(before + 1);
  }
});

test('a layer is stretched while the canvas changes its size', () => {
  const { canvas, transform, context } = createTarget();
  const cache = new LayerCache(context);
  const paint = vi.fn();
  const draw = (key: string) => cache.draw('base', key, paint);
  draw('10:08');
  cache.isResizing = true;
  canvas.width += 100;
  draw('10:08');
  // The fake `multiply` returns a fixed word, which shows that the layer was placed by the
  // combined transform and not by the plain one.
  expect(context.setTransform).toHaveBeenLastCalledWith(transform.multiply());
  expect([paint.mock.calls.length, context.drawImage.mock.calls.length]).toEqual([1, 2]);
  // A new key is painted even during resizing, now at the new size. That layer still fits when
  // resizing ends, so the last draw copies it, and the count stays at two.
  draw('10:09');
  cache.isResizing = false;
  draw('10:09');
  expect(paint).toHaveBeenCalledTimes(2);
});

test.each([
  ['the canvas has no size', true, 0],
  ['no second canvas can be had', false, 100],
])('a layer goes straight onto the canvas when %s', (_, secondCanvasDraws, width) => {
  // The two cases give up at different points, one for want of a size and one for want of a
  // context, but both must paint onto the target itself.
  const { canvas, context } = createTarget(secondCanvasDraws);
  canvas.width = width;
  const paint = vi.fn();
  new LayerCache(context).draw('base', 'key', paint);
  expect(paint).toHaveBeenCalledExactlyOnceWith(context);
  expect(context.drawImage).not.toHaveBeenCalled();
});
