/** Turns of the wheel that lie further apart belong to two swings. */
const SWING_GAP_MS = 150;
/** Fingers that rest on a trackpad tremble. */
const TREMBLE_PX = 10;

/** Deltas as the wheel reports them, times in milliseconds. */
export interface WheelSwing {
  /** Whether a turn is only what is left of a swing that has done its work. */
  isRest(delta: number, time: number): boolean;
  /** Takes a turn; true as soon as the swing is more than a trembling, and then its work is done. */
  pull(delta: number): boolean;
}

/** Tells one swing of wheel or trackpad from the next, however long it runs out. */
export function createWheelSwing(): WheelSwing {
  let last = Number.NEGATIVE_INFINITY;
  let travel = 0;
  let spent = 0;
  let highest = 0;
  let lowest = 0;

  /** A swing dies away: what grows again, or turns back, is another one. */
  const isAnother = (delta: number): boolean => {
    const isDying = lowest < highest / 2;
    return (isDying && Math.abs(delta) > 2 * lowest + TREMBLE_PX) || delta * spent < 0;
  };

  return {
    isRest(delta, time) {
      if (time - last > SWING_GAP_MS || isAnother(delta)) {
        travel = 0;
        spent = 0;
      }
      last = time;
      const size = Math.abs(delta);
      if (size > highest) lowest = size;
      highest = Math.max(highest, size);
      lowest = Math.min(lowest, size);
      return spent !== 0;
    },
    pull(delta) {
      travel += delta;
      if (Math.abs(travel) < TREMBLE_PX) return false;
      spent = delta;
      highest = lowest = Math.abs(delta);
      return true;
    },
  };
}
