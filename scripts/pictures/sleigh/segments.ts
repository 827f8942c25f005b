/*
 * Makes two kinds of clay model, a pressed red or green bar and a gold ball with a darker band,
 * and poses both at [165.5, 138.5, 0] so that they share a centre.
 */
import { ball, block, coin, type Field, lump, type Model, posed } from './clay';
import { GOLD } from './palette';

const RODS = { red: '#d3202d', green: '#17804a' } as const;

/** Each of the three hands that rolled them pressed differently. */
const pressed = (rod: Field, hand: number): Field =>
  [
    (p: string) => `(${rod(p)}+3.*smoothstep(.5,1.,sin(${p}.x*.04+1.57)))`,
    (p: string) => `(${rod(p)}+2.6*smoothstep(.2,1.,sin((${p}.x+${p}.y*.7)*.085)))`,
    (p: string) => `(${rod(p)}+2.4*sin(${p}.x*.021+.8))`,
  ][hand] ?? rod;

/**
 * A `hand` other than 0, 1 or 2 finds no entry in `pressed` and leaves the bar even.
 */
export const segment = (colour: keyof typeof RODS, isUpright: boolean, hand: number): Model =>
  posed([lump(RODS[colour], pressed(block([0, 0, 0], [152, 58, 54], 40), hand), { gloss: 0.55 })], {
    at: [165.5, 138.5, 0],
    roll: isUpright ? 90 : 0,
    scale: isUpright ? 0.87 : 1,
  });

export const bell = (roll: number): Model =>
  posed(
    [lump(GOLD, ball([0, 0, 0], 118), { gloss: 0.85 }), lump('#c97a12', coin([0, 0, 0], 121, 9, 5), { gloss: 0.6 })],
    { at: [165.5, 138.5, 0], roll, pitch: 74 },
  );
