import { ball, bent, lump, type Model, mirrored } from './clay';
import { COAL } from './palette';

/** Beads with a spark of light in them, side by side around x 0. */
export const eyes = (x: number, y: number, z: number, size: number): Model => [
  lump(COAL, mirrored(ball([x, y, z], [size, size * 1.2, size * 0.7])), { gloss: 1 }),
  ...[x, -x].map((side) =>
    lump('#ffffff', ball([side - size * 0.3, y - size * 0.48, z + size * 0.52], size * 0.34), { gloss: 1 }),
  ),
];

/** Lids that a laugh has closed. */
export const shutEyes = (x: number, y: number, z: number, size: number): Model => [
  lump(
    COAL,
    mirrored(
      bent(
        [x - size * 1.25, y + size * 0.45, z - size * 0.2],
        [x, y - size * 1.5, z + size * 0.5],
        [x + size * 1.25, y + size * 0.45, z - size * 0.45],
        size * 0.36,
      ),
    ),
    { gloss: 0.8 },
  ),
];
