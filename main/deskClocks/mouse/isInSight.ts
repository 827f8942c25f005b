import type { DesktopWindow } from '../../platform/platform';

export const isInSight = (window: DesktopWindow): boolean =>
  !window.isDestroyed && window.isVisible && !window.isMinimized;
