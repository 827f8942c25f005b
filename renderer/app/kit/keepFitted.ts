/** Runs `refit`, and again whenever faces arrive or a box changes its size. Returns what ends that. */
export function keepFitted(refit: () => void, ...boxes: readonly Element[]): () => void {
  refit();
  const sizes = new ResizeObserver(refit);
  for (const box of boxes) sizes.observe(box);
  let isOver = false;
  document.fonts?.ready.then(() => isOver || refit());
  document.fonts?.addEventListener('loadingdone', refit);
  return () => {
    isOver = true;
    sizes.disconnect();
    document.fonts?.removeEventListener('loadingdone', refit);
  };
}
