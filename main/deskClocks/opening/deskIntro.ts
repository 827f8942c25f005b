import type { DesktopWindow } from '../../platform/platform';
import { changeClock } from '../changeClock';
import { clockOf } from '../deskClock';

export const armDeskIntro = (window: DesktopWindow): void => changeClock(window, { hasIntro: true });

/** True once. */
export function takeDeskPlacement(window: DesktopWindow): boolean {
  const { hasIntro = false } = clockOf(window) ?? {};
  changeClock(window, { hasIntro: false });
  return hasIntro;
}
