const ROW = 4;
const STEP_X = 150;
const STEP_Y = 250;
/** Every other level stands higher. */
const DROP = 100;

const NODE = 132;
export const MAP_WIDTH = (ROW - 1) * STEP_X + NODE;

export interface Point {
  readonly x: number;
  readonly y: number;
}

/** The top left corner of a level on the map. */
export const nodePosition = (index: number): Point => ({
  x: (index % ROW) * STEP_X,
  y: Math.floor(index / ROW) * STEP_Y + (index % 2 === 0 ? DROP : 0),
});

/** Brings a world of fewer levels than a row holds to the middle. */
export const mapShift = (levels: number): number => (Math.max(0, ROW - levels) * STEP_X) / 2;

export const mapHeight = (levels: number): number => Math.ceil(levels / ROW) * STEP_Y;

function centreOf(index: number): Point {
  const { x, y } = nodePosition(index);
  return { x: x + NODE / 2, y: y + NODE / 2 };
}

/** The way from level to level, in right angles; null where there is nowhere to go. */
export function levelPath(levels: number): string | null {
  if (levels < 2) return null;
  const [first, ...rest] = Array.from({ length: levels }, (_, index) => centreOf(index));
  if (!first) return null;
  const steps = rest.map(({ x, y }, index) => `H${(centreOf(index).x + x) / 2}V${y}H${x}`);
  return `M${first.x} ${first.y}${steps.join('')}`;
}
