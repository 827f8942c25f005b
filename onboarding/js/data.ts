import { clockBoxes } from '../lib/clockBoxes';

/** Left, top, right and bottom of what can be seen, as shares of the picture. */
export type Box = readonly [left: number, top: number, right: number, bottom: number];

/** Where each clock stands in its poster. */
export const BBOX: Readonly<Record<string, Box>> = clockBoxes;
