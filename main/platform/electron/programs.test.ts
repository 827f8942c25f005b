import { expect, it } from 'vitest';
import type { ProgramEvents, RunningProgram } from '../platform';
import { programs } from './programs';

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

it('tells a program that was killed from one that ended, and from one that never started', async () => {
  expect(await run('setInterval(() => {}, 1000)', (program) => program.kill())).toEqual([['ended', null]]);
  expect(await run('', undefined, '/nowhere/program')).toContainEqual(['start-failed', 'error']);
});
