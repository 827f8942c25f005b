/*
 * Describes six fish as data plus callbacks that draw their markings with a pen. Four are built on
 * the round outline `disc` with fins from `fins`, two on the long-snouted outline `beaked` with
 * fins from `beakedFins`. Each fish spreads its outline first and then adds its own width, tones,
 * fins and markings. Several patterns are computed in loops whose numbers are fitted to the
 * outline, so outline and loops have to change together.
 */
import { type Point, points } from './curve';
import type { Fin, Fish } from './Fish';
import { pectoral } from './pectoral';

type Common = Pick<Fish, 'back' | 'belly' | 'gill' | 'mouth'>;

/**
 * Back and belly meet at 0,7, where the body has no height; `lightBody` copes by taking at least 4
 * as half the height. The second gill point, at x 100, makes the scales fade in from 74 to 114.
 */
const disc: Common = {
  back: points('0,7 9,-5 30,-26 56,-62 90,-98 134,-118 182,-120 230,-102 270,-62 294,-30 314,-24'),
  belly: points('0,7 8,19 34,38 70,74 110,104 156,117 202,113 244,92 276,54 296,28 314,24'),
  gill: points('88,-44 100,-8 94,30 72,58'),
  mouth: points('0,8 10,9 19,5'),
};

/**
 * The base lies a little below the back, as at 142,-110 against 134,-118, so the fin grows out of
 * the body. The 20 rays give `layOut` 96 points along base and edge.
 */
const dorsal = (tones: Fin['tones']): Fin => ({
  base: points('98,-94 142,-110 190,-110 240,-82 286,-30'),
  edge: points('104,-128 158,-152 216,-151 270,-124 304,-82 307,-38'),
  tones,
  rays: 20,
  notch: 7,
  isPatterned: true,
});

const anal = (tones: Fin['tones']): Fin => ({
  base: points('160,106 206,100 248,76 286,32'),
  edge: points('172,138 226,144 274,118 302,80 306,40'),
  tones,
  rays: 14,
  notch: 5,
  isPatterned: true,
});

const tail = (tones: Fin['tones']): Fin => ({
  base: points('298,-21 304,0 298,21'),
  edge: points('352,-45 357,0 352,45'),
  tones,
  rays: 13,
  notch: 1,
});

const pelvic = (tones: Fin['tones']): Fin => ({
  base: points('98,90 124,104'),
  edge: points('122,152 140,156 154,148'),
  tones,
  rays: 6,
});

/**
 * Tail and pelvic fins fall back to the first tones when theirs are left out. Dorsal and anal fins
 * always share one pair.
 */
const fins = (tones: Fin['tones'], tailTones = tones, pelvicTones = tones) => [
  dorsal(tones),
  anal(tones),
  tail(tailTones),
  pelvic(pelvicTones),
];

const eye = { at: [55, -12] as Point, radius: 15, iris: '#8f6a2c', ring: '#1c1a1c' };

export const chevron: Fish = {
  ...disc,
  width: 372,
  tones: ['#e8ecf2', '#ffffff', '#eceef0'],
  fins: fins(['#ffd042', '#ff9d1c'], ['#15151c', '#15151c'], ['#fff', '#f0efe8']),
  pattern(pen) {
    for (let x = 92; x < 300; x += 17) {
      // Lines are tallest near x 170 and shrink to both sides, as the body does. At x 92 `reach`
      // is about 85, at 177 about 115, and at 296, the last line, about 65.
      const reach = 118 - Math.abs(x - 170) * 0.42;
      // Both ends lie 40 further right than the middle, so each line is an angle pointing at the
      // head. For x 177 it goes from 217,-115 through 177,0 to 217,115.
      pen.ribbon(
        '#4d5068',
        `${x + 40},${-reach},2.4 ${x + 16},${-reach / 2.4},4 ${x},0,4.6 ${x + 16},${reach / 2.4},4 ${x + 40},${reach},2.4`,
        0.5,
      );
    }
    pen.ribbon('#15151c', '78,-118,10 58,-58,24 52,-6,28 60,44,22 78,96,12');
    pen.ribbon('#ffb01e', '280,-50,8 290,0,12 280,50,8');
    pen.field('#15151c', '294,-40 330,-40 330,40 294,40');
  },
  face: (pen) => pen.ribbon('#ffc02a', '350,-42,3 354,0,6 350,42,3', 0.5),
  eye,
  pectoral: pectoral(118, 22, ['#fff', '#f4f8ff']),
  scales: { size: 10, depth: 0.5 },
  gloss: 0.3,
};

