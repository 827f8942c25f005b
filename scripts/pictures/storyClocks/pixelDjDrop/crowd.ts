/*
 * Paints a row of guests from behind, in front of a haze that glows with the music. The guests are
 * drawn up once on loading and do not change; `drawCrowd` moves them by the values of the score at
 * the given second. Arms come first, then ears and body, then the head, so that later parts hide
 * the joints of earlier ones.
 */
import { chance } from '../../../../content-server/plugins/kit/chance';
import { type Board, type Point, shade } from '../pixelBoard/Board';
import { BEAT, hush, kick, party } from './score';

type Ears = 'round' | 'long' | 'pointed' | 'bobble';

interface Guest {
  readonly x: number;
  readonly y: number;
  readonly size: number;
  readonly ears: Ears;
  /**
   * Shifts hop and sway, so that they do not move as one, and also picks the fur.
   */
  readonly phase: number;
  /**
   * Sides on which a paw goes up: -1 is left, 1 is right.
   */
  readonly paws: readonly (-1 | 1)[];
  readonly stick: string | undefined;
}

const ROW: readonly Ears[] = [
  'pointed',
  'round',
  'long',
  'pointed',
  'bobble',
  'round',
  'pointed',
  'long',
  'round',
  'pointed',
  'bobble',
];
const INK = '#0e0926';
/** Dim fur and its edge in the light. */
const FURS = [
  ['#3c2a78', '#7a68d8'],
  ['#23408c', '#5f8fe0'],
  ['#6a2a70', '#b85ac0'],
  ['#2c2466', '#6a5cc0'],
] as const;
const STICKS = ['#4dffb0', '#ff4f9a', '#39d5ff', '#ffcf3a'];

/** The front row, seen from behind. */
const guests: readonly Guest[] = (() => {
  // The order of the calls to `next` settles who stands where; one more call in between would
  // change the guests after it.
  const next = chance(7);
  return ROW.map((ears, index) => ({
    x: 29 + index * 19.3 + next() * 4 - 2,
    y: 180 + next() * 3,
    size: 6 + next(),
    ears,
    phase: next(),
    paws: index % 3 === 0 ? [-1, 1] : index % 3 === 1 ? [1] : [-1],
    stick: index % 2 ? STICKS[Math.floor(index / 2) % STICKS.length] : undefined,
  }));
})();

/** Lit smoke between the stage and them, so that their heads stand out. */
function drawHaze(board: Board, second: number): void {
  const glow = party(second) * (0.6 + 0.4 * kick(second)) + 0.35 * (1 - hush(second));
  const ramp = party(second) > 0.5 ? ['#7a2a8c', '#c23a7a', '#ff6a3a'] : ['#2a1f6a', '#3d2f96', '#4f43b8'];
  for (let y = 160; y < 190; y += 1) {
    // Thickens downwards: 0.09 of the glow at row 160, full from row 180. `glow` can pass 1, hence
    // the cap.
    const dense = ((y - 158) / 22) * Math.min(1, glow);
    for (let x = 20; x < 230; x += 1) {
      // The empty first colour leaves pixels free, so the haze thins out in dots at its top.
      const colour = shade(['', ...ramp], dense * 0.98, x, y, 1.2);
      if (colour) board.box(x, y, 1, 1, colour);
    }
  }
}

export function drawCrowd(board: Board, second: number): void {
  drawHaze(board, second);
  const mood = party(second);
  const calm = hush(second);
  for (const { x, y: ground, size, ears, phase, paws, stick } of guests) {
    const hop = Math.abs(Math.sin((second / BEAT + phase * 0.25) * Math.PI));
    // Hops are 1.5 pixels high in a quiet mood and 6.5 at the height of the party; in the hush
    // they stop, and everyone ducks by 6.
    const y = Math.round(ground - hop * (1.5 + 5 * mood) * (1 - calm) + 6 * calm);
    const sway = Math.sin((second / (2 * BEAT)) * Math.PI + phase) * 3;
    const hands: Point[] = paws.map((side) => [x + side * (size + 2) + sway, y - 13 * mood + 6]);
    const [fur, light] = FURS[Math.floor(phase * 40) % FURS.length] ?? ['', ''];
    const rim = mood > 0.5 ? '#ff9a5a' : light;
    if (mood > 0.05) {
      for (const [index, hand] of hands.entries()) {
        if (stick) board.limb([hand, [hand[0] + sway, hand[1] - 8]], 2, stick);
        const arm: Point[] = [[x + (paws[index] ?? 1) * (size + 1), y + 12], hand];
        board.limb(arm, 5, INK);
        board.limb(arm, 3, fur);
      }
    }
    // First everything one size larger in ink, then in fur. Ears and body so share one outline,
    // without lines where they meet.
    for (const [grow, colour] of [
      [1, INK],
      [0, fur],
    ] as const) {
      for (const side of [-1, 1]) {
        if (ears === 'round') board.ball(x + side * size * 0.8, y - size * 0.8, 2.3 + grow, 2.3 + grow, [colour]);
        if (ears === 'long')
          board.limb(
            [
              [x + side * 3, y - size + 2],
              [x + side * 4 + sway / 2, y - size - 6],
            ],
            3 + grow * 2,
            colour,
          );
        if (ears === 'pointed')
          board.polygon(
            [
              [x + side - side * grow, y - size + 2],
              [x + side * (5.5 + grow / 2), y - size - 4 - grow * 2],
              [x + side * (7 + grow), y - 1],
            ],
            colour,
          );
      }
      if (ears === 'bobble') board.ball(x, y - size - 2, 2.3 + grow, 2.3 + grow, [colour]);
      board.slab(x - size - 1 - grow, y + size - 1 - grow, size * 2 + 3 + grow * 2, 24, 5, colour);
    }
    // Outline, lit head, then the fur a pixel lower, which leaves a rim of light along the top.
    board.ball(x, y, size + 1, size, [INK]);
    board.ball(x, y, size, size - 1, [rim]);
    board.ball(x, y + 1, size, size - 1, [fur]);
  }
}
