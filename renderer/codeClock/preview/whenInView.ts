import { watchPlayback } from '../../app/motion/playbackWatch';

/** Acts once, as soon as the element can be seen. */
export function whenInView(element: Element, action: () => void): () => void {
  const stop = watchPlayback(element, (inView) => {
    if (!inView) return;
    stop();
    action();
  });
  return stop;
}
