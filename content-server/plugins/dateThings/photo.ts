/*
 * Prints a small halftone picture chosen by the day of the month. The outlines of a picture are
 * first filled in grey on a canvas of their own, one over the other. The pixels are then read back
 * on a coarse grid, and each sample becomes a dot on the page whose size follows its darkness.
 */
import { dot, fill } from '../kit/materials';
import { box } from '../kit/shapes';

type Ctx = CanvasRenderingContext2D;

/** How dark a shape is printed, 0 to 1, and its outline on a plate of 102 by 124. */
type Shade = readonly [dark: number, outline: string];

/**
 * Two half circles, since a single arc that ends where it starts draws nothing. round(54, 50, 37)
 * starts at x 17, runs to 91 and back. The result is a closed piece of path, so several can be
 * joined into one outline.
 */
const round = (x: number, y: number, size: number): string =>
  `M${x - size} ${y}a${size} ${size} 0 1 0 ${size * 2} 0a${size} ${size} 0 1 0 ${-size * 2} 0Z`;

/**
 * Closed along the bottom of the plate. It has to stand above PHOTOS, which reads it while the
 * module loads.
 */
const SEA = 'M0 100Q13 94 26 100T52 100T78 100T104 100V124H0Z';
/**
 * Only the first point is absolute and the rest is relative, so x shifts the whole figure.
 */
const onWire = (x: number): string =>
  `M${x} 80c-11 -6 -10 -24 -1 -28c-1 -10 12 -11 13 -2l7 3l-7 3c3 12 -1 20 -6 24l-3 15l-6 -1Z`;

/** Small news of the day, the ground first. */
const PHOTOS: readonly (readonly Shade[])[] = [
  [
    [0.75, 'M0 0H102V124H0Z'],
    [0, 'M60 22A34 34 0 1 0 84 78A30 30 0 1 1 60 22Z'],
    [1, 'M0 108Q26 92 52 106T102 102V124H0Z'],
  ],
  [
    [0.6, 'M0 0H102V124H0Z'],
    [0, round(54, 50, 37)],
    [
      1,
      'M36 98C34 78 42 70 46 64L43 42L53 50H62L72 42L69 64C77 72 78 84 77 90C88 88 88 78 82 70L87 66C98 78 94 98 76 98Z',
    ],
    [0.9, 'M0 98H102V124H0Z'],
  ],
  [
    [0.25, 'M0 0H102V124H0Z'],
    [1, 'M8 84C6 50 58 44 74 70C82 74 86 66 80 52L91 58L101 48C103 74 94 88 80 94H14Z'],
    [0, `${round(24, 74, 3.4)}M36 46C36 26 24 18 14 28C25 26 31 34 31 46ZM39 46C39 26 51 18 61 28C50 26 44 34 44 46Z`],
    [0.65, SEA],
  ],
  [
    [0.3, 'M0 0H102V124H0Z'],
    [0.95, 'M51 10C84 10 90 44 74 62L61 82H41L28 62C12 44 18 10 51 10Z'],
    [0, 'M51 10C40 24 38 60 46 82H41L28 62C20 42 26 16 51 10ZM51 10C64 24 64 60 56 82H61L74 62C82 42 76 16 51 10Z'],
    [1, 'M41 94H61V110H41ZM41 82L43 95H46L44 82ZM61 82L59 95H56L58 82Z'],
  ],
  [
    [0.8, 'M0 0H102V124H0Z'],
    [0, 'M50 32L0 10V54ZM52 32L102 10V54Z'],
    [0.05, 'M42 42H60L67 108H35Z'],
    [1, 'M40 58H62L63.5 74H38.5ZM37 90H65L66.5 106H35.5ZM39 26L51 10L63 26ZM42 38H60V44H42Z'],
    [0.95, SEA],
  ],
  [
    [0.3, 'M0 0H102V124H0Z'],
    [0.9, 'M14 8h3l-6 18h-3ZM46 4h3l-6 18h-3ZM80 8h3l-6 18h-3ZM12 84h3l-6 18h-3ZM78 78h3l-6 18h-3ZM94 90h3l-6 18h-3Z'],
    [
      1,
      'M48 24H54V32C82 34 96 54 96 72C88 63 80 63 74 72C67 63 59 63 51 72C43 63 35 63 28 72C22 63 14 63 6 72C6 54 20 34 48 32Z',
    ],
    [1, 'M48 68H54V100C54 116 32 116 32 100H38C38 109 48 109 48 100Z'],
  ],
  [
    [0.45, 'M0 0H102V124H0Z'],
    [0, 'M47 12V80H10C26 64 40 42 47 12Z'],
    [0.12, 'M54 24C70 40 84 62 88 80H54Z'],
    [1, 'M6 86H96L82 106H22Z'],
    [0.75, SEA],
  ],
  [
    [0.9, 'M0 0H102V124H0Z'],
    [0, `${round(16, 20, 2.6)}${round(84, 30, 2.6)}${round(20, 64, 2)}${round(88, 70, 2)}${round(78, 10, 2)}`],
    [0, 'M51 8C72 26 72 60 65 84H37C30 60 30 26 51 8Z'],
    [0.35, 'M34 58L16 94L38 84ZM68 58L86 94L64 84Z'],
    [0.9, round(51, 44, 9)],
    [0.1, 'M40 88H62L51 120Z'],
  ],
  [
    [0.2, 'M0 0H102V124H0Z'],
    [0.55, 'M4 106C16 98 16 74 15 60L4 46L8 43L18 54L24 40L28 42L26 58C32 80 64 98 100 106Z'],
    [1, round(58, 70, 30)],
    [0.1, round(60, 71, 21)],
    [1, round(57, 73, 14)],
    [0.1, round(59, 72, 6)],
    [0.9, 'M0 106H102V124H0Z'],
  ],
  [
    [0.55, 'M0 0H102V124H0Z'],
    [0, 'M30 20H72L69 30C92 40 98 74 76 102H26C4 74 10 40 33 30Z'],
    [0.25, 'M15 54H87C90 72 86 88 74 100H28C16 88 12 72 15 54Z'],
    [1, 'M26 74C38 58 58 60 66 72L80 62V86L66 78C58 90 38 90 26 74Z'],
    [0, round(38, 72, 2.8)],
    [1, 'M0 104H102V124H0Z'],
  ],
  [
    [0.12, 'M0 0H102V124H0Z'],
    [1, `${onWire(16)}${onWire(46)}M0 78H102V82H0Z`],
    // The third one hangs.
    [1, 'M76 82c-11 6 -10 24 -1 28c-1 10 12 11 13 2l7 -3l-7 -3c3 -12 -1 -20 -6 -24l-3 -15l-6 1Z'],
  ],
  [
    [0.35, 'M0 0H102V124H0Z'],
    [0, round(76, 32, 17)],
    [1, 'M0 112L42 26L64 74L76 56L102 100V124H0Z'],
    [0, 'M42 26L56 57L48 52L42 63L35 53L28 55Z'],
  ],
];

