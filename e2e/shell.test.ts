/*
 * Checks what the main window and its neighbours share: navigation, language, appearance, session
 * and the chosen home. The tests use one journey and need their order: the first signs in and
 * leaves the language Chinese and the system dark, the second opens the account window, and the
 * fifth opens the one at '/flow' that the last one measures again. Settings travel between windows
 * through localStorage, whose changes the browser announces to the other windows. What became of
 * the session is read from the server's list of requests.
 */
import type { Frame } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { resources } from '../renderer/app/languages/resources';
import { CONTENT_LOCALES, type Locale } from '../shared/locales';
import { type Journey, startJourney } from './brisquel';
import { signIn } from './signIn';
import { untilLeft } from './untilLeft';

let journey: Journey;
beforeAll(async () => {
  journey = await startJourney({ system: 'darwin', isDark: false });
});
afterAll(() => journey?.close());

/**
 * Home comes last, so that a second walk also begins with a real change of page, from '/' to
 * '/flow'.
 */
const PAGES = {
  世界流: '/flow',
  日历: '/calendar',
  装饰: '/decor',
  壁纸: '/wallpaper',
  提醒: '/reminder',
  架子: '/shelf',
  今日: '/',
};

/**
 * The keys are Chinese words themselves, so a key without a translation stands for its own text.
 */
const textOf = (language: Locale, key: string): string => resources[language].translation[key] ?? key;

/** Where the navigation says that we are, by its words and by its bar. */
const readNavigation = (page: Frame) =>
  page.evaluate(() => {
    const [link, ...others] = document.querySelectorAll('nav [aria-current="page"]');
    const bar = document.querySelector('.bq-nav-indicator')?.getBoundingClientRect();
    const box = link?.getBoundingClientRect();
    // Boxes can have fractions of a pixel, so a difference below one counts as none.
    const isUnderlined = Boolean(
      bar && box && Math.abs(bar.left - box.left) < 1 && Math.abs(bar.width - box.width) < 1,
    );
    const shown = document.querySelectorAll('.bq-route-layer:not([inert])');
    const place = location.hash.slice(1);
    return { place, label: link?.textContent, others: others.length, isUnderlined, pages: shown.length };
  });

async function walk(page: Frame, language: Locale): Promise<void> {
  for (const [key, place] of Object.entries(PAGES)) {
    const label = textOf(language, key);
    // Looking for the navigation by its translated name also waits until the page has changed its
    // language.
    const navigation = page.getByRole('navigation', { name: textOf(language, '主导航') });
    await navigation.getByRole('link', { name: label, exact: true }).click();
    // All of it is read in one go, so place, label, bar and page must be right at the same moment,
    // not one after the other.
    await expect.poll(() => readNavigation(page)).toEqual({ place, label, others: 0, isUnderlined: true, pages: 1 });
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
  // Compares beginnings: without a status at its end the text counts all answers, and with "200"
  // just the successful ones.
  const calls = (wanted: string) =>
    server.control.requests().filter(({ method, path, status }) => `${method} ${path} ${status}`.startsWith(wanted))
      .length;
  const refreshes = () => calls('POST /api/v1/auth/refresh');
  const greetings = () => calls('GET /api/v1/auth/me 200');
  // The server has seen requests from the first test, so only what is added counts.
  const before = { refreshes: refreshes(), greetings: greetings() };
  // The server's clock goes 16 minutes ahead while the application's stays, so the check of times
  // is turned off.
  server.control.changeClock({ advanceMs: 16 * 60_000, isTimeChecked: false });
  // Long enough for the other window to be refused as well.
  server.control.addFault({ method: 'POST', path: '/api/v1/auth/refresh', delayMs: 1000 });

  const page = await journey.windowPage();
  const [main] = (await control('state')).windows;
  const { bridgeScript } = main?.options ?? {};
  // Both windows load at once, with the same script and the same address up to the '#', so both
  // come with the expired token while the first refresh is under way.
  await Promise.all([
    page.evaluate(() => void setTimeout(() => location.reload())),
    control('openWindow', { width: 600, height: 500, x: 40, y: 60, bridgeScript }, `${main?.page.split('#')[0]}#/my`),
  ]);
  // One greeting for each window shows that both are through. After that the refreshes can be
  // counted: a single one has served them both.
  await expect.poll(greetings).toBe(before.greetings + 2);
  expect(refreshes()).toBe(before.refreshes + 1);

  const account = await journey.windowPage('/my');
  await account.getByRole('button', { name: textOf('zh-Hans', '退出登录') }).waitFor();
  await (await journey.windowPage()).getByRole('button', { name: textOf('zh-Hans', '账户与设置') }).waitFor();
});

