import { chance } from '../kit/chance';
import { puffy } from '../kit/materials';
import { box } from '../kit/shapes';
import { onRound } from './round';

const COLOURS = ['#ffffff', '#ffd94d', '#5cc8e8', '#7bd88f', '#8f6be0'] as const;

const next = chance(29);

/** What somebody has strewn over the doughnut. */
export const sprinkles = Array.from({ length: 74 }, (_, index) => {
  const [x, y] = onRound(next() * Math.PI * 2, 90 + next() * 88);
  return { x, y, turn: next() * 3, colour: COLOURS[index % COLOURS.length] ?? COLOURS[0] };
});

/** Twelve that she has put in order: two and two, white and yellow, they point along the hour hand, which lies upright. */
export const linedUp = Array.from({ length: 12 }, (_, index) => {
  const [row, side] = [Math.floor(index / 2), index % 2 ? 1 : -1];
  return { x: side * 7.5, y: -74 - row * 17, turn: side * 0.7, colour: COLOURS[row % 2] ?? COLOURS[0] };
});

export const drawSprinkle = (ctx: CanvasRenderingContext2D, colour: string): void =>
  puffy(ctx, box(-7, -2.6, 14, 5.2, 3), colour, 2, 0.2);
