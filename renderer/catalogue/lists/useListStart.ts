import { type RefObject, useLayoutEffect, useRef } from 'react';

interface ListStart {
  /** What scrolls. */
  readonly page: RefObject<HTMLDivElement | null>;
  /** Stands above the bar that stays, and the list below it. */
  readonly start: RefObject<HTMLDivElement | null>;
}

/** Another list is read from its start, however far the last one was scrolled. */
export function useListStart(list: string): ListStart {
  const page = useRef<HTMLDivElement>(null);
  const start = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with every other list
  useLayoutEffect(() => {
    if (!page.current || !start.current) return;
    const offset = start.current.getBoundingClientRect().top - page.current.getBoundingClientRect().top;
    if (offset < 0) page.current.scrollTop += offset;
  }, [list]);
  return { page, start };
}