/** Distance between two dots of the print. */
const GRAIN = 3.4;

/** The photo of a day of the month, as the presses print it: dark places have large dots. */
export function drawPhoto(ctx: Ctx, day: number): void {
  // Left and top place the picture on the page; wide and tall are the plate the outlines were made
  // for. Both sizes must be whole numbers, because wide is also the row length in the pixel
  // lookup.
  const [left, top, wide, tall] = [186, 318, 102, 124];
  const plate = document.createElement('canvas');
  plate.width = wide;
  plate.height = tall;
  // The context is asked for with frequent reading in mind, as its one purpose is to give its
  // pixels back.
  const pen = plate.getContext('2d', { willReadFrequently: true });
  // Without a context the place on the page stays as it was, without even the paper tone.
  if (!pen) return;
  // There are twelve pictures, so the 12th and 24th share the first and the 1st, 13th and 25th the
  // second. Order within a picture matters: the ground covers the plate, and a later shape of
  // darkness 0 cuts white out of what lies below.
  for (const [dark, outline] of PHOTOS[day % PHOTOS.length] ?? []) {
    // Darkness 0.75 becomes grey 64, 0 becomes 255 and 1 becomes 0.
    const grey = Math.round(255 * (1 - dark));
    fill(pen, new Path2D(outline), `rgb(${grey},${grey},${grey})`);
  }
  const { data } = pen.getImageData(0, 0, wide, tall);
  const frame = box(left, top, wide, tall);
  fill(ctx, frame, '#ece6d8');
  ctx.save();
  // Dots near the border are wider than the space left to them, and the clip cuts them off at the
  // frame.
  ctx.clip(frame);
  for (let row = 0; row * GRAIN < tall; row += 1) {
    // Odd rows begin half a step in, at 1.7, which sets the dots in a diagonal pattern.
    for (let x = (row % 2) * (GRAIN / 2); x < wide; x += GRAIN) {
      // Four bytes make a pixel, and red will do since the plate is grey. In row 2 at x 3.4 the
      // pixel is 6 * 102 + 3 = 615, so the byte read is 2460.
      const dark = 1 - (data[(Math.floor(row * GRAIN) * wide + Math.floor(x)) * 4] ?? 255) / 255;
      // Ink grows with the square of a dot's size, hence the root: darkness 0.25 gives half the
      // size of full black and so a quarter of its ink. Places that are almost white get no dot.
      if (dark > 0.02) dot(ctx, left + x, top + row * GRAIN, '#2b2b2b', Math.sqrt(dark) * GRAIN * 0.66);
    }
  }
  ctx.restore();
}
