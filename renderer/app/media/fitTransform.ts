import type { MediaFit } from '../../../shared/channels';

/** A wider picture has to shrink to this share of its box, so that nothing of it touches the edge. */
const WIDEST = 0.96;

/** Puts a world's picture where its maker wants it in the box. */
export function fitTransform(fit: Partial<MediaFit> | null | undefined): string | undefined {
  const { scale = 0, aspect = 1, offsetY = 0 } = fit ?? {};
  if (!(scale > 0)) return undefined;
  const room = Math.min(1, WIDEST / (aspect > 0 ? aspect : 1));
  return `translateY(${(offsetY * room * 100).toFixed(2)}%) scale(${(scale * room).toFixed(4)})`;
}
