/*
 * Describes two fish as data for `paintFish` in paintFish.ts, with the mouth at x 0, the tail to
 * the right and negative y upwards. Outlines, fins, eye and gill share these coordinates, so
 * moving one means checking the others. The `pattern` and `face` functions run while the fish is
 * painted: the pattern is trimmed to the body and the fins marked `isPatterned`, the face to
 * everything painted so far.
 */
import { points } from './curve';
import type { Fish } from './Fish';
import { pectoral } from './pectoral';

/**
 * Back and belly both start at 0,22 and end at x 346, at y -16 and 16. They are joined into one
 * closed outline, so a changed end on one side needs a look at the other.
 */
export const yellowTang: Fish = {
  width: 380,
  back: points('0,22 6,10 34,-4 62,-34 98,-72 146,-96 204,-98 256,-78 296,-42 322,-20 346,-16'),
  belly: points('0,22 8,32 38,42 70,66 112,90 162,100 214,96 262,74 300,38 324,19 346,16'),
  tones: ['#ffc800', '#ffe01a', '#ffe950'],
  fins: [
    {
      base: points('88,-56 150,-88 214,-86 268,-58 316,-14'),
      edge: points('96,-112 156,-158 232,-164 300,-132 334,-78 330,-24'),
      tones: ['#ffd60a', '#ffef66'],
      rays: 24,
      notch: 3,
      isPatterned: true,
    },
    {
      base: points('130,88 184,92 246,72 316,16'),
      edge: points('150,138 222,150 290,124 328,76 328,26'),
      tones: ['#ffd60a', '#ffef66'],
      rays: 20,
      notch: 2,
      isPatterned: true,
    },
    {
      base: points('330,-15 338,0 330,15'),
      edge: points('394,-56 382,0 394,56'),
      tones: ['#ffd60a', '#fff08a'],
      rays: 14,
      notch: 1,
    },
    {
      base: points('100,78 122,88'),
      edge: points('118,126 132,130 144,120'),
      tones: ['#ffd60a', '#ffef66'],
      rays: 6,
    },
  ],
  // The two ribbons run along the stem of the tail to x 342 and 344. The body mask fades out from
  // 324 to 346, so they thin out with the scales.
  pattern(pen) {
    pen.field('#fff27e', '120,-30 220,-44 300,-12 220,20 130,20', 16);
    pen.field('#f5ac00', '90,-92 200,-104 300,-46 200,-76 110,-62', 9);
    pen.ribbon('#fffbe0', '300,1,0 318,0,7 342,0,0', 0.8);
    pen.ribbon('#e89a00', '298,5,0 320,5,2.5 344,3,0', 0.8);
  },
  pectoral: pectoral(128, 26, ['#ffe640', '#fff6ac']),
  eye: { at: [76, -18], radius: 14.5, iris: '#ffd23c', ring: '#8a5a08' },
  gill: points('100,-36 112,-4 106,30 88,54'),
  mouth: points('0,23 9,23 17,19'),
  scales: { size: 5, depth: 0.5 },
  gloss: 0.6,
};

export const powderTang: Fish = {
  width: 400,
  back: points('0,20 4,2 22,-28 54,-62 102,-86 160,-96 218,-90 270,-68 310,-36 334,-18 356,-15'),
  belly: points('0,20 8,34 34,54 74,78 126,92 180,94 230,84 278,60 314,32 336,18 356,15'),
  tones: ['#3d8df0', '#66b4ff', '#86caff'],
  fins: [
    {
      base: points('74,-66 150,-88 222,-82 280,-54 326,-14'),
      edge: points('82,-98 156,-130 236,-130 304,-102 344,-56 338,-22'),
      tones: ['#ffd414', '#ffe650'],
      rays: 26,
      notch: 2,
      isPatterned: true,
    },
    {
      base: points('166,86 222,78 278,54 326,14'),
      edge: points('178,116 240,120 302,94 340,54 336,22'),
      tones: ['#f4f9ff', '#ffffff'],
      rays: 20,
      isPatterned: true,
    },
    {
      base: points('340,-14 348,0 340,14'),
      edge: points('404,-58 390,-22 386,0 390,22 404,58'),
      tones: ['#f4f9ff', '#dcecff'],
      rays: 13,
    },
    {
      base: points('106,80 130,90'),
      edge: points('128,124 142,128 154,118'),
      tones: ['#fff', '#eef6ff'],
      rays: 6,
    },
  ],
  pattern(pen) {
    pen.field('#9ad6ff', '130,-20 230,-36 310,-6 230,34 130,40', 16);
    // This patch follows the back and then rises to y -160, above the fin edge at -130. The mask
    // trims the surplus, so the patch can cover the whole patterned back fin without tracing its
    // edge.
    pen.field('#ffd414', '60,-70 100,-84 160,-94 218,-88 270,-66 310,-34 350,-20 360,-160 60,-160', 0.8);
    pen.ribbon('#10173c', '70,-74,3 104,-87,5 160,-95,5 218,-89,5 270,-67,5 312,-34,4', 0.7);
    pen.ribbon('#10173c', '166,96,3 232,86,4 282,60,4 318,30,3', 0.7);
    pen.field('#10132a', '-10,-10 20,-50 56,-84 88,-84 98,-46 104,0 98,36 70,40 44,28 20,22 -10,24', 1);
    pen.field('#ffffff', '-10,30 16,28 44,34 72,48 100,44 112,62 104,100 40,90 -10,50', 1);
    // Comes after the dark and the white patch, since later paint covers earlier: it darkens the
    // hind edge of the white one, which reaches x 112.
    pen.ribbon('#10132a', '102,-30,8 110,6,10 108,44,7 96,70,2', 1);
    pen.field('#ffd414', '310,-22 346,-18 346,18 310,20 322,0', 1.4);
  },
  // These bands lie on the rims of the tail and the back fin. The tail is not patterned, so its
  // band would be trimmed away in `pattern`.
  face(pen) {
    pen.ribbon('#10173c', '402,-54,3 388,-20,4 384,0,5 388,20,4 402,54,3', 0.6);
    pen.ribbon('#10173c', '88,-100,2 156,-129,3.4 236,-129,3.4 304,-101,3 343,-56,2', 0.6);
  },
  pectoral: pectoral(126, 24, ['#ffe14a', '#fff3b0']),
  eye: { at: [62, -24], radius: 14.5, iris: '#d9a33c', ring: '#2a2438' },
  gill: points('94,-40 108,-4 104,36 84,62'),
  mouth: points('0,21 9,21 18,16'),
  scales: { size: 5, depth: 0.4 },
  gloss: 0.6,
};
