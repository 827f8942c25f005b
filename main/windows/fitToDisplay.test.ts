import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Rectangle } from '../platform/platform';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { fittedSize, keepFitting } from './fitToDisplay';

const OWN = { width: 1300, height: 800, minWidth: 1024, minHeight: 630, hasFixedShape: true };

it.each([
  ['1920 × 1080', [1920, 1032], [1300, 800, 1024, 630]],
  ['1366 × 768', [1366, 720], [1170, 720, 1024, 630]],
  ['1920 × 1080 at 150 %', [1280, 672], [1092, 672, 1024, 630]],
  ['1920 × 1080 at 200 %', [960, 492], [799, 492, 799, 492]],
  ['1080 × 1920', [1080, 1872], [1080, 664, 1024, 630]],
])('on a display of %s', (_display, [width = 0, height = 0], fitted) => {
  expect(Object.values(fittedSize(OWN, { width, height }))).toEqual(fitted);
});

it('lets a window of free shape keep what width it can', () => {
  const account = { width: 1120, height: 760, minWidth: 960, minHeight: 680, hasFixedShape: false };
  const fitted = { width: 960, height: 492, minWidth: 960, minHeight: 492 };
  expect(fittedSize(account, { width: 960, height: 492 })).toEqual(fitted);
});

const display = (x: number, width: number, height: number) => ({ bounds: { x, y: 0, width, height } });
const [LARGE, SMALL] = [display(0, 1920, 1080), display(1920, 1366, 768)];

let desktop: TestDesktop;
let window: SimulatedWindow;

beforeEach(() => {
  vi.useFakeTimers();
  desktop = createTestDesktop({ identity: { system: 'win32' }, displays: [LARGE, SMALL] });
  window = desktop.windows.create({ ...OWN, x: 100, y: 50 });
  keepFitting(window, OWN);
});
afterEach(() => {
  vi.useRealTimers();
  desktop.remove();
});

const afterRest = (): Rectangle => {
  vi.advanceTimersByTime(300);
  return window.getBounds();
};

it('shrinks on a smaller display, and has its own size again on a larger one', () => {
  window.dragTo({ x: 2100, y: 60 });
  expect(window.getBounds().width).toBe(1300);
  expect(afterRest()).toEqual({ x: 2100, y: 0, width: 1170, height: 720 });
  window.dragTo({ x: 700, y: 200 });
  expect(afterRest()).toEqual({ x: 620, y: 200, width: 1300, height: 800 });
  expect(vi.getTimerCount()).toBe(1);
  afterRest();
  expect(vi.getTimerCount()).toBe(0);
});

it('keeps the size that the user gives it', () => {
  window.dragTo({ x: 1950, y: 0 });
  window.dragEdge(afterRest(), 'se', { x: -100, y: -60 });
  const { width, height } = afterRest();
  window.dragTo({ x: 100, y: 50 });
  expect(afterRest()).toEqual({ x: 100, y: 50, width, height });
});

it('follows a display whose scale changes, down to less than its least size', () => {
  desktop.screens.setDisplays([display(0, 960, 540)]);
  expect(afterRest()).toMatchObject({ width: 799, height: 492 });
  expect(window.options).toMatchObject({ minWidth: 799, minHeight: 492 });
  desktop.screens.setDisplays([LARGE]);
  expect(afterRest()).toMatchObject({ width: 1300, height: 800 });
  expect(window.options).toMatchObject({ minWidth: 1024, minHeight: 630 });
});

it('leaves a window alone that fills its display, and fits it once it does no more', () => {
  window.zoom();
  const filling = afterRest();
  expect(filling).toMatchObject({ width: 1920, height: 1032 });
  window.zoom();
  expect(afterRest()).toEqual({ x: 100, y: 50, width: 1300, height: 800 });
  window.destroy();
  expect(vi.getTimerCount()).toBe(0);
});
