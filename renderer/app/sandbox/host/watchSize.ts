/** Tells of every change of an element's size, in pixels of the page or of its display; returns what ends that. */
export function watchSize(element: HTMLElement, onChange: () => void): () => void {
  const sizeNow = () => [element.clientWidth, element.clientHeight, window.devicePixelRatio].join();
  let size = sizeNow();
  const look = () => {
    const next = sizeNow();
    if (next === size) return;
    size = next;
    onChange();
  };
  const observer = new ResizeObserver(look);
  observer.observe(element);
  // Also comes when the page moves to a sharper display and keeps its size.
  window.addEventListener('resize', look);
  return () => {
    observer.disconnect();
    window.removeEventListener('resize', look);
  };
}
