/*
 * Builds the yarn digits and the ball used in the colon. A digit is filled in plain yarn first,
 * then patterned, rounded and shaded by passes that read the pixels left by the one before, so
 * their order matters. `digitSprite` outlines the result and keeps it, handing the same sprite to
 * each caller.
 */
import { palette } from '../palette';
import { PixelSprite } from '../pixels/PixelSprite';

const WIDTH = 22;
const HEIGHT = 32;

const SEGMENT_MAP = ['abcdef', 'bc', 'abged', 'abgcd', 'fgbc', 'afgcd', 'afgedc', 'abc', 'abcdefg', 'abcdfg'];

/** Left, top, width and height. */
const SEGMENTS: Readonly<Record<string, readonly [number, number, number, number]>> = {
  a: [0, 0, 22, 4],
  b: [18, 0, 4, 18],
  c: [18, 14, 4, 18],
  d: [0, 28, 22, 4],
  e: [0, 14, 4, 18],
  f: [0, 0, 4, 18],
  g: [0, 14, 22, 4],
};

const glyphs = new Map<number, PixelSprite>();

/** A digit knitted from yarn. */
export function digitSprite(digit: number): PixelSprite {
  let glyph = glyphs.get(digit);
  if (!glyph) {
    glyph = knitDigit(digit).outlined(palette.ink);
    glyphs.set(digit, glyph);
  }
  return glyph;
}

function knitDigit(digit: number): PixelSprite {
  const sprite = new PixelSprite(WIDTH, HEIGHT);
  if (digit === 1) {
    sprite.rect(9, 0, 4, HEIGHT, palette.yarn);
    for (let row = 3; row <= 9; row += 1) {
      // The flag of the 1 slopes down to the left: row 3 fills column 8 alone, row 7 columns 4 to
      // 8.
      const left = Math.max(3, 11 - row);
      sprite.rect(left, row, Math.min(9, 16 - row) - left, 1, palette.yarn);
    }
  } else {
    for (const name of SEGMENT_MAP[digit] ?? '') {
      const segment = SEGMENTS[name];
      if (segment) sprite.rect(...segment, palette.yarn);
    }
  }
  // Runs before the corners go, since the stitches are counted from the first filled pixel of a
  // row and would shift in the rounded rows.
  knit(sprite);
  if (digit !== 1) roundCorners(sprite);
  shadeUndersides(sprite);
  return sprite;
}

function knit(sprite: PixelSprite): void {
  for (let row = 0; row < HEIGHT; row += 1) {
    let count = 0;
    for (let column = 0; column < WIDTH; column += 1) {
      if (!sprite.get(column, row)) {
        count = 0;
        continue;
      }
      // On even rows the outer two of four pixels turn light, on odd rows the inner two. A gap
      // starts the count again.
      const isOuter = count % 4 === 0 || count % 4 === 3;
      if (isOuter === (row % 2 === 0)) sprite.set(column, row, palette.yarnLight);
      count += 1;
    }
  }
}

function roundCorners(sprite: PixelSprite): void {
  for (const [x, inwards] of [
    [0, 1],
    [WIDTH - 1, -1],
  ] as const) {
    for (const [y, down] of [
      [0, 1],
      [HEIGHT - 1, -1],
    ] as const) {
      sprite.set(x, y, undefined);
      sprite.set(x + inwards, y, undefined);
      sprite.set(x, y + down, undefined);
    }
  }
}

function shadeUndersides(sprite: PixelSprite): void {
  for (let row = 0; row < HEIGHT - 1; row += 1) {
    for (let column = 0; column < WIDTH; column += 1) {
      // Light stitches keep their colour. Pixels above a rounded corner also count as an
      // underside, which is why this pass comes last.
      if (sprite.get(column, row) === palette.yarn && !sprite.get(column, row + 1)) {
        sprite.set(column, row, palette.yarnDark);
      }
    }
  }
}

function woundBall(): PixelSprite {
  const ball = new PixelSprite(8, 8);
  for (const [row, inset] of [2, 1, 0, 0, 0, 0, 1, 2].entries()) {
    for (let column = inset; column < 8 - inset; column += 1) {
      const isShaded = row >= 6 || column + row >= 11;
      // The light thread wins over the shade: column 6, row 6 adds up to 12 and stays light.
      const colour = (column + row) % 4 === 0 ? palette.yarnLight : isShaded ? palette.yarnDark : palette.yarn;
      ball.set(column, row, colour);
    }
  }
  return ball.outlined(palette.ink);
}

/** One of the two balls of yarn between hours and minutes. */
export const colonBall = woundBall();
