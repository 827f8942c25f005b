/*
 * Draws the ferry and its smoke, both worked out afresh from the place in the hour, with nothing
 * kept between frames. For most of the hour the ferry is a few pixels creeping along the horizon.
 * Around the full hour it berths, and its smoke spreads over the moon, hides the change from clean
 * to sooty and is blown away.
 */
import { chance } from '../kit/chance';
import type { Pixels } from '../kit/pixels';
import { type Moment, swing } from '../kit/time';
import { ease, HOUR, type Hour } from './hour';
import { type Cell, cells, isTimeAt, MOON } from './moon';
import { EDGE, HORIZON } from './sea';

const BERTH = 58;
const DECK = 74;
const LONG = 33;
/** Seconds before and after the full hour in which it is near. */
const NEAR = 40;

/** All hour long a light on the horizon; on the hour it calls. */
export function drawFerry(p: Pixels, now: Moment, { time, late }: Hour): void {
  if (Math.abs(late) > NEAR) {
    const x = Math.round(4 + (time / HOUR) * (EDGE - 10));
    p.box(x, HORIZON - 2, 4, 1, '#ffc457');
    p.box(x + 1, HORIZON - 3, 1, 1, '#e8333f');
    p.box(x - 1, HORIZON - 1, 6, 1, '#0f0c2c');
    return;
  }
  // It comes in from 96 between 36 and 8 seconds before the hour, lies at 58 until 9 seconds past
  // it, and is out on the left at -36 after 37 seconds, still within NEAR.
  const x = Math.round(EDGE - (EDGE - BERTH) * ease((late + 36) / 28) - (BERTH + LONG + 3) * ease((late - 9) / 28));
  const y = DECK + Math.round(swing(now, 4) * 0.6);
  p.box(x + 10, y - 7, 6, 8, '#e8333f');
  p.box(x + 10, y - 7, 6, 2, '#1d1440');
  p.box(x + 7, y, 17, 4, '#f7efe0');
  p.box(x + 4, y + 4, 24, 4, '#f7efe0');
  for (let pane = 0; pane < 7; pane += 1) p.box(x + 6 + pane * 3, y + 5, 2, 2, '#ffc457');
  for (let pane = 0; pane < 4; pane += 1) p.box(x + 9 + pane * 4, y + 1, 2, 2, '#ffe79a');
  p.box(x, y + 8, LONG, 2, '#2f6bd8');
  p.box(x + 1, y + 10, LONG - 3, 2, '#1f479c');
  p.box(x + 3, y + 12, LONG - 7, 1, '#e8333f');
  p.box(x - 1, y + 13, LONG + 2, 1, '#8fb4f2');
  if (late > -5 && late < -2) p.oval(x + 12 - (late + 5), y - 10 - (late + 5), 2, 1, '#ffffff');
}

interface Cloud extends Cell {
  readonly size: number;
}

/**
 * Steps of 2.4 radians and the root of the index spread the puffs evenly over a disc about as
 * large as the moon. The delay is drawn before the size.
 */
const PUFFS = Array.from({ length: 34 }, (_, index) => {
  const next = chance(index + 90);
  const far = Math.sqrt((index + 0.5) / 34) * 33;
  const angle = index * 2.4;
  return { x: 48 + Math.cos(angle) * far, y: 36 + Math.sin(angle) * far, late: next(), size: 9 + next() * 4 };
});
const SHADES = [
  ['#42385e', 0],
  ['#65587f', 1],
  ['#8b7da6', 3],
] as const;

function cloudsAt(late: number): readonly Cloud[] {
  const funnel = { x: BERTH + 13, y: DECK - 8 };
  return PUFFS.flatMap((puff) => {
    // With delays of at most 1, every puff is fully out 3.5 seconds past the hour and none leaves
    // before 4.6, so the moon is covered when it turns sooty at 4.
    const out = ease((late - 1.2 - puff.late * 0.8) / 1.5);
    // The wind takes it off to the right, the foremost puffs first.
    const gone = ease((late - 4.4 - (EDGE - puff.x) / 60) / 2.4);
    if (out === 0 || gone === 1) return [];
    return {
      x: Math.round(funnel.x + (puff.x - funnel.x) * out + gone * 90),
      y: Math.round(funnel.y + (puff.y - funnel.y) * out - gone * 8),
      size: 2 + (puff.size - 2) * out - gone * 3,
    };
  });
}

const covers = ({ x, y, size }: Cloud, cell: Cell): boolean =>
  ((x - cell.x) / (size + 0.4)) ** 2 + ((y - cell.y) / (size * 0.85 + 0.3)) ** 2 < 1;

/** What it coughs over the moon, with the time in light letters wherever that lies in the dark. */
export function drawSmoke(p: Pixels, now: Moment, { late }: Hour): void {
  if (late < 1 || late > 9) return;
  const clouds = cloudsAt(late);
  // Each shade goes over all clouds before the next, smaller one, so that they melt into one mass.
  for (const [colour, inset] of SHADES) {
    for (const { x, y, size } of clouds) {
      const reach = size - inset;
      if (reach > 0) p.oval(Math.round(x - inset * 0.6), Math.round(y - inset * 0.6), reach, reach * 0.85, colour);
    }
  }
  // isTimeAt counts from the moon's corner, the clouds from the picture's, hence the shift by
  // MOON.
  for (const cell of cells) {
    if (!isTimeAt(cell, now.digits)) continue;
    const place = { x: MOON.x + cell.x, y: MOON.y + cell.y };
    if (clouds.some((cloud) => covers(cloud, place))) p.box(place.x, place.y, 1, 1, '#fff4c4');
  }
}
