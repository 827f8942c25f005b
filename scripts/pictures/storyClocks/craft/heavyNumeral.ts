import { shape, together } from '../../../../content-server/plugins/kit/shapes';

/** A hole runs against its outline, so that it stays open however the shape is filled. */
function hole(x: number, y: number, radiusX: number, radiusY: number): Path2D {
  const path = new Path2D();
  path.ellipse(x, y, radiusX, radiusY, 0, 0, Math.PI * 2, true);
  return path;
}

/** Numerals cut from a sheet, in a box of 60 by 100; only those that a story's clock shows. */
const SHAPES: Readonly<Record<number, () => Path2D>> = {
  0: () =>
    together(
      shape('M30 0C52 0 60 18 60 50C60 82 52 100 30 100C8 100 0 82 0 50C0 18 8 0 30 0Z'),
      hole(30, 50, 10.5, 28),
    ),
  1: () =>
    shape(
      'M8 15L32 0H44C46 0 47 1 47 3V97C47 99 46 100 44 100H25C23 100 22 99 22 97V31L11 37C9 38 7 37 7 35V18C7 16 7 16 8 15Z',
    ),
  8: () =>
    together(
      shape(
        'M30 0C48 0 58 11 58 26C58 37 53 44 46 48C55 53 60 61 60 72C60 90 48 100 30 100C12 100 0 90 0 72C0 61 5 53 14 48C7 44 2 37 2 26C2 11 12 0 30 0Z',
      ),
      hole(30, 28, 10, 10),
      hole(30, 71, 11, 12),
    ),
  9: () =>
    together(
      shape(
        'M30 0C52 0 60 16 60 42C60 82 44 100 13 100C11 100 10 99 10 97V83C10 81 11 80 13 80C28 79 36 74 38 62C34 66 29 67 24 67C9 67 0 54 0 34C0 13 11 0 30 0Z',
      ),
      hole(30, 33, 10.5, 14),
    ),
};

const cut = new Map<number, Path2D>();

export function heavyNumeral(digit: number): Path2D {
  const path = cut.get(digit) ?? SHAPES[digit]?.();
  if (!path) throw new Error(`No heavy ${digit} is cut yet.`);
  cut.set(digit, path);
  return path;
}
