import { palette } from '../palette';
import { PixelSprite } from '../pixels/PixelSprite';

const LEGEND = { l: palette.mugLight, m: palette.mug, d: palette.mugDark, w: palette.frame, r: palette.yarn };

/** The band around it says whose mug it is. */
const MUG = [
  'llllllllll..',
  'mmmmmmmmmddd',
  'lmmmmmmmmd.d',
  'wwwrwrwwwd.d',
  'wwwrrrwwwd.d',
  'wwwwrwwwwddd',
  'wwwwwwwwwd..',
  'lmmmmmmmmd..',
  '.mmmmmmmd...',
];

const upright = new PixelSprite(16, 16);
upright.art(2, 3, MUG, LEGEND);

const turned = new Map<number, PixelSprite>();

/** The mug, turned counter-clockwise about the middle of its body. */
export function mugSprite(angle: number): PixelSprite {
  let sprite = turned.get(angle);
  if (!sprite) {
    sprite = upright.rotated(-angle, 6.5, 7.5).outlined(palette.ink);
    turned.set(angle, sprite);
  }
  return sprite;
}
