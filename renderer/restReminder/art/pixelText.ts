/*
 * Writes text on a canvas in a small built-in pixel font, and turns seconds into the clock text
 * for it. textWidth and pixelText both take widths from widthOf and add one column between
 * characters, so a caller can measure a text, centre it and have it land where expected. Only the
 * characters in the glyph table can be drawn.
 */
import { Palette } from './palette';

/** Glyphs of the pixel font, by their character; "#" is set. */
const GLYPHS: Readonly<Record<string, readonly string[]>> = {
  '0': [
    '.#####.',
    '#######',
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '#######',
    '.#####.',
  ],
  '1': [
    '...##..',
    '..###..',
    '.####..',
    '...##..',
    '...##..',
    '...##..',
    '...##..',
    '...##..',
    '...##..',
    '#######',
    '#######',
  ],
  '2': [
    '######.',
    '#######',
    '.....##',
    '.....##',
    '.....##',
    '.######',
    '######.',
    '##.....',
    '##.....',
    '#######',
    '#######',
  ],
  '3': [
    '######.',
    '#######',
    '.....##',
    '.....##',
    '.....##',
    '..####.',
    '..#####',
    '.....##',
    '.....##',
    '#######',
    '######.',
  ],
  '4': [
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '#######',
    '#######',
    '.....##',
    '.....##',
    '.....##',
    '.....##',
  ],
  '5': [
    '#######',
    '#######',
    '##.....',
    '##.....',
    '######.',
    '#######',
    '.....##',
    '.....##',
    '.....##',
    '#######',
    '######.',
  ],
  '6': [
    '.######',
    '#######',
    '##.....',
    '##.....',
    '######.',
    '#######',
    '##...##',
    '##...##',
    '##...##',
    '#######',
    '.#####.',
  ],
  '7': [
    '#######',
    '#######',
    '.....##',
    '.....##',
    '....##.',
    '....##.',
    '...##..',
    '...##..',
    '..##...',
    '..##...',
    '..##...',
  ],
  '8': [
    '.#####.',
    '#######',
    '##...##',
    '##...##',
    '##...##',
    '.#####.',
    '#######',
    '##...##',
    '##...##',
    '#######',
    '.#####.',
  ],
  '9': [
    '.#####.',
    '#######',
    '##...##',
    '##...##',
    '##...##',
    '#######',
    '.######',
    '.....##',
    '.....##',
    '#######',
    '######.',
  ],
  ':': ['..', '..', '##', '##', '..', '..', '..', '##', '##', '..', '..'],
  Z: ['#####', '#####', '...##', '..##.', '.##..', '#####', '#####'],
  O: [
    '.#####.',
    '#######',
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '##...##',
    '#######',
    '.#####.',
  ],
  K: [
    '##...##',
    '##...##',
    '##..##.',
    '##.##..',
    '####...',
    '###....',
    '####...',
    '##.##..',
    '##..##.',
    '##...##',
    '##...##',
  ],
};

/**
 * The first row speaks for the whole glyph, so its rows must be equally long. Widths differ: 7 for
 * a digit, 5 for Z, 2 for the colon.
 */
const widthOf = (character: string): number => GLYPHS[character]?.[0]?.length ?? 0;

/** Every character must have a glyph. */
export const textWidth = (text: string): number =>
  [...text].reduce((width, character) => width + widthOf(character) + 1, 0) - 1;

export function pixelText(
  ctx: CanvasRenderingContext2D,
  text: string,
  x: number,
  y: number,
  colour: string = Palette.HALO,
): void {
  ctx.fillStyle = colour;
  // Whole coordinates make each 1 by 1 box fill exactly one pixel instead of blurring over its
  // neighbours.
  const top = Math.round(y);
  let left = Math.round(x);
  for (const character of text) {
    const glyph = GLYPHS[character];
    // Skipped before `left` moves, so an unknown character takes no room.
    if (!glyph) continue;
    for (const [row, line] of glyph.entries()) {
      for (const [column, mark] of [...line].entries()) {
        if (mark === '#') ctx.fillRect(left + column, top + row, 1, 1);
      }
    }
    // "00:08" from column 10 starts its characters at 10, 18, 26, 29 and 37, and ends at 43.
    left += widthOf(character) + 1;
  }
}

/**
 * Pads but never cuts, so 100 minutes stay "100".
 */
const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Seconds as "mm:ss". */
export function pixelClock(seconds: number): string {
  // Rounding up keeps "00:01" until the time has fully run out. It must happen before the split
  // into minutes: 59.1 becomes 60 and then "01:00", where rounding the seconds alone would give
  // "00:60".
  const whole = Math.max(0, Math.ceil(seconds));
  return `${twoDigits(Math.floor(whole / 60))}:${twoDigits(whole % 60)}`;
}
