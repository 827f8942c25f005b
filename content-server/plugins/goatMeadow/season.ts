/*
 * Turns a point in the year into the colours and amounts that the meadow, the tree and the goat
 * are painted from. `seasonOf` finds the two stops around the month and mixes each value between
 * them in a straight line. The last stop repeats the first, so the turn of the year shows no jump.
 */
import { mix } from '../kit/colour';

/** What a day of the year has laid out. Amounts go from 0 to 1. */
export interface Season {
  readonly grass: string;
  /** Where the goat has been. */
  readonly eaten: string;
  readonly leaf: string;
  readonly leafInSun: string;
  readonly leaves: number;
  readonly blossom: number;
  readonly flowers: number;
  readonly fallen: number;
  readonly pears: number;
  readonly snow: number;
}

/**
 * The order matters here and in `Amounts`: `seasonOf` picks the values by index, so a new one
 * needs its place in the tuple, in each stop and in the result.
 */
type Colours = readonly [grass: string, eaten: string, leaf: string, leafInSun: string];
type Amounts = readonly [leaves: number, blossom: number, flowers: number, fallen: number, pears: number, snow: number];
type Stop = readonly [month: number, colours: Colours, amounts: Amounts];

/** The year's course; days in between are mixed. Month 0 is the first of January. */
const YEAR: readonly Stop[] = [
  [0, ['#a9a86e', '#8c9a52', '#7b5a3c', '#a5805a'], [0, 0, 0, 0.2, 0, 1]],
  [1.7, ['#a9a86e', '#8c9a52', '#7b5a3c', '#a5805a'], [0, 0, 0, 0.2, 0, 0.9]],
  [2.25, ['#a3ab5e', '#7f9a48', '#86a04a', '#b8cf6e'], [0.05, 0, 0.25, 0.1, 0, 0.3]],
  [2.8, ['#8fb755', '#aacd70', '#8fbd4e', '#cde78a'], [0.15, 0.5, 0.45, 0, 0, 0]],
  [3.3, ['#84c052', '#b7db7b', '#86bf4d', '#cdeb8c'], [0.25, 1, 0.4, 0, 0, 0]],
  [3.9, ['#7fc04f', '#b7dc78', '#4fa548', '#b3de68'], [0.75, 0.4, 0.7, 0, 0, 0]],
  [4.4, ['#7cc04e', '#b8dd79', '#2f8f48', '#9fd65a'], [1, 0, 1, 0, 0, 0]],
  [5.6, ['#96bf4c', '#c9da7e', '#2f8544', '#8cc653'], [1, 0, 0.8, 0, 0.1, 0]],
  [6.6, ['#dcb44e', '#ebd185', '#2f7a45', '#86b84e'], [1, 0, 0.35, 0, 0.5, 0]],
  [7.7, ['#dbab4a', '#eaca7e', '#38763f', '#93b24a'], [1, 0, 0.2, 0, 1, 0]],
  [8.6, ['#a9b04c', '#c8cb75', '#8d9a3a', '#dcc850'], [1, 0, 0.2, 0.15, 0.8, 0]],
  [9.4, ['#93a04a', '#b0be67', '#d9772a', '#ffc143'], [0.9, 0, 0, 0.65, 0.1, 0]],
  [10.2, ['#8d9950', '#a7b465', '#b84a28', '#f08c36'], [0.5, 0, 0, 1, 0, 0]],
  [10.85, ['#9a9a60', '#a9b06c', '#8f5230', '#b9793f'], [0.1, 0, 0, 0.7, 0, 0.12]],
  [11.1, ['#a9a86e', '#8c9a52', '#7b5a3c', '#a5805a'], [0, 0, 0, 0.2, 0, 1]],
  [12, ['#a9a86e', '#8c9a52', '#7b5a3c', '#a5805a'], [0, 0, 0, 0.2, 0, 1]],
];

/** `month` with its fraction, as in `YearDay`. */
export function seasonOf(month: number): Season {
  // Finds the first stop later than `month`; a month that falls exactly on a stop starts from that
  // stop. `month` has to be at least 0 and below 12.
  const next = Math.max(
    1,
    YEAR.findIndex(([from]) => from > month),
  );
  const [a, b] = [YEAR[next - 1], YEAR[next]];
  if (!a || !b) throw new Error(`The year has no month ${month}`);
  // Month 3 lies between the stops 2.8 and 3.3, so the share is 0.4 and blossom becomes 0.5 + 0.5
  // * 0.4 = 0.7.
  const share = (month - a[0]) / (b[0] - a[0]);
  const colour = (index: 0 | 1 | 2 | 3) => mix(a[1][index], b[1][index], share);
  const amount = (index: 0 | 1 | 2 | 3 | 4 | 5) => a[2][index] + (b[2][index] - a[2][index]) * share;
  return {
    grass: colour(0),
    eaten: colour(1),
    leaf: colour(2),
    leafInSun: colour(3),
    leaves: amount(0),
    blossom: amount(1),
    flowers: amount(2),
    fallen: amount(3),
    pears: amount(4),
    snow: amount(5),
  };
}
