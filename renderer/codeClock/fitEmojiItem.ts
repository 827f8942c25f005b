import type { EmojiItem } from './EmojiItem';

const FALLBACK_CANVAS_SIZE = 256;

const edgeOf = (value: unknown): number => {
  const edge = Number(value ?? FALLBACK_CANVAS_SIZE);
  return Math.max(1, Number.isFinite(edge) ? edge : FALLBACK_CANVAS_SIZE);
};

/** The largest size of the item's own shape in a square. */
export function fitEmojiItemToSquare(
  { w, h }: Pick<EmojiItem, 'w' | 'h'>,
  edge: number,
): { readonly width: number; readonly height: number } {
  const [width, height] = [edgeOf(w), edgeOf(h)];
  const scale = Math.max(1, edge) / Math.max(width, height);
  return { width: width * scale, height: height * scale };
}
