/*
 * Makes a simulated desktop on a fresh temporary folder, installs it as the platform and silences
 * the console. The caller owes it a `remove`, which gives the console back and deletes the folder.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { vi } from 'vitest';
import { installPlatform } from '../platform/platform';
import {
  createSimulatedDesktop,
  type SimulatedDesktop,
  type SimulatedDesktopOptions,
} from '../platform/simulated/desktop';

export interface TestDesktop extends SimulatedDesktop {
  readonly remove: () => void;
}

/** A desktop with a user-data folder that exists, installed for the code under test. The log keeps off the console. */
export function createTestDesktop(options: SimulatedDesktopOptions = {}): TestDesktop {
  const userData = mkdtempSync(join(tmpdir(), 'brisquel-desktop-'));
  // A `userData` among the options wins here, but the temporary folder is still made and later
  // deleted.
  const desktop = createSimulatedDesktop({ ...options, folders: { userData, ...options.folders } });
  installPlatform(desktop);
  const muted = (['info', 'warn', 'error'] as const).map((level) => vi.spyOn(console, level).mockReturnValue());
  return Object.assign(desktop, {
    remove: () => {
      for (const spy of muted) spy.mockRestore();
      // With `force`, a folder that is already gone is no error.
      rmSync(userData, { recursive: true, force: true });
    },
  });
}
