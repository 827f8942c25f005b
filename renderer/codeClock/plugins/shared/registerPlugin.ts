import type { ClockPlugin } from '../../format';

declare global {
  /** Plugins that were loaded as plain scripts, by their ids. */
  var __BQ: Record<string, ClockPlugin> | undefined;
}

export function registerPlugin(plugin: ClockPlugin): void {
  globalThis.__BQ ??= {};
  globalThis.__BQ[plugin.animation.id] = plugin;
}
