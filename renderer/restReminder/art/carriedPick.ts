/*
 * Puts the pickaxe into the miner's frames as soon as it is imported, which drawSprite does before
 * it draws. The frames it changes must exist by then, and importing minerFrames first sees to
 * that.
 */
import { drawPose } from './minerFrames';
import { PixelFrames } from './pixelFrames';

/** The pickaxe that he carries on his back. */
const CARRIED = ['.PPP.', 'P.P.P', '..P..', '..P..', '..P..', '..P..'];
const GRIP_ROW = 8;

function carryPick(name: string): void {
  const isSideways = /^(walk|climb)/.test(name);
  const left = isSideways ? 11 : 0;
  // Fills only "." pixels, so the body stays in front and a second pass over a frame changes
  // nothing.
  PixelFrames[name] = (PixelFrames[name] ?? []).map((row, y) =>
    [...row]
      .map((pixel, x) => {
        if (pixel !== '.') return pixel;
        const isGrip = isSideways && y === GRIP_ROW && x >= 10 && x <= 12;
        return isGrip || CARRIED[y - 4]?.[x - left] === 'P' ? 'P' : pixel;
      })
      .join(''),
  );
}

for (const name of ['walk-a', 'walk-b', 'climb', 'front-sign', 'front-sleep', 'wave-0', 'wave-1']) carryPick(name);

drawPose(
  'DOWN-DIG',
  `
  ................
  ................
  ......HHHHH.....
  .....HHHHHHH....
  .....HH...HH....
  ....HHHHHHHHH...
  .....FFFFFFF....
  .....FKFFFKF....
  .....FFFKFFF....
  ...KKKKKKKKKKK..
  ..KKKKFFFFFKKKK.
  ..KKK...P...KKK.
  .KKK..PPPPP..KKK
  .KKK.P..P..P.KKK`,
);
