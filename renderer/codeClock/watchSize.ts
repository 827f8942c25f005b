/** Tells of every change of an element's size, in pixels of the page or of its display; returns what ends that. */
export function watchSize(element: Element, onChange: () => void): () => void {
  const observer = new ResizeObserver(() => onChange());
  observer.observe(element);
  // Also comes when the page moves to a sharper display and keeps its size.
  const onWindowResize = () => onChange();
  window.addEventListener('resize', onWindowResize);
  return () => {
    observer.disconnect();
    window.removeEventListener('resize', onWindowResize);
  };
}
