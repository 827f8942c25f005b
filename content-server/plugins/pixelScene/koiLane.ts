/** The way around the time: a square of water with round corners, whose middle is the pond's. */
const [WIDE, TALL, ROUND] = [31, 25, 17] as const;
const SIDES = [WIDE - ROUND, TALL - ROUND, WIDE - ROUND, TALL - ROUND].map((half) => half * 2);
const CORNER = (ROUND * Math.PI) / 2;
export const LAP = SIDES.reduce((sum, side) => sum + side, CORNER * 4);
/** Seconds for a lap. */
const LEISURE = 48;

export interface Place {
  readonly x: number;
  readonly y: number;
  readonly angle: number;
}

/** A place so far along the lane from its upper left, and so far outside of it. */
export function placeAt(way: number, aside: number): Place {
  let left = ((way % LAP) + LAP) % LAP;
  for (const [index, side] of SIDES.entries()) {
    const heading = (index * Math.PI) / 2;
    const [along, out] = [side / 2, (index % 2 ? WIDE : TALL) + aside];
    const turn = left < side ? 0 : Math.min(1, (left - side) / CORNER) * (Math.PI / 2);
    const [forth, across] =
      left < side
        ? [left - along, -out]
        : [along + Math.sin(turn) * (ROUND + aside), -out + (1 - Math.cos(turn)) * (ROUND + aside)];
    if (left < side + CORNER || index === 3)
      return {
        x: 40 + forth * Math.cos(heading) - across * Math.sin(heading),
        y: 40 + forth * Math.sin(heading) + across * Math.cos(heading),
        angle: heading + turn,
      };
    left -= side + CORNER;
  }
  return { x: 40, y: 40 - TALL, angle: 0 };
}

/** How far along its lane the first koi has come. */
export const wayAt = (time: number): number => (time / LEISURE) * LAP;
