/*
 * Checks which language the main process starts in, how reports from pages change and store it,
 * and how texts are looked up and filled. The language is state of the module, so each test loads
 * fresh modules through `start`, after the outcome of an earlier run has been put into
 * `language.json`. Writing goes through a mock that can count and fail.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { NativeTextKey } from '../../shared/languages/nativeResources';
import type { SimulatedDesktopOptions } from '../platform/simulated/desktop';
import type { TestDesktop } from '../testing/testDesktop';
// Compiled before the first test begins: its time is the test's own.
import '../testing/testDesktop';
import './nativeLanguage';

/**
 * `vi.mock` is moved above the imports, so its factory could run before an ordinary constant is
 * set; `vi.hoisted` moves the mock up with it.
 */
const writeAtomic = vi.hoisted(() => vi.fn());
vi.mock('./atomicFile', () => ({ writeAtomic }));

let desktop: TestDesktop;
beforeEach(() => {
  // The reset also drops the rejection that one test sets. The replacement writes before it
  // returns its promise, so a test can read the file right after a report.
  writeAtomic.mockReset().mockImplementation(async (path: string, text: string) => writeFileSync(path, text));
});
afterEach(() => desktop.remove());

/** A process of its own, whose last run has left the text in `language.json`. */
async function start(stored: string | null, options: SimulatedDesktopOptions = {}) {
  // Has to come before both imports below: the desktop and the language module must share the same
  // fresh platform, not the one loaded at the top.
  vi.resetModules();
  const { createTestDesktop } = await import('../testing/testDesktop');
  desktop = createTestDesktop(options);
  if (stored !== null) writeFileSync(join(desktop.folders.userData, 'language.json'), stored);
  return import('./nativeLanguage');
}

async function startWithPage(stored: string | null) {
  const native = await start(stored);
  native.registerLocalizationIpc();
  const { resolveHtmlPath } = await import('./appPages');
  const window = desktop.windows.create({ width: 1, height: 1 });
  // Reports count only from a page of the application, so one is loaded before anything is sent.
  await window.page.load(resolveHtmlPath('index.html'));
  const onChanged = vi.fn();
  native.onNativeLanguageChanged(onChanged);
  const report = (change: unknown) => desktop.pageOf(window).sendMessage('app-language-changed', change);
  return { ...native, onChanged, report };
}

const storedText = () => readFileSync(join(desktop.folders.userData, 'language.json'), 'utf8');

// A stored language wins over the locale, and "system" or nothing stored follows it. So do a value
// that is no text, broken JSON and a name in the wrong case. A locale without a language of its
// own ends in English.
it.each([
  [null, 'fr-CA', 'fr'],
  ['"system"', 'de-AT', 'de'],
  ['"de"', 'fr-FR', 'de'],
  ['7', 'zh-TW', 'zh-Hant'],
  ['"de', 'ja-JP', 'ja'],
  ['"zh-hans"', 'nb-NO', 'en'],
])('with %s stored and %s as the system’s locale it starts in %s', async (stored, locale, language) => {
  const { getNativeLanguage } = await start(stored, { identity: { locale } });
  expect(getNativeLanguage()).toBe(language);
});

// Before that moment the key itself, which is the English text, comes back.
it('speaks English until the application is ready, and the stored language after that', async () => {
  const { nativeT } = await start('"de"', { start: 'held' });
  expect(nativeT('Close')).toBe('Close');
  desktop.application.becomeReady();
  expect(nativeT('Close')).toBe('Schließen');
});

// The second report repeats the first and does nothing. The third changes the preference alone: it
// is stored, but the language is still "fr", so the listener isn't called again.
it('follows the pages: one switch and one write, however many of them report', async () => {
  const { getNativeLanguage, onChanged, report } = await startWithPage(null);
  report({ language: 'fr', preference: 'system' });
  report({ language: 'fr', preference: 'system' });
  expect([getNativeLanguage(), storedText()]).toEqual(['fr', '"system"']);
  expect([onChanged.mock.calls.length, writeAtomic.mock.calls.length]).toEqual([1, 1]);

  report({ language: 'fr', preference: 'fr' });
  expect([storedText(), onChanged.mock.calls.length]).toEqual(['"fr"', 1]);
});

// A preference must be "system" or agree with the reported language, which rules out "fr" with
// "de". An unknown language, a missing preference and a bare text are dropped as well, and the
// file stays untouched.
it.each([{ language: 'fr', preference: 'de' }, { language: 'xx', preference: 'system' }, { language: 'fr' }, 'fr'])(
  'ignores the report %j',
  async (change) => {
    const { getNativeLanguage, report } = await startWithPage('"ja"');
    report(change);
    expect([getNativeLanguage(), storedText()]).toEqual(['ja', '"ja"']);
  },
);

it('changes the language also when the preference cannot be stored', async () => {
  writeAtomic.mockRejectedValue(new Error('disk full'));
  const { nativeT, report } = await startWithPage(null);
  report({ language: 'de', preference: 'de' });
  // The failed write is only noticed later, so the warning is there once pending work has settled.
  await desktop.settled();
  expect(nativeT('Close')).toBe('Schließen');
  expect(vi.mocked(console.warn).mock.calls.join()).toContain('[localization] native language snapshot failed');
});

it('fills placeholders with the values as they stand', async () => {
  const { nativeT } = await start('"zh-Hans"');
  expect(nativeT('显示器 {{index}}', { index: 2 })).toBe('显示器 2');
  const unlisted = (text: string) => text as NativeTextKey;
  const greeting = unlisted('Hello {{name}}. {{rest}}');
  // "$&" would stand for the matched text if the value were used as a replacement pattern. A
  // placeholder inside a value isn't filled in turn, and one without a value stays as it is.
  expect(nativeT(greeting, { name: '$& <{{rest}}>' })).toBe('Hello $& <{{rest}}>. {{rest}}');
  // A plain lookup in an object would find the inherited `constructor` function here instead of
  // falling back to the key.
  expect(nativeT(unlisted('constructor'))).toBe('constructor');
});
