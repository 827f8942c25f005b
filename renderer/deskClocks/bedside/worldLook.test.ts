/*
 * Checks the two colour rules for drawing on black: text keeps its world's colour where that is
 * light enough and is mixed with white where it isn't, and lines become lighter in their own hue.
 * Luminance is worked out here a second time, so the contrast doesn't rest on the code under test.
 */
import { expect, it } from 'vitest';
import { worlds } from '../../../content-server/data/worlds';
import { displayWorldOf } from '../worlds/displayWorld';
import { outlineColor, writingColor } from './worldLook';

function luminanceOf(color: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((start) => {
    const channel = Number.parseInt(color.slice(start, start + 2), 16) / 255;
    return channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

it('writes in every world’s colour so that it can be read on a card', () => {
  const colors = [...worlds, { id: 1, primaryColor: '#000000' }].map((world) => writingColor(displayWorldOf(world)));
  const contrasts = colors.map((color) => (luminanceOf(color) + 0.05) / (luminanceOf('#050505') + 0.05));
  // The mixing stops at a luminance of 0.183 or more, and (0.183 + 0.05) / (0.0015 + 0.05) is
  // about 4.52, just above this bound.
  expect(Math.min(...contrasts)).toBeGreaterThan(4.5);
  expect(writingColor(displayWorldOf({ id: 1, primaryColor: '#FF5B1F' }))).toBe('#FF5B1F');
  expect(writingColor(null)).toBe('#ff5b1f');
});

it.each([
  ['#0000ff', 'hsl(240 100% 60%)'],
  ['#000000', 'hsl(0 0% 60%)'],
  ['#ffffff', '#ffffff'],
  ['red', '#ff5b1f'],
])('draws lines on black for %s in %s', (color, line) => {
  expect(outlineColor(color)).toBe(line);
});
