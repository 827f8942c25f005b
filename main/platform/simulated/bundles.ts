export interface DesktopBundle {
  /** Relative to the project. */
  readonly entry: string;
  /** Relative to the build's output folder. */
  readonly out: string;
  readonly format: 'iife' | 'esm';
}

/** What the browser loads to draw the simulated desktop. */
export const desktopBundles: readonly DesktopBundle[] = [
  { entry: 'main/platform/simulated/desktopPage/desktop.ts', out: 'desktop/desktop.js', format: 'iife' },
  { entry: 'main/platform/simulated/desktopPage/pageRuntime.ts', out: 'desktop/pageRuntime.js', format: 'iife' },
  { entry: 'main/platform/simulated/desktopPage/outsideRuntime.ts', out: 'desktop/outsideRuntime.js', format: 'iife' },
];
