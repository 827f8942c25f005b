/*
 * Runs the import check, the type check, the linter and the tests one after another and turns
 * their results into one exit code. A failed check doesn't stop the later ones, so one run shows
 * what each has to say. The tools write straight to the terminal, which is why the test counts
 * come back through a JSON report in a temporary folder.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { checkBorders } from './borders';
import { ensureChromium } from './chromium';
import { exitCodeOf, startProcess } from './processes';
import { projectRoot } from './project';

const bin = (name: string) =>
  join(projectRoot, 'node_modules', '.bin', process.platform === 'win32' ? `${name}.cmd` : name);

async function step(title: string, command: string, args: readonly string[]): Promise<boolean> {
  const start = performance.now();
  // The `.cmd` launchers of Windows can't be started without a shell.
  const child = startProcess(command, args, { stdio: 'inherit', shell: process.platform === 'win32' });
  const isFine = (await exitCodeOf(child)) === 0;
  console.log(`${isFine ? '✓' : '✗'} ${title} (${((performance.now() - start) / 1000).toFixed(1)} s)`);
  return isFine;
}

/** Everything that must hold before a change lands. Arguments go to the test runner: `npm test -- renderer/stage`. */
export async function run(args: readonly string[]): Promise<void> {
  ensureChromium();
  const borderFaults = checkBorders();
  for (const fault of borderFaults) console.error(fault);
  console.log(`${borderFaults.length === 0 ? '✓' : '✗'} import borders`);

  const areTypesFine = await step('types', bin('tsc'), ['--noEmit']);
  const isLintFine = await step('lint', bin('biome'), ['check', '--error-on-warnings', '.']);

  const results = mkdtempSync(join(tmpdir(), 'brisquel-test-'));
  const report = join(results, 'report.json');
  // The default reporter is for the reader, the JSON one for the counts below. The caller's
  // arguments come last and reach the runner unchanged.
  const runner = ['run', '--reporter=default', '--reporter=json', `--outputFile.json=${report}`, ...args];
  process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = 'true';
  const areTestsFine = await step('tests', bin('vitest'), runner);
  const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8'));
  rmSync(results, { recursive: true, force: true });
  console.log(`\n${numPassedTests} passed, ${numFailedTests} failed`);

  // A run in which no test passed, say because all were skipped, is red even when the runner exits
  // with 0.
  const isGreen = borderFaults.length === 0 && areTypesFine && isLintFine && areTestsFine && numPassedTests > 0;
  process.exitCode = isGreen ? 0 : 1;
}
