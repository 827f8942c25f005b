/** Height of the band that holds a clock's toolbar, above or below its face. */
export const DESK_TOOLBAR_BAND = 56;

/** Edge of the face. Of two presets that fit, the first counts. */
export const CLOCK_WINDOW_SIZES = { S: 200, M: 300, L: 440 } as const;
export type ClockSize = keyof typeof CLOCK_WINDOW_SIZES;
export const CLOCK_SIZES = Object.keys(CLOCK_WINDOW_SIZES) as readonly ClockSize[];

/** Every clock's corners begin with it, in px. */
export const FIRST_RADIUS = 40;

const TOLERANCE = 4;

export const isClockWindowSize = (value: unknown): value is ClockSize =>
  typeof value === 'string' && Object.hasOwn(CLOCK_WINDOW_SIZES, value);

/** The preset that a window of this size shows, or null. */
export function clockWindowSizeOf(width: number, height: number): ClockSize | null {
  const isNear = (edge: number) =>
    Math.abs(height - DESK_TOOLBAR_BAND - edge) <= TOLERANCE && Math.abs(width - edge) <= TOLERANCE;
  return CLOCK_SIZES.find((size) => isNear(CLOCK_WINDOW_SIZES[size])) ?? null;
}
