/*
 * Winds the ticks of the dial on and draws the `[data-float]` elements of the surface into one
 * point. The returned promise is the clock for the caller, which goes on once it resolves. Three
 * ways lead there: a staggered spiral, a plain fade under reduced motion, or a bare wait when
 * there is nothing that can move.
 */
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { wait } from '../../app/motion/wait';
import { type Point, stagePoints } from '../crown/stageSurface';
import { poseOf } from './floatPose';
import { spiralKeyframes } from './spiral';

const SPIRAL_MS = 620;
const STAGGER_MS = 40;
const FADE_MS = 200;
const SPIRAL_EASING = 'cubic-bezier(0.6, 0.05, 0.8, 0.35)';
const TICKS_TRANSITION = 'transform 0.9s cubic-bezier(0.3, 0.7, 0.2, 1)';

/** The dial winds on to the end of its turn. */
function turnTicks(ticks: SVGElement | null | undefined, wind: number, isReduced: boolean): void {
  if (!ticks) return;
  ticks.style.transition = isReduced ? 'none' : TICKS_TRANSITION;
  // A wind of 0 turns to 240 degrees, 0.5 to 300 and 1 to the full 360.
  ticks.style.transform = `rotate(${Math.round(120 * wind + 240)}deg)`;
}

function spiralIn(surface: HTMLElement, floats: readonly Element[], dial: Point): Animation[] {
  const stagePoint = stagePoints(surface);
  // Every place is read before the first float moves: one layout for all.
  const paths = floats.map((float) => {
    const { left, top, width, height } = float.getBoundingClientRect();
    return spiralKeyframes(stagePoint(left + width / 2, top + height / 2), dial, poseOf(float));
  });
  // The third float starts after 80 ms and ends at 700. `forwards` holds its last frame; without
  // it the float would jump back to its place.
  return floats.map((float, index) =>
    float.animate(paths[index] ?? [], {
      duration: SPIRAL_MS,
      delay: STAGGER_MS * index,
      easing: SPIRAL_EASING,
      fill: 'forwards',
    }),
  );
}

/** Draws the floating posters into the dial. Never fails. */
export async function suckFloats(
  surface: HTMLElement,
  cx: number,
  cy: number,
  ticks: SVGElement | null | undefined,
  wind: number,
): Promise<void> {
  const isReduced = prefersReducedMotion();
  turnTicks(ticks, wind, isReduced);
  const floats = [...surface.querySelectorAll('[data-float]')];
  const canMove = floats.every((float) => typeof float.animate === 'function');
  // `every` is true for an empty list, so the length needs a check of its own.
  if (floats.length === 0 || !canMove) return wait(isReduced ? FADE_MS : SPIRAL_MS);
  if (isReduced) {
    for (const float of floats) float.animate({ opacity: 0 }, { duration: FADE_MS, fill: 'forwards' });
    return wait(FADE_MS);
  }
  // `finished` rejects when an animation is cancelled; allSettled takes that as an end, too.
  await Promise.allSettled(spiralIn(surface, floats, { x: cx, y: cy }).map(({ finished }) => finished));
}