test('a connection that breaks during the token refresh costs nobody the session', async () => {
  const { server } = journey;
  const page = await journey.windowPage();
  const answersOf = (wanted: string) =>
    server.control
      .requests()
      .filter(({ method, path }) => `${method} ${path}` === wanted)
      .map(({ signature, status }) => `${signature} ${status}`);
  const refresh = 'POST /api/v1/auth/refresh';
  const before = answersOf(refresh).length;
  server.control.changeSession(7, 'expireAccess');
  server.control.addFault({ method: 'POST', path: '/api/v1/auth/refresh', drop: true });
  // Each try tells the page that it has the focus again, and returns the refreshes that have come
  // since the test began.
  const comeBack = async () => {
    await page.evaluate(() => dispatchEvent(new Event('focus')));
    return answersOf(refresh).slice(before);
  };
  // The browser itself repeats the request, with a signature that the server has seen already.
  await expect.poll(comeBack, { interval: 1000 }).toEqual(['valid 0', 'repeated 403', 'valid 200']);
  await expect.poll(() => answersOf('GET /api/v1/clock-favorites/ids').at(-1)).toBe('valid 200');
  // The break in between isn't shown to the user.
  expect(await page.locator('[data-sonner-toast]').count()).toBe(0);
  await page.getByRole('button', { name: textOf('zh-Hans', '账户与设置') }).waitFor();
});

test('a home chosen in another window loads the main window anew, and no other', async () => {
  const account = await journey.windowPage('/my');
  const before = await journey.windowPage();
  // Watching begins before the change that makes the window go.
  const isLeft = untilLeft(journey, before);
  // Written in the account window, so the main window is among those that hear of it.
  await account.evaluate(() => localStorage.setItem('bq.uiVariant', 'b'));
  await isLeft;
  await (await journey.windowPage()).getByRole('link', { name: textOf('zh-Hans', '发现') }).waitFor();
  expect(account.isDetached()).toBe(false);
});

test('the title bar has room for every language beside the caption buttons', async () => {
  const { control } = journey;
  const [main] = (await control('state')).windows;
  const { bridgeScript } = main?.options ?? {};
  // Hardly wide enough for the search button's words.
  await control('openWindow', { width: 1150, height: 708, bridgeScript }, `${main?.page.split('#')[0]}#/flow`);
  const page = await journey.windowPage('/flow');
  await page.locator('.bq-bar-count small').waitFor();
  // Gives the pixels by which the buttons reach beyond their room. If the bar ends at 1150 and has
  // 140 of padding, the room ends at 1010: buttons that end at 1013 give 3, and those that end at
  // 990 give 0.
  const measureExcess = async (language: Locale) => {
    const elsewhere = await journey.windowPage();
    // Set from another window, as the measured page hears of changes that are made elsewhere.
    await elsewhere.evaluate((chosen) => localStorage.setItem('brisquel.language', chosen), language);
    await page.getByRole('navigation', { name: textOf(language, '主导航') }).waitFor();
    return page.evaluate(async () => {
      const bar = document.querySelector<HTMLElement>('.bq-titlebar');
      const actions = bar?.lastElementChild;
      if (!bar || !actions) throw new Error('No title bar');
      // The journey plays a Mac; this mark gives the bar the look that it has on Windows.
      bar.dataset.system = 'win32';
      // Words have another width until their font is there.
      await document.fonts.ready;
      const room = bar.getBoundingClientRect().right - Number.parseFloat(getComputedStyle(bar).paddingRight);
      return Math.max(0, Math.round(actions.getBoundingClientRect().right - room));
    });
  };
  // A soft failure lets the loop go on, so one run names each language that doesn't fit.
  for (const language of CONTENT_LOCALES) expect.soft(await measureExcess(language), language).toBe(0);
});

test('the caption buttons of a dark system show on a light page, in the account window too', async () => {
  const pages = [
    [await journey.windowPage('/flow'), '.bq-shell'],
    [await journey.windowPage('/my'), '.bq-drag-header'],
  ] as const;
  // The other window's bar still bears this mark from the test before.
  await pages[1][0].locator('.bq-drag-header').evaluate((header) => header.setAttribute('data-system', 'win32'));
  const groundsOfButtons = () =>
    Promise.all(
      pages.map(([page, bar]) =>
        page.locator(bar).evaluate((element) => getComputedStyle(element, '::after').backgroundColor),
      ),
    );
  // Page and system are both dark so far, and the buttons need no ground of their own.
  expect(await groundsOfButtons()).toEqual(['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0)']);
  await (await journey.windowPage()).evaluate(() => localStorage.setItem('brisquel.appearance', 'light'));
  // The page is light now and the system still dark, so the buttons get the dark page's colour
  // behind them.
  await expect.poll(groundsOfButtons).toEqual(['rgb(12, 12, 14)', 'rgb(12, 12, 14)']);
});
