// @vitest-environment happy-dom
import 'react-i18next';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { LanguageTexts } from './languageTexts';

const i18next = await vi.importActual<typeof import('i18next')>('i18next');

const TWISTS = '今天已拧 {{count}} 次';

const SCRIPTS: NonNullable<typeof globalThis.languageTexts> = {
  en: {
    texts: { 重试: 'Retry', 取消: 'Cancel', [TWISTS]: 'Twisted {{count}} times', [`${TWISTS}_one`]: 'Twisted once' },
    english: {},
  },
  'zh-Hans': {
    texts: { 重试: '重试', [TWISTS]: TWISTS },
    english: { 取消: 'Cancel', [`${TWISTS}_one`]: 'Twisted once' },
  },
  de: { texts: { 重试: 'Nochmal' }, english: { 取消: 'Cancel' } },
  ja: { texts: { 重试: '再試行' }, english: {} },
  fr: { texts: { 重试: 'Réessayer' }, english: {} },
};

const sent: unknown[] = [];
const held: (() => void)[] = [];
let isHolding = false;

const bring = (language: keyof typeof SCRIPTS) => {
  const texts = SCRIPTS[language] as LanguageTexts;
  globalThis.languageTexts = { ...globalThis.languageTexts, [language]: texts };
};

/** One more window: a module world of its own over the shared storage. */
async function openWindow() {
  vi.resetModules();
  vi.doMock('i18next', () => ({ ...i18next, default: i18next.createInstance() }));
  const { languageOf, readLanguagePreference } = await import('./languagePreference');
  globalThis.languageTexts = undefined;
  bring(languageOf(readLanguagePreference()));
  const runtime = await import('./index');
  return { ...runtime, t: runtime.default.t };
}

const speak = (...languages: string[]) => {
  vi.spyOn(navigator, 'languages', 'get').mockReturnValue(languages);
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(languages[0] ?? '');
};

beforeEach(() => {
  localStorage.clear();
  speak('en-US');
  sent.length = 0;
  vi.stubGlobal('desktopBridge', { ipc: { sendMessage: (...message: unknown[]) => sent.push(message) } });
  vi.spyOn(document.head, 'append').mockImplementation((script) => {
    if (!(script instanceof HTMLScriptElement)) return;
    const run = () => {
      bring(/([^/]+)\.js$/.exec(script.src)?.[1] as 'en');
      script.onload?.(new Event('load'));
    };
    if (isHolding) held.push(run);
    else run();
  });
});
afterEach(() => {
  isHolding = false;
  held.length = 0;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it.each([
  { stored: null, system: ['pt-PT', 'de-AT'], language: 'de' },
  { stored: null, system: ['pt-PT'], language: 'en' },
  { stored: 'zh-hans', system: ['ja'], language: 'ja' },
  { stored: 'system', system: ['zh-SG'], language: 'zh-Hans' },
  { stored: 'fr', system: ['ja'], language: 'fr' },
])('starts in $language with $stored stored on a system that speaks $system', async ({ stored, system, language }) => {
  if (stored) localStorage.setItem('brisquel.language', stored);
  speak(...system);
  const { getAppLanguage, t } = await openWindow();
  expect([getAppLanguage(), document.documentElement.lang]).toEqual([language, language]);
  expect(t('重试')).toBe(SCRIPTS[language as 'en']?.texts.重试);
  const preference = stored === 'fr' ? 'fr' : 'system';
  expect(sent).toEqual([['app-language-changed', { language, preference }]]);
});

it('counts as the language does, and falls back on English, then on the key', async () => {
  const { t, setLanguagePreference } = await openWindow();
  expect([0, 1, 2].map((count) => t(TWISTS, { count }))).toEqual([
    'Twisted 0 times',
    'Twisted once',
    'Twisted 2 times',
  ]);
  await setLanguagePreference('zh-Hans');
  expect(t(TWISTS, { count: 1 })).toBe('今天已拧 1 次');
  await setLanguagePreference('de');
  expect([t('取消'), t('取消', { fallbackLng: false })]).toEqual(['Cancel', '取消']);
  expect(t('a.b: {{name}}' as '重试', { name: '<b>&{{c}}' })).toBe('a.b: <b>&{{c}}');
});

it('switches every window, and each tells the main process', async () => {
  const main = await openWindow();
  const account = await openWindow();
  sent.length = 0;
  await account.setLanguagePreference('ja');
  expect([main.t('重试'), account.t('重试')]).toEqual(['Retry', '再試行']);
  window.dispatchEvent(new StorageEvent('storage', { key: 'brisquel.language' }));
  await vi.waitFor(() => expect(main.t('重试')).toBe('再試行'));
  expect(sent).toContainEqual(['app-language-changed', { language: 'ja', preference: 'ja' }]);

  localStorage.clear();
  window.dispatchEvent(new StorageEvent('storage'));
  await vi.waitFor(() => expect([main.t('重试'), main.getLanguagePreference()]).toEqual(['Retry', 'system']));
});

it('tells the main process of a preference that leaves the language as it is', async () => {
  speak('de');
  localStorage.setItem('brisquel.language', 'de');
  const { setLanguagePreference } = await openWindow();
  await setLanguagePreference('system');
  expect(sent.at(-1)).toEqual(['app-language-changed', { language: 'de', preference: 'system' }]);
});

it('follows the system only while it was not told otherwise', async () => {
  const { getAppLanguage, setLanguagePreference } = await openWindow();
  speak('fr-CA');
  window.dispatchEvent(new Event('languagechange'));
  await vi.waitFor(() => expect(getAppLanguage()).toBe('fr'));
  await setLanguagePreference('ja');
  speak('de');
  window.dispatchEvent(new Event('languagechange'));
  await Promise.resolve();
  expect(getAppLanguage()).toBe('ja');
});

it('keeps the last of two choices, whichever texts arrive first', async () => {
  const { getAppLanguage, setLanguagePreference } = await openWindow();
  isHolding = true;
  const choices = [setLanguagePreference('de'), setLanguagePreference('fr')];
  for (const run of held.reverse()) run();
  await Promise.all(choices);
  expect([getAppLanguage(), localStorage.getItem('brisquel.language')]).toEqual(['fr', 'fr']);
});

it('keeps the language when the choice can not be stored', async () => {
  const { getAppLanguage, getLanguagePreference, setLanguagePreference } = await openWindow();
  await setLanguagePreference('nb' as 'de');
  vi.stubGlobal('localStorage', {
    getItem: () => null,
    setItem() {
      throw new Error('full');
    },
  });
  await expect(setLanguagePreference('de')).rejects.toThrow('full');
  expect([getAppLanguage(), getLanguagePreference()]).toEqual(['en', 'system']);
});
