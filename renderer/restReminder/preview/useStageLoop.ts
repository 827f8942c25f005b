import { type DependencyList, type RefObject, useEffect, useRef } from 'react';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import { useLatest } from '../../app/motion/useLatest';
import { runFrames } from './runFrames';

/** Draws the stage as it is so many seconds later. */
export type StageFrame = (seconds: number) => void;

/**
 * Plays something on a stage while it can be seen, and lets it stand still while `blocked`. `setup` prepares it anew
 * whenever the dependencies change.
 */
export function useStageLoop(
  stage: Readonly<RefObject<HTMLElement | null>>,
  blocked: boolean,
  setup: (stage: HTMLElement, isStill: boolean) => StageFrame,
  dependencies: DependencyList,
): void {
  const isStill = useReducedMotion();
  const isActive = useRouteActive();
  const latestSetup = useLatest(setup);
  const frame = useRef<StageFrame>(() => {});

  useEffect(() => {
    if (!stage.current) return;
    frame.current = latestSetup.current(stage.current, isStill);
    // It is right at once, also while nothing may move.
    frame.current(0);
  }, [stage, isStill, latestSetup, ...dependencies]);

  useEffect(() => {
    if (!stage.current || blocked || !isActive) return;
    return runFrames(
      stage.current,
      () => isStill,
      (seconds) => frame.current(seconds),
    );
  }, [stage, blocked, isActive, isStill]);
}
