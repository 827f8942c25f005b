import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { resources } from '../renderer/app/languages/resources';
import type { Locale } from '../shared/locales';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';

let journey: Journey;
beforeAll(async () => {
  journey = await startJourney({ system: 'darwin', isDark: false });
});
afterAll(() => journey?.close());

const PAGES = {
  世界流: '/flow',
  日历: '/calendar',
  装饰: '/decor',
  壁纸: '/wallpaper',
  提醒: '/reminder',
  架子: '/shelf',
  今日: '/',
};

const textOf = (language: Locale, key: string): string => resources[language].translation[key] ?? key;

/** Where the navigation says that we are, by its words and by its bar. */
const readNavigation = (page: Frame) =>
  page.evaluate(() => {
    const [link, ...others] = document.querySelectorAll('nav [aria-current="page"]');
    const bar = document.querySelector('.bq-nav-indicator')?.getBoundingClientRect();
    const box = link?.getBoundingClientRect();
    const isUnderlined = Boolean(
      bar && box && Math.abs(bar.left - box.left) < 1 && Math.abs(bar.width - box.width) < 1,
    );
    const shown = document.querySelectorAll('.bq-route-layer:not([inert])');
    return { label: link?.textContent, others: others.length, isUnderlined, pages: shown.length };
  });

async function walk(page: Frame, language: Locale): Promise<void> {
  for (const [key, path] of Object.entries(PAGES)) {
    const label = textOf(language, key);
    const navigation = page.getByRole('navigation', { name: textOf(language, '主导航') });
    await navigation.getByRole('link', { name: label, exact: true }).click();
    await expect.poll(() => readNavigation(page)).toEqual({ label, others: 0, isUnderlined: true, pages: 1 });
    expect(new URL(page.url()).hash).toBe(`#${path}`);
  }
}

const groundOf = (page: Frame) =>
  page.locator('.bq-shell').evaluate((shell) => getComputedStyle(shell).backgroundColor);

test('the main window is at home in two languages and both appearances', async () => {
  await signIn(journey);
  const page = await journey.windowPage();
  await page.getByRole('button', { name: textOf('en', '账户与设置') }).waitFor();
  expect(await groundOf(page)).toBe('rgb(241, 237, 230)');
  await walk(page, 'en');

  await journey.control('setAppearance', { dark: true });
  await page.evaluate(() => {
    // As another window does it.
    localStorage.setItem('brisquel.language', 'zh-Hans');
    dispatchEvent(new StorageEvent('storage', { key: 'brisquel.language', storageArea: localStorage }));
  });
  await expect.poll(() => groundOf(page)).toBe('rgb(12, 12, 14)');
  await walk(page, 'zh-Hans');
});

test('a session whose token has run out goes on in two windows at once', async () => {
  const { control, server } = journey;
  const calls = (wanted: string) =>
    server.control.requests().filter(({ method, path, status }) => `${method} ${path} ${status}`.startsWith(wanted))
      .length;
  const refreshes = () => calls('POST /api/v1/auth/refresh');
  const greetings = () => calls('GET /api/v1/auth/me 200');
  const before = { refreshes: refreshes(), greetings: greetings() };
  server.control.changeClock({ advanceMs: 16 * 60_000, isTimeChecked: false });
  // Long enough for the other window to be refused as well.
  server.control.addFault({ method: 'POST', path: '/api/v1/auth/refresh', delayMs: 1000 });

  const page = await journey.windowPage();
  const [main] = (await control('state')).windows;
  const { bridgeScript } = main?.options ?? {};
  await Promise.all([
    page.evaluate(() => void setTimeout(() => location.reload())),
    control('openWindow', { width: 600, height: 500, x: 40, y: 60, bridgeScript }, `${main?.page.split('#')[0]}#/my`),
  ]);
  await expect.poll(greetings).toBe(before.greetings + 2);
  expect(refreshes()).toBe(before.refreshes + 1);

  const account = await journey.windowPage('/my');
  await account.getByRole('heading', { name: textOf('zh-Hans', '账户与设置') }).waitFor();
  await (await journey.windowPage()).getByRole('button', { name: textOf('zh-Hans', '账户与设置') }).waitFor();
});
