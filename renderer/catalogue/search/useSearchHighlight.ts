import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import type { SearchRow } from './searchRows';

export interface HighlightRect {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

function measure(list: HTMLElement, row: HTMLElement): HighlightRect {
  const [outer, inner] = [list.getBoundingClientRect(), row.getBoundingClientRect()];
  // The list's own pixels are larger in a large window.
  const zoom = list.currentCSSZoom ?? 1;
  return {
    x: (inner.x - outer.x) / zoom + list.scrollLeft,
    y: (inner.y - outer.y) / zoom + list.scrollTop,
    width: inner.width / zoom,
    height: inner.height / zoom,
  };
}

const isSame = (a: HighlightRect | null, b: HighlightRect): boolean =>
  a !== null && a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;

function isInView(list: HTMLElement, row: HTMLElement): boolean {
  const [outer, inner] = [list.getBoundingClientRect(), row.getBoundingClientRect()];
  return inner.top >= outer.top && inner.bottom <= outer.bottom;
}

const subjectOf = (row: SearchRow | undefined): unknown =>
  row?.kind === 'world' ? row.world : row?.kind === 'category' ? row.group : row?.action;

/** Keeps the selected row in view, and tells where in the scrolled list it stands. */
export function useSearchHighlight<T extends HTMLElement>(
  selected: number,
  rows: readonly SearchRow[],
): { readonly list: RefObject<T | null>; readonly rect: HighlightRect | null } {
  const list = useRef<T>(null);
  const [rect, setRect] = useState<HighlightRect | null>(null);
  const selectedRow = () => list.current?.querySelector<HTMLElement>('[data-selected="true"]');

  // More rows at the list's end leave it where its reader has scrolled it.
  const subject = subjectOf(rows[selected]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another selection, another place
  useLayoutEffect(() => {
    const row = selectedRow();
    if (!list.current || !row) return;
    // Even a scroll by nothing stops one that the wheel has begun. The first row brings its heading along.
    if (selected <= 0 || !isInView(list.current, row)) row.scrollIntoView({ block: 'nearest' });
  }, [selected, subject]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other rows may have moved it
  useLayoutEffect(() => {
    const element = list.current;
    const row = selectedRow();
    if (!element || !row) {
      setRect(null);
      return;
    }
    const follow = () => {
      const next = measure(element, row);
      setRect((last) => (isSame(last, next) ? last : next));
    };
    follow();

    const sizes = globalThis.ResizeObserver && new ResizeObserver(follow);
    // What stands above the row moves it too: the list's content grows with that.
    for (const watched of [element, element.firstElementChild, row]) if (watched) sizes?.observe(watched);
    element.addEventListener('scroll', follow, { passive: true });
    window.addEventListener('resize', follow);
    return () => {
      sizes?.disconnect();
      element.removeEventListener('scroll', follow);
      window.removeEventListener('resize', follow);
    };
  }, [selected, rows]);
  return { list, rect };
}
