import type { WindowKind } from '../app/navigation/windowRoute';

/** What draws a window. Most windows read no more than they need. */
export const WINDOW_BUNDLES = {
  main: 'index',
  account: 'index',
  clock: 'clock',
  trial: 'trial',
  reminder: 'reminder',
  wallpaper: 'wallpaper',
} as const satisfies Record<WindowKind, string>;