export const spotted: Fish = {
  ...disc,
  width: 366,
  tones: ['#ffe27a', '#fff3c4', '#fffbea'],
  fins: fins(['#ffd23a', '#ffb21c'], ['#ffe9a0', '#ffd95e'], ['#fff6d0', '#ffe890']),
  pattern(pen) {
    for (let row = -7; row <= 7; row++) {
      for (let column = 0; column < 12; column++) {
        // Every other row moves by 8.5, half the column distance of 17, so that spots sit in the
        // gaps of their neighbours. Negative odd rows give -1 here, which is not 0 either, so they
        // move as well.
        const x = 100 + column * 17 + (row % 2 === 0 ? 0 : 8.5);
        // Rows close up towards the tail.
        const y = row * (15.5 - column * 0.42) - 2;
        // Spots shrink away from the middle row, from 7.4 to about 5.4 in rows -7 and 7. Those
        // outer rows also move 10.5 to the right, which bends the columns backwards.
        const size = 7.4 - Math.abs(row) * 0.28;
        pen.spot('#7d4a1e', x + Math.abs(row) * 1.5, y, size, size * 0.94);
      }
    }
    pen.field('#ffa41a', '262,-90 330,-90 330,90 262,90 284,0', 7);
    pen.ribbon('#2a1a12', '84,-124,12 62,-62,24 53,-8,28 60,40,20 74,84,8');
    pen.ribbon('#2a1a12', '170,146,2 230,144,5 282,112,5 308,70,2', 0.5);
  },
  eye,
  pectoral: pectoral(118, 22, ['#fff3c0', '#ffe9a0']),
  scales: { size: 12, depth: 0.5 },
  gloss: 0.3,
};

export const bluestripe: Fish = {
  ...disc,
  width: 376,
  tones: ['#ffbe14', '#ffd42a', '#ffe468'],
  fins: fins(['#ffcb1e', '#ffe05a'], ['#fffdf2', '#ffd42a'], ['#ffdc4a', '#ffe98c']),
  pattern(pen) {
    for (const [index, y] of [-84, -56, -30, -5, 20, 45, 70, 94].entries()) {
      // Stripes climb towards the tail, the upper ones more steeply. The first, y -84, goes from
      // 112,-70 to 312,-143; the last, y 94, from 117,108 to 312,53.5. Half of |y| is added to the
      // starting x, because the body begins further back at those heights.
      const rise = 44 - index * 2;
      pen.ribbon(
        '#1c5fd8',
        `${70 + Math.abs(y) * 0.5},${y + 14},3 150,${y + 2},8.5 230,${y - rise * 0.55},8 312,${y - rise * 1.35},3`,
        0.5,
      );
    }
    pen.field('#12131f', '92,-100 108,-128 140,-134 146,-106 120,-88', 1.2);
    pen.field('#12131f', '252,-118 318,-110 318,-4 292,8 272,-40', 1.5);
    pen.ribbon('#1c5fd8', '16,2,2 42,-18,5 74,-50,5 96,-78,2', 0.5);
  },
  eye: { ...eye, iris: '#e8a520', ring: '#5b3a10' },
  pectoral: pectoral(118, 22, ['#ffe25a', '#fff3b0']),
  scales: { size: 10, depth: 0.6 },
  gloss: 0.35,
};

export const raccoon: Fish = {
  ...disc,
  width: 384,
  tones: ['#d9760e', '#ffb21e', '#ffd23c'],
  fins: fins(['#f08a14', '#ffc02a'], ['#ffc62e', '#ffe070'], ['#ffc62e', '#ffd95e']),
  pattern(pen) {
    for (let index = 0; index < 9; index++) {
      // Nine slanting lines, 22 apart, that rise from lower left to upper right. The first goes
      // from 84,104 to 204,-112, while its third number grows from 1 to 9.
      const x = 118 + index * 22;
      pen.ribbon('#a1470c', `${x - 34},104,1 ${x + 6},40,5 ${x + 50},-36,8 ${x + 86},-112,9`, 1.2);
    }
    pen.field('#ffd23c', '60,40 150,80 230,126 100,140', 9);
    pen.ribbon('#fff', '118,-120,14 92,-66,24 84,-16,24 84,30,12');
    pen.field('#15141a', '100,-30 112,-58 142,-92 186,-128 208,-132 186,-98 146,-52 118,-8', 1);
    pen.ribbon('#15141a', '84,-96,12 68,-54,34 56,-8,42 56,22,26 64,36,8');
    pen.field('#15141a', '284,-36 312,-30 312,22 290,18', 1);
    pen.ribbon('#15141a', '128,-146,2 216,-153,5 272,-126,5 306,-80,3', 0.5);
  },
  eye: { ...eye, iris: '#c98a24' },
  pectoral: pectoral(118, 22, ['#ffcf3a', '#ffe890']),
  scales: { size: 10, depth: 0.6 },
  gloss: 0.35,
};

