import type { SpawnOptions } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { compareVersions } from '../main/updates/compareVersions';
import type { ConsoleFile } from './consoleFile';
import { exitCodeOf, startProcess } from './processes';
import { projectRoot } from './project';

const PIPED: SpawnOptions = { stdio: ['ignore', 'pipe', 'pipe'] };
/** The engine's last words where the system doesn't let it shut its pages in. */
const NO_SANDBOX = /FATAL:.*sandbox/i;

/** `engines`: what the runtime's own installer asks for, which is more than the rest of the project does. */
export function nodeFault(engines: string, node: string): string | null {
  const [least = '0.0.0'] = /\d+\.\d+\.\d+/.exec(engines) ?? [];
  const isEnough = (compareVersions(node, least) ?? 0) >= 0;
  return isEnough ? null : `The desktop runtime can only be fetched with Node ${least} or newer, and this is ${node}`;
}

type Runtime =
  { readonly program: string; readonly fault?: undefined } | { readonly fault: string; readonly program?: undefined };

/** The runtime's program, fetched when it is missing, or why it can't be had. */
export async function findElectron(output: ConsoleFile): Promise<Runtime> {
  const folder = join(projectRoot, 'node_modules', 'electron');
  const pathFile = join(folder, 'path.txt');
  const notFetched = { fault: `The desktop runtime could not be fetched (${output.name} tells why)` };
  if (!existsSync(pathFile)) {
    const { engines } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
    const fault = nodeFault(engines.node, process.versions.node);
    if (fault) return { fault };
    console.log('Fetching the desktop runtime, some 100 MB…');
    const installer = startProcess(process.execPath, [join(folder, 'install.js')], PIPED);
    output.record(installer);
    if ((await exitCodeOf(installer)) !== 0 || !existsSync(pathFile)) return notFetched;
  }
  const program = join(folder, 'dist', readFileSync(pathFile, 'utf8'));
  return existsSync(program) ? { program } : notFetched;
}

/**
 * Runs the application on this machine's desktop until it ends, and returns its exit code; null where the system
 * refuses the runtime its sandbox. `onOpen` is called when the application speaks for the first time.
 */
export async function runElectron(
  program: string,
  args: readonly string[],
  output: ConsoleFile,
  onOpen: () => void,
): Promise<number | null> {
  const child = startProcess(program, args, PIPED);
  output.record(child);
  child.stdout?.once('data', onOpen);
  const [exitCode] = await Promise.all([exitCodeOf(child), once(child, 'close')]);
  return exitCode !== 0 && NO_SANDBOX.test(output.read()) ? null : exitCode;
}
