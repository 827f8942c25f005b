/*
 * Builds the board from rounded blocks and strings of pearls, with y growing downward. One side
 * string is modelled once and posed twice, at equal distance from the middle.
 */
import { ball, block, type Field, inTurns, lump, type Model, posed, repeated, trimmed } from './clay';
import { BISCUIT, GOLD, GREEN, RED, SNOW } from './palette';

/**
 * Half the width, about which the sides mirror: x 12 on the left, 484.6 - 12 = 472.6 on the right.
 */
const MIDDLE = 242.3;
const PEARL: Field = ball([0, 0, 0], [5.6, 5.6, 4.4]);

/** In thirds of the sheet's measure: gingerbread around a plate of icing, snowed on. */
export function board(): Model {
  // Three waves of unlike length shape the snow's lower rim; it strays from y 19 by at most 4.6 +
  // 3.4 + 1.6 = 9.6.
  const snow = trimmed(
    block([MIDDLE, 24, 3], [239, 20, 20], 11),
    (p) => `(${p}.y-19.-4.6*sin(${p}.x*.105)-3.4*sin(${p}.x*.243+1.)-1.6*sin(${p}.x*.41))*.75`,
    8,
  );
  const row = lump(inTurns(26, RED, SNOW, GREEN, SNOW), repeated(PEARL, 26, -8, 8), { gloss: 0.8 });
  const side = lump(inTurns(25, GOLD, SNOW), repeated(PEARL, 25, -2, 3), { gloss: 0.8 });
  return [
    lump(BISCUIT, block([MIDDLE, 108, 0], [238, 99, 17], 15), { gloss: 0.1 }),
    lump('#fff0d2', block([MIDDLE, 108, 6], [222, 81, 16], 9), { gloss: 0.15 }),
    ...posed([row], { at: [MIDDLE, 198, 15.5] }),
    ...posed([side], { at: [12, 96, 15.5], roll: 90 }),
    ...posed([side], { at: [MIDDLE * 2 - 12, 96, 15.5], roll: 90 }),
    lump(SNOW, snow, { gloss: 0.1 }),
  ];
}
