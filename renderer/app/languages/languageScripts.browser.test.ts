import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchChromium } from '../../../e2e/chromium';
import { compileInlineScript } from '../../../scripts/inlineScript';
import { writeLanguageScripts } from '../../../scripts/languageScripts';
import { pageDocument, pagePolicy } from '../../../scripts/pageDocument';
import { developmentSettings } from '../../../scripts/settings';

/** Shows one text from its first moment on, and whatever language it is later in. */
const PAGE = `
  import i18next, { setLanguagePreference } from './index';
  const show = () => { document.title += i18next.t('重试') + '.'; };
  document.title = '';
  i18next.on('languageChanged', show);
  show();
  globalThis.choose = setLanguagePreference;
`;

let folder: string;
let browser: Browser;
let system: BrowserContext;

beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'languages-'));
  writeLanguageScripts(folder);
  await build({
    stdin: { contents: PAGE, resolveDir: import.meta.dirname },
    outfile: join(folder, 'index.js'),
    bundle: true,
  });
  const start = await compileInlineScript('renderer/entry/start.ts');
  const elsewhere = 'http://127.0.0.1:9/';
  const servers = { apiUrl: elsewhere, filesUrl: elsewhere, verificationUrl: elsewhere, websiteUrl: elsewhere };
  const policy = pagePolicy(developmentSettings(servers, ''), [start]);
  writeFileSync(join(folder, 'page.html'), pageDocument('index', policy, start));
  browser = await launchChromium();
  system = await browser.newContext({ locale: 'de-AT' });
});
afterAll(async () => {
  await browser?.close();
  rmSync(folder, { recursive: true, force: true });
});

/** Its page may load more than once before it speaks. */
async function openWindow(prepare: (page: Page) => Promise<unknown> = async () => {}) {
  const page = await system.newPage();
  await prepare(page);
  await page.goto(pathToFileURL(join(folder, 'page.html')).href, { waitUntil: 'commit' });
  await page.waitForFunction(() => document.title.endsWith('.'));
  return page;
}

/** What the engine does to some pages, as a rule only once: they have a storage that nobody else sees. */
function cutOff(isForGood: boolean): void {
  const [load] = performance.getEntriesByType('navigation');
  if (!isForGood && load instanceof PerformanceNavigationTiming && load.type === 'reload') return;
  const own = new Map<string, string>();
  const getItem = (key: string) => own.get(key) ?? null;
  const setItem = (key: string, text: string) => void own.set(key, text);
  Object.defineProperty(window, 'localStorage', { value: { getItem, setItem } });
}

it('speaks from the first moment on, reads one language at a time, and switches all windows', async () => {
  const main = await openWindow();
  const account = await openWindow();
  const loaded = () => main.evaluate(() => Object.keys(globalThis.languageTexts ?? {}));
  expect([await main.title(), await loaded()]).toEqual(['Noch mal.', ['de']]);
  await account.evaluate('choose("ja")');
  await main.waitForFunction(() => document.title.split('.').length > 2);
  expect([await main.title(), await account.title(), await loaded()]).toEqual([
    'Noch mal.再試行.',
    'Noch mal.再試行.',
    ['de', 'ja'],
  ]);
  expect(await (await openWindow()).title()).toBe('再試行.');
});

it('speaks the chosen language also where the engine has cut a window off from the others', async () => {
  const main = await openWindow();
  await main.evaluate('choose("fr")');
  const account = await openWindow((page) => page.addInitScript(cutOff, false));
  const spoken = await account.title();
  await account.evaluate('choose("ja")');
  await main.waitForFunction(() => document.title.endsWith('再試行.'));
  expect(spoken).toBe('Réessayer.');
});

it('speaks at least the system’s language where a window stays cut off', async () => {
  const window = await openWindow((page) => page.addInitScript(cutOff, true));
  expect(await window.title()).toBe('Noch mal.');
});
