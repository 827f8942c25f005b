const MATRIX = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5];

/** The step of 16 above which an ordered dither draws this pixel. */
export const bayer = (x: number, y: number): number => MATRIX[(y % 4) * 4 + (x % 4)] ?? 0;
