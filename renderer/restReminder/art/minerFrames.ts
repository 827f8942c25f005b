/*
 * Builds the miner's poses and the loose gem and pick, and stores them in PixelFrames when the
 * module loads. Poses share a head and body and differ in their legs; carryPick then adds the
 * pickaxe to some of them.
 */
import { defineFrame, PixelFrames } from './pixelFrames';

const head = [
  '................',
  '.....HHHHHH.....',
  '....HHHHHHHH....',
  '...HHHHHHHHHH...',
  '....FKFFFFKF....',
  '....FFFFFFFF....',
];
const body = ['...KKKKKKKKKK...', '..FKKKKKKKKKKF..', '..FKKKKKKKKKKF..', '....KKKKKKKK....', '....KKKKKKKK....'];
const standing = ['....KKK..KKK....', '....KKK..KKK....', '....KKK..KKK....'];
const stepping = ['....KKK..KKK....', '...KKK....KKK...', '..KKK......KKK..'];

/**
 * 6 rows of head, 5 of body and 3 of legs make the 14 that defineFrame demands.
 */
const figure = (legs: readonly string[]) => [...head, ...body, ...legs].join(' ');

for (const name of ['UP', 'DOWN']) defineFrame(name, figure(standing));
// Stored directly, because defineFrame would refuse its 9 rows of 9.
PixelFrames.gem = [
  '...GGG...',
  '..GWWGG..',
  '.GWWGGGD.',
  'GWWGGGGDD',
  'GGGGGGDDD',
  '.GGGGDDD.',
  '..GGDDD..',
  '...GDD...',
  '....D....',
];
for (const name of [
  'front-sign',
  'walk-a',
  'walk-b',
  'climb',
  'front-sleep',
  'dangle-0',
  'wave-0',
  'dangle-1',
  'wave-1',
]) {
  // Of these names, `walk-a`, `dangle-1` and `wave-1` get the spread legs.
  defineFrame(name, figure(name.endsWith('a') || name.endsWith('1') ? stepping : standing));
}
PixelFrames.pick = ['.KKK.', 'K.K.K', '..K..', '..K..', '..K..', '..K..'];

/** The pickaxe that he carries on his back. */
const CARRIED = ['.PPP.', 'P.P.P', '..P..', '..P..', '..P..', '..P..'];
const GRIP_ROW = 8;

function carryPick(name: string): void {
  const isSideways = /^(walk|climb)/.test(name);
  const left = isSideways ? 11 : 0;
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

// Must come after the definitions: carryPick would turn an undefined name into an empty frame
// without an error.
for (const name of ['walk-a', 'walk-b', 'climb', 'front-sign', 'front-sleep', 'wave-0', 'wave-1']) carryPick(name);
defineFrame('DOWN-DIG', figure(standing));
