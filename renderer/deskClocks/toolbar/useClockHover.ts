/*
 * Turns the window's pointer events into one lasting answer: is the pointer on the clock or not. A
 * move that hits the face or the toolbar settles it as true at once, while a miss, a pointer that
 * leaves the page or the main process's message starts a short wait. A hit during that wait
 * cancels it; blur and the effect's cleanup end the hover without waiting. The flags and the timer
 * live inside the effect and start afresh whenever it runs again.
 */
import { type RefObject, useEffect, useState } from 'react';
import { clockContentRect } from '../../../shared/faceGeometry';
import { containsPoint } from '../../../shared/rectangles';
import { useLatest } from '../../app/motion/useLatest';
import { hearsPassingMoves } from './hearsPassingMoves';
import { useToolbarEdge } from './toolbarEdge';

const LEAVE_MS = 180;

/** Whether the pointer is over the clock. The toolbar belongs to it once it shows. */
export function useClockHover(enabled: boolean, toolbarRef: RefObject<HTMLElement | null>): boolean {
  const [hovered, setHovered] = useState(false);
  // Read at each move, so a toolbar that changes sides neither renews the listeners nor ends the
  // hover.
  const edge = useLatest(useToolbarEdge());

  useEffect(() => {
    if (!enabled) return;
    // Mirrors the state for the listeners, which would otherwise see the value from when the
    // effect ran.
    let isHovered = false;
    // Whatever else is dragged across the clock is no business of its.
    let isPressed = false;
    let leaving: ReturnType<typeof setTimeout> | undefined;
    const settle = (next: boolean) => {
      clearTimeout(leaving);
      // Must be cleared, or the next leave would take the old timer for a running one.
      leaving = undefined;
      isHovered = next;
      setHovered(next);
    };
    const isOver = ({ clientX, clientY, buttons }: MouseEvent) => {
      // A release that was never heard shows in a move without buttons.
      isPressed &&= buttons !== 0;
      if (buttons !== 0 && !isPressed) return false;
      const face = clockContentRect(window.innerWidth, window.innerHeight, edge.current);
      if (containsPoint(face, clientX, clientY)) return true;
      // Until the face is reached, the toolbar's place counts for nothing, except where the page
      // can't hear of moves that its window lets pass.
      if (!isHovered && hearsPassingMoves()) return false;
      const toolbar = toolbarRef.current?.getBoundingClientRect();
      // While the press lasts, the pointer may be anywhere.
      return isPressed || (toolbar !== undefined && containsPoint(toolbar, clientX, clientY));
    };
    const leave = () => {
      // Keeps the first deadline: misses at 0 and 100 ms still end the hover at 180.
      if (isHovered) leaving ??= setTimeout(settle, LEAVE_MS, false);
    };
    const move = (event: MouseEvent) => (isOver(event) ? settle(true) : leave());
    // A window that begins to let clicks through loses the pointer for a moment, too.
    const out = ({ relatedTarget }: MouseEvent) => {
      // With a related target the pointer has merely gone from one element to another.
      if (!relatedTarget && !isPressed) leave();
    };
    const stopListening = globalThis.desktopBridge?.ipc.on('emoji-pack-cursor-left', leave);
    const press = () => {
      isPressed = true;
    };
    const release = () => {
      isPressed = false;
    };
    const end = () => settle(false);
    window.addEventListener('mousemove', move);
    window.addEventListener('mouseout', out);
    window.addEventListener('blur', end);
    // Before the gestures, which keep their presses to themselves.
    window.addEventListener('pointerdown', press, true);
    window.addEventListener('pointerup', release, true);
    return () => {
      stopListening?.();
      window.removeEventListener('mousemove', move);
      window.removeEventListener('mouseout', out);
      window.removeEventListener('blur', end);
      window.removeEventListener('pointerdown', press, true);
      window.removeEventListener('pointerup', release, true);
      // Also stops a waiting timer, so none fires after the listeners are gone.
      end();
    };
  }, [enabled, toolbarRef, edge]);
  return hovered;
}
