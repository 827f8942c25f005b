/*
 * Describes three fish as plain data plus a `pattern` callback that draws markings with the pen it
 * is handed. They share one outline, `body`, and one fin builder, `fins`, and differ in tones,
 * markings, scales and picture width. The mouth is near x 0, x grows towards the tail and y grows
 * downwards, so most of the back has negative heights. Markings use the same coordinates, so a
 * changed outline needs its markings moved too.
 */
import { points } from './curve';
import type { Fin, Fish } from './Fish';
import { pectoral } from './pectoral';

type Common = Pick<Fish, 'back' | 'belly' | 'gill' | 'mouth'>;

/**
 * Back and belly must run from left to right, because `heightAt` searches them by x. The x of the
 * second gill point also sets where `lightBody` lets the scales begin: with 112 they start at 86
 * and reach full strength at 126.
 */
const body: Common = {
  back: points('0,18 6,0 24,-30 54,-68 98,-98 152,-112 212,-110 266,-90 308,-54 332,-36 352,-33'),
  belly: points('0,18 10,36 34,56 74,84 126,106 180,112 232,104 280,82 314,50 334,36 352,33'),
  gill: points('96,-46 112,-6 108,40 82,72'),
  mouth: points('0,19 12,19 22,13'),
};

/**
 * `reach` draws out the rear tips of the dorsal and anal fins. With 50 the dorsal point 366,-108
 * moves to 416,-118 and 316,-132 to 336,-142; with 0 nothing moves. The bases lie just inside the
 * body's outline, so that no gap opens between fin and body.
 */
const fins = (
  dorsal: Fin['tones'],
  anal: Fin['tones'],
  tail: Fin['tones'],
  pelvic: Fin['tones'],
  reach = 0,
): readonly Fin[] => [
  {
    base: points('96,-84 160,-102 226,-98 280,-70 324,-30'),
    edge: points(
      `104,-112 170,-136 244,-142 ${316 + reach * 0.4},${-132 - reach * 0.2} ${366 + reach},${-108 - reach * 0.2} 346,-62 336,-38`,
    ),
    tones: dorsal,
    rays: 22,
    notch: 6,
    isPatterned: true,
  },
  {
    base: points('176,102 228,96 280,70 324,30'),
    edge: points(
      `186,132 250,142 ${312 + reach * 0.4},${132 + reach * 0.2} ${362 + reach},${108 + reach * 0.2} 344,62 336,38`,
    ),
    tones: anal,
    rays: 16,
    notch: 2,
    isPatterned: true,
  },
  {
    base: points('338,-31 346,0 338,31'),
    edge: points('394,-44 408,-24 412,0 408,24 394,44'),
    tones: tail,
    rays: 13,
    notch: 1,
  },
  {
    base: points('104,90 134,106'),
    edge: points('140,160 158,168 172,156'),
    tones: pelvic,
    rays: 7,
  },
];

/**
 * `width` is the pixel width of the finished picture, to which `cutFish` scales the trimmed
 * painting. It is not a length in the coordinates used here.
 */
export const emperor: Fish = {
  ...body,
  width: 420,
  tones: ['#16309a', '#1c44c4', '#1a2f92'],
  fins: fins(['#1c44c4', '#16309a'], ['#16246e', '#1a2f92'], ['#ffb41a', '#ffcf3a'], ['#2a4fc8', '#16309a']),
  pattern(pen) {
    for (let index = 0; index < 11; index++) {
      // Eleven stripes, 25 apart, each climbing 86 towards the tail: at index 5 `y` is -3 and the
      // heights run 31, 11, -19, -55.
      const y = -128 + index * 25;
      pen.ribbon('#ffd81e', `112,${y + 34},7 190,${y + 14},13 280,${y - 16},13 370,${y - 52},7`, 0.5);
    }
    pen.field('#16246e', '168,112 230,108 300,70 350,40 380,130 180,160', 3);
    for (const shift of [0, 12, 24]) {
      pen.ribbon('#2f86f0', `190,${116 + shift},2 250,${118 + shift},3 310,${92 + shift},3 346,${60 + shift},2`, 0.6);
    }
    pen.field('#fdf4d8', '-10,-2 20,-8 42,14 56,56 20,80 -10,50', 1.5);
    pen.field('#3f78dc', '20,-40 60,-90 100,-120 128,-110 112,-40 116,30 96,92 54,80 44,20', 1.5);
    pen.ribbon('#2b6ae4', '120,-116,6 104,-60,9 104,0,8', 1);
    pen.field('#0e1230', '112,-60 136,-70 158,-20 164,40 150,112 104,104 114,40', 1.2);
    pen.ribbon('#49b6ff', '112,-62,2 112,-10,4 114,40,4 100,98,3', 0.6);
    pen.ribbon('#ffe23c', '140,-72,2 163,-16,4 170,44,4 154,112,3', 0.6);
    pen.ribbon('#0e1230', '92,-92,14 68,-50,28 56,-10,32 58,28,20 66,52,6', 1);
    pen.ribbon('#49b6ff', '74,-88,2 44,-46,3.4 36,-6,3.4 46,34,3 60,56,1', 0.6);
    pen.ribbon('#49b6ff', '106,-90,2 86,-46,3.4 74,-4,3.4 70,32,3 70,56,1', 0.6);
  },
  pectoral: pectoral(130, 30, ['#3a62d8', '#7fa4f4']),
  eye: { at: [60, -14], radius: 15.5, iris: '#e8a02a', ring: '#5c2c0c' },
  scales: { size: 7, depth: 0.5 },
  gloss: 0.5,
};