/** Two that pick their food from cracks, with a beak for it. */
const beaked: Common = {
  back: points('0,20 44,10 84,-4 108,-30 136,-70 176,-104 226,-116 276,-102 318,-62 344,-26 364,-20'),
  belly: points('0,27 46,28 88,30 118,54 152,90 196,110 246,108 290,86 324,48 346,25 364,21'),
  gill: points('146,-40 158,-6 152,30 132,52'),
  mouth: points('0,23 22,21 44,19'),
};

/**
 * Same order of fins as in `fins`, but with separate points, since this body ends at x 364 instead
 * of 314. The deep `notch` of 10 gives the dorsal fin its spiny front.
 */
const beakedFins = (tones: Fin['tones'], tailTones: Fin['tones'], pelvicTones: Fin['tones']): readonly Fin[] => [
  {
    base: points('152,-82 196,-104 240,-106 288,-82 334,-28'),
    edge: points('158,-122 206,-146 262,-158 320,-146 356,-96 354,-36'),
    tones,
    rays: 19,
    notch: 10,
    isPatterned: true,
  },
  {
    base: points('206,102 250,98 294,72 334,30'),
    edge: points('214,136 268,154 322,134 354,92 352,38'),
    tones,
    rays: 14,
    notch: 6,
    isPatterned: true,
  },
  {
    base: points('348,-18 354,0 348,19'),
    edge: points('398,-40 402,0 398,42'),
    tones: tailTones,
    rays: 13,
    notch: 1,
  },
  {
    base: points('140,74 166,92'),
    edge: points('162,144 180,148 194,140'),
    tones: pelvicTones,
    rays: 6,
  },
];

export const longnose: Fish = {
  ...beaked,
  width: 420,
  tones: ['#ffc400', '#ffd91e', '#ffe864'],
  fins: beakedFins(['#ffcf10', '#ffe452'], ['#f3f1e2', '#dfe6e4'], ['#ffd920', '#ffee8c']),
  pattern(pen) {
    // The pale field and the dark one after it share a border along the snout, at about y 22 to 8.
    // Moving one without the other opens a gap or an overlap there.
    pen.field('#f4f6f8', '-10,22 60,16 112,8 150,24 144,62 110,70 -10,40', 1);
    pen.field('#15151c', '-10,22 60,15 110,8 142,14 162,-10 172,-60 186,-130 90,-120 -10,0', 1);
    // Centred at the rear root of the anal fin, just below the belly line, so it falls on both
    // body and fin.
    pen.spot('#15151c', 334, 44, 20, 17, 0, 1);
    pen.ribbon('#8fc8f0', '158,136,1 266,154,3 322,134,3 352,92,1', 0.5);
  },
  eye: { at: [116, -8], radius: 14, iris: '#6a5a48', ring: '#24222a' },
  pectoral: pectoral(174, 20, ['#ffe14a', '#fff6c0']),
  scales: { size: 9, depth: 0.6 },
  gloss: 0.35,
};

export const copperband: Fish = {
  ...beaked,
  width: 410,
  tones: ['#eef2f4', '#ffffff', '#e6ecf0'],
  fins: beakedFins(['#fff', '#f4efe0'], ['#f2f4ee', '#dfe8ea'], ['#f8a040', '#ffc680']),
  pattern(pen) {
    // The first four bands run down the flank, spaced 60 to 70 apart at mid-height; the last runs
    // along the snout to the eye.
    for (const band of [
      '128,-90,6 118,-40,12 114,-6,14 116,40,8',
      '188,-150,16 176,-80,22 174,0,24 180,70,20 190,130,12',
      '256,-162,20 248,-80,24 246,0,26 250,80,24 262,158,18',
      '326,-148,32 318,-80,32 312,0,30 316,70,32 326,138,30',
      '0,23,3 50,18,5 104,2,5',
    ]) {
      // Each band is sent twice along the same points, the dark tone first and the orange one
      // second, so the order of the two calls matters.
      pen.ribbon('#5a3418', band, 0.8, 5);
      pen.ribbon('#f58216', band, 0.6);
    }
    pen.ribbon('#15151c', '346,-34,8 349,0,9 346,34,8');
    // A ringed eye spot on the dorsal fin: two spots with one centre, 38 and then 29 in size, so a
    // pale ring of 9 remains. The small blue one sits 5 to the left and 6 higher.
    pen.spot('#f4fbff', 318, -96, 38, 38);
    pen.spot('#12131a', 318, -96, 29, 29);
    pen.spot('#2f7fe0', 313, -102, 8, 8, 0, 1.5);
  },
  eye: { at: [114, -8], radius: 14, iris: '#f08a24', ring: '#3a2010' },
  pectoral: pectoral(174, 20, ['#fff', '#ffe6c4']),
  scales: { size: 9, depth: 0.6 },
  gloss: 0.45,
};
