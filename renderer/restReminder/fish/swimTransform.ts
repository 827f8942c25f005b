export const swimProfile = {
  /** Radians. */
  maxTilt: 0.55,
} as const;

export const facingSign = (facing: number): -1 | 1 => (facing < 0 ? -1 : 1);

/** Puts the square surface of a fish around its centre and tilts it; the painted fish look to the left. */
export function swimTransform(x: number, y: number, size: number, heading: number, facing: number): string {
  const { maxTilt } = swimProfile;
  const climb = Math.atan2(Math.sin(heading), Math.abs(Math.cos(heading)));
  const tilt = facingSign(facing) * Math.min(maxTilt, Math.max(-maxTilt, climb));
  return `translate(${x - size / 2}px, ${y - size / 2}px) rotate(${tilt}rad) scaleX(${-facingSign(facing)})`;
}
