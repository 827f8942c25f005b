/** Where things stand in the scene, in art pixels from its upper left corner. */
export const SCENE = { width: 172, height: 124 } as const;

/** Top edge of the windowsill. */
export const SILL = 106;

/** Top edge of the mug where it stands on the sill. */
export const MUG_Y = 96;

/** Left edge of the mug at a second of the minute. */
export const mugX = (second: number): number => 64 + Math.round((90 * second) / 59);

/** Left edge of the cat, sitting beside the mug. */
export const catX = (second: number): number => mugX(second) - 36;

const ARCH = { x: 86, y: 78 } as const;
export const GLASS_RADIUS = 73;

export interface Span {
  readonly left: number;
  /** The first column after the span. */
  readonly right: number;
}

/** The columns that an arch of the given radius covers in a row, or null above its top. */
export function archSpan(radius: number, row: number): Span | null {
  const rise = ARCH.y - row - 0.5;
  const half = rise <= 0 ? radius : rise <= radius ? Math.floor(Math.sqrt(radius ** 2 - rise ** 2)) : 0;
  return half > 0 ? { left: ARCH.x - half, right: ARCH.x + half } : null;
}
