/** Line drawings in boxes of 24 by 24, in the order in which they stand in the sprite. */
const DRAWINGS = {
  radius: 'M4 20V13A9 9 0 0 1 13 4H20M9 20H20V9',
  fullscreen: 'M4 9V4H9M15 4H20V9M20 15V20H15M9 20H4V15',
  timezone: 'M3 12A9 9 0 1 0 21 12A9 9 0 1 0 3 12H21M12 3C7 8 7 16 12 21C17 16 17 8 12 3',
  clock: 'M3 12A9 9 0 1 0 21 12A9 9 0 1 0 3 12M12 7V12L15.5 14',
  gauge: 'M5.6 19A9 9 0 1 1 18.4 19M12 13L16 8.5',
  reset: 'M4 4V9H9M4.6 9A8 8 0 1 1 5.1 16',
  previous: 'M15 5L8 12L15 19',
  next: 'M9 5L16 12L9 19',
  pin: 'M8 4H16M9.5 4V10L6 15H18L14.5 10V4M12 15V21',
  unpin: 'M8 4H16M9.5 4V10L6 15H18L14.5 10V4M12 15V21M4 4L20 20',
  close: 'M6 6L18 18M18 6L6 18',
  menu: 'M4 7H20M4 12H20M4 17H20',
  back: 'M11 5L4 12L11 19M4 12H20',
  'hour-minute': 'M3 7H8V17H3ZM16 7H21V17H16ZM12 10V10.1M12 14V14.1',
  'hour-minute-second': 'M2 7H6V17H2ZM12 7H16V17H12ZM9 10V10.1M9 14V14.1M19.5 12.5H22V17H19.5Z',
  'hour-minute-second-plain':
    'M2 8H5V16H2ZM10.5 8H13.5V16H10.5ZM19 8H22V16H19ZM7.8 10.5V10.6M7.8 13.5V13.6M16.2 10.5V10.6M16.2 13.5V13.6',
  quartz: 'M12 3L17 7.5V16.5L12 21L7 16.5V7.5ZM7 7.5L12 10.5L17 7.5M12 10.5V21',
  mechanical:
    'M6.5 12A5.5 5.5 0 1 0 17.5 12A5.5 5.5 0 1 0 6.5 12M12 3V6.5M12 17.5V21M3 12H6.5M17.5 12H21M5.6 5.6L8.1 8.1M15.9 15.9L18.4 18.4M18.4 5.6L15.9 8.1M8.1 15.9L5.6 18.4M12 12V12.1',
  digital: 'M3 12C5 5 8 5 10.5 12S17 19 21 12',
  check: 'M5 12.5L10 17.5L19.5 7',
} as const;

export type ClockMenuGlyphName = keyof typeof DRAWINGS;

/**
 * String keys keep the order in which they are written, so a name's index here is also its
 * drawing's index in the sprite. A drawing put in the middle moves all later ones to other cells.
 */
export const glyphNames = Object.keys(DRAWINGS) as readonly ClockMenuGlyphName[];

const BOX = 24;
/**
 * Four columns by five rows make 20 cells, and the 20 drawings fill them. One more drawing would
 * start a row at y = 120, below the image's edge, unless GLYPH_ROWS grows too.
 */
export const GLYPH_COLUMNS = 4;
export const GLYPH_ROWS = 5;

function drawSprite(): string {
  const glyphs = Object.values(DRAWINGS).map((drawing, index) => {
    // Cells fill from left to right, then downwards: 'close' has index 10, so it gets column 2 and
    // row 2 and is moved by 48 and 48.
    const [column, row] = [index % GLYPH_COLUMNS, Math.floor(index / GLYPH_COLUMNS)];
    return `<path d="${drawing}" transform="translate(${column * BOX} ${row * BOX})"/>`;
  });
  const size = `width="${GLYPH_COLUMNS * BOX}" height="${GLYPH_ROWS * BOX}"`;
  // The round caps turn strokes of 0.1, such as 'M12 10V10.1', into visible dots.
  const pen = 'fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"';
  // The rect comes first, to lie beneath the strokes, and is black because SVG fills with black by
  // default.
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size}><rect ${size}/><g ${pen}>${glyphs.join('')}</g></svg>`;
}

/** White on black, for a luminance mask. A data address, since pages on disk may not mask with other files. */
export const glyphSprite = `data:image/svg+xml,${encodeURIComponent(drawSprite())}`;
