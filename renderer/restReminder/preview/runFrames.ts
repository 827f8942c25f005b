import { watchPlayback } from '../../app/motion/playbackWatch';
import { isDocumentVisible, onVisibilityChange } from '../../app/motion/useDocumentVisible';

/** Whoever draws less often than that was asleep: nothing leaps on when they wake. */
const LONGEST_GAP_MS = 1000;

/**
 * Calls `draw` with the seconds since the frame before, on every frame while the element can be seen; once for each
 * size of it when everything stands still. Returns what ends it.
 */
export function runFrames(element: Element, isStill: () => boolean, draw: (seconds: number) => void): () => void {
  let isInView = false;
  let frame = 0;
  let last: number | null = null;

  function stop(): void {
    cancelAnimationFrame(frame);
    frame = 0;
    last = null;
  }

  function onFrame(now: number): void {
    frame = isStill() ? 0 : requestAnimationFrame(onFrame);
    const gap = last === null ? 0 : now - last;
    last = now;
    draw(isStill() || gap > LONGEST_GAP_MS ? 0 : gap / 1000);
  }

  function update(): void {
    if (!isInView || !isDocumentVisible() || element.clientWidth === 0 || element.clientHeight === 0) stop();
    else frame ||= requestAnimationFrame(onFrame);
  }

  const unwatch = watchPlayback(element, (next) => {
    isInView = next;
    update();
  });
  const stopListening = onVisibilityChange(update);
  const size = new ResizeObserver(update);
  size.observe(element);
  return () => {
    stop();
    unwatch();
    stopListening();
    size.disconnect();
  };
}
