import { type DesktopWindow, platform } from '../platform/platform';

/**
 * Holds the window to its shape when the user resizes it. macOS would do so in full screen, too, and cut the window off
 * or leave bars: there it has a ratio only while somebody pulls an edge.
 */
export function keepShape(window: DesktopWindow, ratio: number): void {
  const { identity, screens } = platform();
  if (identity.system !== 'darwin') {
    window.setAspectRatio(ratio);
    return;
  }
  window.on('will-resize', (_event, bounds) => {
    const { height } = bounds;
    // Only the system itself makes it as high as that, to fill the display. On a small one it may be so from the start.
    const isPulled = height < screens.matching(bounds).workArea.height || height === window.getBounds().height;
    if (isPulled) window.setAspectRatio(ratio);
  });
  for (const event of ['resized', 'leave-full-screen'] as const) window.on(event, () => window.setAspectRatio(0));
}
