/*
 * Holds the scenery around the cat as text pictures turned into sprites. Most are drawn once, when
 * the module loads, and shared by all who import them; the plant is drawn on demand, once for each
 * tilt. The lettering has its own small font and drops its shadow instead of getting an outline.
 */
import { palette } from '../palette';
import { PixelSprite } from '../pixels/PixelSprite';

const LEGEND = {
  r: palette.yarn,
  p: palette.yarnLight,
  k: palette.yarnDark,
  y: palette.halo,
  g: palette.leaf,
  o: palette.cat,
  d: palette.catDark,
  b: palette.mug,
  l: palette.mugLight,
  c: palette.frame,
  w: palette.white,
  x: palette.ink,
};

function picture(rows: readonly string[]): PixelSprite {
  const sprite = new PixelSprite(Math.max(...rows.map(({ length }) => length)), rows.length);
  sprite.art(0, 0, rows, LEGEND);
  return sprite;
}

const PLANT = [
  '.......rppr.......',
  '.......pyyp.......',
  '..ggg..rppr..ggg..',
  '.ggggg..gg..ggggg.',
  '...gggg.gg.gggg...',
  '.....gggggggg.....',
  '...oooooooooooo...',
  '....dddddddddd....',
  '....oooooooood....',
  '....oooooooood....',
  '.....oooooood.....',
  '.....oooooodd.....',
];

const plants = new Map<number, PixelSprite>();

/** The potted plant with its top pushed to the left by `tilt`. */
export function plantSprite(tilt: number): PixelSprite {
  let sprite = plants.get(tilt);
  if (!sprite) {
    // Three spare columns on each side leave room for a tilt of up to 3 either way.
    const leaning = new PixelSprite(18 + 6, 12);
    for (const [row, text] of PLANT.entries()) {
      // The shift fades from the full tilt at the top to none at the pot's foot: with a tilt of 3,
      // row 0 starts at column 0, row 5 at 1 and row 11 at 3.
      leaning.art(3 - Math.round((tilt * (11 - row)) / 11), row, [text], LEGEND);
    }
    sprite = leaning.outlined(palette.ink);
    plants.set(tilt, sprite);
  }
  return sprite;
}

export const cushion = picture([
  '..pppppppppp......pppppppppp..',
  '.pprrrrrrrrrppppppprrrrrrrrrr.',
  'prrrrrrrrrrrrrccrrrrrrrrrrrrrk',
  'rrrrrrrrrrrrkkcckkrrrrrrrrrrrk',
  '.rrrrrrrrkkrrrrrrrkkrrrrrrrkk.',
  '..kkkkkkkkkkkkkkkkkkkkkkkkkk..',
]).outlined(palette.ink);

/** The bird flies to the left; its wings are up in the first picture. */
export const birds = [
  ['...ll..', '.bx.ll.', 'ybbbbbb', '.cbbbb.', '..ccc..'],
  ['.......', '.bx...b', 'ybbllbb', '.cbllb.', '..cll..'],
].map((rows) => picture(rows).outlined(palette.ink));

export const cloud = picture(['..www...', '.wwwwww.', 'wwwwwwww']);

const LETTERS: Readonly<Record<string, readonly string[]>> = {
  P: ['xx.', 'x.x', 'xx.', 'x..', 'x..'],
  L: ['x..', 'x..', 'x..', 'x..', 'xxx'],
  O: ['xxx', 'x.x', 'x.x', 'x.x', 'xxx'],
  '!': ['.x.', '.x.', '.x.', '...', '.x.'],
};

function word(letters: string): PixelSprite {
  // Each letter takes three columns and a gap; the extra column and row hold the shadow, so five
  // letters need 21 by 6.
  const sprite = new PixelSprite(letters.length * 4 + 1, 6);
  // White goes first, one pixel right and down, so that the ink covers it where they meet, as on
  // the foot of the L.
  for (const [offset, colour] of [
    [1, palette.white],
    [0, palette.ink],
  ] as const) {
    for (const [index, letter] of [...letters].entries()) {
      sprite.art(index * 4 + offset, offset, LETTERS[letter] ?? [], { x: colour });
    }
  }
  return sprite;
}

export const plop = word('PLOP!');

export const tassel = picture([
  '..kkk..',
  '..kkk..',
  '.rprrr.',
  'rrprrrr',
  'rrprrrr',
  'rprrrrr',
  'rkrkrkr',
  '.k.k.k.',
]).outlined(palette.ink);
