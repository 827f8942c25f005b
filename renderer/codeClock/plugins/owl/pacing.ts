import type { Settings } from './settings';

/** When the face is drawn again: with the screen's next frame, or after so many milliseconds. */
export type NextDraw = 'frame' | number;

export function nextDraw({ isLively, movement }: Pick<Settings, 'isLively' | 'movement'>, now: Date): NextDraw {
  if (isLively || movement === 'digital') return 'frame';
  // A little after the second has turned, since timers may come early.
  return movement === 'mechanical' ? 125 : 1000 - now.getMilliseconds() + 8;
}
