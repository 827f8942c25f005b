import type { BedsideFrame } from '../worlds/displayWorld';
import type { BedsideBackground, BedsideLayout } from './bedsidePrefs';

/** Everything at the bedside is drawn on this canvas, which is scaled into the window. */
export const CANVAS_WIDTH = 852;
export const CANVAS_HEIGHT = 393;

/** Where the side card stands: the right half. */
export const CARD_FRAME = { left: 426, top: 0, width: 426, height: 393 } as const;

/** How the canvas sits in the window. */
export interface BedsideStage {
  readonly scale: number;
  readonly originX: number;
  readonly originY: number;
}

export interface Point {
  readonly x: number;
  readonly y: number;
}

/** On the canvas or in the window. */
export interface Square extends Point {
  readonly size: number;
}

export function stageOf(width: number, height: number): BedsideStage {
  const scale = Math.min(width / CANVAS_WIDTH, height / CANVAS_HEIGHT);
  return { scale, originX: (width - CANVAS_WIDTH * scale) / 2, originY: (height - CANVAS_HEIGHT * scale) / 2 };
}

const centred = (x: number, y: number, size: number): Square => ({ x: x - size / 2, y: y - size / 2, size });

const MIDDLE: Point = { x: CANVAS_WIDTH / 2, y: CANVAS_HEIGHT / 2 };

/** Each has its own decorations around the clock. */
const BACKGROUND_SQUARES: Readonly<Record<BedsideBackground, Square>> = {
  black: { x: 256, y: 4, size: 340 },
  outline: { x: 266, y: 29, size: 320 },
  halo: { x: 276, y: 46.5, size: 300 },
};

function designSquare(layout: BedsideLayout, background: BedsideBackground, transparent: boolean): Square {
  if (layout === 'l1') return { x: 74, y: 30, size: 332 };
  if (layout === 'l2') return BACKGROUND_SQUARES[background];
  return centred(MIDDLE.x, MIDDLE.y, transparent ? 380 : CANVAS_HEIGHT);
}

const centreOf = ({ x, y, size }: Square): Point => ({ x: x + size / 2, y: y + size / 2 });

/** The clock's square on the canvas; what is scaled up may leave it. */
export function clockFrame(
  layout: BedsideLayout,
  background: BedsideBackground,
  transparent: boolean,
  scale: number,
): Square {
  const square = designSquare(layout, background, transparent);
  const { x, y } = centreOf(square);
  return centred(x, y, square.size * scale);
}

/** What can be moved about: the clock of each layout, and the side card. */
export type PlacementKind = BedsideLayout | 'card';

export function frameCentre(kind: PlacementKind, background: BedsideBackground): Point {
  const { left, top, width, height } = CARD_FRAME;
  return kind === 'card'
    ? { x: left + width / 2, y: top + height / 2 }
    : centreOf(clockFrame(kind, background, false, 1));
}

export const offsetSquare = ({ x, y, size }: Square, offset: Point): Square => ({
  x: x + offset.x,
  y: y + offset.y,
  size,
});

export const toScreen = ({ x, y, size }: Square, { scale, originX, originY }: BedsideStage): Square => ({
  x: originX + x * scale,
  y: originY + y * scale,
  size: size * scale,
});

/** Half-way down what can be seen of the clock, which needn't fill its square. */
export function visibleCenterY({ y, size }: Square, frame: BedsideFrame | null): number {
  const [, top, , height] = frame?.box ?? [0, 0, 1, 1];
  return y + (top + height / 2) * size;
}
