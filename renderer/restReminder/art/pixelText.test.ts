/*
 * Pins down how the clock rounds and that measured and drawn widths agree.
 */
import { expect, it } from 'vitest';
import { PixelCanvas } from '../testing/pixelCanvas';
import { Palette } from './palette';
import { pixelClock, pixelText, textWidth } from './pixelText';

// Part seconds round up, so 59.1 carries into a minute; negatives stop at zero, and minutes may
// take three digits.
it.each([
  [0.2, '00:01'],
  [-3, '00:00'],
  [59.1, '01:00'],
  [65, '01:05'],
  [6000, '100:00'],
])('writes %f seconds as %s', (seconds, text) => expect(pixelClock(seconds)).toBe(text));

it('measures what it draws', () => {
  for (const [text, width] of [
    ['00:08', 34],
    ['OK', 15],
  ] as const) {
    const canvas = new PixelCanvas();
    pixelText(canvas.context, text, 10, 10);
    const columns = canvas.placesOf(Palette.HALO).map(({ x }) => x);
    // Both end columns count, hence the 1. "00:08" is four digits of 7, a colon of 2 and 4 gaps:
    // 34.
    expect(Math.max(...columns) - Math.min(...columns) + 1).toBe(width);
    expect(textWidth(text)).toBe(width);
  }
});

it('leaves no gap for a letter that it cannot draw', () => {
  const [plain, mixed] = ['12', '1x2'].map((text) => {
    const canvas = new PixelCanvas();
    pixelText(canvas.context, text, 0, 0);
    return canvas.placesOf(Palette.HALO);
  });
  expect(mixed).toEqual(plain);
});
