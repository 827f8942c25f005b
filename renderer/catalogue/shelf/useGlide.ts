import { type RefObject, useLayoutEffect, useRef } from 'react';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import { SLOTS_PER_BOARD } from './shelfItems';

const BOARD_PITCH = 196;

const TIMING: KeyframeAnimationOptions = {
  duration: 250,
  easing: 'cubic-bezier(0.45, 0, 0.1, 1)',
  // Glides add up: one that begins on the way of another starts from where the cell is.
  composite: 'add',
};

const columnOf = (index: number) => index % SLOTS_PER_BOARD;
const rowOf = (index: number) => Math.floor(index / SLOTS_PER_BOARD);

/** Lets a cell of the shelf glide from its old place to the one of its new index. */
export function useGlide(cell: RefObject<HTMLElement | null>, index: number): void {
  const last = useRef(index);
  const reducedMotion = useReducedMotion();
  useLayoutEffect(() => {
    const from = last.current;
    last.current = index;
    if (from === index || reducedMotion || !cell.current?.animate) return;
    const columns = columnOf(from) - columnOf(index);
    const down = (rowOf(from) - rowOf(index)) * BOARD_PITCH;
    const { top, bottom } = cell.current.getBoundingClientRect();
    const isSeen = bottom + Math.max(0, down) > 0 && top + Math.min(0, down) < window.innerHeight;
    if (!isSeen) return;
    cell.current.animate([{ translate: `${columns * 100}% ${down}px` }, { translate: '0% 0px' }], TIMING);
  }, [cell, index, reducedMotion]);
}
