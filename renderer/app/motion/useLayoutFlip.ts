import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { inverseFlip } from './inverseFlip';
import { useReducedMotion } from './reducedMotion';

/** Fired on the window just before a new layout is stored, while the old one can still be measured. */
export const LAYOUT_WILL_CHANGE_EVENT = 'brisquel-bedside-layout-will-change';

const TIMING: KeyframeAnimationOptions = { duration: 600, easing: 'cubic-bezier(0.45, 0, 0.1, 1)' };

const movingBox = (element: Element): DOMRect => (element.firstElementChild ?? element).getBoundingClientRect();

function playFrom(first: DOMRect, element: HTMLElement): Animation | null {
  const outer = element.getBoundingClientRect();
  const last = movingBox(element);
  if (last.width === 0 || last.height === 0 || !element.animate) return null;
  const flip = inverseFlip(first, last);
  // The element scales about its own corner, not about that of the box inside it.
  const x = flip.x + (1 - flip.scaleX) * (last.left - outer.left);
  const y = flip.y + (1 - flip.scaleY) * (last.top - outer.top);
  const transform = `translate(${x}px, ${y}px) scale(${flip.scaleX}, ${flip.scaleY})`;
  return element.animate([{ transform }, { transform: 'none' }], TIMING);
}

/** Lets the content glide from where it was when the layout changes. The element needs a top-left transform origin. */
export function useLayoutFlip<T extends HTMLElement>(
  layoutKey: unknown,
  active: boolean,
  width: number,
  height: number,
): RefObject<T | null> {
  const element = useRef<T>(null);
  const first = useRef<DOMRect | null>(null);
  const pendingClear = useRef<number | null>(null);
  const animation = useRef<Animation | null>(null);
  const reducedMotion = useReducedMotion();

  useEffect(() => {
    if (!active) return;
    const hold = () => {
      if (pendingClear.current !== null) cancelAnimationFrame(pendingClear.current);
      pendingClear.current = null;
      first.current = element.current && movingBox(element.current);
    };
    window.addEventListener(LAYOUT_WILL_CHANGE_EVENT, hold);
    return () => window.removeEventListener(LAYOUT_WILL_CHANGE_EVENT, hold);
  }, [active]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: key and size only say when to measure again
  useLayoutEffect(() => {
    if (!first.current) return;
    if (element.current && active && !reducedMotion) {
      animation.current?.cancel();
      animation.current = playFrom(first.current, element.current);
    }
    pendingClear.current ??= requestAnimationFrame(() => {
      first.current = null;
      pendingClear.current = null;
    });
  }, [layoutKey, active, reducedMotion, width, height]);

  useEffect(
    () => () => {
      animation.current?.cancel();
      if (pendingClear.current !== null) cancelAnimationFrame(pendingClear.current);
      pendingClear.current = null;
    },
    [],
  );
  return element;
}
