/*
 * Checks the Node version rule and how runElectron reads a program's end. Node itself plays the
 * runtime, running a one-line script in a real child process.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ConsoleFile } from './consoleFile';
import { nodeFault, runElectron } from './desktopRuntime';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'brisquel-runtime-'));
});
afterEach(() => rmSync(folder, { recursive: true, force: true }));

it.each([
  ['20.20.2', 'Node 22.12.0 or newer, and this is 20.20.2'],
  ['22.12.0', null],
  ['24.1.0', null],
])('Node %s can fetch the runtime, or hears why not', (node, fault) => {
  // A null passes through `&&` and is compared as it is. The bound is inclusive: 22.12.0 is
  // enough.
  expect(nodeFault('>= 22.12.0', node)).toEqual(fault && expect.stringContaining(fault));
});

const PLACE = '[4711:0101/120000.1:FATAL:content/browser/zygote_host_impl_linux.cc:128]';

// Only FATAL, "sandbox" and a failing exit code together give null. onOpen hangs on stdout, so
// errors alone never call it.
it.each([
  ['no helper for the sandbox', `console.error('${PLACE} No usable sandbox!'); process.exitCode = 133`, null, 0],
  ['root', `console.error('${PLACE} Running as root without --no-sandbox.'); process.exitCode = 1`, null, 0],
  ['another failure', `console.error('${PLACE} No display.'); process.exitCode = 1`, 1, 0],
  ['an application that opens', `console.log('[app] started in its sandbox')`, 0, 1],
])('tells a refused sandbox from other ends: %s', async (_end, program, exitCode, timesOpened) => {
  // The absolute name keeps the file out of the project folder.
  const output = new ConsoleFile(join(folder, 'console.log'), { isShown: false });
  const onOpen = vi.fn();
  expect(await runElectron(process.execPath, ['-e', program], output, onOpen)).toBe(exitCode);
  expect(onOpen).toHaveBeenCalledTimes(timesOpened);
});
