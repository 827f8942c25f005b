import { type ChildProcess, spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';
import { PassThrough } from 'node:stream';
import type { ProgramEvents, Programs } from '../platform';
import { subscribe } from './events';

type Child = EventEmitter &
  Pick<ChildProcess, 'kill'> &
  Partial<Pick<ChildProcess, 'pid' | 'stdin' | 'stdout' | 'stderr'>>;

/** Node tells of some refusals by an event, and throws all others: here they all come by the event. */
function spawnChild(path: string, args: readonly string[]): Child {
  try {
    return spawn(path, args, { windowsHide: true });
  } catch (error) {
    const refused = Object.assign(new EventEmitter(), { kill: () => false });
    setImmediate(() => refused.emit('error', error));
    return refused;
  }
}

export const programs: Programs = {
  start(path, args) {
    const child = spawnChild(path, args);
    // A program that never started may have no pipes.
    const stdin = child.stdin ?? new PassThrough();
    const stdout = child.stdout ?? new PassThrough();
    const stderr = child.stderr ?? new PassThrough();
    stdout.setEncoding('utf8');
    stderr.setEncoding('utf8');
    // Without listeners these would be uncaught exceptions.
    child.on('error', () => {});
    stdin.on('error', () => {});
    const hasStarted = () => child.pid !== undefined;
    const sources: Readonly<Record<keyof ProgramEvents, readonly [object, string, (() => boolean)?]>> = {
      output: [stdout, 'data'],
      'error-output': [stderr, 'data'],
      // A signal that didn't arrive is an "error" too.
      'start-failed': [child, 'error', () => !hasStarted()],
      'input-failed': [stdin, 'error'],
      ended: [child, 'close', hasStarted],
    };
    return {
      on(name, listener) {
        const [source, event, counts = () => true] = sources[name];
        const tell: (detail: never) => void = listener;
        return subscribe(source, event, (detail: never) => {
          if (counts()) tell(detail);
        });
      },
      write: (text) => void stdin.write(text),
      endInput: () => void stdin.end(),
      kill: () => void child.kill(),
    };
  },
};
