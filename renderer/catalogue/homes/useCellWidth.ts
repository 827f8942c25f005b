import { type RefObject, useLayoutEffect, useState } from 'react';

/** Width of a grid's first cell. */
export function useCellWidth(grid: RefObject<HTMLElement | null>, cells: number): number {
  const [width, setWidth] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the first cell comes with the first world
  useLayoutEffect(() => {
    const element = grid.current;
    if (!element) return;
    const measure = () => setWidth(element.firstElementChild?.getBoundingClientRect().width ?? 0);
    measure();
    if (typeof ResizeObserver === 'undefined') return;
    const sizes = new ResizeObserver(measure);
    sizes.observe(element);
    return () => sizes.disconnect();
  }, [grid, cells]);
  return width;
}
