import type { Rectangle } from '../../platform/platform';

/** Left, top, width and height of a window, where the desktop's displays lie too. */
export type WindowRectangle = readonly [x: number, y: number, width: number, height: number];

const isWindowRectangle = (value: unknown): value is WindowRectangle =>
  Array.isArray(value) && value.length === 4 && value.every(Number.isFinite);

/** Reads a line of the monitor. */
export function parseFullscreenBounds(line: string): readonly WindowRectangle[] {
  const list: unknown = JSON.parse(line);
  if (Array.isArray(list) && list.every(isWindowRectangle)) return list;
  throw new Error('Invalid fullscreen bounds');
}

const ROUNDING = 2;
/** A full-screen window may begin below the camera housing, or leave the menu bar its place. */
const HIGHEST_BAR = 40;

export function hasFullscreenBounds(display: Rectangle, list: readonly WindowRectangle[]): boolean {
  const isNear = (one: number, other: number) => Math.abs(one - other) <= ROUNDING;
  return list.some(
    ([x, y, width, height]) =>
      isNear(x, display.x) &&
      isNear(x + width, display.x + display.width) &&
      isNear(y + height, display.y + display.height) &&
      y >= display.y - ROUNDING &&
      y <= display.y + HIGHEST_BAR,
  );
}
