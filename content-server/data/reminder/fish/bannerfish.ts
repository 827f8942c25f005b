/*
 * Describes three tall fish with a long streamer, as data plus callbacks that draw with a pen. Two
 * of them share `body`, `fins` and `eye` and change only tones, markings and streamer; the third
 * brings its own outline and fins. Streamers are drawn in `behind`, markings in `pattern`, and one
 * fish adds strokes in `face`. All of it uses one coordinate system, with the mouth near x 0 and
 * negative y above it.
 */
import { type Point, points } from './curve';
import type { Fin, Fish } from './Fish';
import { pectoral } from './pectoral';

type Common = Pick<Fish, 'back' | 'belly' | 'gill' | 'mouth'>;

/**
 * Back and belly start in the same point and end 44 apart at x 336, where the tail joins. Both
 * must keep growing in x, or `heightAt` would stop at the first place that reaches the wanted x.
 */
const body: Common = {
  back: points('0,4 8,-7 34,-34 62,-72 96,-108 140,-128 192,-130 246,-106 288,-62 312,-30 336,-22'),
  belly: points('0,4 7,15 34,36 70,72 112,108 160,126 208,124 254,100 290,58 314,28 336,22'),
  gill: points('92,-48 104,-10 98,30 74,62'),
  mouth: points('0,5 11,6 20,2'),
};

/**
 * The tail's base runs from x 320 to 326, inside a body that ends at 336, so the two overlap
 * instead of leaving a gap. A larger `notch` cuts the edge deeper between rays, most at the front
 * of the fin.
 */
const fins = (dorsal: Fin['tones'], anal: Fin['tones'], tail: Fin['tones'], pelvic: Fin['tones']): readonly Fin[] => [
  {
    base: points('150,-112 200,-116 250,-92 304,-30'),
    edge: points('186,-160 256,-152 312,-118 338,-78 334,-36'),
    tones: dorsal,
    rays: 17,
    notch: 6,
    isPatterned: true,
  },
  {
    base: points('176,112 220,108 262,80 306,30'),
    edge: points('194,150 256,154 308,118 332,78 330,36'),
    tones: anal,
    rays: 14,
    notch: 4,
    isPatterned: true,
  },
  {
    base: points('320,-20 326,0 320,20'),
    edge: points('366,-45 359,-14 359,14 366,45'),
    tones: tail,
    rays: 12,
    notch: 1,
  },
  {
    base: points('114,98 144,112'),
    edge: points('142,150 164,155 182,148'),
    tones: pelvic,
    rays: 7,
  },
];

/**
 * The cast keeps `at` a pair; without it TypeScript would infer `number[]`, which does not fit
 * `Point`. Both users of `body` share this eye, and one of them replaces its colours.
 */
const eye = { at: [57, -13] as Point, radius: 15, iris: '#7a5c34', ring: '#14141c' };

export const bannerfish: Fish = {
  ...body,
  width: 400,
  tones: ['#eeede6', '#ffffff', '#e4e6e6'],
  fins: fins(['#ffd21c', '#ffdf4a'], ['#fff', '#f3f0e4'], ['#ffcb10', '#ffe45c'], ['#15161e', '#2c2d38']),
  behind(pen) {
    // The streamer starts below the line of the back, so its root overlaps the body, and its third
    // number falls from 44 to 0 at the tip. Tips must stay inside `ROOM`, which ends at y -330
    // above and x 540 to the right.
    pen.ribbon('#fbfaf3', '130,-84,44 156,-138,38 206,-184,25 290,-209,15 398,-204,0', 0);
    pen.ribbon('#b9bcc4', '150,-132,2 208,-180,3 290,-206,2.4 380,-204,0', 0.6);
  },
  pattern(pen) {
    pen.field('#ffd21c', '262,-170 350,-170 352,-14 312,-14 286,-40');
    // The two large bands run from about -170 to 170, past the body and past the fin edges at -160
    // and 154, so that they do not end on the flank.
    pen.ribbon('#14151d', '112,-170,34 104,-100,54 106,-20,66 124,60,70 150,170,74');
    pen.ribbon('#14151d', '190,-176,34 232,-90,52 268,10,62 282,90,60 270,170,60');
    pen.ribbon('#14151d', '44,-56,14 54,-32,26 57,-8,30 50,16,10');
  },
  pectoral: pectoral(124, 26, ['#fff3b0', '#ffe37a']),
  eye,
  scales: { size: 9, depth: 0.6 },
  gloss: 0.4,
};

