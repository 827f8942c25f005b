import { type RefObject, useEffect } from 'react';
import { useLatest } from '../../app/motion/useLatest';
import { EDITABLE } from '../../app/motion/useScreenKeys';
import { isScrolledAway } from '../scroll/screenStops';
import { stagePoints } from './stageSurface';
import type { CrownControl } from './useCrown';

/** Stage units from the middle of the dial. */
const WHEEL_REACH = 300;
/** Degrees for each unit that the wheel reports. */
const WHEEL_GAIN = 0.45;
/** Two turns of the wheel that lie closer together belong to one swing. */
const SWING_GAP_MS = 150;
const AUTO_TWIST_MS = 260;

interface StageInput {
  /** The stage's box, where the wheel turns the crown. */
  readonly areaRef: RefObject<HTMLElement | null>;
  /** The surface that is drawn in stage units. */
  readonly canvasRef: RefObject<HTMLElement | null>;
  readonly crown: CrownControl;
  /** Middle of the dial. */
  readonly cx: number;
  readonly cy: number;
  readonly enabled: boolean;
  /** Spins the crown once, by itself. */
  readonly autoTwist: boolean;
}

const isSpace = ({ code, key }: KeyboardEvent): boolean => code === 'Space' || key === ' ';

const isShortcut = ({ metaKey, ctrlKey, altKey }: KeyboardEvent): boolean => metaKey || ctrlKey || altKey;

const isTyping = (): boolean => document.activeElement?.closest(EDITABLE) != null;

/** The ways to turn the crown without touching it. */
export function useStageInput({ areaRef, canvasRef, crown, cx, cy, enabled, autoTwist }: StageInput): void {
  const latest = useLatest({ cx, cy, enabled });

  useEffect(() => {
    const { current: area } = areaRef;
    if (!area) return;
    let isSpaceHeld = false;
    let spentAt = Number.NEGATIVE_INFINITY;
    const turn = (event: WheelEvent) => {
      const { current: surface } = canvasRef;
      if (!surface || isScrolledAway(area)) return;
      const { x, y } = stagePoints(surface)(event.clientX, event.clientY);
      const { cx, cy, enabled } = latest.current;
      if (Math.hypot(x - cx, y - cy) > WHEEL_REACH) return;
      event.preventDefault();
      // What is left of a swing after the crown has caught must neither scroll the stage away nor wind the next twist.
      if (!enabled || event.timeStamp - spentAt < SWING_GAP_MS) spentAt = event.timeStamp;
      else crown.turn(WHEEL_GAIN * Math.abs(event.deltaY));
    };
    const press = (event: KeyboardEvent) => {
      if (!isSpace(event)) return;
      if (event.repeat) {
        // Held on after it has spun the crown, it would page through the feed.
        if (isSpaceHeld) event.preventDefault();
        return;
      }
      isSpaceHeld = latest.current.enabled && !isShortcut(event) && !isTyping() && !isScrolledAway(area);
      if (!isSpaceHeld) return;
      event.preventDefault();
      crown.spin();
    };
    area.addEventListener('wheel', turn, { passive: false });
    window.addEventListener('keydown', press);
    return () => {
      area.removeEventListener('wheel', turn);
      window.removeEventListener('keydown', press);
    };
  }, [areaRef, canvasRef, crown, latest]);

  useEffect(() => {
    if (!autoTwist) return;
    const timer = setTimeout(() => crown.spin(true), AUTO_TWIST_MS);
    return () => clearTimeout(timer);
  }, [autoTwist, crown]);
}
