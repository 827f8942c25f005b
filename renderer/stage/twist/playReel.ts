import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { wait } from '../../app/motion/wait';
import { REEL_RUN_MS, reelDistance, reelKeyframes } from './reelMotion';

const HOLD_MS = 520;
const REDUCED_HOLD_MS = 300;

const BOUNCE = [{ transform: 'none' }, { transform: 'scale(1.14)', offset: 0.45 }, { transform: 'none' }];
const BOUNCE_TIMING = { duration: 420, easing: 'cubic-bezier(0.2, 0.8, 0.3, 1)' };

export type Animate = (element: Element, keyframes: Keyframe[], timing: KeyframeAnimationOptions) => Animation;

/** Runs the strip up to its last cell and holds it there. Fails when the run is cancelled. */
export async function playReel(strip: HTMLElement, animate: Animate, onLanded: () => void): Promise<void> {
  const distance = reelDistance(strip.childElementCount);
  // The end lies under the animation: a run that is cut short shows the winner.
  strip.style.transform = `translateY(${-distance}px)`;
  if (prefersReducedMotion() || typeof strip.animate !== 'function') return wait(REDUCED_HOLD_MS);
  await animate(strip, reelKeyframes(distance), { duration: REEL_RUN_MS }).finished;
  const winner = strip.lastElementChild?.firstElementChild;
  if (winner) animate(winner, BOUNCE, BOUNCE_TIMING);
  onLanded();
  await wait(HOLD_MS);
}
