/** The scale runs from the lower left over the top to the lower right; degrees clockwise from 12. */
export const SCALE_END = 135;
const CENTER = 100;

/** In the dial's drawing, which is 200 wide. */
export function dialPoint(angle: number, radius = 76) {
  const turn = (angle * Math.PI) / 180;
  return { x: CENTER + Math.sin(turn) * radius, y: CENTER - Math.cos(turn) * radius };
}

export const angleOf = (value: number, max: number): number => (value / max) * 2 * SCALE_END - SCALE_END;

/** `previous`: the value that a hand is turning, which must not jump from one end of the scale to the other. */
export function radiusFromPoint(dx: number, dy: number, max: number, previous?: number): number {
  const angle = (Math.atan2(dx, -dy) * 180) / Math.PI;
  if (Math.abs(angle) > SCALE_END && previous !== undefined) return previous < max / 2 ? 0 : max;
  const onScale = Math.min(SCALE_END, Math.max(-SCALE_END, angle));
  return Math.round(((onScale + SCALE_END) / (2 * SCALE_END)) * max);
}

const STEPS: Readonly<Record<string, number>> = {
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 10,
  PageDown: -10,
};

/** Null for a key that means something else. */
export function radiusFromKey(key: string, value: number, max: number): number | null {
  const step = STEPS[key];
  return step === undefined ? null : Math.min(max, Math.max(0, value + step));
}
