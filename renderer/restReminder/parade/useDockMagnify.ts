import { type RefObject, useEffect, useRef } from 'react';
import { magnifyDock } from './magnifyDock';

/** Lets the items of a list swell like a dock's; `key` changes with the items. */
export function useDockMagnify(
  scroller: Readonly<RefObject<HTMLElement | null>>,
  key: string,
): RefObject<HTMLUListElement | null> {
  const list = useRef<HTMLUListElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other items need other listeners
  useEffect(
    () => (scroller.current && list.current ? magnifyDock(scroller.current, list.current) : undefined),
    [scroller, key],
  );
  return list;
}
