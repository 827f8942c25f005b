/*
 * Poses the miner for the demolition and tells which row holds him up. Both rest on `state.pose`:
 * `demolition` writes it from the progress, and `support` treats it as the plank under him while
 * he is above the floor.
 */
import { smooth } from '../easing';
import type { WallConcept, WallPose } from './wallState';

const FLOOR = 119;
/** Half the plank on which he stands. */
const PLANK = 7;

/** Up to the middle of the wall, one blow, and down again. */
function demolitionPose(progress: number): WallPose {
  const dir = 1;
  if (progress < 0.28) {
    // He goes from 108 to 90 and up from row 119 to 70 by 0.14. The second half starts from
    // exactly there, so he does not jump at 0.28.
    const x = 108 - 18 * smooth(progress / 0.08);
    const y = FLOOR - 49 * smooth((progress - 0.03) / 0.11);
    return { x, y, frame: progress < 0.14 ? 'climb' : progress < 0.2 ? 'UP' : 'DOWN', dir };
  }
  const x = 90 + 18 * smooth((progress - 0.41) / 0.15);
  const y = 70 + 49 * smooth((progress - 0.28) / 0.13);
  return { x, y, frame: progress < 0.41 ? 'climb' : 'front-sign', dir };
}

/** Where the miner stands and what he strikes. */
export const WallMotion = {
  support({ phase, state }: WallConcept, x: number, feetY: number): number {
    if (phase !== 'cover' && phase !== 'uncover' && phase !== 'fastUncover') return FLOOR;
    const { pose, bricks } = state;
    const rows = [FLOOR];
    if (pose && pose.y < FLOOR && Math.abs(x - pose.x) <= PLANK) rows.push(pose.y);
    if (phase === 'cover') {
      // Bricks bear him only in the cover, as in the other phases they fall.
      for (const brick of bricks) if (brick.placed && brick.x <= x && x < brick.x + brick.w) rows.push(brick.y);
    }
    // Rows above his feet don't count, and the highest of the rest wins. With feet at 50 and rows
    // 45, 75 and 119 he lands on 75.
    return Math.min(FLOOR, ...rows.filter((row) => row >= feetY));
  },

  demolition({ state, actor }: WallConcept, progress: number): void {
    state.pose = demolitionPose(progress);
    // Frames may pass over 0.2 itself, so the flag makes it one blow at the first chance.
    if (progress >= 0.2 && !state.struck) {
      state.struck = true;
      state.debris.strike({ x: 95, y: 64, w: 2 });
    }
    // Keeps the first age, or the gem would start its hop again each frame.
    if (progress > 0.86) state.gemBorn ??= actor.age;
  },
};
