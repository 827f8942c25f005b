export const STAGE_CONSTANTS = {
  floatCountDefault: 6,
  floatSwapMs: 5000,
  floatFadeOutMs: 450,
  floatFadeInMs: 600,
  wallRotateMs: 3200,
  wallFadeMs: 700,
  wallOpacity: { light: 0.8, dark: 0.72 },
  /** What of that is left at either side of the stage. */
  wallMask: { left: 0.2, right: 0.15 },
} as const;

/** Offset of a float's middle from the dial's, and its size, in stage units. */
export const FLOAT_SLOTS: readonly (readonly [dx: number, dy: number, size: number])[] = [
  [-150, -150, 150],
  [150, -150, 150],
  [196, 6, 136],
  [150, 140, 150],
  [-150, 140, 150],
  [-196, 0, 136],
];
