import { smooth } from './easing';

/** Rows by which an alarm clock is still below the screen, or there again, at this share of an uncover. */
export const alarmSunk = (progress: number): number =>
  14 * (1 - smooth(progress / 0.03) + smooth((progress - 0.92) / 0.08));
