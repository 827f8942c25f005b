/*
 * Checks drawSprite by the pixels it leaves on a PixelCanvas, and defineFrame by the frames it
 * refuses. The sprites stand at (50, 50), well inside positive coordinates even when turned.
 */
import { describe, expect, it } from 'vitest';
import { PixelCanvas } from '../testing/pixelCanvas';
import { drawSprite } from './drawSprite';
import { Palette } from './palette';
import { defineFrame } from './pixelFrames';

/**
 * Counts the ink. Body and pickaxe share that colour, so hiding the pickaxe lowers the count only
 * where the frame has P pixels.
 */
function inkOf(frame: string, hidePick = false): number {
  const canvas = new PixelCanvas();
  drawSprite(canvas.context, frame, 50, 50, 1, 0, hidePick);
  return canvas.placesOf(Palette.INK).length;
}

describe('the miner', () => {
  it.each(['walk-a', 'walk-b', 'climb', 'front-sign', 'front-sleep', 'wave-0', 'wave-1', 'DOWN-DIG'])(
    'can leave his pickaxe at home: %s',
    (frame) => expect(inkOf(frame, true)).toBeLessThan(inkOf(frame)),
  );

  it.each(['UP', 'DOWN', 'dangle-0'])('keeps what he has in his hands: %s', (frame) =>
    expect(inkOf(frame, true)).toBe(inkOf(frame)),
  );

  it.each([0, Math.PI / 2, 2.4])('has an outline all around him when he is turned by %f', (angle) => {
    const canvas = new PixelCanvas();
    drawSprite(canvas.context, 'dangle-0', 50, 50, 1, angle);
    for (const { x, y } of canvas.placesOf(Palette.INK)) {
      for (const [dx, dy] of [
        [-1, 0],
        [1, 0],
        [0, -1],
        [0, 1],
      ] as const) {
        // Each neighbour of an ink pixel must be painted, by ink, another colour or the outline.
        expect(canvas.at(x + dx, y + dy)).toBeDefined();
      }
    }
  });

  it('stands on the row above his feet, whichever way he looks', () => {
    for (const dir of [1, -1]) {
      const canvas = new PixelCanvas();
      drawSprite(canvas.context, 'walk-a', 50, 50, dir);
      // The last of 14 rows lies at 50 + 13 - 14 = 49; `dir` mirrors columns only.
      expect(Math.max(...canvas.placesOf(Palette.INK).map(({ y }) => y))).toBe(49);
    }
  });
});

describe('a frame', () => {
  const row = '.'.repeat(16);
  // Each case breaks one rule: 13 full rows, or 14 rows with the last 15 wide.
  it.each([
    ['a row too few', Array(13).fill(row)],
    ['a short row', [...Array(13).fill(row), row.slice(1)]],
  ])('is refused with %s', (_, rows) => {
    expect(() => defineFrame('torn', rows.join(' '))).toThrow('Invalid miner frame: torn');
  });
});
