import type { WindowKind } from '../app/navigation/windowRoute';

/** What draws a window. Most windows read no more than they need. */
export const WINDOW_BUNDLES = {
  main: 'index',
  account: 'index',
  clock: 'clock',
  trial: 'overlay',
  reminder: 'overlay',
  wallpaper: 'wallpaper',
} as const satisfies Record<WindowKind, string>;

/** The windows that a bundle draws. */
export type WindowOf<Bundle extends string> = {
  [Kind in WindowKind]: (typeof WINDOW_BUNDLES)[Kind] extends Bundle ? Kind : never;
}[WindowKind];
