import type { FishBodies } from '../fish/FishBodyProvider';
import { fishSurfaceScale } from '../fish/fishSurface';
import { renderFish } from '../fish/renderFish';
import { createBackgroundMotion, stepBackgroundMotion } from './backgroundMotion';
import { runFrames } from './runFrames';

interface Look {
  /** Pixels at the usual length. */
  readonly size: number;
  readonly reducedMotion: boolean;
}

/** Of the surface that fish are drawn on. */
const SURFACE = 100;
/** More pixels than that show on no screen behind something else. */
const MOST_DENSITY = 2;

/** Lets one fish after the other swim across the container; returns what ends it. */
export function animateReminderInsect(
  container: HTMLElement,
  walker: HTMLElement,
  canvas: HTMLCanvasElement,
  bodies: FishBodies,
  read: () => Look,
  pool?: readonly string[],
): () => void {
  const context = canvas.getContext('2d');
  if (!context) return () => {};
  const motion = createBackgroundMotion(Math.random, pool);

  return runFrames(
    container,
    () => read().reducedMotion,
    (seconds) => {
      const { clientWidth: width, clientHeight: height } = container;
      const size = read().size * fishSurfaceScale(bodies.get(motion.fish.species));
      walker.style.width = `${size}px`;
      walker.style.height = `${size}px`;
      walker.style.transform = stepBackgroundMotion(motion, seconds, width, height, size);
      const edge = Math.ceil(size * Math.min(globalThis.devicePixelRatio || 1, MOST_DENSITY));
      if (canvas.width !== edge) Object.assign(canvas, { width: edge, height: edge });
      context.setTransform(edge / SURFACE, 0, 0, edge / SURFACE, 0, 0);
      const body = bodies.get(motion.fish.species);
      if (body) renderFish(context, body, motion.fish);
    },
  );
}
