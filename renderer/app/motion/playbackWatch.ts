/** A video with less of it on screen is as good as hidden. */
const VISIBLE_FRACTION = 0.05;

type InViewChanged = (inView: boolean) => void;

const watched = new Map<Element, InViewChanged>();
let watch: IntersectionObserver | null = null;

function report(entries: readonly IntersectionObserverEntry[]): void {
  for (const { target, isIntersecting, intersectionRatio } of entries)
    watched.get(target)?.(isIntersecting && intersectionRatio >= VISIBLE_FRACTION);
}

/** One watch serves every video of the page. */
export function watchPlayback(video: Element, changed: InViewChanged): () => void {
  if (typeof IntersectionObserver === 'undefined') return () => {};
  watch ??= new IntersectionObserver(report, { threshold: VISIBLE_FRACTION });
  watched.set(video, changed);
  watch.observe(video);
  return () => {
    watched.delete(video);
    watch?.unobserve(video);
    if (watched.size > 0) return;
    watch?.disconnect();
    watch = null;
  };
}
