/*
 * Paints the face of a sun or a moon around the origin for one moment of an act that lasts `YAWN`,
 * with eyes, mouth and fade all worked out afresh from `time`.
 */
import { between, during } from '../kit/act';
import { fill, line } from '../kit/materials';
import { disc, shape, together } from '../kit/shapes';

export const YAWN = 5;

/** The sun has a face while it wakes up, the moon while it falls asleep. */
export function drawYawn(ctx: CanvasRenderingContext2D, time: number, isMoon: boolean): void {
  const ink = isMoon ? '#4a4a86' : '#b8481e';
  const yawns = during(time, 0.8, 2.6, 0.6);
  // The moon runs the waking backwards: the eyes open at 2.7 for the sun and shut at 5 - 2.7 = 2.3
  // for the moon. The yawn itself keeps to `time`, so it runs forwards for both.
  const since = isMoon ? YAWN - time : time;
  const isAwake = since > 2.7 && !(since > 3.5 && since < 3.65);
  ctx.globalAlpha = during(time, 0, YAWN, 0.4);
  const closed = yawns > 0.4 ? 'M-42 -12L-26 -6L-42 0M42 -12L26 -6L42 0' : 'M-42 -8Q-33 1 -24 -8M24 -8Q33 1 42 -8';
  if (isAwake) {
    fill(ctx, together(disc(-33, -8, 8, 10), disc(33, -8, 8, 10)), ink);
    fill(ctx, together(disc(-30, -12, 2.8), disc(36, -12, 2.8)), '#ffffff');
  } else line(ctx, shape(closed), ink, 6);
  if (yawns) {
    fill(ctx, disc(0, 24, 8 + yawns * 9, 3 + yawns * 21), ink);
    fill(ctx, disc(0, 24 + yawns * 12, yawns * 10, yawns * 7), '#ff8f80');
  } else {
    const smile = between(since, 2.7, 3.1) * 12;
    line(ctx, new Path2D(`M-17 ${18 - smile * 0.2}Q0 ${(20 + smile).toFixed(1)} 17 ${18 - smile * 0.2}`), ink, 6);
  }
  fill(
    ctx,
    together(disc(-54, 14, 12, 8), disc(54, 14, 12, 8)),
    isMoon ? 'rgba(120,120,200,.3)' : 'rgba(255,110,70,.42)',
  );
  ctx.globalAlpha = 1;
}
