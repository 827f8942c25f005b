/*
 * Runs x11Switch over a table of platforms, environments and arguments, and expects either the X11
 * switch or null.
 */
import { expect, it } from 'vitest';
import { x11Switch } from './x11Switch';

/**
 * Either of the first two variables is enough for Wayland; DISPLAY stands for the X server, and
 * emptying it counts as having none.
 */
const BOTH = { XDG_SESSION_TYPE: 'wayland', WAYLAND_DISPLAY: 'wayland-0', DISPLAY: ':0' };

it.each<[string, string, NodeJS.ProcessEnv, string[], string | null]>([
  ['Wayland with an X server', 'linux', BOTH, ['brisquel', 'brisquel://account'], '--ozone-platform=x11'],
  ['Wayland alone', 'linux', { ...BOTH, DISPLAY: '' }, [], null],
  ['an X session', 'linux', { XDG_SESSION_TYPE: 'x11', DISPLAY: ':0' }, [], null],
  ['the second start', 'linux', BOTH, ['brisquel', '--ozone-platform=x11'], null],
  ['a user’s own choice', 'linux', BOTH, ['brisquel', '--ozone-platform=wayland'], null],
  ['another system', 'darwin', BOTH, [], null],
])('%s', (_where, system, environment, args, wanted) => {
  expect(x11Switch(system, environment, args)).toBe(wanted);
});
