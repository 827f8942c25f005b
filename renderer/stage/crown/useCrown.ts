import { type RefObject, useEffect, useRef, useState } from 'react';
import { useLatest } from '../../app/motion/useLatest';
import { type CrownEvents, type CrownMotion, createCrownMotion, FULL_TURN } from './crownMotion';
import { RING_LENGTH } from './crownRing';

/** A page that was held up must not let the crown leap. */
const LONGEST_FRAME_MS = 40;

export interface CrownControl {
  readonly turn: (degrees: number) => void;
  readonly spin: (isAuto?: boolean) => void;
  readonly unlock: () => void;
}

/** Where the crown's parts are on the page. */
export interface CrownParts {
  readonly wrapRef: RefObject<HTMLDivElement | null>;
  readonly buttonRef: RefObject<HTMLButtonElement | null>;
  readonly ringRef: RefObject<SVGCircleElement | null>;
}

export interface Crown extends CrownParts {
  readonly control: CrownControl;
}

interface CrownOptions extends Omit<CrownEvents, 'onDraw'> {
  /** Degrees that wind it up. */
  readonly threshold?: number;
}

/** Runs the motion in frames; a crown at rest costs none. */
function runInFrames(motion: CrownMotion) {
  let frame = 0;
  let last = 0;
  const step = (now: number) => {
    const elapsed = Math.min(Math.max(now - last, 0), LONGEST_FRAME_MS);
    last = now;
    frame = motion.advance(elapsed, now) ? requestAnimationFrame(step) : 0;
  };
  return {
    wake() {
      if (frame) return;
      last = performance.now();
      frame = requestAnimationFrame(step);
    },
    stop: () => cancelAnimationFrame(frame),
  };
}

/** Gives the angle of a pointer about the middle of the element, which stays where it is for as long as it is held. */
function anglesAbout(element: HTMLElement): (pointer: PointerEvent) => number {
  const { left, top, width, height } = element.getBoundingClientRect();
  const [x, y] = [left + width / 2, top + height / 2];
  return ({ clientX, clientY }) => (Math.atan2(clientY - y, clientX - x) * 180) / Math.PI;
}

/** Makes the crown turn under the hand; it is drawn without a render. */
export function useCrown({ threshold = FULL_TURN, onWind, onFire, onUsed }: CrownOptions): Crown {
  const wrapRef = useRef<HTMLDivElement>(null);
  const buttonRef = useRef<HTMLButtonElement>(null);
  const ringRef = useRef<SVGCircleElement>(null);
  const events = useLatest({ onWind, onFire, onUsed });
  const engine = useRef<CrownControl>(null);
  const [control] = useState<CrownControl>(() => ({
    turn: (degrees) => engine.current?.turn(degrees),
    spin: (isAuto) => engine.current?.spin(isAuto),
    unlock: () => engine.current?.unlock(),
  }));

  useEffect(() => {
    const { current: wrap } = wrapRef;
    const { current: button } = buttonRef;
    if (!wrap || !button) return;

    const motion = createCrownMotion(threshold, {
      onWind: (progress) => events.current.onWind(progress),
      onFire: (isAuto) => events.current.onFire(isAuto),
      onUsed: () => events.current.onUsed(),
      onDraw(angle, progress) {
        button.style.transform = `rotate(${angle.toFixed(2)}deg)`;
        const dash = `${(RING_LENGTH * progress).toFixed(1)} ${RING_LENGTH.toFixed(1)}`;
        ringRef.current?.setAttribute('stroke-dasharray', dash);
      },
    });
    const frames = runInFrames(motion);
    const spin = (isAuto?: boolean) => {
      motion.spin(isAuto);
      frames.wake();
    };
    engine.current = {
      turn(degrees) {
        motion.turn(degrees, performance.now());
        frames.wake();
      },
      spin,
      unlock: motion.unlock,
    };

    const listeners = new AbortController();
    const { signal } = listeners;
    // The crown follows one finger, though two may hold it.
    let finger: number | null = null;
    let angleOf = (_pointer: PointerEvent) => 0;
    const hold = (event: PointerEvent) => {
      if (event.button !== 0) return;
      event.preventDefault();
      finger = event.pointerId;
      button.setPointerCapture(finger);
      // Measured once: every look at the layout would have the page style its moving posters for it.
      angleOf = anglesAbout(button);
      wrap.classList.add('is-held');
      motion.hold(angleOf(event), event.timeStamp);
    };
    const drag = (event: PointerEvent) => {
      if (event.pointerId === finger) motion.drag(angleOf(event), event.timeStamp);
    };
    const release = ({ pointerId, timeStamp }: PointerEvent) => {
      if (pointerId !== finger) return;
      wrap.classList.remove('is-held');
      motion.release(timeStamp);
      frames.wake();
    };
    button.addEventListener('pointerdown', hold, { signal });
    button.addEventListener('pointermove', drag, { signal });
    button.addEventListener('pointerup', release, { signal });
    button.addEventListener('pointercancel', release, { signal });
    // A click without a count comes from the keyboard; the pointer's taps have spun it already.
    button.addEventListener('click', ({ detail }) => detail === 0 && spin(), { signal });
    return () => {
      listeners.abort();
      frames.stop();
      engine.current = null;
      wrap.classList.remove('is-held');
    };
  }, [threshold, events]);

  return { wrapRef, buttonRef, ringRef, control };
}