export const brownBanner: Fish = {
  ...body,
  width: 384,
  tones: ['#f2e6cc', '#fffaf0', '#efe2c8'],
  fins: fins(['#f2c75c', '#ffe39a'], ['#7a4320', '#5a2e14'], ['#ffe08a', '#fff0bc'], ['#5a2e14', '#7a4320']),
  behind(pen) {
    pen.ribbon('#fff8e6', '124,-92,56 158,-140,36 200,-176,20 262,-196,0', 0);
  },
  pattern(pen) {
    pen.field('#ffd56a', '268,-170 350,-170 352,-8 312,-8 290,-40', 2);
    pen.ribbon('#7c3f1a', '116,-170,44 104,-100,62 108,-20,74 130,60,80 150,170,92', 1);
    // Follows the band before it with a smaller third number, 22 against 62 near y -100, so it
    // stays within that band. The same pairing comes again below for the rear band.
    pen.ribbon('#94522a', '118,-150,10 106,-90,22 110,-10,28 134,70,26', 7);
    pen.ribbon('#7c3f1a', '196,-176,44 236,-90,62 272,10,68 284,90,72 276,170,74', 1);
    pen.ribbon('#94522a', '200,-150,12 238,-80,24 272,10,28 280,80,22', 7);
    pen.field('#5e2e14', '-8,-20 30,-44 62,-84 74,-50 70,0 44,30 -8,30', 2);
    pen.ribbon('#fff6e2', '22,-40,2 30,-10,8 26,40,6', 1);
  },
  pectoral: pectoral(124, 26, ['#fff3d0', '#ffe6a8']),
  eye: { ...eye, iris: '#d8a04a', ring: '#3a1c0c' },
  scales: { size: 9, depth: 0.8 },
  gloss: 0.3,
};

/**
 * The fins here set no `notch`, so `layOut` takes 0 and their edges stay smooth between the rays.
 * Two equal tones, as on the dorsal, anal and tail fins, make the gradient in `paintFin` a flat
 * colour.
 */
export const moorishIdol: Fish = {
  width: 400,
  back: points('0,16 12,2 40,-10 62,-40 92,-86 132,-120 184,-134 238,-116 284,-68 310,-30 332,-22'),
  belly: points('0,16 14,28 44,34 72,66 112,108 160,130 210,128 256,102 290,58 312,28 332,22'),
  tones: ['#fdf8e4', '#ffffff', '#f4f1e2'],
  fins: [
    {
      base: points('140,-112 200,-120 250,-96 300,-34'),
      edge: points('214,-196 262,-176 308,-124 326,-80 322,-38'),
      tones: ['#fff', '#fff'],
      rays: 18,
      isPatterned: true,
    },
    {
      base: points('164,118 214,114 258,86 302,32'),
      edge: points('226,196 268,168 308,118 324,78 320,38'),
      tones: ['#fff', '#fff'],
      rays: 17,
      isPatterned: true,
    },
    {
      base: points('318,-20 324,0 318,20'),
      edge: points('366,-52 354,0 366,52'),
      tones: ['#14151d', '#14151d'],
      rays: 12,
    },
    {
      base: points('116,100 146,116'),
      edge: points('148,176 164,182 178,172'),
      tones: ['#14151d', '#2c2d38'],
      rays: 6,
    },
  ],
  behind(pen) {
    // The highest of the streamers in these fish, with its middle line at y -262. That leaves 68
    // up to the top of `ROOM`.
    pen.ribbon('#fffdf2', '150,-70,60 180,-150,56 232,-216,30 310,-260,15 412,-262,0', 0);
    pen.ribbon('#b9bcc4', '186,-160,2 240,-216,3 312,-257,2.4 390,-262,0', 0.6);
  },
  pattern(pen) {
    pen.field('#ffd81e', '196,-210 260,-200 330,-120 330,120 250,200 190,150 204,0', 9);
    pen.ribbon('#14151d', '128,-190,60 104,-100,78 102,-10,82 118,70,86 160,190,78');
    pen.ribbon('#9fd4f0', '160,-140,1 146,-70,3 146,0,3 158,70,2', 0.6);
    pen.ribbon('#14151d', '276,-196,34 284,-100,52 282,0,56 284,100,52 270,196,34');
    pen.ribbon('#f6fbff', '306,-130,3 316,-50,5 316,50,5 304,130,3', 0.5);
  },
  face(pen) {
    pen.field('#ff9d1c', '18,4 38,-6 54,-6 50,8 32,14', 1.4);
    pen.ribbon('#14151d', '2,27,3 22,32,7 44,34,3', 1);
    // Lies on the hollow rear edge of the tail, which runs through 366,-52, 354,0 and 366,52, and
    // has to follow it if that edge changes.
    pen.ribbon('#f6fbff', '362,-48,2 351,0,5 362,48,2', 0.5);
  },
  pectoral: pectoral(132, 28, ['#fff8dc', '#ffef9a']),
  eye: { at: [76, -20], radius: 15, iris: '#b07a34', ring: '#241a18' },
  gill: points('104,-50 116,-10 110,34 86,64'),
  mouth: points('0,17 10,17 18,13'),
  scales: { size: 7, depth: 0.4 },
  gloss: 0.45,
};
