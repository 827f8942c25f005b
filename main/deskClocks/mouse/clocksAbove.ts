import type { DesktopWindow } from '../../platform/platform';
import { type DeskClock, deskClocks } from '../deskClock';
import { isOffDesk } from '../fullScreen/fullScreenState';
import { isInSight } from './isInSight';

const levelOf = ({ isPinned, isPinSuspended }: DeskClock): number => (isPinned && !isPinSuspended ? 1 : 0);

/** The clocks on the desktop that lie over this one where they meet it. */
export function clocksAbove(window: DesktopWindow): readonly (readonly [DesktopWindow, DeskClock])[] {
  const stack = [...deskClocks]
    .filter(([other]) => other === window || (isInSight(other) && !isOffDesk(other)))
    .sort(([, one], [, other]) => levelOf(one) - levelOf(other));
  return stack.slice(stack.findIndex(([other]) => other === window) + 1);
}
