import { type RefObject, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';

interface Shown {
  readonly first: number;
  /** The first row behind them. */
  readonly end: number;
  /** The row that holds the focus, or did so last: without it the focus would be lost. */
  readonly focused: number;
}

/** Rows that are drawn before they come into view. */
const AHEAD = 2;
/** Until the grid has been laid out. */
const START: Shown = { first: 0, end: 6, focused: 0 };

function rowsInView({ top, height }: DOMRect, rows: number): Pick<Shown, 'first' | 'end'> {
  const rowHeight = height / rows;
  return {
    first: Math.floor(-top / rowHeight) - AHEAD,
    end: Math.ceil((window.innerHeight - top) / rowHeight) + AHEAD,
  };
}

function rowsOf({ first, end, focused }: Shown, rows: number): readonly number[] {
  const inView = Array.from({ length: rows }, (_, row) => row).slice(Math.max(0, first), Math.max(0, end));
  if (focused >= rows || inView.includes(focused)) return inView;
  return focused < first ? [focused, ...inView] : [...inView, focused];
}

/** The rows of a long grid that are in view, or soon will be. The grid is as high as if it held all of them. */
export function useShownRows<Grid extends HTMLElement>(
  rows: number,
): { readonly grid: RefObject<Grid | null>; readonly shownRows: readonly number[] } {
  const grid = useRef<Grid>(null);
  const [shown, setShown] = useState(START);
  const isActive = useRouteActive();
  useLayoutEffect(() => {
    const element = grid.current;
    // A page that waits behind others keeps its place, and isn't laid out.
    if (!element || !isActive) return;
    const look = () => {
      const box = element.getBoundingClientRect();
      if (box.height === 0) return;
      const next = rowsInView(box, rows);
      setShown((last) => (last.first === next.first && last.end === next.end ? last : { ...last, ...next }));
    };
    const follow = ({ target }: FocusEvent) => {
      if (!(target instanceof Element)) return;
      const { top, height } = element.getBoundingClientRect();
      const box = target.getBoundingClientRect();
      const middle = box.top + box.height / 2 - top;
      const focused = Math.floor((middle / height) * rows) || 0;
      setShown((last) => (last.focused === focused ? last : { ...last, focused }));
    };
    look();
    const whileScrolling = { capture: true, passive: true };
    document.addEventListener('scroll', look, whileScrolling);
    window.addEventListener('resize', look);
    element.addEventListener('focusin', follow);
    return () => {
      document.removeEventListener('scroll', look, whileScrolling);
      window.removeEventListener('resize', look);
      element.removeEventListener('focusin', follow);
    };
  }, [rows, isActive]);
  return { grid, shownRows: useMemo(() => rowsOf(shown, rows), [shown, rows]) };
}
