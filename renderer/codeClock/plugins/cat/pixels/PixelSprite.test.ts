/*
 * Checks PixelSprite by stamping small letter pictures, transforming them and reading them back as
 * letters; painting is checked through the rectangles it asks for.
 */
import { expect, test, vi } from 'vitest';
import { PixelSprite } from './PixelSprite';

const LEGEND = { a: 'amber', b: 'blue' };

function spriteOf(...rows: readonly string[]): PixelSprite {
  const sprite = new PixelSprite(rows[0]?.length ?? 0, rows.length);
  sprite.art(0, 0, rows, LEGEND);
  return sprite;
}

/**
 * A colour is read back as its first letter and an empty cell as a dot, so ink shows as i.
 */
function rowsOf(sprite: PixelSprite): readonly string[] {
  return Array.from({ length: sprite.height }, (_, y) =>
    Array.from({ length: sprite.width }, (_, x) => sprite.get(x, y)?.[0] ?? '.').join(''),
  );
}

test('an outline touches the sides of a cell, not its corners', () => {
  expect(rowsOf(spriteOf('a').outlined('ink'))).toEqual(['.i.', 'iai', '.i.']);
});

test('a positive angle turns the picture clockwise', () => {
  expect(rowsOf(spriteOf('ab.', '...', '...').rotated(90))).toEqual(['..a', '..b', '...']);
  expect(rowsOf(spriteOf('ab.', '...', '...').rotated(90, 0, 0))).toEqual(['a..', 'b..', '...']);
});

test('a sprite is painted in runs of one colour, also mirrored and after a change', () => {
  const sprite = spriteOf('aab');
  const paint = vi.fn();
  sprite.flush(paint, 5, 7);
  sprite.flush(paint, 5, 7, true);
  // The two paintings before have left runs behind; if set didn't drop them, the blue cell would
  // be painted again.
  sprite.set(2, 0, undefined);
  sprite.flush(paint, 5, 7, true);
  expect(paint.mock.calls).toEqual([
    [5, 7, 2, 1, 'amber'],
    [7, 7, 1, 1, 'blue'],
    [5, 7, 1, 1, 'blue'],
    [6, 7, 2, 1, 'amber'],
    [6, 7, 2, 1, 'amber'],
  ]);
});
