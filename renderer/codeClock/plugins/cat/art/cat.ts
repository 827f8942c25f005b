/*
 * Draws the cat pixel by pixel from text pictures and rectangles, and keeps one finished sprite
 * for each pose. `catSprite` looks the pose up and calls `drawCat` on a miss, which layers tail,
 * body, paw and head on one canvas and outlines the result last. The order of the layers decides
 * what covers what. `headSprite` also serves callers that need the head alone.
 */
import type { CatPose } from '../motion';
import { palette } from '../palette';
import { PixelSprite } from '../pixels/PixelSprite';

const LEGEND = {
  o: palette.cat,
  d: palette.catDark,
  w: palette.frame,
  p: palette.yarnLight,
  n: palette.yarnDark,
};

/**
 * Upper left corner of the head on the 40 by 28 canvas, before the pose moves it and before the
 * outline is added.
 */
export const HEAD = { x: 17, y: 12 } as const;

const HEAD_ART = [
  '.o........o.',
  '.oo......oo.',
  '.opodoodopo.',
  '.oooooooooo.',
  'oooooooooooo',
  'oooooooooooo',
  'oooooooooooo',
  'dpoownnwoopd',
  '.oowwwwwwoo.',
  '..oowwwwoo..',
];

const BODY_ART = [
  '.....doodoodo............',
  '...oodoodoodooo..........',
  '..ooodoodoodooooooooo....',
  '.ooooodoodooooooooooooo..',
  'ooooooooooooooooooooooo..',
  'ooooodddooooooooowwwwwoo.',
  'ooooooooodooooooowwwwwoo.',
  'oooooooooodooooooowwwooo.',
  'oooooooooodoooooooowoooo.',
  '.oooooooodoooooooooooooo.',
  '..oooooowww.....oooooooo.',
];

const CRAWLING_ART = [
  '......doodoodo...........',
  '....oodoodoodooo.........',
  '..ooooodoodooooooooo.....',
  '.oooooooooooooooooooooo..',
  '.oooooddooooooooooooooo..',
  '.ooooooooodoooooowwwwwoo.',
  '.oooooooooodooooooowwwoo.',
  '..ooooooooodoooooooooooo.',
  '..oooooood..ooo..ooooooo.',
  '.ooowww.....www..ooooooo.',
];

/** The upper left corners of the six pieces of each tail, from its root to its tip. */
const TAILS: readonly (readonly (readonly [x: number, y: number])[])[] = [
  [
    [4, 25],
    [2, 25],
    [0, 24],
    [0, 22],
    [0, 20],
    [1, 18],
  ],
  [
    [4, 23],
    [2, 22],
    [1, 20],
    [1, 18],
    [1, 16],
    [0, 14],
  ],
  [
    [4, 22],
    [2, 21],
    [1, 19],
    [1, 17],
    [2, 15],
    [4, 14],
  ],
  [
    [5, 20],
    [4, 18],
    [4, 16],
    [4, 14],
    [4, 12],
    [3, 10],
  ],
];

const sprites = new Map<string, PixelSprite>();

/** The cat in a pose; the same few come back every second. */
export function catSprite(pose: CatPose): PixelSprite {
  // Has to hold every field that `drawCat` reads, or two poses would share a picture. A missing
  // `raise` joins as an empty string and so differs from 0.
  const key = [pose.tail, pose.crawl, pose.headDY, pose.eyes, pose.reach, pose.raise].join();
  let sprite = sprites.get(key);
  if (!sprite) {
    sprite = drawCat(pose);
    sprites.set(key, sprite);
  }
  return sprite;
}

function drawCat(pose: CatPose): PixelSprite {
  const cat = new PixelSprite(40, 28);
  drawTail(cat, pose.tail);
  // The crawling art has ten rows and the other eleven, so with `crawl` at 1 it starts at row 18
  // and both end on row 27.
  cat.art(5, 17 + pose.crawl, pose.crawl ? CRAWLING_ART : BODY_ART, LEGEND);
  const head = headSprite(pose.eyes);
  const headY = HEAD.y + pose.headDY + pose.crawl;
  if (pose.raise === undefined) drawPaw(cat, pose);
  shadeFurAround(cat, head, HEAD.x, headY);
  head.flush((x, y, width, height, colour) => cat.rect(x, y, width, height, colour), HEAD.x, headY);
  // A raised paw comes after the head because its ink seam is set only where column 28, the head's
  // last, is already filled.
  if (pose.raise !== undefined) drawPaw(cat, pose);
  return cat.outlined(palette.ink);
}

/** A darker line along the cheeks and the chin, where they lie on fur. */
function shadeFurAround(cat: PixelSprite, head: PixelSprite, headX: number, headY: number): void {
  const outlined = head.outlined('line');
  for (let row = 5; row < outlined.height; row += 1) {
    for (let column = 0; column < outlined.width; column += 1) {
      // The outlined copy is one pixel larger on each side, hence the 1 taken off. Starting at row
      // 5 leaves out the ears and forehead.
      const [x, y] = [headX + column - 1, headY + row - 1];
      if (outlined.get(column, row) === 'line' && cat.get(x, y)) cat.set(x, y, palette.catDark);
    }
  }
}

function drawTail(cat: PixelSprite, tail: number): void {
  // A number without a tail of its own draws none.
  for (const [index, [x, y]] of (TAILS[tail] ?? []).entries()) {
    cat.rect(x, y, 2, 2, index === 5 ? palette.catDark : palette.cat);
  }
}

function drawPaw(cat: PixelSprite, { reach, raise }: CatPose): void {
  if (raise !== undefined) {
    for (let row = raise; row < 23; row += 1) if (cat.get(28, row)) cat.set(28, row, palette.ink);
    cat.rect(21, 24, 11, 3, palette.cat);
    cat.rect(29, raise, 3, 27 - raise, palette.cat);
    cat.rect(29, raise, 3, 3, palette.frame);
    return;
  }
  const y = reach > 0 ? 24 : 25;
  // The arm's last three columns become the light tip: with `reach` 2 it spans columns 21 to 31,
  // and the tip 29 to 31.
  cat.rect(21, y, 9 + reach, 3, palette.cat);
  cat.rect(27 + reach, y, 3, 3, palette.frame);
}

export function headSprite(eyes: CatPose['eyes'], look = 0): PixelSprite {
  const head = new PixelSprite(12, 10);
  head.art(0, 0, HEAD_ART, LEGEND);
  if (eyes === 'squint') {
    head.rect(2, 6, 2, 1, palette.ink);
    head.rect(8, 6, 2, 1, palette.ink);
  } else {
    // `look` moves both eyes sideways; squinting eyes ignore it.
    for (const column of [3, 8]) head.rect(column + look, eyes === 'up' ? 4 : 5, 1, 2, palette.ink);
  }
  return head;
}
