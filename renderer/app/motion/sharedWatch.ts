/**
 * Lets many elements share one IntersectionObserver and passes each entry's verdict to the
 * callback registered for its element. The observer is created for the first element and dropped
 * with the last, so a later element starts a new one.
 */
type InViewChanged = (inView: boolean) => void;

/** One observer for all elements that are watched alike, however many there are. */
export function sharedWatch(
  options: IntersectionObserverInit,
  isInView: (entry: IntersectionObserverEntry) => boolean,
): (element: Element, changed: InViewChanged) => () => void {
  const watched = new Map<Element, InViewChanged>();
  let watch: IntersectionObserver | null = null;
  return (element, changed) => {
    if (typeof IntersectionObserver === 'undefined') return () => {};
    watch ??= new IntersectionObserver((entries) => {
      for (const entry of entries) watched.get(entry.target)?.(isInView(entry));
    }, options);
    // Registered before observing; an element has one callback, and a second would replace it.
    watched.set(element, changed);
    watch.observe(element);
    return () => {
      watched.delete(element);
      watch?.unobserve(element);
      if (watched.size > 0) return;
      watch?.disconnect();
      watch = null;
    };
  };
}
