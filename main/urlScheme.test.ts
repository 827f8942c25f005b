/*
 * Checks which scheme, and which command with it, reaches the platform for each kind of start, and
 * that a refusal is logged. Each case builds a desktop with its own identity, registers, and
 * compares what the desktop recorded.
 */
import { resolve } from 'node:path';
import { afterEach, expect, it, vi } from 'vitest';
import { createTestDesktop, type TestDesktop } from './testing/testDesktop';
import { registerUrlScheme } from './urlScheme';

let desktop: TestDesktop;
afterEach(() => desktop.remove());

const PLAIN = [{ scheme: 'brisquel' }];
/**
 * The script's path is expected to be absolute, although the start names it as a bare `app.js`.
 */
const WITH_SCRIPT = [{ scheme: 'brisquel', command: { executable: '/runtime', arguments: [resolve('app.js')] } }];

it.each([
  ['an installed program', { system: 'darwin', isPackaged: true }, PLAIN],
  [
    'a developer’s start',
    { system: 'darwin', isDevelopmentRuntime: true, arguments: ['/runtime', 'app.js'] },
    WITH_SCRIPT,
  ],
  [
    'a developer’s start without a script',
    { system: 'win32', isDevelopmentRuntime: true, arguments: ['/runtime'] },
    PLAIN,
  ],
  ['any other start on macOS', { system: 'darwin' }, []],
  ['any other start elsewhere', { system: 'linux' }, PLAIN],
])('%s answers to links', (_start, identity, schemes) => {
  // The row's identity is spread last, so it can override the shared executable.
  desktop = createTestDesktop({ identity: { executable: '/runtime', ...identity } });
  registerUrlScheme();
  expect(desktop.application.schemes).toEqual(schemes);
});

it('a refusal is told to the log', () => {
  desktop = createTestDesktop();
  // False is the platform's way of refusing; nothing is thrown.
  vi.spyOn(desktop.application, 'handleScheme').mockReturnValue(false);
  registerUrlScheme();
  expect(console.warn).toHaveBeenCalledWith(expect.stringContaining('refused the link scheme {"scheme":"brisquel"}'));
});
