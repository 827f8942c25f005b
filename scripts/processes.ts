import { type ChildProcess, type SpawnOptions, spawn } from 'node:child_process';

/** More than the application's own quit may take. */
const PATIENCE_MS = 5000;
const INTERRUPTED = 130;

const children = new Set<ChildProcess>();

/** A child that never outlives this process. */
export function startProcess(command: string, args: readonly string[], options: SpawnOptions = {}): ChildProcess {
  const child = spawn(command, args, options);
  children.add(child);
  child.on('exit', () => children.delete(child));
  return child;
}

export const exitCodeOf = (child: ChildProcess): Promise<number> =>
  new Promise((resolve, reject) => {
    child.on('error', reject);
    child.on('exit', (code, signal) => resolve(code ?? (signal ? 1 : 0)));
  });

process.on('exit', () => {
  for (const child of children) child.kill('SIGKILL');
});

let isLeaving = false;

/** Lets the children end in peace; a second signal doesn't wait for them. */
function leave(): void {
  const exit = () => process.exit(INTERRUPTED);
  if (isLeaving || children.size === 0) exit();
  isLeaving = true;
  setTimeout(exit, PATIENCE_MS);
  for (const child of children) {
    child.on('exit', () => {
      if (children.size === 0) exit();
    });
    child.kill('SIGTERM');
  }
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, leave);

// npm passes no signal on to what it runs: when only npm is ended, this process would stay, and hold its ports.
const starter = process.ppid;
if (process.env.npm_lifecycle_event) {
  setInterval(() => {
    if (process.ppid !== starter && !isLeaving) leave();
  }, 1000).unref();
}