export const regal: Fish = {
  ...body,
  width: 400,
  tones: ['#ff9a0c', '#ffae18', '#ffc63a'],
  fins: fins(['#1a2a8c', '#2f55d0'], ['#ffb01c', '#e88a10'], ['#ffcf1e', '#ffe04a'], ['#ffd23c', '#ffe88c']),
  pattern(pen) {
    pen.field('#1b2c94', '110,-100 170,-116 240,-112 300,-86 340,-50 380,-60 380,-170 100,-160', 2.5);
    for (const [index, x] of [112, 152, 192, 232, 270, 304].entries()) {
      // The first three bars span -106 to 112. Later ones shorten as the body narrows, so index 5
      // gets -64 to 73.
      const [top, bottom] = [-106 + Math.max(0, index - 2) * 14, 112 - Math.max(0, index - 2) * 13];
      const wide = 15 - index * 0.7;
      const ends = [`${x - 12},${top - 6},0`, `${x - 16},${bottom + 4},0`];
      // These points lie further right than the two ends, by up to 28, which bows the bar towards
      // the tail.
      const middle = `${x + 8},${top / 2},${wide} ${x + 12},6,${wide} ${x + 4},${bottom / 2},${wide * 0.8}`;
      const bar = `${ends[0]} ${middle} ${ends[1]}`;
      pen.ribbon('#191f5c', bar, 0.7, 8);
      pen.ribbon('#e6f4ff', bar, 0.6);
    }
    for (const shift of [0, 13, 26]) {
      pen.ribbon('#2f55d0', `196,${116 + shift},2 256,${116 + shift},4 316,${90 + shift},4 350,${60 + shift},2`, 0.6);
    }
    pen.ribbon('#3f8cf4', '110,-114,2 200,-140,3 290,-138,3 364,-108,3', 0.6);
    pen.field('#d8d2c0', '-10,10 30,-20 50,10 60,60 20,90 -10,60', 6);
    pen.field('#ffb92a', '10,-10 56,-68 96,-100 90,-50 64,-10 40,8', 4);
    pen.ribbon('#2f62d8', '84,-84,2 66,-44,4 48,-14,3', 0.7);
    pen.ribbon('#2f62d8', '92,-40,2 96,0,4 90,44,4 70,76,2', 0.7);
  },
  pectoral: pectoral(130, 30, ['#ffd65a', '#ffe9a0']),
  eye: { at: [58, -12], radius: 15.5, iris: '#ffcf4a', ring: '#2a3a94' },
  scales: { size: 7, depth: 0.5 },
  gloss: 0.4,
};

/**
 * A `rim` needs six hex digits, since `lightBody` cuts it into three pairs: '#f6c628' gives 246,
 * 198 and 40.
 */
export const french: Fish = {
  ...body,
  width: 430,
  tones: ['#2c3146', '#30354c', '#202436'],
  fins: fins(['#2c3148', '#3d4563'], ['#2c3148', '#3d4563'], ['#2c3148', '#3d4563'], ['#22232f', '#2c2d3a'], 50),
  pattern(pen) {
    pen.ribbon('#ffd21e', '132,-124,8 122,-60,21 122,10,21 134,66,10 150,112,3', 1.2);
    pen.ribbon('#ffd21e', '230,-126,8 226,-60,21 222,10,21 228,66,10 238,116,3', 1.2);
    pen.ribbon('#ffd21e', '318,-92,5 322,-40,17 322,10,17 316,60,4', 1.2);
    pen.ribbon('#ffd21e', '40,-52,3 26,-14,13 22,12,13 34,52,3', 1.2);
    pen.field('#e8eef4', '-10,10 14,8 24,24 20,46 -10,40', 2.5);
  },
  // Follows the outer edge of the tail, which `fins` puts at x 394 to 412, so the two must move
  // together.
  face: (pen) => pen.ribbon('#ffd21e', '400,-34,3 409,0,5 400,34,3', 0.6),
  pectoral: pectoral(130, 30, ['#ffd21e', '#4a4a58']),
  eye: { at: [62, -12], radius: 15.5, iris: '#ffd02a', ring: '#ffbf14' },
  scales: { size: 13, depth: 0.9, rim: '#f6c628' },
  gloss: 0.45,
};
