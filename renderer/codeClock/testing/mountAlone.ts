/*
 * Mounts the plugin's animation on its own default parameters, overlaid with the given ones, then
 * sizes and unpauses the instance.
 */
import type { ClockPlugin, ClockValues } from '../format';

/** Plays a plugin with nothing around it. */
export function mountAlone({ animation }: ClockPlugin, root: HTMLElement, params: ClockValues = {}): void {
  const instance = animation.mount?.(root, { ...animation.defaultParams, ...params });
  instance?.resize?.(root.clientWidth, root.clientHeight);
  instance?.setPaused?.(false);
}
