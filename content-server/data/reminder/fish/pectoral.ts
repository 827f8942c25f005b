import { type Point, points } from './curve';
import type { Fin } from './Fish';

const SHAPE = points('10,-13 40,-18 72,-10 84,6 66,22 38,27 10,18');

/** The fin that fans the flank, by its root. */
export const pectoral = (x: number, y: number, tones: Fin['tones']): Fin => ({
  base: [
    [x, y - 7],
    [x + 3, y],
    [x, y + 8],
  ],
  edge: SHAPE.map(([dx, dy]): Point => [x + dx, y + dy]),
  tones,
  rays: 11,
});
