import type { ClockPlugin } from '../format';

/** Plays a plugin with nothing around it. */
export function mountAlone({ animation }: ClockPlugin, root: HTMLElement): void {
  const instance = animation.mount?.(root, { ...animation.defaultParams });
  instance?.resize?.(root.clientWidth, root.clientHeight);
  instance?.setPaused?.(false);
}
