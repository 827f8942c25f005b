/*
 * Draws a hamster with a cap from a pose and keeps nothing between calls. `x` and `y` give the
 * point between his feet, and body, ears, face, cap and arms are worked out upwards from there, so
 * squashing and stretching never lift him off the ground. Parts are painted from back to front,
 * with ink under the colour to leave an outline.
 */
import type { Board } from '../pixelBoard/Board';

const INK = '#1e1532';
const FUR = ['#b8622a', '#e08a3c', '#f5ad5a', '#ffd08a'];

export interface HamsterPose {
  readonly x: number;
  /** Where his feet are. */
  readonly y: number;
  /** Above 0 he is flat, below 0 long. */
  readonly squash: number;
  /** Where his face turns: -1 left, 1 right; and up. */
  readonly side: number;
  readonly up: number;
  /**
   * Phase of the run in radians; at 0 both feet are down.
   */
  readonly step: number;
  readonly arms: 'down' | 'up' | 'run';
  readonly eyes: 'open' | 'wide' | 'shut' | 'happy';
}

export function drawHamster(
  board: Board,
  { x: left, y: ground, squash, side, up, step, arms, eyes }: HamsterPose,
): void {
  const [x, feet] = [Math.round(left), Math.round(ground)];
  // Squash 1 gives 15 by 8 and squash -0.7 gives 9.9 by 13.1: what he loses in height he gains in
  // width.
  const [wide, high] = [12 + squash * 3, 11 - squash * 3];
  const y = feet - 2 - high;
  for (const foot of [-1, 1]) {
    // The feet are half a cycle apart and the negative half is cut off, so one stays down while
    // the other lifts by up to 3 pixels.
    const lift = Math.max(0, Math.sin(step + (foot > 0 ? Math.PI : 0))) * 3;
    board.ball(x + foot * 6, feet - 2 - lift, 4.5, 2.6, [INK]);
    board.ball(x + foot * 6, feet - 2 - lift, 3.5, 1.6, ['#ff9fa8']);
  }
  for (const ear of [-1, 1]) {
    board.ball(x + ear * (wide - 3), y - high + 2, 4.4, 4.4, [INK]);
    board.ball(x + ear * (wide - 3), y - high + 2, 3.4, 3.4, ['#e08a3c']);
    board.ball(x + ear * (wide - 3), y - high + 3, 1.8, 1.8, ['#ff9fa8']);
  }
  board.ball(x, y, wide + 1, high + 1, [INK]);
  board.ball(x, y, wide, high, FUR, 0.6);
  const [faceX, faceY] = [x + side * 3, y - up * 2];
  board.ball(x + side * 2, y + high * 0.5, wide * 0.62, high * 0.45, ['#ffe9cc', '#fff6e6'], 0);
  for (const cheek of [-1, 1]) board.ball(faceX + cheek * 5, faceY + 2, 4, 3, ['#fff6e6']);
  for (const cheek of [-1, 1]) board.box(faceX + cheek * 8 - 1, faceY + 2, 2, 2, '#ff9fa8');
  for (const eye of [-1, 1]) {
    const eyeX = faceX + eye * 5;
    if (eyes === 'shut') board.box(eyeX - 1, faceY - 1, 3, 1, INK);
    else if (eyes === 'happy') {
      board.box(eyeX - 1, faceY - 2, 3, 1, INK);
      board.box(eyeX - 2, faceY - 1, 1, 1, INK);
      board.box(eyeX + 2, faceY - 1, 1, 1, INK);
    } else {
      const size = eyes === 'wide' ? 5 : 4;
      // Both sizes end at the same lower edge, so wide eyes grow upwards.
      board.slab(eyeX - 1, faceY - size + 1, 3, size, 1, INK);
      board.box(eyeX, faceY - size + 1, 1, 1, '#ffffff');
    }
  }
  board.box(faceX - 1, faceY, 3, 2, '#e8506a');
  if (eyes === 'wide') board.box(faceX - 1, faceY + 3, 3, 3, '#7a1030');
  else board.box(faceX - 1, faceY + 3, 3, 1, '#7a3a2a');
  // His cap.
  const cap = y - high - 1;
  board.slab(x - 8, cap - 2, 17, 7, 4, INK);
  board.slab(x - 7, cap - 1, 15, 5, 3, '#3f57de');
  board.box(x - 5, cap - 1, 8, 1, '#8fa0ff');
  // The peak points where he looks; `side` 0 counts as right.
  board.slab(side < 0 ? x - 13 : x + 2, cap + 2, 12, 4, 2, INK);
  board.box(side < 0 ? x - 12 : x + 3, cap + 3, 10, 2, '#2a3bb0');
  for (const arm of [-1, 1]) {
    const swing = arms === 'run' ? Math.sin(step * 1 + arm) * 3 : 0;
    const [handX, handY] =
      arms === 'up' ? [x + arm * (wide + 2), y - 8] : [x + arm * (wide - 1) + swing, y + 5 - Math.abs(swing) / 2];
    board.ball(handX, handY, 3.6, 3.2, [INK]);
    board.ball(handX, handY, 2.6, 2.2, ['#f5ad5a']);
  }
}
