import type { DesktopWindow } from '../../platform/platform';

/** Windows whose first world may enter with its intro. */
const armed = new WeakSet<DesktopWindow>();

export const armDeskIntro = (window: DesktopWindow): void => void armed.add(window);

/** True once. */
export const takeDeskPlacement = (window: DesktopWindow): boolean => armed.delete(window);
