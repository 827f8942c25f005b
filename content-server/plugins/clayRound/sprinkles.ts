import { chance } from '../kit/chance';
import { puffy } from '../kit/materials';
import { box } from '../kit/shapes';
import { CENTRE } from './round';

const COLOURS = ['#ffffff', '#ffd94d', '#5cc8e8', '#7bd88f', '#8f6be0'] as const;

const next = chance(29);

/** What somebody has strewn over the doughnut. */
export const sprinkles = Array.from({ length: 74 }, (_, index) => {
  const angle = next() * Math.PI * 2;
  const out = 90 + next() * 88;
  return {
    angle,
    out,
    x: CENTRE + Math.sin(angle) * out,
    y: CENTRE - Math.cos(angle) * out,
    turn: next() * 3,
    colour: COLOURS[index % COLOURS.length] ?? COLOURS[0],
  };
});

export const drawSprinkle = (ctx: CanvasRenderingContext2D, colour: string): void =>
  puffy(ctx, box(-7, -2.6, 14, 5.2, 3), colour, 2, 0.2);
