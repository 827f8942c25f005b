/*
 * Watches a scrolling element from the moment React hands it to the ref callback until it is taken
 * away. Scrolling and size changes lead to a fresh measure of the edges, which become state; the
 * wheel handler measures for itself, so it doesn't depend on a render.
 */
import { type RefCallback, type RefObject, useCallback, useRef, useState } from 'react';

export interface StripEdges {
  readonly left: boolean;
  readonly right: boolean;
}

/**
 * One pixel of slack absorbs fractional positions: at 699.5 with 300 of 1000 pixels visible, 999.5
 * is not below 999, so the right end counts as reached.
 */
const edgesOf = ({ scrollLeft, clientWidth, scrollWidth }: Element): StripEdges => ({
  left: scrollLeft > 1,
  right: scrollLeft + clientWidth < scrollWidth - 1,
});

export interface HorizontalStrip {
  /** For the element that scrolls. */
  readonly strip: RefCallback<HTMLElement>;
  /** That element. */
  readonly scroller: Readonly<RefObject<HTMLElement | null>>;
  readonly edges: StripEdges;
}

/** A row that scrolls sideways with a plain mouse wheel and knows on which sides it goes on. */
export function useHorizontalStrip(): HorizontalStrip {
  const current = useRef<HTMLElement>(null);
  const [edges, setEdges] = useState<StripEdges>({ left: false, right: false });
  const strip = useCallback((scroller: HTMLElement | null) => {
    current.current = scroller;
    if (!scroller) return;
    const measure = () => {
      const next = edgesOf(scroller);
      // Keeping the old object while both flags are equal spares a render on most scroll events.
      setEdges((current) => (current.left === next.left && current.right === next.right ? current : next));
    };
    const turn = (event: WheelEvent) => {
      if (Math.abs(event.deltaY) <= Math.abs(event.deltaX)) return;
      const room = edgesOf(scroller);
      // At the end of the row the event keeps its default, so the page around it can scroll.
      if (!(event.deltaY > 0 ? room.right : room.left)) return;
      event.preventDefault();
      scroller.scrollLeft += event.deltaY;
    };
    const sizes = typeof ResizeObserver === 'undefined' ? null : new ResizeObserver(measure);
    const watchSizes = () => {
      // Content can grow while the scroller's own box stays the same, so its children are observed
      // too.
      for (const element of [scroller, ...scroller.children]) sizes?.observe(element);
    };
    const items = new MutationObserver(watchSizes);
    items.observe(scroller, { childList: true });
    watchSizes();
    scroller.addEventListener('scroll', measure, { passive: true });
    // In a passive listener preventDefault would have no effect.
    scroller.addEventListener('wheel', turn, { passive: false });
    measure();
    return () => {
      items.disconnect();
      sizes?.disconnect();
      scroller.removeEventListener('scroll', measure);
      scroller.removeEventListener('wheel', turn);
    };
  }, []);
  return { strip, scroller: current, edges };
}
