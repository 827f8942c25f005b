/** Degrees that a turn of the crown takes. */
export const FULL_TURN = 360;

/** A spin needs only a nudge: so much is wound by itself. */
const SPIN_HEAD_START = 0.4;
/** Degrees a millisecond. */
const SPIN_VELOCITY = 2.4;
const REST_VELOCITY = 0.02;
const UNWIND_VELOCITY = 0.4;
/** What 16 ms of coasting leave of the velocity. */
const DRAG = 0.95;
const IDLE_MS = 800;
const FLING_MS = 90;
const TAP_DEGREES = 8;

export interface CrownEvents {
  /** How far it is wound, 0 to 1. */
  readonly onWind: (progress: number) => void;
  readonly onFire: (isAuto: boolean) => void;
  /** The first turn of all. */
  readonly onUsed: () => void;
  readonly onDraw: (angle: number, progress: number) => void;
}

/** Angles in degrees, times in milliseconds. */
export interface CrownMotion {
  /** A finger takes hold of the crown, moves it, and lets go. */
  hold(pointerAngle: number, now: number): void;
  drag(pointerAngle: number, now: number): void;
  release(now: number): void;
  turn(degrees: number, now: number): void;
  /** Gives it a push that is strong enough to fire; nothing while it is locked. */
  spin(isAuto?: boolean): void;
  /** Makes it ready for the next twist. */
  unlock(): void;
  /** Lets it coast or unwind; false when it has come to rest. */
  advance(elapsed: number, now: number): boolean;
}

const shortestStep = (degrees: number): number => degrees - 360 * Math.round(degrees / 360);

/** A crown with weight: it catches after a full turn, coasts when it is flung, and unwinds when it is left alone. */
export function createCrownMotion(threshold: number, { onWind, onFire, onUsed, onDraw }: CrownEvents): CrownMotion {
  let angle = 0;
  let wound = 0;
  let velocity = 0;
  let isLocked = false;
  let isHeld = false;
  let isAutomatic = false;
  let isUsed = false;
  let holdTravel = 0;
  let pointer = { angle: 0, time: 0 };
  let turnedAt = 0;

  const progress = () => Math.min(wound / threshold, 1);
  const draw = () => onDraw(angle, progress());

  function apply(degrees: number, now: number): void {
    angle += degrees;
    holdTravel += Math.abs(degrees);
    turnedAt = now;
    if (!isUsed) {
      isUsed = true;
      onUsed();
    }
    if (!isLocked) {
      wound += Math.abs(degrees);
      onWind(progress());
    }
    const isCaught = wound >= threshold;
    if (isCaught) {
      wound = 0;
      isLocked = true;
    }
    draw();
    if (isCaught) onFire(isAutomatic);
  }

  function spin(isAuto = false): void {
    if (isLocked) return;
    isAutomatic = isAuto;
    wound = Math.max(wound, SPIN_HEAD_START * threshold);
    velocity = SPIN_VELOCITY;
  }

  return {
    hold(pointerAngle, now) {
      isAutomatic = false;
      isHeld = true;
      velocity = 0;
      holdTravel = 0;
      pointer = { angle: pointerAngle, time: now };
    },
    drag(pointerAngle, now) {
      if (!isHeld) return;
      const step = shortestStep(pointerAngle - pointer.angle);
      velocity = 0.6 * velocity + (0.4 * step) / Math.max(now - pointer.time, 1);
      pointer = { angle: pointerAngle, time: now };
      apply(step, now);
    },
    release(now) {
      if (!isHeld) return;
      isHeld = false;
      if (now - pointer.time > FLING_MS) velocity = 0;
      if (holdTravel < TAP_DEGREES) spin();
    },
    turn(degrees, now) {
      isAutomatic = false;
      apply(degrees, now);
    },
    spin,
    unlock() {
      isAutomatic = false;
      isLocked = false;
      wound = 0;
      // What is left of the last twist's swing must not fire the next one.
      velocity = 0;
      draw();
    },
    advance(elapsed, now) {
      if (isHeld) return false;
      if (Math.abs(velocity) > REST_VELOCITY) {
        apply(velocity * elapsed, now);
        velocity *= DRAG ** (elapsed / 16);
        return true;
      }
      if (isLocked || wound === 0) return false;
      if (now - turnedAt > IDLE_MS) {
        wound = Math.max(wound - UNWIND_VELOCITY * elapsed, 0);
        onWind(progress());
        draw();
      }
      return true;
    },
  };
}
