import type { EventEmitter } from 'node:events';
import { vi } from 'vitest';
import type { SimulatedDesktopOptions } from '../platform/simulated/desktop';
import type { TestDesktop } from './testDesktop';
// Compiled before the first test begins: its time is the application's.
import '../main';
import './testDesktop';

const PROCESS_EVENTS: readonly (readonly [EventEmitter, string])[] = [
  [process, 'unhandledRejection'],
  [process, 'uncaughtExceptionMonitor'],
  [process.stdout, 'error'],
  [process.stderr, 'error'],
];

/** Notes who listens to the process, and returns what sends all later listeners away. */
function keepProcessListeners(): () => void {
  const kept = PROCESS_EVENTS.map(([source, name]) => source.listeners(name));
  return () => {
    PROCESS_EVENTS.forEach(([source, name], index) => {
      for (const listener of source.listeners(name)) {
        if (!kept[index]?.includes(listener)) source.off(name, listener as () => void);
      }
    });
  };
}

/** The application as a new process on a desktop of its own; `prepare` acts before it starts. */
export async function startTestApplication(
  options: SimulatedDesktopOptions = {},
  prepare: (desktop: TestDesktop) => void = () => {},
): Promise<TestDesktop> {
  vi.resetModules();
  const { createTestDesktop } = await import('./testDesktop');
  const desktop = createTestDesktop({ start: 'starting', ...options });
  const removeListeners = keepProcessListeners();
  prepare(desktop);
  const { startApplication } = await import('../main');
  const { log } = await import('../core/log');
  void startApplication();
  await desktop.settled();
  const { remove } = desktop;
  return Object.assign(desktop, {
    remove: () => {
      removeListeners();
      // An answer that comes only now would bring the folder back.
      for (const level of ['info', 'warn', 'error'] as const) log[level] = () => {};
      remove();
    },
  });
}
