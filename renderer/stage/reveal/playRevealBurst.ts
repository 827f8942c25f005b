import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import type { WindowPoint } from '../revealRouteState';

const FADE_MS = 250;
const BURST_MS = 640;
const EASING = 'cubic-bezier(0.3, 0.8, 0.3, 1)';

/** The clock starts this small, as the reel has shown it. */
const REEL_SCALE = 0.3;

interface Circle extends WindowPoint {
  readonly radius: number;
}

/** The smallest circle around a point of the window that covers the whole box, in the box's own pixels. */
function coveringCircle({ left, top, width, height }: DOMRectReadOnly, point: WindowPoint): Circle {
  const x = point.x - left;
  const y = point.y - top;
  return { x, y, radius: Math.ceil(Math.hypot(Math.max(x, width - x), Math.max(y, height - y))) };
}

/** Opens a page from a point of the window, or fades it in; undefined where nothing can be animated. */
export function playRevealBurst(
  element: HTMLElement,
  point: WindowPoint | null,
  duration = BURST_MS,
): Animation | undefined {
  if (!element.animate) return undefined;
  if (!point || prefersReducedMotion()) return element.animate([{ opacity: 0 }, { opacity: 1 }], FADE_MS);
  const { x, y, radius } = coveringCircle(element.getBoundingClientRect(), point);
  const opened = (size: number) => ({ clipPath: `circle(${size}px at ${x}px ${y}px)` });
  return element.animate([opened(0), opened(radius)], { duration, easing: EASING });
}

/** Carries the clock from where the reel has stopped to its place. */
export function playClockArrival(clock: HTMLElement, point: WindowPoint): Animation | undefined {
  if (!clock.animate || prefersReducedMotion()) return undefined;
  const { left, top, width, height } = clock.getBoundingClientRect();
  const x = point.x - left - width / 2;
  const y = point.y - top - height / 2;
  const start = { transform: `translate(${x}px, ${y}px) scale(${REEL_SCALE})` };
  return clock.animate([start, { transform: 'none' }], { duration: BURST_MS, easing: EASING });
}
