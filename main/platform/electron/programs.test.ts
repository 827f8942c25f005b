import { spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';
import { expect, it, vi } from 'vitest';
import type { ProgramEvents, RunningProgram } from '../platform';
import { programs } from './programs';

vi.mock('node:child_process', { spy: true });

const NAMES: readonly (keyof ProgramEvents)[] = ['output', 'error-output', 'start-failed', 'input-failed', 'ended'];

/** Runs a script in a program of its own; gives all that was told of it, up to its end. */
function run(script: string, act: (program: RunningProgram) => void = () => {}, path = process.execPath) {
  const told: unknown[] = [];
  const program = programs.start(path, ['-e', script]);
  const whenOver = new Promise<unknown[]>((resolve) => {
    for (const name of NAMES)
      program.on(name, (detail: unknown) => {
        told.push([name, detail instanceof Error ? 'error' : detail]);
        if (name === 'ended' || name === 'start-failed') resolve(told);
      });
  });
  act(program);
  return whenOver;
}

it('hears a program, speaks to it, and learns of its end after its last word', async () => {
  const echo = `process.stdin.on('data', (text) => process.stdout.write("heard " + text)).on('end', () => process.exit(3))`;
  const told = await run(echo, (program) => {
    program.write('größe');
    program.endInput();
  });
  expect(told).toEqual([
    ['output', 'heard größe'],
    ['ended', 3],
  ]);
});

it('tells a program that was killed from one that ended', async () => {
  expect(await run('setInterval(() => {}, 1000)', (program) => program.kill())).toEqual([['ended', null]]);
});

/** As Node hands it over when no further file can be opened. */
function spawnWithoutPipes() {
  const child = Object.assign(new EventEmitter(), { kill: () => false });
  process.nextTick(() => child.emit('error', new Error('spawn EMFILE')));
  return child as ReturnType<typeof spawn>;
}

it.each<[string, path: string, script: string, prepare?: () => unknown]>([
  ['is not there', '/nowhere/program', ''],
  ['the system refuses at once', process.execPath, 'x'.repeat(2 ** 22)],
  ['has no pipes', process.execPath, '', () => vi.mocked(spawn).mockImplementationOnce(spawnWithoutPipes)],
])('tells of a program that %s once somebody can listen', async (_why, path, script, prepare) => {
  prepare?.();
  const actAsEver = (program: RunningProgram) => {
    program.write('stop\n');
    program.endInput();
    program.kill();
  };
  expect(await run(script, actAsEver, path)).toContainEqual(['start-failed', 'error']);
});
