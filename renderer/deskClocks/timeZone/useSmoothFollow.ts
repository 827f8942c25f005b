import { useCallback, useEffect, useRef, useState } from 'react';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';

const FRAME_MS = 1000 / 60;
const CLOSE_ENOUGH = 0.01;

/** A fifth of the way in each sixtieth of a second, however fast the display is. */
function comeCloser(position: number, target: number, elapsed: number): number {
  const rest = (target - position) * 0.8 ** (elapsed / FRAME_MS);
  return Math.abs(rest) < CLOSE_ENOUGH || prefersReducedMotion() ? target : target - rest;
}

export interface SmoothFollow {
  readonly pos: number;
  readonly target: number;
  readonly setTarget: (target: number) => void;
  /** There at once. */
  readonly jump: (position: number) => void;
  /** Held by a hand, it follows nothing else. */
  readonly dragging: boolean;
  readonly setDragging: (dragging: boolean) => void;
  /** Steps that come faster than the glide add up. */
  readonly step: (count: number) => void;
}

/** A position that glides to its target, and draws no frame once it is there. */
export function useSmoothFollow(initial: number): SmoothFollow {
  const [pos, setPos] = useState(initial);
  const [target, setTarget] = useState(initial);
  const [dragging, setDragging] = useState(false);
  const current = useRef(initial);

  const show = useCallback((position: number) => {
    current.current = position;
    setPos(position);
  }, []);

  useEffect(() => {
    if (dragging || current.current === target) return;
    let before = performance.now();
    const follow = (now: number) => {
      show(comeCloser(current.current, target, Math.max(0, now - before)));
      before = now;
      if (current.current !== target) frame = requestAnimationFrame(follow);
    };
    let frame = requestAnimationFrame(follow);
    return () => cancelAnimationFrame(frame);
  }, [dragging, target, show]);

  return {
    pos,
    target,
    setTarget,
    jump(position) {
      show(position);
      setTarget(position);
    },
    dragging,
    setDragging,
    step: (count) => setTarget((current) => Math.round(current) + count),
  };
}
