import { spawn } from 'node:child_process';
import type { ProgramEvents, Programs } from '../platform';
import { subscribe } from './events';

export const programs: Programs = {
  start(path, args) {
    const child = spawn(path, args, { windowsHide: true });
    const { stdin, stdout, stderr } = child;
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
