import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { keepShape } from './keepShape';

let desktop: TestDesktop;
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  desktop.remove();
});

it.each(['darwin', 'win32', 'linux'])(
  'on %s a window keeps its shape in the user’s hand, and still fills a display',
  (system) => {
    const DISPLAY = { x: 0, y: 0, width: 1600, height: 1200 };
    desktop = createTestDesktop({ identity: { system }, displays: [{ bounds: DISPLAY }] });
    const window = desktop.windows.create({ x: 100, y: 100, width: 400, height: 200 });
    keepShape(window, 2);
    const pull = () => {
      const start = window.getBounds();
      for (const x of [1, 100]) window.dragEdge(start, 'e', { x, y: 0 });
      window.release();
      const { width, height } = window.getBounds();
      return width / height;
    };
    const fill = (on: boolean) => {
      window.setFullScreen(on);
      vi.runAllTimers();
      return window.getBounds();
    };
    expect([pull(), fill(true)]).toEqual([2, DISPLAY]);
    fill(false);
    expect([fill(true), fill(false).width, pull()]).toEqual([DISPLAY, 500, 2]);
  },
);

it('on macOS it keeps its shape also where it is as high as the display allows', () => {
  desktop = createTestDesktop({ identity: { system: 'darwin' } });
  const { workArea } = desktop.screens.primary();
  const window = desktop.windows.create({ ...workArea, width: workArea.height });
  keepShape(window, 2);
  const start = window.getBounds();
  for (const x of [1, 100]) window.dragEdge(start, 'e', { x, y: 0 });
  const { width, height } = window.getBounds();
  expect(width / height).toBe(2);
});
