import type { EmojiItem } from './EmojiItem';

const FALLBACK_CANVAS_SIZE = 256;

interface Size {
  readonly width: number;
  readonly height: number;
}

const edgeOf = (value: unknown): number => {
  const edge = Number(value ?? FALLBACK_CANVAS_SIZE);
  return Math.max(1, Number.isFinite(edge) ? edge : FALLBACK_CANVAS_SIZE);
};

/** Of the canvas that it was drawn for. */
export const getEmojiItemSourceDimensions = ({ w, h }: Pick<EmojiItem, 'w' | 'h'>): Size => ({
  width: edgeOf(w),
  height: edgeOf(h),
});

/** The largest size of the item's own shape in a square. */
export function fitEmojiItemToSquare(item: Pick<EmojiItem, 'w' | 'h'>, edge: number): Size {
  const { width, height } = getEmojiItemSourceDimensions(item);
  const scale = Math.max(1, edge) / Math.max(width, height);
  return { width: width * scale, height: height * scale };
}
