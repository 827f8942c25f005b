import type { Rectangle } from '../../platform/platform';

const LARGEST = 2 ** 31 - 1;

/** Hexadecimal, as the helper reads it. */
export function serializeWindowHandle(handle: Uint8Array): string {
  const view = new DataView(handle.buffer, handle.byteOffset, handle.byteLength);
  if (handle.byteLength === 8) return view.getBigUint64(0, true).toString(16);
  if (handle.byteLength === 4) return view.getUint32(0, true).toString(16);
  throw new Error('Windows 窗口句柄无效。');
}

/** Left, top, width and height on the screen, in its own pixels. */
export function serializeWallpaperBounds({ x, y, width, height }: Rectangle): readonly string[] {
  const numbers = [x, y, width, height];
  const isScreenArea =
    numbers.every((number) => Number.isInteger(number) && Math.abs(number) <= LARGEST) &&
    width > 0 &&
    height > 0 &&
    x + width <= LARGEST &&
    y + height <= LARGEST;
  if (!isScreenArea) throw new Error('显示器坐标无效，无法设置桌面壁纸。');
  return numbers.map(String);
}
