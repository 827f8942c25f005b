/*
 * Builds the application for Electron and starts its main code in a plain Node process, with a
 * runtime bundled from electronRuntime.ts loaded ahead of it. An order goes in through the
 * environment, and one report comes back as a message. The tests read from it the window's
 * options, the answers to calls, a download and a crash report. Both starts share one build and
 * one folder for application data.
 */
import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'esbuild';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import { buildApplication } from '../scripts/build';
import { projectRoot } from '../scripts/project';
import { developmentSettings, drawSecret } from '../scripts/settings';
import type { StartOrder, StartReport } from './electronRuntime';

const SERVER = 'https://content.example';
const FILE = 'https://files.example/world';

let folder: string;
let mainCode: string;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'brisquel-electron-'));
  const addresses = { apiUrl: SERVER, filesUrl: SERVER, verificationUrl: SERVER, websiteUrl: SERVER };
  const settings = {
    ...developmentSettings(addresses, drawSecret()),
    CRASH_REPORTING_ENDPOINT: `https://${'0'.repeat(32)}@crash.example/1`,
    CRASH_REPORTING_ENABLED: true,
  };
  ({ mainCode } = await buildApplication(join(folder, 'build'), settings, 'electron'));
  await build({
    entryPoints: [join(projectRoot, 'e2e/electronRuntime.ts')],
    outfile: join(folder, 'runtime.cjs'),
    bundle: true,
    platform: 'node',
    format: 'cjs',
  });
});
afterAll(() => rmSync(folder, { recursive: true, force: true }));

async function start(isPackaged: boolean): Promise<StartReport> {
  const order: StartOrder = { appData: folder, isPackaged, file: FILE, failure: 'No account for jo@mail.example' };
  // The runtime is required first, so it is in place when the main code loads. Advanced
  // serialization keeps the bytes in the report a byte array, which JSON would not.
  const application = fork(join(mainCode, 'main.cjs'), {
    execArgv: ['--require', join(folder, 'runtime.cjs')],
    env: { ...process.env, BRISQUEL_START: JSON.stringify(order) },
    serialization: 'advanced',
    silent: true,
  });
  // Registered before the wait, so the process also ends when the test fails.
  onTestFinished(() => void application.kill('SIGKILL'));
  // An end without a report is a failure, too.
  const [report] = (await Promise.race([once(application, 'message'), once(application, 'exit')])) as [StartReport];
  // After an exit this is the exit code or null instead of a report, and the expectations fail on
  // it.
  return report;
}

test('the build for the real runtime starts, guards its calls and tells nobody who it is', async () => {
  const report = await start(true);
  expect(report.windowOptions).toMatchObject({
    show: false,
    webPreferences: {
      preload: join(mainCode, 'bridge.js'),
      sandbox: true,
      contextIsolation: true,
      nodeIntegration: false,
      webSecurity: true,
    },
  });
  // The answers are compared in order: the log file comes first, and two of the calls must be
  // refused with an error.
  expect(report.answers).toEqual([
    join(folder, 'Brisquel', 'logs', 'brisquel.log'),
    'Error: 不受信任的调用来源',
    'Error: Invalid URL',
    true,
    'a1',
    { bytes: new TextEncoder().encode('world'), contentType: null },
  ]);
  // The request for the file carries no headers and no body, so nothing in them tells who asks.
  expect(report.download).toEqual({ url: FILE, headers: {}, body: '' });
  expect(report.crashReport.body).toContain('No account for [Filtered]');
  // The message above may be masked while another part of the report still holds the address, so
  // the whole body is searched.
  expect(report.crashReport.body).not.toContain('jo@mail');
});

test('a developer’s start leaves the data of an installed Brisquel alone', async () => {
  // Only the log file's place counts here: beside the folder of the packaged application, not in
  // it.
  const [logFile] = (await start(false)).answers;
  expect(logFile).toBe(join(folder, 'Brisquel Development', 'logs', 'brisquel.log'));
});
