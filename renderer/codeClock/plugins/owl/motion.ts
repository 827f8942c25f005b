export interface Pose {
  /** How far the spectacles hang from their place, in the pictures' units. */
  readonly swing: { readonly x: number; readonly y: number };
  /** How far the owl leans, in radians. */
  readonly sway: number;
  readonly isBlinking: boolean;
}

export const ROPE = 110;

const wave = (seconds: number, period: number, degrees: number): number =>
  (degrees * Math.PI * Math.sin((2 * Math.PI * seconds) / period)) / 180;

export const stillPose: Pose = { swing: { x: 0, y: 0 }, sway: 0, isBlinking: false };

export function poseAt(seconds: number): Pose {
  const angle = wave(seconds, 2.4, 7);
  return {
    swing: { x: ROPE * Math.sin(angle), y: ROPE * (1 - Math.cos(angle)) },
    sway: wave(seconds, 5, 2.5),
    isBlinking: seconds % 4.5 < 0.16,
  };
}
