/*
 * Computes eleven keyframes that lead a float along a spiral into the dial. They start from the
 * given pose, so a float caught in mid-animation sets off without a jump.
 */
import type { Point } from '../crown/stageSurface';
import type { Pose } from './floatPose';

const STEPS = 10;
/** Radians that a float swirls on its way in. */
const SWIRL = 2.2;
const TURN_DEGREES = 120;
const SHRINK = 0.82;
const BLUR_PX = 5;
const FADE_FROM = 0.8;

/** The way of a float from its place into the dial, turning, shrinking and fading. */
export function spiralKeyframes(from: Point, dial: Point, { transform, opacity, scale }: Pose): Keyframe[] {
  const [x, y] = [from.x - dial.x, from.y - dial.y];
  const distance = Math.hypot(x, y);
  const start = Math.atan2(y, x);
  return Array.from({ length: STEPS + 1 }, (_, step) => {
    const part = step / STEPS;
    const radius = distance * (1 - part) ** 1.6;
    const angle = start + SWIRL * part;
    // A translation counts from the float's own place, so that place is taken off again: 0 at the
    // start, the whole way to the dial at the end.
    const left = (dial.x + Math.cos(angle) * radius - from.x).toFixed(1);
    const top = (dial.y + Math.sin(angle) * radius - from.y).toFixed(1);
    // The pose's scale goes in here, and the separate property stays at 1 so that it does not
    // count twice.
    const turned = `rotate(${Math.round(TURN_DEGREES * part)}deg) scale(${scale * (1 - SHRINK * part)})`;
    const fading = part > FADE_FROM ? 1 - (part - FADE_FROM) / (1 - FADE_FROM) : 1;
    return {
      transform: `translate(${left}px, ${top}px) ${turned} ${transform}`.trim(),
      scale: 1,
      filter: `blur(${(BLUR_PX * Math.sin(part * Math.PI)).toFixed(1)}px)`,
      opacity: opacity * fading,
    };
  });
}
