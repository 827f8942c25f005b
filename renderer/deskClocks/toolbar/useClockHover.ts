import { type RefObject, useEffect, useState } from 'react';
import { clockContentRect } from '../../../shared/faceGeometry';
import { containsPoint } from '../../../shared/rectangles';
import { useLatest } from '../../app/motion/useLatest';
import { useToolbarEdge } from './toolbarEdge';

const LEAVE_MS = 180;

/** Whether the pointer is over the clock. The toolbar belongs to it once it shows. */
export function useClockHover(enabled: boolean, toolbarRef: RefObject<HTMLElement | null>): boolean {
  const [hovered, setHovered] = useState(false);
  const edge = useLatest(useToolbarEdge());

  useEffect(() => {
    if (!enabled) return;
    let isHovered = false;
    let leaving: ReturnType<typeof setTimeout> | undefined;
    const settle = (next: boolean) => {
      clearTimeout(leaving);
      leaving = undefined;
      isHovered = next;
      setHovered(next);
    };
    const isOver = ({ clientX, clientY, buttons }: MouseEvent) => {
      const face = clockContentRect(window.innerWidth, window.innerHeight, edge.current);
      if (containsPoint(face, clientX, clientY)) return true;
      if (!isHovered) return false;
      const toolbar = toolbarRef.current?.getBoundingClientRect();
      return buttons !== 0 || (toolbar !== undefined && containsPoint(toolbar, clientX, clientY));
    };
    const leave = () => {
      if (isHovered) leaving ??= setTimeout(settle, LEAVE_MS, false);
    };
    const move = (event: MouseEvent) => (isOver(event) ? settle(true) : leave());
    // A window that begins to let clicks through loses the pointer for a moment, too.
    const out = ({ relatedTarget, buttons }: MouseEvent) => {
      if (!relatedTarget && buttons === 0) leave();
    };
    const end = () => settle(false);
    window.addEventListener('mousemove', move);
    window.addEventListener('mouseout', out);
    window.addEventListener('blur', end);
    return () => {
      window.removeEventListener('mousemove', move);
      window.removeEventListener('mouseout', out);
      window.removeEventListener('blur', end);
      end();
    };
  }, [enabled, toolbarRef, edge]);
  return hovered;
}
