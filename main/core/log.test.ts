/*
 * Runs the log against real files in the test desktop's user data folder and checks what an entry
 * looks like, how a full file gives way to a new one, and how logging goes on when files are
 * deleted, blocked or unwritable. Tests of whole entries go through `log`; those of the change of
 * files build a `LogFile` with a limit of a few bytes.
 */
import { mkdirSync, readFileSync, rmSync, statSync, symlinkSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { log, logFile, olderLogFile } from './log';
import { LogFile } from './logFile';
import { installMainRuntimeErrorLogging } from './runtimeErrors';

let desktop: TestDesktop;
let userData: string;
/**
 * The default is worked out at each call, so it follows the desktop of the running test.
 */
const written = (file = logFile()) => readFileSync(file, 'utf8');

beforeEach(() => {
  desktop = createTestDesktop();
  userData = desktop.folders.userData;
});
afterEach(() => desktop.remove());

// The line break in the message comes out as a backslash and an "n", which keeps the forged entry
// inside the first line. JSON can't hold the BigInt, so the second entry carries the error's text
// in place of the value. With the debug call writing nothing, two lines remain.
it('writes an entry a line, without secrets and debug lines, to the file and the console', () => {
  desktop.clock.set(Date.UTC(2026, 2, 1, 12));
  log.debug('[clock] frame');
  log.warn('[auth] refused\n2026 error [auth] forged', { status: 401, accessToken: 'abc' });
  log.info('[app] started', { size: 1n });
  const lines = written().trimEnd().split('\n');
  expect(lines[0]).toMatch(
    /^2026-03-01T12:\d\d:\d\d.\d{3}Z warn \[auth\] refused\\n2026 error \[auth\] forged \{"status":401,"accessToken":"\[REDACTED\]"\}$/,
  );
  expect(lines[1]).toMatch(/info \[app\] started .*BigInt/);
  expect(lines).toHaveLength(2);
  expect(console.warn).toHaveBeenCalledWith(lines[0]);
});

// The cut comes at 16,384 characters, and the note after it gives the length of the whole line.
it('cuts a line that would fill the file', () => {
  log.warn('[page] kaputt', { html: 'x'.repeat(1_000_000) });
  expect(written()).toMatch(/^\S+ warn \[page\] kaputt \{"html":"x+… \(1000\d+ characters\)\n$/);
  expect(written().length).toBeLessThan(20_000);
});

// With a limit of 20 bytes the first two texts fit, 9 + 9 = 18. The third would make it 29, so the
// file is renamed first and the third text opens a new one.
it('starts a new file beside the older one when the file is full', () => {
  const path = join(userData, 'app.log');
  const file = new LogFile(path, 20);
  for (const text of ['one line\n', 'two line\n', 'three line\n']) file.append(text);
  expect([written(path), written(join(userData, 'app.old.log'))]).toEqual(['three line\n', 'one line\ntwo line\n']);
  file.close();
});

// A directory with something in it blocks the rename. Each failed attempt raises the limit by the
// file's present size, here from 10 to 19 and then to 37, and the text is appended all the same.
it('goes on in the full file while the older one can not be replaced', () => {
  const path = join(userData, 'app.log');
  mkdirSync(join(userData, 'app.old.log', 'in the way'), { recursive: true });
  const file = new LogFile(path, 10);
  for (const text of ['one line\n', 'two line\n', 'three line\n']) file.append(text);
  expect(written(path)).toBe('one line\ntwo line\nthree line\n');
  file.close();
});

// The log still holds the deleted file open; without the look at the path before each write, the
// second entry would go into a file that no longer has a name.
it('begins again when the user has deleted the file', () => {
  log.info('[app] before');
  rmSync(dirname(logFile()), { recursive: true });
  log.info('[app] after');
  expect(written()).toMatch(/^\S+ info \[app\] after\n$/);
  expect(statSync(olderLogFile(), { throwIfNoEntry: false })).toBeUndefined();
});

// Each write to /dev/full fails for want of space, so both entries are counted as lost. Once the
// link is gone a regular file is created, and it begins with the line break that sets off the
// count.
it.runIf(process.platform === 'linux')('survives a full disk, and tells how many lines it cost', () => {
  mkdirSync(dirname(logFile()), { recursive: true });
  symlinkSync('/dev/full', logFile());
  log.info('[app] lost');
  log.info('[app] lost too');
  rmSync(logFile());
  log.info('[app] written');
  expect(written()).toMatch(/^\n\S+ warn \[app\] log lines lost \{"count":2\}\n\S+ info \[app\] written\n$/);
});

it('logs what nobody caught', () => {
  const uninstall = installMainRuntimeErrorLogging();
  const page = desktop.windows.create({ width: 1, height: 1 }).page;
  // The handlers are called directly, since a real uncaught error would disturb the test run.
  // `at(-1)` picks the one installed last, as the runner may have its own.
  process.listeners('uncaughtExceptionMonitor').at(-1)?.(new TypeError('kaputt'), 'uncaughtException');
  process.listeners('unhandledRejection').at(-1)?.({ password: 'abc' }, Promise.resolve());
  page.crash({ reason: 'oom', exitCode: 9 });
  desktop.application.loseChildProcess({ type: 'GPU', reason: 'crashed', exitCode: 5 });
  uninstall();
  // This crash comes after the uninstalling, so it must not add a fifth entry.
  desktop.windows.create({ width: 1, height: 1 }).page.crash();
  const entries = written().trimEnd().split('\n');
  expect(entries.map((entry) => entry.slice(entry.indexOf('error')))).toEqual([
    expect.stringContaining('error [runtime] main uncaughtException {"name":"TypeError","message":"kaputt"'),
    'error [runtime] main unhandledRejection {"password":"[REDACTED]"}',
    `error [runtime] render-process-gone {"webContentsId":${page.id},"reason":"oom","exitCode":9}`,
    'error [runtime] child-process-gone {"type":"GPU","reason":"crashed","exitCode":5}',
  ]);
});
