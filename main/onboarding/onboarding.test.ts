import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, expect, it, vi } from 'vitest';
import { failureOf } from '../testing/failureOf';
import { startTestApplication } from '../testing/startedApplication';
import type { TestDesktop } from '../testing/testDesktop';

const disk = vi.hoisted(() => ({ isFull: false }));
vi.mock('../core/atomicFile', async (original) => {
  const real = await original<typeof import('../core/atomicFile')>();
  const writeAtomicNow: typeof real.writeAtomicNow = (path, data) => {
    if (disk.isFull) throw new Error('ENOSPC');
    real.writeAtomicNow(path, data);
  };
  return { ...real, writeAtomicNow };
});

const STORY = 'onboarding-story.json';

let desktop: TestDesktop;
afterEach(() => {
  disk.isFull = false;
  desktop.remove();
});

/** Starts with these files in the user's folder; its main window is open. */
async function start(files: object = {}): Promise<void> {
  desktop = await startTestApplication({}, ({ folders }) => {
    for (const [name, text] of Object.entries(files)) writeFileSync(join(folders.userData, name), text);
  });
}

function stored(): string | null {
  const file = join(desktop.folders.userData, STORY);
  return existsSync(file) ? readFileSync(file, 'utf8') : null;
}

function mainPage() {
  const [window] = desktop.windows.all();
  if (!window) throw new Error('There is no window.');
  return desktop.pageOf(window);
}
const ask = (...question: readonly unknown[]) => mainPage().invoke('onboarding', ...question);

const OLD_VERSION = '{"version":2,"variant":"b"}';

it.each([
  { left: {}, isDue: true, file: '"pending"' },
  { left: { [STORY]: OLD_VERSION }, isDue: true, file: '"pending"' },
  { left: { 'analytics-anonymous-id': '' }, isDue: false, file: null },
  { left: { 'language.json': '"system"' }, isDue: false, file: null },
  { left: { 'analytics-ui-variant': 'b' }, isDue: false, file: null },
  { left: { 'language.json': '"de"', [STORY]: OLD_VERSION }, isDue: false, file: OLD_VERSION },
  { left: { [STORY]: '"completed"' }, isDue: false, file: '"completed"' },
])('an installation with $left has its story due: $isDue', async ({ left, isDue, file }) => {
  await start(left);
  expect([await ask('pending'), stored()]).toEqual([isDue, file]);
});

const B = '{"version":1,"variant":"b"}';

it.each([
  { progress: '"pending"', offered: 'b', shown: 'b', file: B },
  { progress: '"pending"', offered: null, shown: 'control', file: '{"version":1,"variant":"control"}' },
  { progress: '"pending"', offered: 'd', shown: 'control', file: '{"version":1,"variant":"control"}' },
  { progress: B, offered: 'c', shown: 'b', file: B },
  { progress: '"c"', offered: 'b', shown: 'control', file: '"c"' },
  { progress: '"completed"', offered: 'b', shown: null, file: '"completed"' },
  { progress: '"over"', offered: 'b', shown: null, file: '"over"' },
])('$progress and an offered $offered show $shown', async ({ progress, offered, shown, file }) => {
  await start({ [STORY]: progress, 'language.json': '"en"' });
  expect([await ask('display', offered), stored()]).toEqual([shown, file]);
  expect(await ask('finish')).toBe(shown !== null);
  expect([await ask('finish'), await ask('pending')]).toEqual([false, false]);
});

it('a broken file stays, and every question about it fails', async () => {
  await start({ [STORY]: '{' });
  for (const question of ['pending', 'display', 'finish']) expect(await failureOf(ask(question))).toMatch('JSON');
  expect(stored()).toBe('{');
});

it('a full disk keeps what is stored, and who goes past the story has rest until the next start', async () => {
  await start();
  disk.isFull = true;
  expect([await failureOf(ask('display', 'b')), await failureOf(ask('finish'))]).toEqual(['ENOSPC', 'ENOSPC']);
  expect([stored(), await ask('pending')]).toEqual(['"pending"', true]);
  expect([await ask('pass'), await ask('pending'), await ask('display', 'b')]).toEqual([null, false, null]);
  expect(stored()).toBe('"pending"');
});

it('answers nobody but the main window', async () => {
  await start();
  const page = mainPage();
  const other = desktop.windows.create({ width: 10, height: 10 });
  await other.page.load(desktop.windows.all()[0]?.page.address ?? '');
  expect(await desktop.pageOf(other).invoke('onboarding', 'pending')).toBeNull();
  expect(
    await failureOf(page.frame('bq-onboarding://story/desktop.html').invoke('onboarding', 'finish')),
  ).not.toBeNull();
  expect(stored()).toBe('"pending"');
});
