const ON_X11 = '--ozone-platform=x11';

/** True also where an X server runs on top of it. */
export const isOnWayland = (system: string, { XDG_SESSION_TYPE, WAYLAND_DISPLAY }: NodeJS.ProcessEnv): boolean =>
  system === 'linux' && (XDG_SESSION_TYPE === 'wayland' || Boolean(WAYLAND_DISPLAY));

/**
 * Under Wayland a window knows neither its own place nor the cursor's, and clocks live by both: where an X server is
 * there as well, the program wants that one. Null when it has it already, or when somebody has chosen for it.
 */
export function x11Switch(system: string, environment: NodeJS.ProcessEnv, args: readonly string[]): string | null {
  const isChosen = args.some((arg) => arg.startsWith('--ozone-platform'));
  return isOnWayland(system, environment) && environment.DISPLAY && !isChosen ? ON_X11 : null;
}
