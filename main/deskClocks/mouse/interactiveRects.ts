import { type Area, justRect, validBounds } from '../../../shared/rectangles';

const MOST_RECTS = 256;

/** Where a page wants the mouse. What is no list means nowhere. */
export const sanitizeInteractiveRects = (value: unknown): readonly Area[] =>
  (Array.isArray(value) ? value : []).slice(0, MOST_RECTS).filter(validBounds).map(justRect);
